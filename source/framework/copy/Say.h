#pragma once
#include "engine/base/Format.h"
#include "framework/boot/KVX.h"
#include "framework/copy/CopyEnum.h"
#include "framework/copy/CopyManager.h"

// What a text is in the player's language, with values in its places {0}, {1} ...
inline const std::string& Say(const auto& text) { return KVX.Copy->GetCopy(text); }
template <class... Values>
std::string Say(const auto& text, const Shown& first, const Values&... more) {
  return Format(KVX.Copy->GetCopy(text), first, more...);
}
