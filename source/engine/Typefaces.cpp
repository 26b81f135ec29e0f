#include "engine/Typefaces.h"

#include "engine/Assets.h"
#include "engine/Typeface.h"

Typefaces::Typefaces() = default;
Typefaces::~Typefaces() = default;

const Typeface& Typefaces::Of(int weight) const {
  auto& face = faces[weight > 700 ? 800 : 700];
  if (!face) face = std::make_unique<Typeface>(assets->Path(weight > 700 ? "fonts/Dosis-ExtraBold.otf" : "fonts/Dosis-Bold.otf"));
  return *face;
}
