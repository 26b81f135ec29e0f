/*
 * Declares one run over scene data, from its lines to a tree of PlacedObjects. Make hands its
 * object to the caller as a unique_ptr, and the private steps take a PlacedObject by reference to
 * add to it. What has to wait is kept as closures in later, so Finish belongs after Make. The pass
 * holds references to the scene and the fault list, so both must outlive it.
 */
#pragma once
#include <deque>
#include <functional>

#include "engine/scene/SceneLoader.h"
#include "engine/tree/Binding.h"

class Canvas;
class SceneObject;

// One way through the lines: makes the objects at once, and ties them together when all stand.
class SceneLoader::Pass {
public:
  // The classes around a line, the nearest first.
  struct Around {
    Binding* binding;
    const Around* next;
  };
  // Where a line stands.
  struct Spot {
    std::string file;  // without its ending
    Data values;       // of the $names
    std::string path;
    const Around* around = nullptr;
  };

  Pass(SceneLoader& scene, Faults& faults, bool isCopy = false) : scene(scene), faults(faults), isCopy(isCopy) {}

  std::unique_ptr<PlacedObject> Make(Data line, const Data& nodes, const Spot& spot, const SceneObject* above);
  void Finish();
  // A copied Spot still shares the chain its around points to, so that chain must live as long as
  // the copy is used.
  static std::shared_ptr<const Object::Blueprint> MakeBlueprint(SceneLoader& scene, Data line, Data nodes, Spot spot);

private:
  void ReadNodes(const Data& nodes, PlacedObject& parent, const Spot& spot);
  Data Join(const Data& whole, const Data& line, Data& values);
  bool StartsShown(const Data& line, const SceneObject* above, const Spot& spot);
  void CheckValues(const PlacedObject& object, const Spot& spot);

  void AddClass(PlacedObject& object, const Spot& spot);
  void Equip(PlacedObject& object, const Spot& spot, const Around* own);
  void MakeWay(const Data& line, const Spot& spot);
  void MakeLine(PlacedObject& line, const Spot& spot);
  void MakeTapBox(PlacedObject& object, const Around* own);
  void MakeRide(PlacedObject& object, const Spot& spot);
  void MakeAbsence(PlacedObject& object, const Spot& spot);
  void MakeFollow(PlacedObject& object, const Spot& spot);
  Canvas& HangSheet(PlacedObject& object);
  void HangLayout(PlacedObject& object, const Spot& spot);
  void MakeEffect(PlacedObject& object, const Around* own);
  void Animate(PlacedObject& object, Object& moved, const Spot& spot, const Around* own);

  void Name(PlacedObject& object, Object& named, const std::string& field, Component* part, const Spot& spot,
            const Around* around);
  Object* Find(const std::string& field, const PlacedObject& user, const Spot& spot);
  Binding* Owner(std::string_view field, const Around* around);
  void Say(const Spot& spot, const Data& line, const std::string& what) {
    faults.Say("scene/" + spot.file + ".json, line " + std::to_string(line.line), what);
  }

  SceneLoader& scene;
  Faults& faults;
  const bool isCopy;  // then the fields around it are filled already
  bool isFinishing = false;
  // A deque leaves its elements in place when it grows at its end, so pointers to bindings and
  // arounds stay good; a vector would move them.
  std::deque<Binding> bindings;
  std::deque<Around> arounds;
  std::vector<std::function<void()>> later;
};
