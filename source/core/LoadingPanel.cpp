/*
 * Names the six fields that the binder fills; until then they are null.
 */
#include "core/LoadingPanel.h"

#include "engine/Binder.h"
#include "engine/Image.h"
#include "engine/Text.h"
#include "engine/Widget.h"

BIND(LoadingPanel, BaseUI, canvasGroup, downloadTextContainer, progressText, loadingImageRect, popupFailDownloadBundle,
     popupForceUpdate)
