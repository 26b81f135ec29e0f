/*
 * Shows an explanatory sign for a while when its empty lot is tapped, with no purchase or building
 * state behind it.
 */
#include "ground/facilities/ResearchEmpty.h"

#include "core/data/AnimationConfig.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"
#include "engine/tree/Engine.h"
#include "framework/copy/Say.h"
#include "ground/camera/WorldObjectClick.h"

BIND(ResearchEmpty, Component, researchEmptyClick, signageInfo, infoText)

void ResearchEmpty::Init() {
  researchEmptyClick->SetOnClick({this, &ResearchEmpty::OnClickSignage});
  infoText->SetText(Say(CopyEnum::SIGNAGE_RESEARCH_STATION));
}

void ResearchEmpty::OnClickSignage() {
  // Leaves before scheduling another hide if SetActive does not report success.
  if (!signageInfo->SetActive(true)) return;
  GetEngine().tweens.Call(AnimationConfig::SIGNAGE_INFO_DURATION, [this] { signageInfo->SetActive(false); });
}
