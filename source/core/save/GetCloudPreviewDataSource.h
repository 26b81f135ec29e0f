#pragma once

// Why the game looks at the cloud's copy of the save.
enum class GetCloudPreviewDataSource {
  NONE,
  InitFB,         // signed in to the social network at the start
  FbLogin,        // just now
  GooglePlay,     // to the phone's player account, by the player
  InitGooglePlay  // at the start
};
