#include "popups/PopupHrd.h"

#include "engine/Binder.h"
#include "engine/Button.h"
#include "engine/Scroll.h"
#include "engine/Text.h"
#include "engine/Widget.h"

BIND(PopupHrd, Popup, titleText, checkInTabText, trainTabText, rocketTabText, gachaLayoutTitleText, goldGachaText,
     silverGachaText, goldGachaChanceText, silverGachaChanceText, GachaGoldPriceText, GachaGoldDetailText,
     GachaSilverPriceText, GachaSilverDetailText, buttonClose, buttonTitle, buttonTabTicket, buttonTabTrain,
     buttonTabRocket, ButtonGachaGold, ButtonGachaSilver, buttonTicketNotif, buttonTrainNotif, buttonRocketNotif,
     itemParentTemp, ButtonGachaGoldGemLayout, ButtonGachaGoldAdsLayout, ButtonGachaGoldAdsLayoutActive,
     ButtonGachaGoldAdsLayoutLoading, ButtonGachaGoldFreeLayout, ButtonGachaSilverGemLayout, ButtonGachaSilverAdsLayout,
     ButtonGachaSilverAdsLayoutActive, ButtonGachaSilverAdsLayoutLoading, childItem, scrollRect)
