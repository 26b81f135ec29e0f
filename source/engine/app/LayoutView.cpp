/*
 * Brings the widgets of a loaded layout into the state that a view describes. ShowView clears away
 * earlier copies, sets the world and starts Show, which styles a widget from a changed copy of its
 * line and then goes down to the lines below it. ShowLine finds the value for each line with
 * ValueFor, copies templates and calls Show again. A line with a class file opens a scope with a
 * view of its own, while the other lines share the scope around them.
 */
#include <map>

#include "engine/base/Faults.h"
#include "engine/screen/Button.h"
#include "engine/screen/LayoutLoader.h"

// Shows what a view says about the widgets of a file, each by its field or name.
class LayoutLoader::View {
public:
  View(LayoutLoader& loader, Faults& faults) : loader(loader), faults(faults) {}

  struct Scope {
    Data view;
    std::map<std::string, int> taken;  // places of lists so far
  };
  void Show(Widget& widget, const Data& value, Scope& scope);

  Data Read(const Data& value, const std::string& file) const;

private:
  void ShowLine(Widget& widget, Scope& scope);
  static Data ValueFor(const Data& line, Scope& scope);
  Data Change(const Data& line, const std::string& kind, const Data& value) const;

  LayoutLoader& loader;
  Faults& faults;
};

// "open", or { "view": "open", and more }; a view may be like another one.
Data LayoutLoader::View::Read(const Data& value, const std::string& file) const {
  const Data& name = value.IsText() ? value : value["view"];
  Data view = Data::Group();
  if (name.IsText() && !name.Text().empty()) {
    const Data& known = (*loader.files.Read(file, faults))["views"][name.Text()];
    if (known.IsNothing()) faults.Say("layouts/" + file + ".json", "has no view \"" + name.Text() + "\"");
    // Later keys win: first those of the view that it is like, then its own, then those that came
    // with the value. Without a `like`, Read gets nothing and gives an empty group, which ends the
    // chain; the chain must not lead back to itself.
    view = Read(known["like"], file);
    for (auto& [key, entry] : known.Entries())
      if (key != "like") view.Set(key, entry);
  }
  for (auto& [key, entry] : value.Entries())
    if (key != "view") view.Set(key, entry);
  return view;
}

Data LayoutLoader::View::ValueFor(const Data& line, Scope& scope) {
  std::string field = line[line.Has("part") ? "part" : WidgetStyler::KindOf(line)].Text();
  if (field.empty()) return scope.view[line["name"].Text()];
  const std::string list = field.substr(0, field.find('['));
  // The first line with "seats[]" becomes "seats[0]", the next "seats[1]". The count lives in the
  // scope, so the order in which lines are shown decides who gets what.
  if (field.ends_with("[]")) field = list + "[" + std::to_string(scope.taken[field]++) + "]";
  // A view may also name one place directly, as "seats[1]", and this goes before the list.
  if (field == list || scope.view.Has(field)) return scope.view[field];
  const Data& all = scope.view[list];
  const size_t place = std::stoul(field.substr(list.size() + 1));
  // A value that is no list serves every place. With a list of two, "seats[2]" gets false, which
  // hides the line.
  return !all.IsList() ? all : place < all.Items().size() ? all[place] : Data(false);
}

// A line as a view wants it: shown or hidden, with another text, picture, colour or value, or with other keys.
Data LayoutLoader::View::Change(const Data& line, const std::string& kind, const Data& value) const {
  Data changed = line;
  if (value.IsNothing()) return changed;
  // Whatever a view says about a line shows it. This stands first so that a plain false, or an
  // `on` in a group, can still hide it.
  changed.Set("on", Data(true));
  if (value.IsTruth()) {
    changed.Set("on", value);
  } else if (value.IsGroup()) {
    for (auto& [key, entry] : value.Entries()) changed.Set(key, entry);
  } else if (kind == "text") {
    const bool isCopy = value.IsList() || loader.styler.KnowsText(value);
    // One of the two keys is emptied, so that the words from the file do not stay beside the new
    // ones.
    changed.Set("copy", isCopy ? value : Data());
    changed.Set("say", isCopy ? Data() : value);
  } else if (value.IsNumber()) {
    changed.Set("value", value);
  } else {
    // A text that the styles know is a colour; another one is taken for a picture.
    changed.Set(loader.styler.styles.Find(value.Text(), 0) ? "color" : "pic", value);
  }
  return changed;
}

