#include "Features/Passengers/Views/PassengerViewConfig.hpp"

namespace Game::inline Passengers {
namespace {

constexpr PassengerViewConfig Hero{PassengerType::mainHero, "hero", "crew-hero", "icons/face-hero"};

constexpr PassengerViewConfig Classics[] = {
    {PassengerType::gunsmith, "gunsmith", "crew-gunsmith", "icons/face-gunsmith"},
    {PassengerType::medic, "medic", "crew-medic", "icons/face-medic"},
    {PassengerType::armored, "armored", "crew-armored", "icons/face-armored"},
    {PassengerType::aviator, "aviator", "crew-aviator", "icons/face-aviator"},
};

constexpr PassengerViewConfig Specials[] = {
    {PassengerType::angel, "angel", "crew-angel", "icons/face-angel"},
    {PassengerType::leprechaun, "leprechaun", "crew-leprechaun", "icons/face-leprechaun"},
    {PassengerType::mysterious, "mysterious", "crew-mysterious", "icons/face-mysterious"},
};

}  // namespace

const PassengerViewConfigsList& PassengerViewConfigsList::Get() {
  static const PassengerViewConfigsList list{&Hero, Classics, Specials};
  return list;
}

}  // namespace Game::inline Passengers
