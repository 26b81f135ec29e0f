#include "services/local/LocalServices.h"

#include "services/local/LocalAds.h"
#include "services/local/LocalAnalytics.h"
#include "services/local/LocalBackend.h"
#include "services/local/LocalBilling.h"
#include "services/local/LocalHome.h"
#include "services/local/LocalPhone.h"
#include "services/local/LocalSocial.h"
#include "services/store/IAPConfig.h"

Providers LocalServices(Object& parent, const std::filesystem::path& playerFolder,
                        const std::filesystem::path& answers) {
  // Add gives the new component back as its base type. The cast holds because the LocalHome is
  // made in this same expression.
  auto& home = static_cast<LocalHome&>(parent.Add(std::make_unique<Object>("services"))
                                           .Add(std::make_unique<LocalHome>(playerFolder / "services", answers)));
  // They share the home by reference, so the tree under parent must outlive the returned
  // providers.
  return {.backend = std::make_unique<LocalBackend>(home),
          .ads = std::make_unique<LocalAds>(home),
          .analytics = std::make_unique<LocalAnalytics>(home),
          .billing = std::make_unique<LocalBilling>(home),
          .phone = std::make_unique<LocalPhone>(home),
          .social = std::make_unique<LocalSocial>(home)};
}
