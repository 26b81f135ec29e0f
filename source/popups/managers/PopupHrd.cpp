#include "popups/managers/PopupHrd.h"

#include "engine/screen/Button.h"
#include "engine/screen/Scroll.h"
#include "engine/screen/Text.h"
#include "engine/screen/Widget.h"
#include "engine/tree/Binder.h"

BIND(PopupHrd, Popup, titleText, checkInTabText, trainTabText, rocketTabText, gachaLayoutTitleText, goldGachaText,
     silverGachaText, goldGachaChanceText, silverGachaChanceText, GachaGoldPriceText, GachaGoldDetailText,
     GachaSilverPriceText, GachaSilverDetailText, buttonClose, buttonTitle, buttonTabTicket, buttonTabTrain,
     buttonTabRocket, ButtonGachaGold, ButtonGachaSilver, buttonTicketNotif, buttonTrainNotif, buttonRocketNotif,
     itemParentTemp, ButtonGachaGoldGemLayout, ButtonGachaGoldAdsLayout, ButtonGachaGoldAdsLayoutActive,
     ButtonGachaGoldAdsLayoutLoading, ButtonGachaGoldFreeLayout, ButtonGachaSilverGemLayout, ButtonGachaSilverAdsLayout,
     ButtonGachaSilverAdsLayoutActive, ButtonGachaSilverAdsLayoutLoading, childItem, scrollRect)
