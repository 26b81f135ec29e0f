#pragma once
#include "engine/base/Record.h"

enum class GoogleCloudSaveResponseType {
  UploadFailNoAccount,
  UploadFailOpeningSnapshot,
  UploadSuccess,
  DownloadFailNoAccount,
  DownloadFailOpeningSnapshot,
  DownloadFailNoData,
  DownloadSuccess
};

// How writing or reading a saved game of the player account ended.
struct GoogleCloudSaveResponse {
  GoogleCloudSaveResponseType type = GoogleCloudSaveResponseType::UploadFailNoAccount;
  std::string data;  // what was read
  int question = 0;  // the number with which the game has asked

  RECORD(GoogleCloudSaveResponse, type, data, question)
};
