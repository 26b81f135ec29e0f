/*
 * Lists skill effects; TypeOf() uses their numbers as indices, so keep the order.
 */
#pragma once

enum class ManagerEffect { None, ReduceProcessSpeed, ReduceUpgradePrice, IncreaseTicketPrice, AddPassengerQuantity };
