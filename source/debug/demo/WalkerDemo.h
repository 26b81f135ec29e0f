#pragma once
#include "engine/tree/Component.h"

class LineWayPoints;

// Somebody on a walking line of a demo scene. Tells the line whom he touches, so that walkers give way to each other.
class WalkerDemo : public Component {
public:
  void WalkOn(LineWayPoints& line);

protected:
  LineWayPoints* lineWayPoints = nullptr;  // that he walks on at the moment

private:
  void OnContactBegin(Object& other) override;
  void OnContactEnd(Object& other) override;
  bool AreBothHere(const Object& other) const;
};

class PassengerDemo : public WalkerDemo {
private:
  void Bind(Binder&) override;
};

// A tap takes him out of his line; he stops where he is.
class CapsuleDemo : public WalkerDemo {
private:
  void Bind(Binder&) override;
  void OnPointerClick(const Touch&) override;
};
