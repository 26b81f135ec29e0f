#pragma once
#include "engine/motion/Tween.h"
#include "engine/scene/SceneObject.h"
#include "engine/tree/Component.h"
#include "ground/crowd/EmojiType.h"
#include "ground/lines/LineWayPoints.h"

class Animator;
class Counter;
class Image;
class PassengerModelFactory;

// The body of somebody in the port. The PassengerManager lends it to whoever wants a passenger to be seen.
class Passenger : public Component {
public:
  void Init(Object& pool, Object& inactivePool, PassengerModelFactory& factory, int world);

  SceneObject& Body() const { return static_cast<SceneObject&>(*object); }
  void Show();
  void Hide();
  void Reset();  // belongs to no gate any more, and hides
  // Leaves the line that it is on for this one.
  void WalkOn(LineWayPoints& line, float speedRatio = 2);
  void After(float seconds, Callback<> then);  // unless it hides before

  void SetAssignedCounter(Counter& counter);
  void FinishCheckIn() { isCheckedIn = true; }
  int GetCounterIndex() const;  // -1: of no gate
  void ShowEmoji(EmojiType type);
  void ChangeModel(int world, bool forceChange);

  LineWayPoints* lineWayPoints = nullptr;  // that it is on, or was on last
  bool isActive = false, isCheckedIn = false, isMoving = false;
  Counter* assignedCounter = nullptr;

private:
  void Bind(Binder&) override;
  void OnContactBegin(Object& other) override;
  void OnContactEnd(Object& other) override;
  LineWayPoints::AssignedCustomer* Walker(int id) const;  // of its line; nothing when that one is not on it
  void TakeModel();
  void HideEmoji();

  Animator* animator = nullptr;
  Image* emojiSprite = nullptr;
  Object* bubble = nullptr;  // around the emoji; hundreds of them would cost a lot if they were always there
  Object *pool = nullptr, *inactivePool = nullptr;
  PassengerModelFactory* passengerModelFactory = nullptr;
  SceneObject* model = nullptr;
  int currentWorld = 0;  // of the model
  bool isShowingEmoji = false;
  Tween step, mood, plan;  // what is still to come of Show, ShowEmoji and After
};
