/*
 * Ranks managers; the numbers index rates, reductions and names, so order matters.
 */
#pragma once

enum class ManagerRarity { Normal, Special, Super };
