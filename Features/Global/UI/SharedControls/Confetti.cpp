/*
 * Draws falling scraps of paper as plain coloured quads. Each scrap gets its random traits once,
 * in Created, and they don't change afterwards. EveryFrame only adds up the time, and Draw works
 * out place, turn and fading from that time and the traits. Nothing is therefore moved step by
 * step, and the fall looks the same at any frame rate.
 */
#include "Features/Global/UI/SharedControls/Confetti.hpp"

#include <array>

#include "Engine/Graphics/DrawList.hpp"
#include "Engine/World/World.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Style.hpp"

namespace Game::inline SharedControls {
namespace {

constexpr int Count = 60;
constexpr float FallHeight = 1300;  // layout pixels that they fall before they begin anew
constexpr float Sway = 26;
constexpr float FadesFrom = 0.75f;  // of the way down
constexpr Vec2 ScrapSize{24, 12};

}  // namespace

void Confetti::Created() {
  constexpr std::array colors{Paint::Brass, Paint::Teal,          Paint::Red,
                              Paint::Green, Color::Hex(0xA266DB), Paint::Cream};
  Random& dice = World::Current().LooksDice();
  // Speeds are in falls a second: 0.05 takes 20 seconds for the whole way, 0.11 about 9.
  for (int i = 0; i < Count; ++i)
    _scraps.push_back({.place = {dice.Fraction(), dice.Fraction()},
                       .size = dice.Number(0.7f, 1.3f),
                       .speed = dice.Number(0.05f, 0.11f),
                       .turns = dice.Number(-1.2f, 1.2f),
                       .phase = dice.Number(0, 2 * Pi),
                       .color = dice.Pick(colors)});
}

void Confetti::EveryFrame() { _seconds += World::Current().Clock().WatchedFrameSeconds(); }

void Confetti::Draw(DrawList& list, const Affine& place) {
  const Bounds area = Rect().Area();
  for (const Scrap& scrap : _scraps) {
    // The share of the way that is done, which wraps round at 1. A scrap that began at 0.9 with a
    // speed of 0.1 stands at 1.1 after two seconds, so at 0.1 of its next fall.
    float way = std::fmod(scrap.place.y + scrap.speed * _seconds, 1.0f),
          angle = scrap.phase + scrap.turns * _seconds;
    Vec2 middle{area.min.x + scrap.place.x * area.Size().x + std::sin(angle * 2) * Sway,
                area.max.y - way * FallHeight};
    Vec2 along = Vec2{std::cos(angle), std::sin(angle)} * (ScrapSize.x * scrap.size / 2);
    // It shows its edge now and then.
    Vec2 across =
        Vec2{-std::sin(angle), std::cos(angle)} * (ScrapSize.y * scrap.size / 2 * std::cos(angle * 3));
    // Full until 0.75 of the way, then down to 0 at its end; at 0.9 it is 0.1 / 0.25 = 0.4. So the
    // jump back to the top is not seen.
    float fading = std::min(1.0f, (1 - way) / (1 - FadesFrom));
    uint32_t color = PackColor(scrap.color.WithAlpha(Tint.a * fading));
    DrawVertex corners[4] = {{place.Point(middle - along - across), {}, color},
                             {place.Point(middle + along - across), {}, color},
                             {place.Point(middle + along + across), {}, color},
                             {place.Point(middle - along + across), {}, color}};
    constexpr uint32_t triangles[] = {0, 1, 2, 0, 2, 3};
    list.Triangles(nullptr, nullptr, corners, triangles);
  }
}

}  // namespace Game::inline SharedControls
