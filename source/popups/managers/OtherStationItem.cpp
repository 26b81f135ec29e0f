/*
 * Sets up a numbered station button and switches it between its selected and unselected look. A
 * press reports the station's id to the callback given in Initialize.
 */
#include "popups/managers/OtherStationItem.h"

#include "engine/screen/Button.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"
#include "progression/managers/StationName.h"

BIND(OtherStationItem, Component, SelectedState, UnselectedState, RootCounterLayout, RootRocketLayout, CounterText,
     RocketText, ButtonSelect)

void OtherStationItem::Initialize(StationName station, int id, Callback<int> onPress) {
  stationId = id;
  OnButtonPress = std::move(onPress);
  RootCounterLayout->SetActive(station == StationName::GateKeeper);
  RootRocketLayout->SetActive(station == StationName::AirTrafficOperator);
  // Ids count from 0 but labels from 1, so id 0 reads "1".
  for (Text* number : {CounterText, RocketText}) number->SetText(std::to_string(id + 1));
  ButtonSelect->onClick.Set({this, &OtherStationItem::OnPress});
}

void OtherStationItem::SetButtonActive(bool active) {
  UnselectedState->SetActive(active);
  ButtonSelect->SetActive(active);
  SelectedState->SetActive(!active);
}

void OtherStationItem::OnPress() {
  // The callback runs first, so the selected look set afterwards is the one that stays.
  OnButtonPress(stationId);
  SetButtonActive(false);
}
