/*
 * Loads the player's saved consent and either opens the panel or lets the game go on at once. The
 * panel's answer returns through SaveGDPR, which stores it, has tracking apply it and then runs
 * the continuation. Init has to come first, for it sets the parent under which the panel is
 * cloned.
 */
#include "framework/boot/GDPRManager.h"

#include "engine/tree/Object.h"
#include "framework/boot/AppConfig.h"
#include "framework/boot/GDPRPrefab.h"
#include "framework/boot/KVX.h"
#include "framework/media/PrefabManager.h"
#include "framework/platform/NativeAndroid.h"
#include "framework/platform/TrackingManager.h"
#include "framework/save/SaveDataManager.h"

static constexpr char kGdprKey[] = "GDPRKey";

void GDPRManager::Init(Callback<> onInit, Object& screen, bool shouldCheckGDPR, bool affectedArea) {
  onInitGame = std::move(onInit);
  parent = &screen;
  data = KVX.Save->GetData<GDPRData>(kGdprKey).value_or(GDPRData());
  if (shouldCheckGDPR) {
    data.affectedArea = affectedArea;
    // A player in such an area who has refused something is asked again: with facebookEnabled
    // alone false, AllowsAll() is false and the panel opens.
    if (affectedArea && (data.firstTimePlaying || !data.AllowsAll())) return Show(GDPRPopupShowSource::Initialize);
    // Elsewhere the first start stores the defaults as the answer. SaveGDPR runs the continuation
    // itself, so the return keeps it from running twice.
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
  KVX.Tracking->ApplyConsent();
  onInitGame();
}

void GDPRManager::Show(GDPRPopupShowSource source) {
  if (!data.affectedArea) return KVX.Native->OpenPage(KVX.Config->GetPrivacyPolicyLink());
  if (!gdprPrefab) gdprPrefab = KVX.Prefab->GetClone("GDPRPrefab", parent, "PanelGDPR").Get<GDPRPrefab>();
  gdprPrefab->Show(source);
}

bool GDPRManager::OnBackButton() { return gdprPrefab && gdprPrefab->OnBackButton(); }
