#include "services/local/SheetShare.h"

#include "engine/screen/Button.h"
#include "engine/screen/Scroll.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"
#include "engine/tree/Engine.h"

BIND(SheetShare, DeviceSheet, titleText, recipientText, subjectText, bodyText, sendText, bodyScroll, mailHead, copied,
     copyButton, sendButton, cancelButton)

void SheetShare::OnCreate() {
  copyButton->onClick.Add({this, &SheetShare::OnCopy});
  sendButton->onClick.Add({this, &SheetShare::OnEnd, true});
  cancelButton->onClick.Add({this, &SheetShare::OnEnd, false});
}

void SheetShare::ShowMail(const std::string& recipient, const std::string& subject, const std::string& body,
                          Callback<bool> ended) {
  recipientText->SetText(recipient);
  subjectText->SetText(subject);
  bodyText->SetText(body);
  onEnd = std::move(ended);
}

void SheetShare::ShowMessage(const std::string& title, const std::string& body, Callback<bool> ended) {
  mailHead->SetActive(false);
  titleText->SetText(title);
  bodyText->SetText(body);
  onEnd = std::move(ended);
}

void SheetShare::OnCopy() {
  GetEngine().device.copiedText = bodyText->GetText();
  copied->SetActive(true);
}

void SheetShare::OnEnd(bool sent) {
  std::exchange(onEnd, {})(sent);
  Close();
}
