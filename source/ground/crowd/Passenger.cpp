/*
 * Keeps one reusable body through its rounds between the free pool and the port. Init gives it a
 * model and hides it; after that Show and Hide move it between two containers, and WalkOn hands it
 * to a line. Three tweens carry what is still to come, and Hide ends them all, so nothing from one
 * use reaches the next. Contacts count only between bodies on the same line, and are kept in that
 * line's records.
 */
#include "ground/crowd/Passenger.h"

#include <algorithm>

#include "engine/base/Enum.h"
#include "engine/motion/Animator.h"
#include "engine/scene/Body.h"
#include "engine/scene/Sheet.h"
#include "engine/screen/Image.h"
#include "engine/tree/Binder.h"
#include "engine/tree/Engine.h"
#include "ground/hall/Counter.h"
#include "ground/lines/LineWayPoints.h"
#include "ground/scene/PassengerModelFactory.h"

BIND(Passenger, Component, animator, emojiSprite)

void Passenger::Init(Object& newPool, Object& newInactivePool, PassengerModelFactory& factory, int world) {
  pool = &newPool;
  inactivePool = &newInactivePool;
  passengerModelFactory = &factory;
  currentWorld = world;
  // Has to be found before Reset, since hiding also switches the bubble off.
  bubble = emojiSprite->GetAround<Sheet>()->object;
  emojiSprite->SetActive(true);
  TakeModel();
  Reset();
}

void Passenger::TakeModel() {
  model = &passengerModelFactory->GetRandomPassengerModel(currentWorld, *object);
  model->SetSiblingIndex(0);
}

void Passenger::ChangeModel(int world, bool forceChange) {
  if (world == currentWorld && !forceChange) return;
  model->Destroy();
  currentWorld = world;
  TakeModel();
}

// ---- seen and unseen

void Passenger::Show() {
  isActive = true;
  isMoving = false;
  object->SetParent(*pool);
  // Steps of a tenth: a draw of 3 starts the walk after 0.3 s.
  const float delay = 0.1f * float(GetEngine().random.Below(6));  // people who come together do not march
  step.Kill();
  step = GetEngine().tweens.Call(delay, [this] { animator->SetTrigger("walk"); });
}

void Passenger::Hide() {
  step.Kill();
  plan.Kill();
  HideEmoji();
  isActive = isMoving = false;
  Body().SetPosition(vec3(0));
  object->SetParent(*inactivePool);
}

void Passenger::Reset() {
  assignedCounter = nullptr;
  Hide();
}

void Passenger::SetAssignedCounter(Counter& counter) {
  assignedCounter = &counter;
  isActive = isCheckedIn = false;
}

int Passenger::GetCounterIndex() const { return assignedCounter ? assignedCounter->index : -1; }

// ---- moods

void Passenger::ShowEmoji(EmojiType type) {
  constexpr float kShown = 5;  // s, with the delay
  // While one emoji is due or shown, further calls are dropped; HideEmoji clears the flag.
  if (std::exchange(isShowingEmoji, true)) return;
  Random& random = GetEngine().random;
  // About half of the ticket moods turn into mad ones.
  if (type == EmojiType::Ticket && random.Below(100) >= 50) type = EmojiType::Mad;
  emojiSprite->SetPicture("emoji_" + std::string(Enum::Name(type)));
  const float delay = random.Between(0, 0.5f);
  mood = GetEngine().tweens.Start();
  // The delay comes off the time shown: after 0.3 s of waiting the bubble stays 4.7 s, so it ends
  // 5 s after the call.
  mood.Wait(delay).Call([this] { bubble->SetActive(true); }).Wait(kShown - delay).Call({this, &Passenger::HideEmoji});
}

void Passenger::HideEmoji() {
  mood.Kill();
  isShowingEmoji = false;
  bubble->SetActive(false);
}

// ---- on the lines

void Passenger::WalkOn(LineWayPoints& line, float speedRatio) {
  // The old line must let go before the pointer changes, because Walker searches only the current
  // line.
  if (lineWayPoints) lineWayPoints->DequeueCustomer(object->id);
  lineWayPoints = &line;
  line.EnqueueCustomer(Body(), speedRatio);
  // Bodies that touch it already are met now.
  for (const ::Body* touched : object->Get<::Body>()->Touched())
    if (auto* its = Walker(touched->object->id)) {
      // These contacts began before both were on this line, so OnContactBegin could not note them;
      // each side gets the other's id.
      its->collidedWith.push_back(object->id);
      Walker(object->id)->collidedWith.push_back(touched->object->id);
    }
}

void Passenger::After(float seconds, Callback<> then) {
  // Only one plan is kept: a later call replaces the one still waiting.
  plan.Kill();
  plan = GetEngine().tweens.Call(seconds, std::move(then));
}

LineWayPoints::AssignedCustomer* Passenger::Walker(int id) const {
  if (!lineWayPoints) return nullptr;
  const auto found = lineWayPoints->customerById.find(id);
  return found == lineWayPoints->customerById.end() ? nullptr : found->second.get();
}

void Passenger::OnContactBegin(Object& other) {
  auto *self = Walker(object->id), *its = Walker(other.id);
  if (self && its) self->collidedWith.push_back(other.id);
}

void Passenger::OnContactEnd(Object& other) {
  // Removes every entry of that id, even if it was noted twice.
  if (auto* self = Walker(object->id)) std::erase(self->collidedWith, other.id);
}
