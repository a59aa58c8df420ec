// Unpacking the atlas would be most of a test that starts the game. The tests of the program and the pilot,
// unless it restarts, load it as a player's game does.
#include "Engine/Graphics/Pictures.hpp"

namespace {

// At once, or a group that one test leaves half loaded would wait for that test's world.
const bool unpacksLate = (Engine::Pictures::UnpackWhenDrawn(), Engine::Pictures::LoadAfter(0), true);

}  // namespace
