/*
 * Answers the consent question with a fixed "False", posted to mainThread rather than called
 * directly.
 */
#include "framework/FirebaseManager.h"

#include "engine/Engine.h"

void FirebaseManager::CheckGDPR(Callback<bool, const std::string&> callback, const std::string&) {
  engine.mainThread.Post([callback] { callback(true, R"({"GDPRstatus":"False","countryResult":"False"})"); });
}
