#pragma once
#include <map>
#include <memory>

class Assets;
class Typeface;

// The game's lettering in all its weights, each read when it is first used.
class Typefaces {
public:
  explicit Typefaces(const Assets& packaged);
  ~Typefaces();
  const Typeface& Of(int weight) const;

private:
  std::unique_ptr<Typeface> Read(int weight) const;

  const Assets& packaged;
  mutable std::map<int, std::unique_ptr<Typeface>> faces;
};
