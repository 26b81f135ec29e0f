#pragma once

// What a station gives and costs at its level, from the base values of its table. Levels count from 1.
namespace DBCalculator {

constexpr int kMaxLevel = 1'000'000;  // far above any that can be reached; saves that claim more are held to it

float GetCounterPassengerTime(float baseValue, int level);  // s
float GetCounterProcessTime(float baseValue, float timeMultiplier);
double GetCounterTicketPrice(double baseValue, int level, double ticketCoeff, double bonusMultiplier);
double GetCounterUpgradePrice(double baseValue, int level, double upgradeCoeff);

int GetTransportStationCapacity(int baseValue, int level, int capacityBoost);
int GetTransportCapacity(int baseValue, int level, int capacityBoost);
float GetTransportTravelTime(float baseValue, int level, float timeBoost);
double GetTransportUpgradePrice(double baseValue, int level, double upgradeCoeff);

int GetRocketCapacity(int baseValue, int level, int capacityBoost);
float GetRocketTravelTime(float baseValue, int level, float timeBoost);
double GetRocketUpgradePrice(double baseValue, int level, double upgradeCoeff);

// Gems that finish a timer at once.
int GetSpeedUpCrystalPrice(int timeInSeconds, float multiplyValue, float powerValue);

}  // namespace DBCalculator
