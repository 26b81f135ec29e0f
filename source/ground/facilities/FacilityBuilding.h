#pragma once
#include "engine/tree/Component.h"
#include "ground/facilities/FacilityType.h"

class Animator;
class BuildProgressUI;
class Effect;
class GameManager;
class Widget;
class WorldObjectClick;
enum class BuildState;
enum class CopyEnum;

// One of the buildings that the port can add, as it stands there: the empty lot with its sign, the building site, the
// delivery box, and then the house.
class FacilityBuilding : public Component {
public:
  void SetBuildingState(bool isOwned, BuildState state);
  void OnClickSignage();
  void OnClickSkipBuild();
  void OnClickBoxResult();

  void OnFrame() override;

  Object* sight = nullptr;  // what the guide shows of it

protected:
  struct Lot {
    FacilityType type;
    Object *building, *construction;
    WorldObjectClick* empty;
    CopyEnum skipQuestion;
  };
  void Init(GameManager& game, const Lot& lot);
  void Bind(Binder&) override;
  void ShowBuilding(bool isShow);  // whatever the books say

  GameManager* game = nullptr;
  Object* noBuilding = nullptr;

private:
  void Skip();  // paid
  void Burst();

  Lot lot{};
  Object* constructionBuilding = nullptr;
  WorldObjectClick* boxResult = nullptr;
  Animator* boxAnimator = nullptr;
  Effect *boxIdleParticle = nullptr, *boxResultParticle = nullptr;
  BuildProgressUI* buildProgress = nullptr;
  Widget* signageInfo = nullptr;
  bool isConstructing = false;
};
