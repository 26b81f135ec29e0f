#pragma once
#include <string>

#include "core/startup/Manager.h"
#include "engine/base/OrderedTexts.h"

enum class ShareType;

// Shares the game and writes to its support.
class ShareHandler : public Manager {
public:
  void ShareTo(ShareType type, const std::string& title, const std::string& message, const std::string& imagePath);
  void ShareLink(const std::string& title, const std::string& url);
  void OnShareSuccess(const std::string& /*result*/) { processingShare = false; }
  void OnShareFailed(const std::string& /*result*/) { processingShare = false; }
  bool IsProcessingShare() const { return processingShare; }

  void SendSupportMail();
  static constexpr char kProduct[] = "Zentara", kPlatform[] = "Linux";
  static std::string MailBody(const OrderedTexts& facts);  // below the place for the player's words

  bool processingShare = false;  // until the phone answers

private:
  void UpdateMetadata();

  OrderedTexts customMetaDataMap;  // what the makers want to know; what was true once stays in it
};
