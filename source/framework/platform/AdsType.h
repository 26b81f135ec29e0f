/*
 * Names the kinds of ad; AdsManager uses the value as the index into its `available` array.
 */
#pragma once

enum class AdsType { Banner, Interstitial, RewardedVideo, Offerwall };
