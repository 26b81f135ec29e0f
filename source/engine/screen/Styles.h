#pragma once
#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/screen/TextStyle.h"

class Data;

// What all screens share, from styles.json: kinds of lettering, the pictures of pressed buttons, colours.
class Styles {
public:
  void Read(const Data& file);  // again, too: texts that stand keep their style, with its new looks

  struct ButtonPictures {
    std::string pressed, disabled;
  };
  const TextStyle& Lettering(const std::string& name) const;  // "body" when there is no such style
  bool HasLettering(const std::string& name) const { return texts.count(name); }
  const ButtonPictures& PicturesOf(const std::string& button) const;

  // "#RRGGBB", a name, or a colour of the world; an opacity may follow: "main 0.5".
  std::optional<Color> Find(std::string_view color, int world) const;

private:
  std::map<std::string, TextStyle> texts;
  std::map<std::string, ButtonPictures> buttons;
  std::map<std::string, std::string, std::less<>> colors;
  std::map<std::string, std::vector<std::string>, std::less<>> worlds;
};
