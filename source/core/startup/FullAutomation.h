#pragma once

class GameManager;

// A gate, the train or a rocket needs no taps any more. Begins what waits until the whole way of a passenger does not.
void OnStationAutomated(GameManager& game);
