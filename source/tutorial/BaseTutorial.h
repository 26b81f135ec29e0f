#pragma once
#include <functional>
#include <memory>

#include "engine/base/Callback.h"
#include "engine/base/Geometry.h"
#include "engine/tree/Routine.h"
#include "tutorial/TutorialEvent.h"
#include "tutorial/TutorialUI.h"

class CameraController;
class GameManager;
class Popup;
class Widget;
enum class CopyEnum;
struct CounterItem;
struct StaffData;
struct TransportStationItem;

// One step of the tutorial: when it is due, when it has become needless, and how it goes.
class BaseTutorial {
public:
  virtual ~BaseTutorial() = default;

  virtual bool SkipCondition(const GameManager& /*game*/) const { return false; }
  virtual bool Fulfilled(const GameManager& /*game*/) const { return false; }  // it is due
  virtual Routine Run(GameManager& game) = 0;
  virtual void OnFinished(GameManager& /*game*/) {}  // the overlay has gone
  virtual void OnStopped(GameManager& /*game*/) {}   // in the middle of Run, for another save

protected:
  // What comes as a callback: a tap anywhere, or the view's arrival.
  class Signal : public Until {
  public:
    Signal() : Signal(std::make_shared<bool>(false)) {}
    operator Callback<>() const {
      return [came = came] { *came = true; };
    }

  private:
    explicit Signal(const std::shared_ptr<bool>& flag) : Until{[flag] { return *flag; }}, came(flag) {}
    std::shared_ptr<bool> came;
  };

  // What several steps are about.
  static const CounterItem& SecondGate(const GameManager& game);
  static const StaffData& FirstManager(const GameManager& game);
  static const TransportStationItem& TrainLine(const GameManager& game);

  using Focus = void (CameraController::*)(float seconds, Callback<> onArrival);
  static Routine Look(GameManager& game, Focus focus, float seconds);        // nothing can be touched meanwhile
  static Routine Tap(GameManager& game, float delay = 0.7f);                 // anywhere, not before so many seconds
  static Routine Tap(GameManager& game, Object& named, float delay = 0.7f);  // also does what a tap does on that thing
  static Routine Opened(GameManager& game, const Popup& window);             // by the player; the guide goes on over it
  static void Speak(GameManager& game, TutorialUI::GuideAction mood, CopyEnum text);
  static void PointInPort(GameManager& game, Object& thing);        // and at what belongs to the same building
  static void PointAt(GameManager& game, Widget& thing);            // at its button, if there is one in it
  static void Explain(GameManager& game, int gate, CopyEnum text);  // in their panel, without an arrow

  // Speaks of a station, waits until its panel shows, and leads on to a place in it until the player has done it.
  struct Errand {
    TutorialUI::GuideAction mood;
    CopyEnum text;
    Object* station;
    const Popup* panel;
    std::function<Widget*()> inPanel;
    std::function<bool()> isDone;
  };
  static Routine Lead(GameManager& game, Errand errand);
};
