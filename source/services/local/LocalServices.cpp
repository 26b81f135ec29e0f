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
  auto& home = static_cast<LocalHome&>(parent.Add(std::make_unique<Object>("services"))
                                           .Add(std::make_unique<LocalHome>(playerFolder / "services", answers)));
  auto backend = std::make_unique<LocalBackend>(home);
  auto billing = std::make_unique<LocalBilling>(home, *backend);
  return {.backend = std::move(backend),
          .ads = std::make_unique<LocalAds>(home),
          .analytics = std::make_unique<LocalAnalytics>(home),
          .billing = std::move(billing),
          .phone = std::make_unique<LocalPhone>(home),
          .social = std::make_unique<LocalSocial>(home)};
}
