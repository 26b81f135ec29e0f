/*
 * Builds widgets from layout files by way of Pass, and keeps standing ones in step with texts,
 * colours and files. The link between the two is the line that a widget keeps from its making:
 * later changes walk the tree and compare what a widget shows with what its line gave it. What
 * differs has been changed by code and is left alone. That comparison needs the old texts, styles
 * or world, so these are used or saved before new ones take their place.
 */
#include "engine/screen/LayoutLoader.h"

#include "engine/base/Faults.h"
#include "engine/screen/Image.h"
#include "engine/screen/LayoutPass.h"
#include "engine/screen/Text.h"
#include "engine/tree/ClassFields.h"
#include "engine/tree/Engine.h"

namespace {

// The line that a layout would contain to use this file. With it, a screen asked for by code goes
// the same way through MakePart as a part inside another file.
std::shared_ptr<const Data> LineFor(const std::string& file, const Data& set) {
  Data line;
  line.Set("part", Data(std::string()));
  line.Set("file", Data(file));
  if (!set.Entries().empty()) line.Set("set", set);
  return std::make_shared<Data>(std::move(line));
}

template <class Visit>
void EachLine(Object& object, Visit visit) {
  // Objects without a line are passed over, but their children are still visited. A visitor must
  // not add or remove children, as the walk is still among them.
  if (auto* widget = dynamic_cast<Widget*>(&object); widget && widget->line) visit(*widget, *widget->line);
  for (auto& child : object.Children()) EachLine(*child, visit);
}

// What hangs in a widget by its name; what has none, by its kind.
std::map<std::string, std::vector<Widget*>> LinesByName(const Widget& parent) {
  // The "a " keeps nameless widgets of a kind apart from a widget whose name happens to be that
  // kind.
  std::map<std::string, std::vector<Widget*>> lines;
  for (auto& child : parent.Children())
    if (auto* widget = dynamic_cast<Widget*>(child.get()); widget && widget->line)
      lines[widget->name.empty() ? "a " + WidgetStyler::KindOf(*widget->line) : widget->name].push_back(widget);
  return lines;
}

}  // namespace

LayoutLoader::LayoutLoader(Engine& engine, std::shared_ptr<const ClassFields> fields)
    : engine(engine), fields(std::move(fields)), files(engine.assets) {
  Faults faults;
  ReadStyles(faults);
  faults.Warn();
}

void LayoutLoader::ReadStyles(Faults& faults) {
  // When the file cannot be read, the styles from before stay.
  if (const auto file = files.Read("styles", faults)) styler.styles.Read(*file);
}

std::unique_ptr<Widget> LayoutLoader::Make(const std::string& file, Faults& faults, const Data& set) {
  // The scope refers to these names, so they need a variable that lives through the call.
  const Names nobody;
  return Pass(*this, faults).MakePart(LineFor(file, set), {.file = file, .names = nobody});
}

Widget& LayoutLoader::Load(const std::string& file, Object& parent, Faults& faults, const Data& set) {
  return static_cast<Widget&>(parent.Add(Make(file, faults, set)));
}

Widget& LayoutLoader::Load(const std::string& file, Object& parent) {
  Faults faults;
  auto widget = Make(file, faults);
  // Comes before the widget is hung: if this throws, the widget goes and the parent is unchanged.
  faults.WarnOrStop();
  return static_cast<Widget&>(parent.Add(std::move(widget)));
}

Widget& LayoutLoader::Hang(const std::string& file, const Data& set, Object& parent, const Names& names,
                           Faults& faults) {
  // Handing over `names` as the file's own keeps MakePart from making a class for it.
  auto widget = Pass(*this, faults).MakePart(LineFor(file, set), {.file = file, .names = names}, &names);
  return static_cast<Widget&>(parent.Add(std::move(widget)));
}

// Only what still shows the old text or colour follows: the rest belongs to code by now.
void LayoutLoader::SetTexts(Texts texts) {
  // Gathered before the texts are replaced, since afterwards the styler can no longer tell what
  // the old text was.
  std::vector<std::pair<Widget*, const Data*>> following;
  EachLine(engine.Root(), [&](Widget& widget, const Data& line) {
    auto* text = dynamic_cast<Text*>(&widget);
    if (text && line.Has("copy") && text->GetText() == styler.Word(line["copy"])) following.emplace_back(text, &line);
  });
  styler.texts = std::move(texts);
  for (auto [widget, line] : following) styler.Reword(*widget, *line);
}

void LayoutLoader::SetWorld(int world) {
  const int before = std::exchange(styler.world, world);
  if (before != world) FollowColors(styler.styles, before);
}

std::optional<Color> LayoutLoader::FindColor(std::string_view name) const { return FindColor(name, styler.world); }
std::optional<Color> LayoutLoader::FindColor(std::string_view name, int inWorld) const {
  return styler.styles.Find(name, inWorld);
}

void LayoutLoader::FollowColors(const Styles& before, int worldBefore) const {
  EachLine(engine.Root(), [&](Widget& widget, const Data& line) {
    auto* image = dynamic_cast<Image*>(&widget);
    auto* text = dynamic_cast<Text*>(&widget);
    const std::string& color = line["color"].Text();
    if (color.empty() || (!image && !text)) return;
    // A name that had no colour before finds nothing here, which equals no colour, so such a
    // widget keeps what it shows.
    if ((image ? image->GetColor() : text->GetColor()) == before.Find(color, worldBefore)) styler.Recolor(widget, line);
  });
}

// ---------------------------------------------------------------- reload

void LayoutLoader::Reload() {
  Faults faults;
  if (files.ReadChanged(faults)) {
    // A copy, because ReadStyles overwrites the styles that FollowColors has to compare with.
    const Styles before = styler.styles;
    ReadStyles(faults);
    FollowColors(before, styler.world);
    UpdateBelow(engine.Root());
    EachLine(engine.Root(), [](Widget& widget, const Data&) { widget.Redraw(); });
  }
  faults.Warn();
}

void LayoutLoader::UpdateBelow(Object& object) {
  auto* widget = dynamic_cast<Widget*>(&object);
  if (!widget || !widget->line) {
    for (auto& child : object.Children()) UpdateBelow(*child);
    return;
  }
  // A line without a file cannot be made anew from here, and copies of templates are left out too.
  if (!widget->line->Has("file") || widget->line->Has("template")) return;
  Faults faults;
  const auto wanted = Make((*widget->line)["file"].Text(), faults, (*widget->line)["set"]);
  Update(*widget, *wanted);
  faults.Warn();
}

// `wanted` is the same made anew. Widgets below are the same when they are, say, the third of their name; copies of a
// template are like it. Where more or fewer have the name, nothing tells which is which.
void LayoutLoader::Update(Widget& standing, const Widget& wanted) const {
  // Compares contents, not pointers, as a line made anew is another object. Taking over the new
  // line gives the next reload the right state to start from.
  if (*standing.line != *wanted.line) {
    styler.Style(standing, *wanted.line, standing.line.get());
    standing.line = wanted.line;
  }
  const auto anew = LinesByName(wanted);
  for (auto& [name, widgets] : LinesByName(standing)) {
    auto same = anew.find(name);
    if (same == anew.end()) continue;
    const bool isTemplate = same->second[0]->line->Has("template");
    // Three standing "row" against three wanted pair up in order; against four, none is touched.
    // Of a template there is one wanted, and the model and its copies follow that one.
    if (!isTemplate && same->second.size() != widgets.size()) continue;
    for (size_t i = 0; i < widgets.size(); ++i) Update(*widgets[i], *same->second[isTemplate ? 0 : i]);
  }
}
