#pragma once
#include <memory>

#include "framework/platform/AdService.h"
#include "framework/platform/Analytics.h"
#include "framework/platform/Backend.h"
#include "framework/platform/Billing.h"
#include "framework/platform/NativeAndroid.h"
#include "framework/platform/SocialNetwork.h"

// The services outside the game that it speaks to, as its main object hands them to the framework.
struct Providers {
  std::unique_ptr<Backend> backend;
  std::unique_ptr<AdService> ads;
  std::unique_ptr<Analytics> analytics;
  std::unique_ptr<Billing> billing;
  std::unique_ptr<NativeAndroid> phone;
  std::unique_ptr<SocialNetwork> social;
};
