#pragma once
#include <string>

class Binder;
class Text;
class Widget;
enum class CloudSaveDataSource;
struct CloudSaveDataPreview;

// By which players know a save again. Without one each shows a dash.
struct SaveFigures {
  void Show(const CloudSaveDataPreview* save) const;

  Text *date, *time, *money, *gem, *playtime;
};

// The device's save beside that of an account, as two windows show them.
class CloudComparison {
public:
  void Show(CloudSaveDataSource source, const CloudSaveDataPreview& current, const CloudSaveDataPreview& saved) const;
  void Bind(Binder& bind);

private:
  Text* currDateText = nullptr;
  Text* currTimeText = nullptr;
  Text* currMoneyText = nullptr;
  Text* currGemText = nullptr;
  Text* currPlaytimeText = nullptr;
  Text* savedDateText = nullptr;
  Text* savedTimeText = nullptr;
  Text* savedMoneyText = nullptr;
  Text* savedGemText = nullptr;
  Text* savedPlaytimeText = nullptr;
  Widget* googlePlaySaveDataRoot = nullptr;
  Widget* fbSaveDataRoot = nullptr;
};

std::string AccountName(CloudSaveDataSource source);
