#pragma once
#include "engine/base/Callback.h"
#include "engine/tree/Component.h"

class Button;
class Text;
class Widget;
enum class StationName;

// A numbered button that leads to another station of the same kind.
class OtherStationItem : public Component {
public:
  void Initialize(StationName station, int stationId, Callback<int> onPress);
  void SetButtonActive(bool active);  // the station that is shown has none
  int StationId() const { return stationId; }

private:
  void Bind(Binder&) override;
  void OnPress();

  int stationId = 0;
  Callback<int> OnButtonPress;

  Widget *SelectedState = nullptr, *UnselectedState = nullptr, *RootCounterLayout = nullptr,
         *RootRocketLayout = nullptr;
  Text *CounterText = nullptr, *RocketText = nullptr;
  Button* ButtonSelect = nullptr;
};
