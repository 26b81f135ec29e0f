#pragma once

// Where a pack was offered.
enum class IAPSource { Banner, Salesman, Button, Popup, Building, PopupOfflineEarning };
