/*
 * Puts ready-made values on the panel: Init sets the skip handler and title, and SetProgress
 * replaces bar, time and price. Nothing advances by itself, so the caller must repeat SetProgress.
 */
#include "ground/facilities/BuildProgressUI.h"

#include "engine/screen/Button.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"
#include "framework/copy/Say.h"

BIND(BuildProgressUI, Component, remainingTimeText, gemPriceText, skipButton, fillProgress, progressText)

void BuildProgressUI::Init(Callback<> onSkipClick) {
  skipButton->onClick.Set(std::move(onSkipClick));
  remainingTimeText->SetText(Say(CopyEnum::BUILD_PROGRESS_TITLE));
}

void BuildProgressUI::SetProgress(float buildProgress, const std::string& progressTime, const std::string& gemPrice) {
  fillProgress->SetValue(buildProgress);
  progressText->SetText(progressTime);
  gemPriceText->SetText(gemPrice);
}
