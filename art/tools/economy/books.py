"""Adds up what a player has earned and spent, and compares it with the wallet.

    python3 art/tools/economy/books.py FOLDER      the player's folder, with the local services in it

Money: what was ever earned, less what the ports have cost by the tables. The player must have paid full prices, without
discounts by boosters, research or managers, and no money for gems. Gems and ores: what analytics has heard of.
Ends with an error when something is missing or left over.
"""
import json
import os
import sys

import tables
from player import FACILITIES
from port import STONES, Port


def gate_cost(port, index, gate):
    if not gate["isActive"] and not gate["buildState"]:
        return 0
    row = port.gates[index].row
    first = 0 if (port.world, index) == (0, 0) else row.upgradePrice  # the very first gate is free
    return first + sum(port.gate_price(index, level) for level in range(1, gate["level"])) + gate["isAuto"] * row.managerPrice


def paid_levels(station):
    """Those of an order that is under way, too."""
    return range(1, station["level"] + bool(station["buildState"]))


def train_cost(port, train):
    return sum(port.train_price(level) for level in paid_levels(train)) + train["isAuto"] * port.train_row.managerPrice


def rocket_cost(port, index, rocket):
    if not rocket["isActive"]:
        return port.rocket_rows[index].upgradePrice if rocket["buildState"] else 0
    row = port.rocket_rows[index]
    return ((row.upgradePrice if index else 0) + rocket["isAuto"] * row.managerPrice +
            sum(port.rocket_price(index, level) for level in paid_levels(rocket)))


def port_cost(port, world):
    hall = world["counterStationProgress"]
    return (sum(gate_cost(port, index, gate) for index, gate in enumerate(world["counters"])) +
            train_cost(port, world["transportStation"]) +
            sum(rocket_cost(port, index, rocket) for index, rocket in enumerate(world["rocketStation"]["rocketItems"])) +
            sum(row.priceCoin for row in port.levels[:world["airportLevelData"]["level"] - 1]) +
            (port.hall_row.upgradePrice if hall["isBigCounterStation"] or hall["bigStationBuildState"] else 0))


def money_spent(folder, player):
    buildings = player["spaceportFacilityProgress"]
    owned = buildings["ownedFacilities"] + [building["facilityType"] for building in buildings["facilityProgress"]]
    spent = sum(row.money for row in tables.read(folder, "db", "Facility") if FACILITIES[row.facilityType] in owned)
    for row, world in zip(tables.read(folder, "db", "WorldsSetting"), player["worldData"]):
        if row.worldId == 0 or world["unlocked"] or world["buildTimer"]["duration"]:
            spent += row.unlockPrice + port_cost(Port(folder, row.worldId), world)
    return spent


def counted(log, get, spend):
    """What came in, less what went out."""
    return sum(int(event.get(get, 0)) - int(event.get(spend, 0)) for event in log if event["to"] == "analytics")


def main():
    home = sys.argv[1]
    with open(os.path.join(home, "save.json")) as file:
        player = json.load(file)["userData"]["gameplayData"]
    with open(os.path.join(home, "services", "analytics.log")) as file:
        log = [json.loads(line) for line in file]
    accounts = [("money", player["lifetimeEarning"] - money_spent(tables.find_folder(), player), player["currentMoney"]),
                ("gems", counted(log, "getGemsAmount", "spendGemsAmount"), player["currentGems"])]
    for colour in STONES:
        letter = colour[0].upper()
        accounts.append((colour + " ores", counted(log, "get_stone" + letter, "spend_stone" + letter), player[colour + "Stone"]))
    wrong = 0
    for name, due, there in accounts:
        balanced = abs(due - there) <= 1e-9 * player["lifetimeEarning"] * (name == "money")
        print("%-7s %-12s %.2f, in the wallet %.2f" % ("ok" if balanced else "WRONG", name, due, there))
        wrong += not balanced
    sys.exit(wrong > 0)


if __name__ == "__main__":
    main()
