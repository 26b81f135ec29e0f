/*
 * Buys in the store of a running game and checks that each payment is given exactly once, through
 * kills, refusals, a late sign-in and a change of save. Shop does the common steps: Ask opens the
 * purchase, Buy also accepts it, and Again stands for a kill with a new start. The payments lie in
 * services/purchases.json, apart from the save, so tests can set the two against each other by
 * editing that file. Giving and confirming take game time, and a test has to Play before it looks
 * at the result.
 */
#include <gtest/gtest.h>

#include "PlayedGame.h"
#include "core/data/GameConfig.h"
#include "core/startup/GameSupport.h"
#include "engine/base/File.h"
#include "engine/screen/Text.h"
#include "engine/screen/Widget.h"
#include "framework/boot/KVX.h"
#include "framework/platform/FirebaseManager.h"
#include "framework/platform/NativeAndroid.h"
#include "progression/InventoryManager.h"
#include "services/local/LocalHome.h"
#include "services/store/IAPHandler.h"
#include "services/store/PopupStore.h"
#include "tutorial/TutorialManager.h"
#include "ui/frame/PopupLoading.h"
#include "ui/frame/UIManager.h"

using enum IAPType;
namespace fs = std::filesystem;

namespace {
struct Shop : RunningGame {
  explicit Shop(const char* services = "{}") : RunningGame(services) { Begin(); }

  // Separate from the constructor because ASSERT_TRUE returns from the function it stands in,
  // which a constructor does not allow. A failure here ends Begin but not the test that called it.
  void Begin() {
    ASSERT_TRUE(IsReady());
    Play(1.5f);  // what was paid for earlier has come
  }
  void Again() {  // after a kill
    Start();
    Begin();
  }
  PlayerData& Player() { return *main->userData->gameplayData; }
  IAPHandler& Store() { return *main->gameSupport->iapHandler; }
  bool IsWaiting() { return main->gameManager->uiManager->popupLoading->object->IsActive(); }
  void Ask(IAPType type) {
    main->gameManager->uiManager->popupStore->OnIAPButtonClick(type);
    Play(0.3f);
  }
  // Calls the button's handler directly and lets no time pass. A test can thus kill the game right
  // after the purchase was accepted.
  void Tap(const char* button) { dynamic_cast<Button&>(*Names::FindVisible(app->engine.Root(), button)).onClick(); }
  void Buy(IAPType type) {
    Ask(type);
    Tap("buyButton");
  }
  fs::path Payments() { return folder.path / "services/purchases.json"; }
};
}  // namespace

TEST(Store, GivesWhatWasPaidForOnceWhereverTheGameIsKilled) {
  using Kill = std::function<void(Shop&)>;
  const Kill atOnce = [](Shop&) {}, beforeTheSave = [](Shop&shop) { shop.Play(0.1f); };
  // Keeps the payments as they were before the confirmation and puts them back once the game has
  // saved. The next start then finds a payment that is still open, though its goods are already in
  // the save.
  const Kill betweenSaveAndConfirmation = [](Shop& shop) {
    const std::string unconfirmed = *File::Read(shop.Payments());
    shop.Play(1.5f);
    File::Write(shop.Payments(), unconfirmed);
  };
  const Kill afterwards = [](Shop& shop) { shop.Play(1.5f); };
  for (const Kill& untilKilled : {atOnce, beforeTheSave, betweenSaveAndConfirmation, afterwards}) {
    Shop shop;
    const int gems = shop.Player().currentGems;
    for (const IAPType type : {IAPGems2, IAPStarterPack}) {
      shop.Buy(type);
      untilKilled(shop);
      shop.Again();
    }
    // One more start, with nothing bought before it, would show goods that are given again each
    // time.
    shop.Again();
    // The gems bring 1500 and the pack 650, each once for all four moments of the kill.
    EXPECT_EQ(shop.Player().currentGems, gems + 1500 + 650);
    EXPECT_EQ(shop.main->gameManager->inventoryManager->GetItemCount(), 9);
    EXPECT_TRUE(shop.Store().IsPurchased(IAPStarterPack));
    // What has been given is also confirmed, so its product no longer appears among the payments.
    EXPECT_EQ(File::Read(shop.Payments())->find("spacecrystal"), std::string::npos);
  }
}

TEST(Store, LeavesNoOverlayWhenNothingIsBought) {
  Shop shop(R"({ "fails": ["purchase"] })");
  const int gems = shop.Player().currentGems;
  shop.Ask(IAPGems1);
  // The overlay is up while the purchase sheet waits for an answer. Both ways out, cancelling and
  // being declined, have to take it down.
  EXPECT_TRUE(shop.IsWaiting());
  shop.Click("cancelButton");
  EXPECT_FALSE(shop.IsWaiting());

  shop.Buy(IAPGems1);  // declined
  shop.Play(1.5f);
  EXPECT_FALSE(shop.IsWaiting());
  EXPECT_FALSE(shop.Store().IsProcessingIAP());
  EXPECT_EQ(shop.Player().currentGems, gems);
}

