/*
 * Declares an entry whose whole content is set by one call to Init, which may be repeated to show
 * something else.
 */
#pragma once
#include <string>

#include "engine/tree/Component.h"

class Image;
class Text;

// What a kind of item does.
class InventoryInfoSelector : public Component {
public:
  void Init(const std::string& title, const std::string& description, Color background, const std::string& picture);

private:
  void Bind(Binder&) override;

  Image *buffIconBackground = nullptr, *buffIcon = nullptr;
  Text *titleText = nullptr, *descriptionText = nullptr;
};
