// Unpacking the atlas would be most of a test that starts the game. The tests of the program and the pilot
// load it as a player's game does.
#include "Engine/Graphics/Pictures.hpp"

namespace {

const bool unpacksLate = (Engine::Pictures::UnpackWhenDrawn(), true);

}  // namespace
