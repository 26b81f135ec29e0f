/*
 * Relays four kinds of answers from the attribution service to static callbacks, which any code
 * can reach without holding the component. TrackingManager creates the component on an object of
 * its own.
 */
#pragma once
#include <string>

#include "engine/base/Callback.h"
#include "engine/tree/Component.h"

// Passes on what the attribution service answers. There is one.
class TrackingCallbacks : public Component {
public:
  ~TrackingCallbacks() override;

  using Answers = Callbacks<const std::string&>;
  static inline TrackingCallbacks* Instance = nullptr;
  // Static, so listeners do not depend on the component: they can be set before it is created and
  // remain after it is gone.
  static inline Answers onAFReceiveConversionData, onAFReceiveConversionDataWithError, onAFOpenAttribution,
      onAFOpenAttributionFailure;

  void didReceiveConversionData(const std::string& data) { onAFReceiveConversionData(data); }
  void didReceiveConversionDataWithError(const std::string& error) { onAFReceiveConversionDataWithError(error); }
  void onAppOpenAttribution(const std::string& data) { onAFOpenAttribution(data); }
  void onAppOpenAttributionFailure(const std::string& error) { onAFOpenAttributionFailure(error); }

private:
  void OnCreate() override;
};
