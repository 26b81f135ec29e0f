/*
 * Serves both mails and plain messages with one set of widgets. ShowMail or ShowMessage fills them
 * and sets onEnd, which the buttons then call with whether to send. Sending itself is left to the
 * callback.
 */
#include "services/local/SheetShare.h"

#include "engine/screen/Button.h"
#include "engine/screen/Text.h"
#include "engine/screen/TextField.h"
#include "engine/tree/Binder.h"
#include "engine/tree/Engine.h"

BIND(SheetShare, DeviceSheet, titleText, recipientText, subjectText, bodyText, wordsText, wordsHint, mailHead, copied,
     wordsField, copyButton, sendButton, cancelButton)

void SheetShare::OnCreate() {
  words = &wordsField->AddComponent<TextField>();
  words->content = TextField::Content::Letter;
  words->text = wordsText;
  words->placeholder = wordsHint;
  copyButton->onClick.Add({this, &SheetShare::OnCopy});
  sendButton->onClick.Add({this, &SheetShare::OnEnd, true});
  cancelButton->onClick.Add({this, &SheetShare::OnEnd, false});
}

void SheetShare::ShowMail(const std::string& recipient, const std::string& subject, const std::string& body,
                          Callback<const std::string&> onSend) {
  recipientText->SetText(recipient);
  subjectText->SetText(subject);
  bodyText->SetText(body);
  // The letter is put together only on sending, so it has the words typed until then. A cancelled
  // mail calls nothing.
  onEnd = [this, onSend](bool sent) {
    if (sent) onSend(Letter());
  };
}

// Hides the parts that only a mail needs. The caller hears of both endings here, unlike with a
// mail.
void SheetShare::ShowMessage(const std::string& title, const std::string& body, Callback<bool> ended) {
  mailHead->SetActive(false);
  wordsField->SetActive(false);
  titleText->SetText(title);
  bodyText->SetText(body);
  onEnd = std::move(ended);
}

// The line break is added only after words: "Hi" and the body "Bye" give two lines, while no words
// give "Bye" alone.
std::string SheetShare::Letter() const {
  return (words->Value().empty() ? "" : words->Value() + "\n") + bodyText->GetText();
}

void SheetShare::OnCopy() {
  GetEngine().device.copiedText = Letter();
  copied->SetActive(true);
}

void SheetShare::OnEnd(bool sent) {
  // Must run before Close, because a mail's callback still reads the text from the widgets.
  std::exchange(onEnd, {})(sent);
  Close();
}
