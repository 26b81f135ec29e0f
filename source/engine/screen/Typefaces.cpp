/*
 * Hands out lettering by weight and keeps what it has read, so references from Of stay good as
 * long as this object lives.
 */
#include "engine/screen/Typefaces.h"

#include <string>

#include "engine/base/Assets.h"
#include "engine/base/Log.h"
#include "engine/screen/Typeface.h"

Typefaces::Typefaces(const Assets& packaged) : packaged(packaged) {}
Typefaces::~Typefaces() = default;

std::unique_ptr<Typeface> Typefaces::Read(int weight) const {
  const auto file = packaged.Read("fonts/Dosis-" + std::to_string(weight));
  // The empty typeface is kept as well, so this is logged once per weight.
  if (!file) Log::Warning("There is no lettering of the weight " + std::to_string(weight));
  return std::make_unique<Typeface>(file.value_or(""));
}

const Typeface& Typefaces::Of(int weight) const {
  auto& face = faces[weight];
  if (!face) face = Read(weight);
  return *face;
}
