#pragma once
// What nearly every file of the game uses.
#include <boost/describe/class.hpp>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "Engine/Core/Container.hpp"
#include "Engine/Core/Event.hpp"
#include "Engine/Core/Task.hpp"
#include "Engine/Data/OrderedMap.hpp"
#include "Engine/Scene/SceneObject.hpp"
#include "packages/logging/Log.hpp"

namespace Game {
using namespace Engine;
using namespace Packages;
}  // namespace Game
