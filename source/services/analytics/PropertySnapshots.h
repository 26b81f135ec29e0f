#pragma once
#include <functional>
#include <string>

#include "engine/base/OrderedTexts.h"

// The player's use of the game as the analytics hear of it at every end of a session: some twenty events, none of them
// with more than 25 parameters.
namespace PropertySnapshots {

using Values = std::function<std::string(const std::string& name)>;  // JSON; empty when there is none
using Send = std::function<void(const std::string& eventName, const OrderedTexts& parameters)>;

void SendAll(bool isEventWorld, const Values& values, const Send& send);

}  // namespace PropertySnapshots
