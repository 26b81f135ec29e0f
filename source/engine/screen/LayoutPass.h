#pragma once
#include "engine/screen/LayoutLoader.h"

class Faults;

// One go of the layout loader: makes widgets from lines, not yet hung in the tree, and fills the fields of their
// classes.
class LayoutLoader::Pass {
public:
  using Line = std::shared_ptr<const Data>;
  // Whose names the lines use. Copies of templates have no owner: the fields around them are filled already.
  struct Scope {
    std::string file;
    const Names& names;
    const Scope* around = nullptr;
  };

  Pass(LayoutLoader& loader, Faults& faults) : loader(loader), faults(faults) {}

  std::unique_ptr<Widget> Make(const Line& line, const Scope& scope);
  std::unique_ptr<Widget> MakePart(const Line& line, const Scope& scope, const Names* own = nullptr);

private:
  void MakeNodes(const Line& line, Widget& parent, const Scope& scope);
  std::unique_ptr<Widget> Start(const Line& line);
  void Name(const std::string& field, Widget& widget, const Scope& scope);
  void MakeAnimators(Widget& widget, const std::string& plainField, const Scope& scope);
  void MakeClick(Widget& widget, const Scope& scope);
  void MakeTemplate(Widget& model, const Scope& scope);
  void ListWorldColor(Widget& widget, const Scope& scope);
  void SetValues(const FilledLayout& layout, const Data& given, const Scope& scope, bool isClass);
  void SetSecondName(const std::string& field, std::string_view path, const Scope& scope);
  void Check(const Data& line, const Scope& scope);
  void Say(const Scope& scope, const Data& line, const std::string& what);

  LayoutLoader& loader;
  Faults& faults;
};
