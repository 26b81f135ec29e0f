#pragma once
#include "engine/base/Callback.h"
#include "services/local/DeviceSheet.h"

class Button;
class Text;
class TextField;
class Widget;

// A mail or a message that would leave the game: to be read, copied, and sent into the outbox. The player's own words
// come first in a mail.
class SheetShare : public DeviceSheet {
public:
  static constexpr char kFile[] = "SheetShare";

  void ShowMail(const std::string& recipient, const std::string& subject, const std::string& body,
                Callback<const std::string&> onSend);                                         // the whole letter
  void ShowMessage(const std::string& title, const std::string& body, Callback<bool> onEnd);  // whether it was sent
  void OnBack() override { OnEnd(false); }

private:
  void Bind(Binder&) override;
  void OnCreate() override;
  std::string Letter() const;
  void OnCopy();
  void OnEnd(bool sent);

  Text* titleText = nullptr;
  Text* recipientText = nullptr;
  Text* subjectText = nullptr;
  Text* bodyText = nullptr;
  Text* wordsText = nullptr;
  Text* wordsHint = nullptr;
  Widget* mailHead = nullptr;
  Widget* copied = nullptr;
  Button* wordsField = nullptr;
  Button* copyButton = nullptr;
  Button* sendButton = nullptr;
  Button* cancelButton = nullptr;

  TextField* words = nullptr;
  Callback<bool> onEnd;
};
