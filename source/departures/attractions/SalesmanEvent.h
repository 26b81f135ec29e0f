#pragma once
#include "departures/Salesman.h"

// Sells the packs of the event.
class SalesmanEvent : public Salesman {
  void Bind(Binder&) override;
  void OnClick() override;
};
