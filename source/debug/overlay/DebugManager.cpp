/*
 * Builds the debug overlay and keeps it current: four texts over the game and a panel of tabs at
 * the right edge. Controls are added by the name of their tab, which is created at its first use
 * together with a button on the home tab. Tick runs every frame and refreshes the inspectors that
 * can be seen, while DrawOverlay rewrites the four texts. Init has to come before either, and
 * before the first control, since it makes the canvas and the scroll view they are put into.
 */
#include "debug/overlay/DebugManager.h"

#include <malloc.h>
#include <sys/utsname.h>
#include <unistd.h>

#include <algorithm>
#include <cstdio>
#include <fstream>
#include <thread>

#include "debug/overlay/DebugDropdown.h"
#include "debug/overlay/DebugWidgets.h"
#include "engine/base/Format.h"
#include "engine/base/RecentLog.h"
#include "engine/screen/Canvas.h"
#include "engine/screen/Scroll.h"
#include "engine/screen/Slider.h"
#include "engine/script/Names.h"
#include "engine/tree/Engine.h"
#include "services/local/DeviceSheet.h"

using namespace DebugWidgets;

static constexpr char kHomeTabName[] = "HOME";
static constexpr float kPanelWidth = 600;
static constexpr Color kNearTransparentWhite{255, 255, 255, 64};

// ---- the column

namespace {
// Moves its button with the finger; the release after that is no click.
class DebugHandle : public Component {
public:
  bool isMoved = false;
  // Each press starts as a possible click, whatever the last one was.
  void OnPointerDown(const Touch&) override { isMoved = false; }
  void OnDrag(const Touch& touch) override {
    isMoved = true;
    auto& button = dynamic_cast<Widget&>(*object);
    // Moves the button by the way from its own place to the finger, both measured in the parent's
    // units, so the scale of the screen doesn't matter. With the finger at 50 and the button at 30
    // it moves by 20.
    button.SetPosition(button.Position() + button.Around()->FromScreen(touch.at) -
                       button.Around()->FromScreen(button.ScreenPosition()));
  }
};
}  // namespace

void DebugManager::Init(Engine& itsEngine) {
  // The order below matters: the panel needs the canvas, the home tab needs the panel's scroll
  // view, and Show needs both the panel and its button.
  engine = &itsEngine;
  showDebug = true;
  canvas = &Put<Widget>(engine->Screens(), "DebugCanvas", kWhole);
  const auto put = [this](const char* name, float top, float height) {
    Text& text = PutText(*canvas, name, {.at = {0, 1}, .pivot = {0, 1}, .xy = {12, -top}, .size = {700, height}}, "");
    text.align = {0, 1};
    text.mostLines = 12;
    return &text;
  };
  statistics = put("Statistics", 12, 140);
  eventSystem = put("EventSystem", 190, 300);
  deviceInfo = put("DeviceInfo", 500, 400);
  console = put("Console", 920, 900);
  console->mostLines = 30;
  CreatePanel();
  CreateShowButton();
  // Made first, so that it gets index 0, where the overlay begins and where the other tabs put
  // their buttons.
  Tab(kHomeTabName);
  Show(false);
}

void DebugManager::CreatePanel() {
  debugPanel = &Put<Widget>(*canvas, "DebugManager", {.at = {1, 0.5f}, .pivot = {1, 0.5f}, .size = {kPanelWidth, 0}});
  root = &PutColor(*debugPanel, "Root", kWhole, {0, 0, 0, 130});
  root->solid = true;

  constexpr vec2 kCorner{192, 84};
  // The same corner serves as anchor and pivot, so a button lies inside the panel with its corner
  // on the panel's corner.
  const auto pin = [&](const char* label, vec2 corner, Callback<> act) {
    PutButton(*root, label, {.at = corner, .pivot = corner, .size = kCorner}, std::move(act));
  };
  pin("Home", {0, 1}, {this, &DebugManager::GoToHome});
  pin("X", {1, 1}, {this, &DebugManager::Show, false});
  pin("<", {0, 0}, {this, &DebugManager::SwitchTab, false});
  pin(">", {1, 0}, {this, &DebugManager::SwitchTab, true});

  Widget& title = Put<Widget>(*root, "TabName", {.at = {0.5f, 0}, .pivot = {0.5f, 0}, .size = {208, kCorner.y}});
  tabText = &PutText(title, "Text", kWhole, kHomeTabName);
  scroll = &PutList(*root, "ScrollView", {.edges = vec4(36, 120, 12, 120)}, 0);
}

