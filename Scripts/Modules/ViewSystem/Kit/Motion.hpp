#pragma once
#include "Engine/Tween/Tween.hpp"
#include "Engine/UI/Slider.hpp"
#include "Scripts/Game.hpp"

// How things of the interface move. All of it runs in real time, also while the game is paused.
namespace Game::inline ViewSystem {

// An element comes to its place from so many layout pixels above, or below if the height is negative. The
// place may move meanwhile, as with another size of the window.
Tween ComeFrom(SceneObject& object, float height, float seconds);
// A title falls into its place.
void DropIn(SceneObject& sign);
// Prizes grow out of nothing and a little beyond, one after another: `place` is its number among them.
void PopIn(SceneObject& prize, int place = 0);
// Cards fly up to their places, in the same way.
void DealIn(SceneObject& card, int place = 0);
// A counter's picture, when something has arrived there.
void Hop(SceneObject& icon);
// All that moves in there is at its end at once, for who doesn't want to wait.
void FinishMotion(SceneObject& root);
// To another value. What it loses stays visible for a moment, what it gains is there before.
void MoveBar(Slider& bar, float value);

}  // namespace Game::inline ViewSystem
