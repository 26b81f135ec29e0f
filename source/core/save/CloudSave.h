#pragma once
#include <memory>
#include <string>

#include "core/startup/Manager.h"
#include "engine/base/Callback.h"
#include "engine/tree/Routine.h"

enum class CloudSaveDataSource;
enum class CopyEnum;
enum class GetCloudPreviewDataSource;
struct CloudSaveData;
struct CloudSaveDataPreview;
struct GoogleCloudSaveResponse;

// What the game knows of the copy that an account keeps. A table in CloudSave.cpp says what each state allows.
enum class CloudState {
  Spared,   // nothing yet, or that it is not for this game: it stays as it is
  Asked,    // the account has yet to answer
  Awaited,  // the same, and the player cannot go on before
  Newer,    // the player is to be told that a newer game has written it
  Failed,   // the player is to be told that it could not be loaded
  Offered,  // the player is to choose between it and the device's progress
  Loading,
  Followed  // it follows the device's progress
};

// Copies of the save with the player's accounts. Nothing is merged: whoever connects an account that has one chooses.
class CloudSave : public Manager {
public:
  void DoUpdate();  // tells and asks the player, one thing after the other
  void OnResume();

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
  std::shared_ptr<CloudSaveDataPreview> cloudSavePreviewDataFB, cloudSavePreviewDataGoogle;  // of what it has

  void OnGooglePlayLoginSuccess();
  void OnGooglePlayDataFinish(const GoogleCloudSaveResponse& response);

private:
  using OnAnswer = Callback<bool, const std::string&>;

  // An account is asked one thing at a time. Answers to anything but the last question are dropped.
  struct Question {
    int number = 0;
    OnAnswer onAnswer;      // empty once it has come, or does not matter any more
    RoutineHandle waiting;  // for the answer, or to ask again
    bool isBehind = false;  // the game has gone on since this upload
  };
  int Ask(CloudSaveDataSource source, OnAnswer onAnswer);
  void Answer(CloudSaveDataSource source, int question, bool success, const std::string& text);
  Routine LosePatience(CloudSaveDataSource source);
  Routine AfterJourney(Callback<> answer);

  void OnUploadCloudSaveFinished(CloudSaveDataSource source, std::shared_ptr<CloudSaveDataPreview> uploaded,
                                 bool success, const std::string&);
  void OnDownloadCloudSaveFinished(CloudSaveDataSource source, bool success, const std::string& json);
  void OnGetCloudDataPreviewFinish(GetCloudPreviewDataSource source, bool success, const std::string& json);
  void Judge(CloudSaveDataSource source, bool success, const std::string& figures);
  void AskForFigures(GetCloudPreviewDataSource source);
  void AskForCopy(CloudSaveDataSource source, OnAnswer onAnswer);

  CloudState& StateOf(CloudSaveDataSource source) { return states[int(source)]; }
  std::shared_ptr<CloudSaveDataPreview>& PreviewOf(CloudSaveDataSource source);
  void Enter(CloudSaveDataSource source, CloudState state);
  void Spare(CloudSaveDataSource source);
  bool MustWait() const;
  bool HasChosen(CloudSaveDataSource source) const;
  void Remember(CloudSaveDataSource source, bool hasChosen);
  bool HasAnotherDeviceSaved(CloudSaveDataSource source, const CloudSaveDataPreview& copy) const;
  bool IsLoaded(const CloudSaveDataPreview& copy) const;  // from the player's other account
  void SettleIfLoaded(CloudSaveDataSource source);

  void KeepPreview(CloudSaveDataSource source, std::shared_ptr<CloudSaveDataPreview> preview);
  std::string CloudCopy() const;
  void Upload(CloudSaveDataSource source);
  void KeepOtherCopy(CloudSaveDataSource source);
  void TakeCloudCopy(CloudSaveDataSource source, const CloudSaveData& copy);
  void TellOfNewerGame();
  void Tell(CopyEnum text);
  void UploadLater(CloudSaveDataSource source);
  Routine RetryUpload(CloudSaveDataSource source);
  Routine LookLater(CloudSaveDataSource source);
  void LookAgain(CloudSaveDataSource source);

  // By CloudSaveDataSource.
  CloudState states[2] = {};
  Question questions[2];
};
