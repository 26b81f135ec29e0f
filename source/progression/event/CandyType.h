/*
 * Numbers the candy colours from 0, so Count equals 3.
 */
#pragma once

enum class CandyType { Red, Green, Blue, Count };