void LayoutLoader::View::Show(Widget& widget, const Data& value, Scope& scope) {
  Data line = *widget.line;
  const std::string kind = WidgetStyler::KindOf(line), &file = (*widget.line)["file"].Text();
  // A file whose name begins with a small letter is a piece and has no views; another one is a
  // class.
  const bool isClass = !file.empty() && !std::islower(file[0]);
  Scope own;
  Scope& inner = isClass ? own : scope;
  if (isClass) {
    own.view = Read(value, file);
    if (value.IsTruth()) line.Set("on", value);
    if (value.IsGroup() || value.IsText()) line.Set("on", Data(own.view["on"].Truth(true)));
    for (auto* key : {"xy", "size", "alpha", "scale"})
      if (own.view.Has(key)) line.Set(key, own.view[key]);
  } else {
    const Data& named = scope.view[line["name"].Text()];
    line = Change(line, kind, value.IsNothing() && !file.empty() ? named : value);
  }
  if (!file.empty() && kind != "part" && !line[kind].Text().empty())
    line = Change(line, kind, inner.view[line[kind].Text()]);

  loader.styler.Style(widget, line);
  widget.SetActive(line["on"].Truth(true));
  if (auto* button = dynamic_cast<Button*>(&widget)) {
    button->SetInteractable(line["state"].Text() != "off");
    if (line["state"].Text() == "down") button->Down();
  }

  // Gathered before any is shown, because ShowLine adds copies among these children while the loop
  // runs.
  std::vector<Widget*> lines;
  for (auto& child : widget.Children())
    if (auto* below = dynamic_cast<Widget*>(child.get()); below && below->line && !below->isCopy)
      lines.push_back(below);
  // With 5 lines and two nodes, one of them repeated twice, 5 - 3 = 2: the first two lines belong
  // to the file and the last three to the scope around.
  size_t ofFile = file.empty() ? 0 : lines.size();  // what the line has put on top of them belongs to the scope around
  if (!file.empty())
    for (auto& node : (*widget.line)["nodes"].Items()) ofFile -= size_t(node["repeat"].Number(1));
  for (size_t i = 0; i < lines.size(); ++i) ShowLine(*lines[i], i < ofFile ? inner : scope);
}

// Of a template copies are shown: one, or as many as the view lists.
void LayoutLoader::View::ShowLine(Widget& widget, Scope& scope) {
  const Data value = ValueFor(*widget.line, scope);
  if (!widget.line->Has("template")) return Show(widget, value, scope);
  // False leaves the template without a copy; true, or no value at all, makes one.
  if (value.IsTruth() && !value.Truth()) return;
  const Data::List wanted = value.IsList() ? value.Items() : Data::List{value};
  // With the template at 4, three copies go to 5, 6 and 7, in the order of the list.
  int place = widget.SiblingIndex();
  for (auto& one : wanted) {
    auto& copy = static_cast<Widget&>(widget.Copy());
    copy.SetSiblingIndex(++place);
    loader.samples.emplace_back(&copy);
    Show(copy, one, scope);
  }
}

void LayoutLoader::ShowView(Widget& widget, const Data& view) {
  if (!widget.line) return;  // its file is missing
  // Samples that are gone leave the list, those outside this widget stay, and those below it are
  // destroyed, so that showing a view again does not pile up copies.
  std::erase_if(samples, [&widget](auto& sample) {
    if (!sample || !sample->IsBelow(widget)) return !sample;
    sample->Destroy();
    return true;
  });
  Faults faults;
  const std::string& file = (*widget.line)["file"].Text();
  View shown(*this, faults);
  const bool isPiece = std::islower(file[0]);  // without views: what is said is about its widgets
  View::Scope scope{.view = isPiece ? view : Data::Group()};
  const Data& head = *files.Read(file, faults);
  // The view's world goes before the one in the file's head. If neither names one, the world stays
  // as it is.
  const std::string world = (isPiece ? Data() : shown.Read(view, file))["world"].Text(head["world"].Text());
  if (!world.empty()) SetWorld(world == "mars" ? 1 : world == "event" ? 2 : 0);
  shown.Show(widget, isPiece ? Data() : view, scope);
  widget.SetActive(true);
  faults.Warn();
}
