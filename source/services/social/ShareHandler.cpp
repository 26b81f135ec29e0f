/*
 * Hands shares to the phone and writes the mail to support. ShareTo and ShareLink raise
 * processingShare, and either of the two answers, success or failure, lowers it. For a mail,
 * UpdateMetadata gathers the facts and MailBody lays them out as text.
 */
#include "services/social/ShareHandler.h"

#include "core/save/UserData.h"
#include "core/startup/GameManager.h"
#include "core/startup/GameSupport.h"
#include "core/startup/Main.h"
#include "core/time/TimeUtil.h"
#include "engine/base/Format.h"
#include "framework/boot/AppConfig.h"
#include "framework/boot/GDPRManager.h"
#include "framework/boot/KVX.h"
#include "framework/platform/FirebaseManager.h"
#include "framework/platform/NativeWrapper.h"
#include "services/social/FBHandler.h"

void ShareHandler::ShareTo(ShareType type, const std::string& title, const std::string& message,
                           const std::string& imagePath) {
  game->main->gameSupport->nativeWrapper->ShareTo(type, title, message, imagePath);
  processingShare = true;
}

void ShareHandler::ShareLink(const std::string& title, const std::string& url) {
  game->main->gameSupport->nativeWrapper->ShareLink(title, url);
  processingShare = true;
}

void ShareHandler::UpdateMetadata() {
  const UserData& user = *game->userData;
  const GameSupport& support = *game->main->gameSupport;
  OrderedTexts& facts = customMetaDataMap;
  facts["Product"] = kProduct;
  facts["Platform"] = kPlatform;
  facts["Version"] = game->main->GameVersion;
  facts["UserID"] = KVX.Firebase->GetUserID();
  facts["TotalPlaytime"] = TimeUtil::TimeToString(user.sessionTime, {.count = 4});
  facts["CurrentGems"] = std::to_string(user.gameplayData->currentGems);
  // Present only when the player has not allowed support data; there is no "no".
  if (!KVX.GDPR->data.supportEnabled) facts["enableFullPrivacy"] = "yes";
  // Name, id and mail address need both a login and the consent to analytics.
  if (!support.fbHandler->IsLoggedIn() || !KVX.GDPR->data.analyticsEnabled) return;
  facts["FacebookID"] = support.fbHandler->profile.userID;
  facts["FacebookName"] = support.fbHandler->GetUserFullName();
  facts["FacebookMail"] = support.fbHandler->profile.email;
}

std::string ShareHandler::MailBody(const OrderedTexts& facts) {
  // A line of 37 equals signs, the request, an empty line, then one fact a line, such as "Platform
  // = Linux", in the order of the map.
  std::string body = std::string(37, '=') + "\nPlease write above this line\n";
  for (auto& [name, value] : facts) body += "\n" + name + " = " + value;
  return body;
}

void ShareHandler::SendSupportMail() {
  // Before the body is built, so that gems and playtime are those of this moment.
  UpdateMetadata();
  game->main->gameSupport->nativeWrapper->SendSupportMail(
      Format("{0} - {1} {2}", kProduct, kPlatform, game->main->GameVersion), MailBody(customMetaDataMap),
      KVX.Config->GetEmailRecipient());
}
