#pragma once
#include "engine/Format.h"
#include "framework/CopyManager.h"
#include "framework/KVX.h"

// What a text is in the player's language, with values in its places {0}, {1} ...
inline const std::string& Say(const auto& text) { return KVX.Copy->GetCopy(text); }
template <class... Values>
std::string Say(const auto& text, const Shown& first, const Values&... more) {
  return Format(KVX.Copy->GetCopy(text), first, more...);
}
