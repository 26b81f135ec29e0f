#pragma once
#include "engine/base/Callback.h"
#include "framework/boot/GDPRData.h"

class GDPRPrefab;
class Object;

enum class GDPRPopupShowSource { Initialize = 1, ButtonWarning, ButtonSetting };

// Settles what data may leave the game, before anything else begins.
class GDPRManager {
public:
  // Runs the continuation as soon as nothing is to be asked any more. Without an answer about the area nobody is asked.
  void Init(Callback<> onInitGame, Object& parent, bool shouldCheckGDPR, bool affectedArea);
  void SaveGDPR(bool analytics, bool support, bool advertising, bool facebook);
  void Show(GDPRPopupShowSource source);  // where no consent is needed, the privacy policy instead
  bool OnBackButton();                    // whether the back key was meant for the panel
  bool IsPrivacyDataAuthorized() const { return data.analyticsEnabled; }

  GDPRData data;

private:
  Callback<> onInitGame;
  Object* parent = nullptr;
  GDPRPrefab* gdprPrefab = nullptr;  // from its first showing on
};
