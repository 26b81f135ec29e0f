#pragma once
#include <glm/gtc/quaternion.hpp>

#include "engine/motion/Tween.h"
#include "engine/tree/Component.h"

class Animator;
class Effect;
class GameManager;
class SceneObject;
class StaffCanvas;
class Text;
enum class ManagerEffect;
enum class StationName;
struct StaffData;

// The place of a manager at a station: his figure, or the silhouette of one who is wanted. He paces up and down while
// his skill runs.
class Staff : public Component {
public:
  void Init(GameManager& game, StationName station, int posID);  // which gate or rocket
  void Reset() { Hide(false); }                                  // for another world or save
  void Show(StaffData& manager);
  void Hide(bool isUnassigned);  // and show that somebody is wanted
  void ShowSilhouette(bool isShow);

  void StartAnimationSkillActivated();
  void StopAnimationSkillActivated();
  void OnClick();

  void OnFrame() override { RefreshLabels(); }
  void OnPointerClick(const Touch&) override { OnClick(); }

private:
  void Bind(Binder&) override;

  void UpdateButtonSkillLayout();
  void UpdateBuffIcons(ManagerEffect effect1, ManagerEffect effect2);
  void BounceSkillButton();
  void RefreshLabels();
  void ShowSkill();
  void ShowRest();
  void ActivateSkill();
  void ReduceSkillCooldown();

  void WalkAround();
  void StopGlitter();
  void WalkToDefaultPos();
  void StandStill();
  void ResetPositionAndRotation();
  void LookAt(vec3 goal);
  SceneObject& Place() const;

  bool IsStationAuto() const;
  void ShowPicker() const;

  GameManager* game = nullptr;
  StationName station{};
  int posID = 0;
  StaffData* staffData = nullptr;  // who stands here
  vec3 defaultPos{0}, destinationPos{0};
  glm::quat defaultRot{1, 0, 0, 0};
  Tween walk, wayHome;

  StaffCanvas* canvas = nullptr;
  Animator* walkAnimator = nullptr;
  Effect *skillParticleN = nullptr, *skillParticleR = nullptr, *skillParticleSS = nullptr;
  Object* StaffModelRoot = nullptr;
  SceneObject* destinationPoint = nullptr;
  Object *StationTrainRoot = nullptr, *StationTicketRoot = nullptr, *StationRocketRoot = nullptr;
  Text* StationTicketText = nullptr;
  float speed = 4;  // s for one way of his walk
};
