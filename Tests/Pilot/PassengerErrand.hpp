#pragma once
#include "Engine/UI/Seen.hpp"
#include "Tests/Pilot/PilotReport.hpp"
#include "Tests/Play/HeadlessGame.hpp"

namespace Game {

// One step of what the careful pilot does for the passengers in the lobby: he follows the tab's dot, summons
// for tokens, upgrades whoever is ready, and goes back. False when there is nothing to do.
bool TendPassengers(HeadlessGame& game);

enum class PassengerCard { None, Power, Ability };
// As its picture shows it.
PassengerCard PassengerCardOf(const Tappable& card);

// Who is on board now, and the levels of the collection.
void NotePassengers(PilotRun& run);

}  // namespace Game
