#include "framework/GDPRManager.h"

#include "engine/Object.h"
#include "framework/AppConfig.h"
#include "framework/GDPRPrefab.h"
#include "framework/KVX.h"
#include "framework/NativeAndroid.h"
#include "framework/PrefabManager.h"
#include "framework/SaveDataManager.h"

static constexpr char kGdprKey[] = "GDPRKey";

void GDPRManager::Init(Callback<> onInit, Object& screen, bool shouldCheckGDPR, bool affectedArea) {
  onInitGame = std::move(onInit);
  parent = &screen;
  data = KVX.Save->GetData<GDPRData>(kGdprKey).value_or(GDPRData());
  if (shouldCheckGDPR) {
    data.affectedArea = affectedArea;
    if (affectedArea && (data.firstTimePlaying || !data.AllowsAll())) return Show(GDPRPopupShowSource::Initialize);
    if (data.firstTimePlaying)
      return SaveGDPR(data.analyticsEnabled, data.supportEnabled, data.advertisingEnabled, data.facebookEnabled);
  }
  onInitGame();
}

void GDPRManager::SaveGDPR(bool analytics, bool support, bool advertising, bool facebook) {
  data = {.firstTimePlaying = false,
          .affectedArea = data.affectedArea,
          .analyticsEnabled = analytics,
          .supportEnabled = support,
          .advertisingEnabled = advertising,
          .facebookEnabled = facebook};
  KVX.Save->SetData(kGdprKey, data);
  onInitGame();
}

void GDPRManager::Show(GDPRPopupShowSource source) {
  if (!data.affectedArea) return KVX.Native->OpenPage(KVX.Config->GetPrivacyPolicyLink());
  if (!gdprPrefab) gdprPrefab = KVX.Prefab->GetClone("GDPRPrefab", parent, "PanelGDPR").Get<GDPRPrefab>();
  gdprPrefab->Show(source);
}
