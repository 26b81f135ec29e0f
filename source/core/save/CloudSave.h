#pragma once
#include <memory>
#include <string>

#include "core/startup/Manager.h"
#include "engine/base/Callback.h"
#include "engine/tree/Routine.h"

enum class CloudSaveDataSource;
enum class GetCloudPreviewDataSource;
enum class GoogleCloudSaveResponseType;
struct CloudSaveData;
struct CloudSaveDataPreview;

// What the game knows of the copy that an account keeps. A table in CloudSave.cpp says what each state allows.
enum class CloudState {
  Spared,   // nothing yet, or that it is not for this game: it stays as it is
  Asked,    // the account has yet to answer
  Awaited,  // the same, and the player cannot go on before
  Newer,    // the player is to be told that a newer game has written it
  Offered,  // the player is to choose between it and the device's progress
  Loading,
  Followed  // it follows the device's progress
};

// Copies of the save with the player's accounts. Nothing is merged: whoever connects an account that has one chooses.
class CloudSave : public Manager {
public:
  void DoUpdate();  // tells and asks the player, one thing after the other

  void AutoSaveCloud();  // to every account whose copy follows this device
  void GetCloudDataPreview(GetCloudPreviewDataSource source);
  void DownloadCloudSave(CloudSaveDataSource source);  // in the place of the device's progress
  void SettleCloud(CloudSaveDataSource source);        // from now on the account's copy follows this device
  void UnsettleCloud(CloudSaveDataSource source);      // until the player has chosen again
  void SettleLoaded();                                 // the copy has taken the place of the save

  bool MayPay() const;    // otherwise what is given to this save may be gone in a moment
  bool MayGuide() const;  // otherwise the guide and a question would cover each other's buttons
  void CheckFirstCloudOfferShowLoading();

  CloudSaveDataPreview LocalPreview() const;
  std::shared_ptr<CloudSaveDataPreview> cloudSavePreviewDataFB, cloudSavePreviewDataGoogle;  // as last heard of

  // Answers. One that comes too late, or for the second time, changes nothing.
  void OnGooglePlayLoginSuccess();
  void OnGooglePlayDataFinish(GoogleCloudSaveResponseType type, const std::string& data);
  void OnUploadCloudSaveFinished(bool success);
  void OnDownloadCloudSaveFinished(CloudSaveDataSource source, bool success, const std::string& json);
  void OnGetCloudDataPreviewFinish(GetCloudPreviewDataSource source, bool success, const std::string& json);

private:
  CloudState& StateOf(CloudSaveDataSource source) { return states[int(source)]; }
  std::shared_ptr<CloudSaveDataPreview>& PreviewOf(CloudSaveDataSource source);
  void Enter(CloudSaveDataSource source, CloudState state);
  bool MustWait() const;
  Routine LosePatience(CloudSaveDataSource source);
  bool HasChosen(CloudSaveDataSource source) const;
  void Remember(CloudSaveDataSource source, bool hasChosen);

  void KeepPreview(CloudSaveDataSource source, std::shared_ptr<CloudSaveDataPreview> preview);
  std::string CloudCopy() const;
  void TakeCloudCopy(const CloudSaveData& copy);
  void TellOfNewerGame();
  Routine RetryUpload();
  Routine LookAgain(CloudSaveDataSource source);
  Routine AfterJourney(Callback<> answer);

  CloudState states[2] = {};  // by CloudSaveDataSource
  RoutineHandle patience[2], retryUpload;
};
