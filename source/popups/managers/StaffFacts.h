#pragma once
#include <string>

class Bar;
class Binder;
class GameManager;
class Image;
class Text;
class Widget;
enum class ManagerEffect;
struct StaffData;

// Level and skills of a manager, in the gallery and where he gets a post.
class StaffFacts {
public:
  void ShowLevel(const StaffData& staff) const;
  using Words = std::string (*)(const StaffData& staff, ManagerEffect effect, double value);
  void ShowSkills(const GameManager& game, const StaffData& staff, Words words) const;
  void Bind(Binder&);

  // Ways to say what a skill does.
  static std::string Short(const StaffData& staff, ManagerEffect effect, double value);  // "-29.8%"
  static std::string Long(const StaffData& staff, ManagerEffect effect, double value);   // "-29.8% Trip Time"
  static std::string Exact(const StaffData& staff, ManagerEffect effect, double value);  // "-29.85%"

private:
  Text *LevelText = nullptr, *ExpText = nullptr;
  Bar* LevelBar = nullptr;
  Widget *Buff1Root = nullptr, *Buff2Root = nullptr;
  Image *Buff1Image = nullptr, *Buff2Image = nullptr;
  Text *Buff1Val = nullptr, *Buff2Val = nullptr;
};