void DebugManager::CreateShowButton() {
  // Beside the panel's left edge and outside its root. When the panel is moved out of the screen,
  // the button is what remains at the edge.
  const Place place{.at = {0, 0.5f}, .xy = {-110, 0}, .size = {192, 84}};
  showButton = &PutButton(*debugPanel, "Show", place, {});
  DebugHandle& handle = showButton->AddComponent<DebugHandle>();
  // The handle is a component of the same button, so the reference lives as long as the click that
  // uses it.
  showButton->onClick.Add([this, &handle] {
    if (!handle.isMoved) Show(true);
  });
}

void DebugManager::Show(bool val) {
  isShow = val;
  // Closed, the panel lies its own width of 600 further right, beyond the edge. The root is
  // switched off as well, which hides the inspectors from Tick.
  debugPanel->SetPosition({val ? 0 : kPanelWidth, 0});
  root->SetActive(val);
  showButton->SetActive(!val);
}

void DebugManager::ToggleDebug() {
  showDebug = !showDebug;
  // Hides the texts and the panel together but leaves isShow alone, so the panel comes back as it
  // was.
  canvas->SetActive(showDebug);
}

// ---- tabs

Widget& DebugManager::Tab(const std::string& tabName) {
  // The same name always gives the same tab, so controls for one tab may be added from many
  // places.
  const auto known = std::ranges::find(containerInfos, tabName, &ContainerInfo::name);
  if (known != containerInfos.end()) return *known->root;
  const int index = int(containerInfos.size());
  Widget& tab = Put<Widget>(*scroll->Content(), tabName, {.at = {0.5f, 1}, .pivot = {0.5f, 1}, .fitHeight = true});
  tab.SetStack({.kind = Stack::Column, .gap = {0, kPadding}});
  // Only the tab being shown is active, also when others are added while it is open.
  tab.SetActive(index == currentTab);
  containerInfos.push_back({tabName, &tab});
  // This calls Tab again for the home tab, which is already in the list by then. The home tab
  // itself gets no button.
  if (index) AddButton(tabName, {this, &DebugManager::SwitchTo, index}, kHomeTabName);
  return tab;
}

void DebugManager::SwitchTab(bool isNext) {
  const int count = int(containerInfos.size());
  // Wraps around at both ends. With five tabs, back from 0 gives 4 % 5 = 4, and forward from 4
  // gives 5 % 5 = 0. Adding count - 1 instead of subtracting 1 keeps the number from going below
  // zero.
  SwitchTo((currentTab + (isNext ? 1 : count - 1)) % count);
}

void DebugManager::SwitchTo(int tab) {
  currentTab = tab;
  for (auto& info : containerInfos) info.root->SetActive(&info == &containerInfos[size_t(tab)]);
  tabText->SetText(containerInfos[size_t(tab)].name);
  // Back to the top, since the tabs share one scroll view and the last position belonged to
  // another.
  scroll->SetNormalized({0, 1});
}

// ---- controls

void DebugManager::AddButton(const std::string& displayName, Callback<> callback, const std::string& tabName) {
  PutButton(Tab(tabName), displayName, {.size = kItemSize}, std::move(callback));
}

void DebugManager::AddSlider(const std::string& displayName, Callback<float> callback, float minValue, float maxValue,
                             float initialValue, const std::string& tabName) {
  Widget& control = Put<Widget>(Tab(tabName), displayName, {.size = kItemSize * vec2(1, 2)});
  const Place upper{.at = {0.5f, 1}, .pivot = {0.5f, 1}, .size = {0, kItemSize.y}};
  Text& text = PutText(control, "TopContainer", upper, displayName + "\n0");

  const Place lower{.at = {0.5f, 0}, .pivot = {0.5f, 0}, .size = {-40, kItemSize.y}};
  Widget& track = Put<Widget>(control, "BottomContainer", lower);
  track.solid = true;
  PutColor(track, "Background", {.size = {0, 24}}, kNearTransparentWhite);
  Slider& slider = track.AddComponent<Slider>();
  slider.fill = &PutColor(track, "Fill", {.size = {1, 24}}, {});
  slider.handle = &PutColor(track, "Handle", {.size = {40, 60}}, {});
  // The names and limits are copied, because the handler outlives this call. The text is a
  // reference, but belongs to the same control as the slider.
  slider.onChange.Add([&text, callback, displayName, minValue, maxValue](float share) {
    // The slider gives a share from 0 to 1. Between 10 and 20 a share of 0.25 is 0.75 * 10 + 0.25
    // * 20 = 12.5, shown as 12.50.
    const float value = (1 - share) * minValue + share * maxValue;
    char number[32];
    std::snprintf(number, sizeof number, "%.2f", value);
    callback(value);
    text.SetText(displayName + "\n" + number);
  });
  // The way back from value to share: 15 between 10 and 20 is 0.5. Equal limits would divide by
  // zero and give 0 instead.
  slider.SetValue(maxValue > minValue ? (initialValue - minValue) / (maxValue - minValue) : 0);
}

