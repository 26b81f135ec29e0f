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

  RECORD(GoogleCloudSaveResponse, type, data)
};
