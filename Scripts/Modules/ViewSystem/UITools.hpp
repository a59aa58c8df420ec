#pragma once
#include "Engine/UI/Graphic.hpp"
#include "Scripts/Modules/ViewSystem/BaseButton.hpp"

namespace Game::inline ViewSystem {

struct UITools {
  // Whether one is drawn before the other, if both lie on the same canvas and neither in the other.
  static bool IsBehind(const SceneObject& one, const SceneObject& other);

  // Lets something jump into place, from a smaller scale to its own and a little beyond. In real time, like
  // its way out. Either ends the one before it first, so nothing shrinks step by step.
  static void BumpScale(SceneObject& target, float duration);
  static void SinkScale(SceneObject& target, float duration);

  // Whether the player sees this button and can press it: none of its groups is faded or closed, and either
  // its picture is visible or something on it is.
  static bool IsVisibleAndInteractable(const BaseButton& baseButton, const Button* button);
  static bool HasVisibleChildGraphic(const BaseButton& baseButton, const Graphic& targetGraphic);
};

}  // namespace Game::inline ViewSystem
