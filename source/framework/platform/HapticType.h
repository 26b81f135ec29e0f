/*
 * Names the three strengths of haptic feedback that NativeAndroid::Haptic accepts.
 */
#pragma once

enum class HapticType { HapticType_Light, HapticType_Medium, HapticType_Hard };
