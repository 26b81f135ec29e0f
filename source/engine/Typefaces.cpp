/*
 * Hands out one typeface for each weight, loaded when that weight is first asked for and kept from
 * then on.
 */
#include "engine/Typefaces.h"

#include <string>

#include "engine/Assets.h"
#include "engine/Typeface.h"

Typefaces::Typefaces() = default;
Typefaces::~Typefaces() = default;

const Typeface& Typefaces::Of(int weight) const {
  auto& face = faces[weight];
  if (!face) face = std::make_unique<Typeface>(assets->Path("fonts/Dosis-" + std::to_string(weight) + ".otf"));
  return *face;
}
