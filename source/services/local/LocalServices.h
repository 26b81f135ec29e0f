#pragma once
#include "services/local/LocalAds.h"
#include "services/local/LocalAnalytics.h"
#include "services/local/LocalBackend.h"
#include "services/local/LocalHome.h"
#include "services/local/LocalPhone.h"

// Stand in for all services outside the game, so that the whole of it plays on this device alone.
struct LocalServices {
  explicit LocalServices(LocalHome& home) : backend(home), ads(home), analytics(home), phone(home) {}

  LocalBackend backend;
  LocalAds ads;
  LocalAnalytics analytics;
  LocalPhone phone;
};
