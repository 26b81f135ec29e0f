/*
 * Shows how far one station has come towards the level it needs, as two level texts and a bar. A
 * station that has reached it gets the maximum text, its own colour, the animation and a full bar.
 */
#include "popups/worlds/PlanetProgressItem.h"

#include "engine/base/Format.h"
#include "engine/screen/Image.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"
#include "framework/copy/Say.h"

BIND(PlanetProgressItem, Component, StationImage, StationName, StationCurrLevel, StationCapLevel, StationProgressBar,
     StationMaxAnim, stationCapLevelMax, stationCapLevelNormal)

void PlanetProgressItem::Init(const std::string& stationImage, const std::string& stationName, int currLevel,
                              int capLevel, int minLevel) {
  const bool isReached = currLevel > 0 && currLevel >= capLevel;
  StationImage->SetPicture(stationImage);
  StationName->SetText(stationName);
  StationCurrLevel->SetText(Format("LVL {0}", currLevel));
  StationCapLevel->SetText(isReached ? Say(CopyEnum::SPACEPORTLVL_REQ_MAX) : Format("LVL {0}", capLevel));
  StationCapLevel->SetColor(isReached ? stationCapLevelMax : stationCapLevelNormal);
  StationMaxAnim->SetActive(isReached);
  // With levels from 25 to 50, level 30 gives 5 / 25 = 0.2, and 25 or less gives 0. For a minLevel
  // of 0 or more the divisor is above zero, as currLevel lies between the two.
  if (isReached)
    StationProgressBar->SetValue(1);
  else
    StationProgressBar->SetValue(currLevel > minLevel ? float(currLevel - minLevel) / float(capLevel - minLevel) : 0);
}
