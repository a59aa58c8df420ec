#pragma once
// What eight or more sources of the game include of the standard library, the engine and the view system,
// compiled once.
#include <fmt/format.h>

#include <algorithm>
#include <array>
#include <chrono>
#include <cmath>
#include <functional>
#include <map>
#include <memory>
#include <span>

#include "Engine/Animation/Animator.hpp"
#include "Engine/Animation/FigureObjects.hpp"
#include "Engine/Audio/Audio.hpp"
#include "Engine/Core/Console.hpp"
#include "Engine/Core/Math.hpp"
#include "Engine/Data/Enum.hpp"
#include "Engine/Data/Json.hpp"
#include "Engine/Data/Settings.hpp"
#include "Engine/Data/TextFormat.hpp"
#include "Engine/Graphics/Pictures.hpp"
#include "Engine/Graphics/SortingGroup.hpp"
#include "Engine/Graphics/SpriteRenderer.hpp"
#include "Engine/Particles/ParticleSystem.hpp"
#include "Engine/Physics/Collider.hpp"
#include "Engine/Scene/Scene.hpp"
#include "Engine/Scene/SceneObject.hpp"
#include "Engine/Scene/Template.hpp"
#include "Engine/Storage/Preferences.hpp"
#include "Engine/Tween/ObjectTweens.hpp"
#include "Engine/Tween/Sequence.hpp"
#include "Engine/UI/Build.hpp"
#include "Engine/UI/UIText.hpp"
#include "Engine/World/Waits.hpp"
#include "Engine/World/World.hpp"
#include "Scripts/Game.hpp"
#include "Scripts/Modules/ViewSystem/BaseButton.hpp"
#include "Scripts/Modules/ViewSystem/BaseUIItem.hpp"
#include "Scripts/Modules/ViewSystem/BaseWindow.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Buttons.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Light.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Motion.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Pieces.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Style.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Window.hpp"
