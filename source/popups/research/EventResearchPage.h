#pragma once
#include "popups/research/ResearchPage.h"

// The research of the event world, for candies.
class EventResearchPage : public ResearchPage {
private:
  void Bind(Binder&) override;
  CopyEnum CategoryText(int category) const override;
  void Activate(const ResearchItem& item) override;
  void OnNotEnough() override;
};
