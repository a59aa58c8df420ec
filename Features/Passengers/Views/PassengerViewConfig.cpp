/*
 * Constant tables tie each kind of passenger to a name, a drawing and a portrait. One list joins
 * them: the hero and the social look as single entries, the classics and specials as arrays.
 * Reading the list changes nothing, so it needs no order of calls.
 */
#include "Features/Passengers/Views/PassengerViewConfig.hpp"

namespace Game::inline Passengers {
namespace {

// No locked sprite is given, so GetLockedUISprite falls back to the face.
constexpr PassengerViewConfig Hero{PassengerType::mainHero, "hero", "crew-hero", "icons/face-hero"};

constexpr PassengerViewConfig Classics[] = {
    {PassengerType::gunsmith, "gunsmith", "crew-gunsmith", "icons/face-gunsmith"},
    {PassengerType::medic, "medic", "crew-medic", "icons/face-medic"},
    {PassengerType::armored, "armored", "crew-armored", "icons/face-armored"},
    {PassengerType::aviator, "aviator", "crew-aviator", "icons/face-aviator"},
    {PassengerType::vampire, "vampire", "crew-vampire", "icons/face-vampire"},
};

// These bring both portraits, so an unmet special shows its own outline. An entry without the
// fifth string would show the full portrait instead.
constexpr PassengerViewConfig Specials[] = {
    {PassengerType::barman, "barman", "crew-barman", "portrait-barman", "portrait-barman-locked"},
    {PassengerType::repairman, "repairman", "crew-repairman", "portrait-repairman",
     "portrait-repairman-locked"},
    {PassengerType::dronePilot, "dronePilot", "crew-dronepilot", "portrait-dronepilot",
     "portrait-dronepilot-locked"},
    {PassengerType::diver, "diver", "crew-diver", "portrait-diver", "portrait-diver-locked"},
    {PassengerType::thor, "thor", "crew-thor", "portrait-thor", "portrait-thor-locked"},
    {PassengerType::gorgon, "gorgon", "crew-gorgon", "portrait-gorgon", "portrait-gorgon-locked"},
    {PassengerType::wizard, "wizard", "crew-wizard", "portrait-wizard", "portrait-wizard-locked"},
    {PassengerType::ninja, "ninja", "crew-ninja", "portrait-ninja", "portrait-ninja-locked"},
    {PassengerType::angel, "angel", "crew-angel", "portrait-angel", "portrait-angel-locked"},
    {PassengerType::leprechaun, "leprechaun", "crew-leprechaun", "portrait-leprechaun",
     "portrait-leprechaun-locked"},
    {PassengerType::mysterious, "mysterious", "crew-mysterious", "portrait-mysterious",
     "portrait-mysterious-locked"},
};

constexpr PassengerViewConfig Social{PassengerType::shooter, "shooter", "crew-shooter", "icons/face-shooter"};

}  // namespace

// The list is built on the first call and shared by later ones. It only points into the tables
// above, which live as long as the program, so a pointer to an entry stays valid.
const PassengerViewConfigsList& PassengerViewConfigsList::Get() {
  static const PassengerViewConfigsList list{&Hero, Classics, Specials, &Social};
  return list;
}

}  // namespace Game::inline Passengers
