#pragma once
#include <map>
#include <vector>

#include "core/startup/Manager.h"
#include "progression/modifiers/BuffTimer.h"

// Knows every bonus that is at work and tells those whom it concerns. It saves nothing: the giver restores a bonus.
class BuffManager : public Manager {
public:
  void Init() { Reset(); }
  void Reset();

  // A bonus of an id that is at work already changes nothing. One restored from a save waits for ResumeBuffTimer.
  void AddTemporaryBuff(const std::string& id, const Buff& buff, std::shared_ptr<Timer> timer, Callback<> onFinish,
                        bool isFromInit);
  void RemoveTemporaryBuff(const std::string& id);
  void RemoveTemporaryBuff(const BuffTimer& running) { RemoveTemporaryBuff(running.id); }
  void AddPermanentBuff(const std::string& id, const Buff& buff);
  void RemovePermanentBuff(const std::string& id);

  // Those of the target and those of all.
  std::vector<BuffTimer> GetBuffList(Buff::Target target) const;
  std::vector<Buff> GetPermanentBuffList(Buff::Target target) const;

  void RefreshBuffEffect(Buff::Target target);
  void RefreshPermanentBuffEffect(Buff::Target target);
  void StopBuffTimer();
  void ResumeBuffTimer();  // and ends what has run out meanwhile

  enum class CalculateType {
    Increase,  // product of 1 + p
    Reduce,    // of 1 - p
    Multiply   // of p
  };
  static float CalculateTempBuff(CalculateType type, const std::vector<float>& powers);

  Callbacks<> onBuffRefresh;  // after the temporary ones of any target have changed

private:
  void Register(const std::string& id, std::shared_ptr<Timer> timer);

  std::map<std::string, BuffTimer> tempBuffList;
  std::map<std::string, Buff> permanentBuffList;
};
