#pragma once
// What most sources of the game include anyway, compiled once.
#include <algorithm>
#include <array>
#include <cmath>
#include <functional>
#include <memory>
#include <span>

#include "Engine/Data/TextFormat.hpp"
#include "Engine/Scene/Scene.hpp"
#include "Engine/World/World.hpp"
#include "Scripts/Game.hpp"
