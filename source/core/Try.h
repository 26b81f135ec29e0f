#pragma once

// Calls an operation that its owner may not have written yet.
#define TRY(manager, call)                      \
  [&]([[maybe_unused]] auto& m) {               \
    if constexpr (requires { m.call; }) m.call; \
  }(*manager)
