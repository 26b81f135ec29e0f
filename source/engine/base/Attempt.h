#pragma once
#include <exception>
#include <string>
#include <string_view>

#include "engine/base/Log.h"

// Runs code that others have handed over. What goes wrong in it ends only this call: the log says so, and the
// next in line still gets its turn. Says whether all went well.
template <class Code>
bool Attempt(std::string_view what, const Code& code) {
  try {
    code();
    return true;
  } catch (const std::exception& fault) {
    Log::Error(std::string(what) + ": " + fault.what());
    return false;
  }
}