TEST(Store, BuysOnceForWhoHasToSignInFirst) {
  Shop shop;
  const auto isAsked = [&](const char* sheet) { return Names::FindVisible(shop.app->engine.Root(), sheet) != nullptr; };
  for (const char* answer : {"connectButton", "cancelButton"}) {
    KVX.Native->SignOutPlatformService();
    shop.Ask(IAPGems1);
    // Signed out, the player sees the question to sign in and no purchase sheet yet, so there is
    // nothing to wait for.
    EXPECT_FALSE(shop.IsWaiting());
    shop.Click(answer);
    EXPECT_EQ(isAsked("SheetPurchase"), answer == std::string("connectButton"));
    if (isAsked("SheetPurchase")) shop.Click("SheetPurchase/cancelButton");
    // The wish to buy has been settled in both rounds, by the cancelled sheet or the refused
    // sign-in. Signing in later must not bring the purchase sheet back.
    KVX.Native->SignInToPlatformService(false);  // in the settings, some time later
    shop.Play(0.5f);
    if (isAsked("connectButton")) shop.Click("connectButton");
    EXPECT_FALSE(isAsked("SheetPurchase"));
  }
}

// Whoever signs in to buy is asked whether the account's copy shall take the place of this save. It may have the same
// pack already, from another device.
TEST(Store, GivesWhatWasPaidForToTheSaveThatThePlayerChooses) {
  const std::string pack = "starterpack_1";
  for (const IAPType type : {IAPGems1, IAPStarterPack})
    for (const bool isKilled : {false, true}) {
      Shop shop;
      TutorialManager& guide = *shop.main->gameManager->tutorialManager;
      guide.StopCoroutine();  // it would come first
      guide.SkipAllTutorial();
      guide.Reset();
      // The pack is in the list only while the copy goes to the cloud. Afterwards the copy owns it
      // and the save on the device does not.
      shop.Player().nonConsumableIapPurchased = {pack};
      shop.main->gameManager->cloudSave->AutoSaveCloud();
      shop.Play(0.5f);
      shop.Player().nonConsumableIapPurchased.clear();
      const int gems = shop.Player().currentGems;
      KVX.Native->SignOutPlatformService();
      shop.Ask(type);
      shop.Click("connectButton");
      shop.Click("SheetPurchase/buyButton");
      shop.Play(1.5f);
      // Chosen after the payment, so the save that was open at the time of buying is replaced by
      // the account's copy.
      shop.Click("popupCloudLoadDataOffer/buttonProceed");
      shop.Click("popupConfirm/buttonConfirm");
      shop.PlayUntil([&] { return !shop.main->gameManager->isChangingWorld; });
      if (isKilled) shop.Again();
      shop.Play(1.5f);
      shop.Again();
      // Both products bring 650 gems. The pack's gems must arrive even though the copy already
      // owns the pack, because this one was paid for too.
      EXPECT_EQ(shop.Player().currentGems, gems + 650);
      // For the gems, the pack can only come from the cloud, which shows that the copy was taken.
      // For the pack itself, the list must not hold it twice.
      EXPECT_EQ(shop.Player().nonConsumableIapPurchased, std::vector{pack});
    }
}

TEST(Store, KeepsWhatItDoesNotKnow) {
  Shop shop;
  const std::string old = R"({"count":1,"unconfirmed":[{"product":"eventeaster18_1","transaction":"1"}]})";
  File::Write(shop.Payments(), old);
  shop.Again();
  // Compared as a whole: a payment for an unknown product is neither confirmed nor dropped, and
  // the file stays as it was.
  EXPECT_EQ(File::Read(shop.Payments()), old);
  const int gems = shop.Player().currentGems;
  shop.Buy(IAPGems1);
  shop.Play(1.5f);
  EXPECT_EQ(shop.Player().currentGems, gems + 650);
  // The new purchase has changed the file, and the old entry must survive that as well.
  EXPECT_NE(File::Read(shop.Payments())->find("eventeaster18_1"), std::string::npos);
}

TEST(Store, TellsItsPricesOnceThereIsAConnection) {
  Shop shop(R"({ "fails": ["signIn", "startStore"] })");
  shop.StartLike("store");
  shop.Begin();
  Object& root = shop.app->engine.Root();
  const auto shown = [&root] {
    return dynamic_cast<Text&>(*Names::FindVisible(root, "prefabIAPItem/priceText")).GetText();
  };
  shop.main->gameManager->uiManager->popupStore->ShowPopup(true, false);
  shop.Play(0.5f);
  EXPECT_EQ(shown(), "$4.99");
  std::string catalogue;
  // Each default product is written out again with only its price changed, so the names by which
  // the store knows them stay the same.
  for (IAPConfig product : IAPConfig::GetDefault()) {
    product.normalPrice = "5.49";  // they have gone up
    catalogue += (catalogue.empty() ? "" : ",") + ToJson(product);
  }
  File::Write(shop.folder.path / "services/remote_config.json", "{\"iapConfigs\":[" + catalogue + "]}");
  KVX.Firebase->FetchOnlineConfig();
  // The connection is reported lost first, then the failures are lifted, then it is reported back.
  // Signing in and starting the store must be tried again on that return, without a restart.
  shop.main->OnInternetAvailabilityChanged("0");
  Names::Find(root, "services").at(0)->Get<LocalHome>()->settings.fails.clear();
  shop.main->OnInternetAvailabilityChanged("1");
  shop.Play(0.1f);
  EXPECT_TRUE(KVX.Native->IsPlatformServiceSignedIn());
  EXPECT_EQ(shown(), "$5.49");

  GameConfig discount = *shop.main->gameConfig;  // of products that keep their names
  for (IAPConfig& product : discount.iapConfigs) product.isDiscount = true;
  shop.Store().InitWithOnlineConfig(discount);
  // Setting the store up again with another configuration must keep the price it has learned for a
  // product of the same name.
  EXPECT_EQ(shop.Store().GetItem(IAPGems1).GetCurrentPrice(), "$5.49");
}
