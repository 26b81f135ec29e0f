#pragma once
#include "departures/attractions/Salesman.h"

// Sells the packs of the event.
class SalesmanEvent : public Salesman {
  void Bind(Binder&) override;
  void OnClick() override;
};
