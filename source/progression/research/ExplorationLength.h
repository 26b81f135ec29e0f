/*
 * The values also serve as array indices, so their order matters.
 */
#pragma once

enum class ExplorationLength { Short, Medium, Long, Tutorial };
