#pragma once
#include <functional>
#include <string>
#include <vector>

#include "engine/base/Callback.h"
#include "engine/base/Geometry.h"
#include "engine/screen/TextField.h"

class Button;
class DebugDropdown;
class Engine;
class Scroll;
class Text;
class Widget;

// The developers' overlay: a column at the right edge, over everything else. It holds tabs, each a list of controls
// that others add by the name of the tab; HOME lists the tabs. A few lines of statistics stand beside it.
class DebugManager {
public:
  void Init(Engine& engine);
  void SetVersion(const std::string& version) { versionStr = version; }
  void FinishInitialize() { GoToHome(); }  // all controls are there

  void Tick();         // every frame
  void DrawOverlay();  // the same, for the statistics
  void Show(bool val);
  void ToggleDebug();
  void ToggleEventSystem() { showEventSystem = !showEventSystem; }
  void ToggleDeviceInfo() { showDeviceInfo = !showDeviceInfo; }
  void ToggleConsole() { showConsole = !showConsole; }  // the last lines of the log

  using Value = std::function<std::string()>;
  void AddButton(const std::string& displayName, Callback<> callback, const std::string& tabName);
  void AddSlider(const std::string& displayName, Callback<float> callback, float minValue, float maxValue,
                 float initialValue, const std::string& tabName);
  void AddDropdown(const std::string& displayName, Callback<int> callback, std::vector<std::string> options,
                   int initialIndex, const std::string& tabName);
  void AddInspector(const std::string& displayName, Value callback, const std::string& tabName);
  // An emptied input gives "0".
  void AddInput(const std::string& displayName, Callback<const std::string&> finishEditCallback, Value displayCallback,
                TextField::Content content, const std::string& tabName);
  void AddInputButton(const std::string& displayName, Callback<const std::string&> finishEditCallback,
                      Callback<> buttonCallback, TextField::Content content, const std::string& tabName);

private:
  struct ContainerInfo {
    std::string name;
    Widget* root;
  };
  struct DebugInspector {
    Text* inspectorText;
    Value callback;
    std::string displayName;
  };

  void CreatePanel();
  void CreateShowButton();
  Widget& Tab(const std::string& tabName);
  Widget& CreateInput(const std::string& displayName, Callback<const std::string&> finishEditCallback,
                      TextField::Content content, vec2 size, const std::string& tabName);
  void GoToHome() { SwitchTo(0); }
  void SwitchTab(bool isNext);
  void SwitchTo(int tab);
  void StayInFront();
  std::string Statistics() const;
  std::string EventSystemInfo() const;
  std::string DeviceInfo() const;

  Engine* engine = nullptr;
  Widget *canvas = nullptr, *debugPanel = nullptr, *root = nullptr;
  Button* showButton = nullptr;
  Scroll* scroll = nullptr;
  Text *tabText = nullptr, *statistics = nullptr, *eventSystem = nullptr, *deviceInfo = nullptr, *console = nullptr;

  std::vector<ContainerInfo> containerInfos;  // HOME first
  std::vector<DebugInspector> inspectors;
  int currentTab = 0;
  bool isShow = false, showDebug = false, showDeviceInfo = false, showEventSystem = false;
  bool showConsole = false;
  std::string versionStr;
  float deltaTime = 0;     // s, smoothed
  double nextDrawing = 0;  // s played
};