void DebugManager::AddDropdown(const std::string& displayName, Callback<int> callback, std::vector<std::string> options,
                               int initialIndex, const std::string& tabName) {
  Button& control = Put<Button>(Tab(tabName), "Dropdown_" + displayName, {.size = kItemSize});
  PutColor(control, "Background", kWhole, {});
  DebugDropdown& dropdown = control.AddComponent<DebugDropdown>();
  dropdown.label = &PutText(control, "Label", {.edges = vec4(24, 4, 60, 4)}, "", kBlack);
  dropdown.label->align = {0, 0.5f};
  PutText(control, "Arrow", {.at = {1, 0.5f}, .pivot = {1, 0.5f}, .size = {60, 60}}, "v", kBlack);
  dropdown.options = std::move(options);
  // An index out of range takes the nearest option, -1 the first. Without options there is nothing
  // to show, and clamp must not get an upper limit below the lower one.
  if (!dropdown.options.empty()) dropdown.SetChosen(std::clamp(initialIndex, 0, int(dropdown.options.size()) - 1));
  dropdown.onChoose.Add(std::move(callback));
  control.onClick.Add({&dropdown, &DebugDropdown::Open});
}

void DebugManager::AddInspector(const std::string& displayName, Value callback, const std::string& tabName) {
  Widget& control = Put<Widget>(Tab(tabName), "Inspector_" + displayName, {.size = kItemSize});
  Text& text = PutText(control, "Text", kWhole, displayName);
  // The callback isn't asked here; Tick does that once the tab can be seen.
  inspectors.push_back({&text, std::move(callback), displayName});
}

Widget& DebugManager::CreateInput(const std::string& displayName, Callback<const std::string&> finishEditCallback,
                                  TextField::Content content, vec2 size, const std::string& tabName) {
  Widget& control = Put<Widget>(Tab(tabName), "InputField_" + displayName, {.size = size});
  const Place upper{.at = {0.5f, 1}, .pivot = {0.5f, 1}, .size = {0, kItemSize.y}};
  Image& box = PutColor(control, "TopContainer", upper, kNearTransparentWhite);
  box.solid = true;
  const Place inside{.edges = vec4(24, 8, 24, 8)};
  TextField& field = box.AddComponent<TextField>();
  field.content = content;
  field.placeholder = &PutText(box, "Label", inside, "Enter text...", {255, 255, 255, 128});
  field.text = &PutText(box, "Text", inside, "");
  // An emptied field reports "0", so a callback that reads a number gets one. Text fields report
  // the same.
  field.onEndEdit.Add([finishEditCallback](const std::string& text) { finishEditCallback(text.empty() ? "0" : text); });
  return control;
}

void DebugManager::AddInput(const std::string& displayName, Callback<const std::string&> finishEditCallback,
                            Value displayCallback, TextField::Content content, const std::string& tabName) {
  CreateInput(displayName, std::move(finishEditCallback), content, kItemSize, tabName);
  // The field shows only what is typed; the inspector below it shows the value the game really
  // has.
  AddInspector(displayName, std::move(displayCallback), tabName);
}

void DebugManager::AddInputButton(const std::string& displayName, Callback<const std::string&> finishEditCallback,
                                  Callback<> buttonCallback, TextField::Content content, const std::string& tabName) {
  // Twice the usual height: the field takes the upper half and leaves the lower one to the button.
  Widget& control = CreateInput(displayName, std::move(finishEditCallback), content, kItemSize * vec2(1, 2), tabName);
  const Place lower{.at = {0.5f, 0}, .pivot = {0.5f, 0}, .size = {0, kItemSize.y}};
  PutButton(control, displayName, lower, std::move(buttonCallback));
}

// ---- every frame

