/*
 * Takes lettering, button pictures and colours from data and finds them by name. Reading again
 * overwrites entries in place and leaves names that the new data lacks, so references handed out
 * before stay valid.
 */
#include "engine/screen/Styles.h"

#include "engine/base/Data.h"
#include "engine/tree/Binder.h"

static Color ColorOf(const Data& text) { return ReadColor(text.Text()).value_or(Color()); }

void Styles::Read(const Data& file) {
  for (auto& [name, its] : file["texts"].Entries())
    texts[name] = {.weight = int(its["weight"].Number(700)),
                   .size = its["size"].Number(38),
                   .color = ColorOf(its["color"]),
                   .outline = its["outline"].Number(),
                   .outlineColor = ColorOf(its["outlineColor"]),
                   .shadow = its["shadow"].Number()};
  for (auto& [name, pictures] : file["buttons"].Entries()) buttons[name] = {pictures[0].Text(), pictures[1].Text()};
  for (auto& [name, color] : file["colors"].Entries()) colors[name] = color.Text();
  for (auto& [name, each] : file["worlds"].Entries()) {
    // Without this a second reading would append its colours behind the old ones.
    worlds[name].clear();
    for (auto& color : each.Items()) worlds[name].push_back(color.Text());
  }
}

const TextStyle& Styles::Lettering(const std::string& name) const {
  static const TextStyle kPlain;
  auto found = texts.find(name);
  if (found == texts.end()) found = texts.find("body");
  return found == texts.end() ? kPlain : found->second;
}

const Styles::ButtonPictures& Styles::PicturesOf(const std::string& button) const {
  static const ButtonPictures kNone;
  auto found = buttons.find(button);
  return found == buttons.end() ? kNone : found->second;
}

std::optional<Color> Styles::Find(std::string_view text, int world) const {
  const auto space = text.find(' ');
  const std::string_view name = text.substr(0, space);
  std::string written(name);
  // Colours of the world go before plain ones, and `world` must be an index into their list, or
  // at() throws. A name found in neither goes to ReadColor as it stands.
  if (auto found = worlds.find(name); found != worlds.end())
    written = found->second.at(world);
  else if (auto found = colors.find(name); found != colors.end())
    written = found->second;
  // If "main" is "#102030", then "main 0.5" becomes "#102030 0.5".
  if (space != text.npos) written += text.substr(space);
  return ReadColor(written);
}
