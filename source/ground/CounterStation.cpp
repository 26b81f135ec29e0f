/*
 * Lists the fields of the hall that take part in binding: its gates, both sizes of the building
 * with their canvases and spawn places, the upgrade offer, and what shows the construction and its
 * finished box.
 */
#include "ground/CounterStation.h"

#include "engine/Animator.h"
#include "engine/Binder.h"
#include "engine/Button.h"
#include "engine/Effect.h"
#include "engine/SceneObject.h"
#include "engine/Text.h"
#include "ground/Counter.h"

BIND(CounterStation, Component, listCounterObject, stationSmall, stationBig, smallSpawnPos, bigSpawnPos, canvasSmall,
     canvasBig, passengerPerMinText, buildProgress, buttonUpgrade, buttonUpgradeScript, buttonUpgradeAnim,
     upgradePriceText, upgradeElementPriceText, upgradeButtonTitleText, upgradeTimeText, objUpgradeCanvas,
     expandStationFinishedClick, onConstruction, buildFinishedAnimator, boxResultParticle, boxIdleParticle, boxFinished,
     colorDescTextEnabled, colorDescTextDisabled, passengerInfoClick, smallStationMesh, bigStationMesh)