// Over what comes to the screens later, too, but below what the device itself shows.
void DebugManager::StayInFront() {
  const auto& screens = engine->Screens().Children();
  // Goes back from the last screen past those of the device. The canvas is among these children
  // itself, so the search ends there at the latest. With a screen, the canvas, another screen and
  // a device sheet, it starts at 3 and stops at 2.
  int place = int(screens.size()) - 1;
  while (screens[size_t(place)]->Get<DeviceSheet>()) --place;
  canvas->SetSiblingIndex(place);
}

void DebugManager::Tick() {
  StayInFront();
  // A running average that takes a tenth of the difference in each frame: one frame of 116 ms
  // after an average of 16 gives 26. It comes before the return, because the statistics are shown
  // with the panel closed, too.
  deltaTime += (engine->device.pictureTime - deltaTime) * 0.1f;
  if (!isShow) return;
  constexpr float kLine = 44;
  for (auto& inspector : inspectors) {
    // Values on hidden tabs aren't computed at all.
    if (!inspector.inspectorText->IsActiveInTree()) continue;
    const std::string text = "[" + inspector.displayName + "]\n" + inspector.callback();
    // The layout below is only done for a text that has changed.
    if (!inspector.inspectorText->SetText(text)) continue;
    const auto lines = 1 + std::ranges::count(text, '\n');
    inspector.inspectorText->mostLines = int(lines) + 1;
    // The control grows with its text, and the column moves the rest down. A value of three lines
    // makes four with the name, so 4 * 44 = 176 high.
    inspector.inspectorText->Around()->SetSize({kItemSize.x, std::max(kItemSize.y, kLine * float(lines))});
  }
}

// Twice a second, so that the numbers can be read.
void DebugManager::DrawOverlay() {
  if (!showDebug || engine->clock.Played() < nextDrawing) return;
  // Counted from this drawing and not from the planned time, so a long pause isn't followed by a
  // row of late drawings.
  nextDrawing = engine->clock.Played() + 0.5;
  statistics->SetText(Statistics());
  // A text that is switched off is emptied, or its last content would stay on the screen.
  eventSystem->SetText(showEventSystem ? EventSystemInfo() : "");
  deviceInfo->SetText(showDeviceInfo ? DeviceInfo() : "");
  console->SetText(showConsole ? Log::Recent() : "");
}

std::string DebugManager::Statistics() const {
  char numbers[64];
  // Both numbers come from the smoothed time: 0.02 s gives 20.0 ms and 50 fps.
  std::snprintf(numbers, sizeof numbers, "%.1f ms (%.0f fps)", deltaTime * 1000, 1 / deltaTime);
  // The bytes that malloc has handed out, shifted by 20 bits to megabytes. Memory of the graphics
  // card isn't in it.
  return Format("Ver:{0} \n{1}\nMEM ALLOC: {2} MB", versionStr, numbers, int64_t(mallinfo2().uordblks >> 20));
}

std::string DebugManager::EventSystemInfo() const {
  std::string info = engine->input.typist ? "Typing\n" : "";
  for (const Touch& touch : engine->input.Touches()) {
    const Hit hit = engine->pointer.At(touch.at);
    info += Format("Finger {0}: {1}, {2} on {3}\n", touch.finger, int(touch.at.x), int(touch.at.y),
                   hit ? Names::Of(*hit.object) : "nothing");
  }
  return info.empty() ? "No finger" : info;
}

static std::string Processor() {
  std::ifstream file("/proc/cpuinfo");
  // The file repeats the line for each logical processor, so the first one is enough. The name
  // starts two characters after the colon; the limit keeps substr from throwing when nothing
  // follows it.
  for (std::string line; std::getline(file, line);)
    if (line.starts_with("model name")) return line.substr(std::min(line.find(':') + 2, line.size()));
  return "unknown";
}

std::string DebugManager::DeviceInfo() const {
  utsname system{};
  uname(&system);
  // Pages times their size gives bytes, in 64 bits so that they don't overflow, and the shift
  // comes last: 4194304 pages of 4096 bytes are 16384 MB.
  const int64_t memory = int64_t(sysconf(_SC_PHYS_PAGES)) * sysconf(_SC_PAGESIZE) >> 20;
  const Device& device = engine->device;
  return Format(" OS : {0} {1}\n CPU: {2} \n    [{3} cores]\n GPU: {4} \n    {5} \n RAM: {6}MB\n RES: {7}x{8}",
                system.sysname, system.release, Processor(), int(std::thread::hardware_concurrency()), device.graphics,
                device.graphicsVersion, memory, device.pixels.x, device.pixels.y);
}
