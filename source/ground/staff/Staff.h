#pragma once
#include "engine/tree/Component.h"

class GameManager;
enum class StationName;
struct StaffData;

// The place of a manager at a station: his figure, or the silhouette of one who is wanted.
class Staff : public Component {
public:
  void Init(GameManager&, StationName, int /*posID*/) {}
  void Reset() {}
  void Show(StaffData& /*manager*/) {}
  void Hide(bool /*isUnassigned*/) {}
  void ShowSilhouette(bool /*isShow*/) {}
  void StartAnimationSkillActivated() {}
  void StopAnimationSkillActivated() {}

private:
  void Bind(Binder&) override;

  Component* canvas = nullptr;
  Component *loadingBarAnimator = nullptr, *walkAnimator = nullptr;
  Component *skillParticleN = nullptr, *skillParticleR = nullptr, *skillParticleSS = nullptr;
  Object *StaffModelRoot = nullptr, *destinationPoint = nullptr;
  Object *StationTrainRoot = nullptr, *StationTicketRoot = nullptr, *StationRocketRoot = nullptr;
  Object* StationTicketText = nullptr;
  float speed = 4;  // s for one way of his walk
  Color ColorTimerActive, ColorTimerInactive;
};
