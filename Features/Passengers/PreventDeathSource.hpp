#pragma once

namespace Game::inline Passengers {

// Who saves the train from a deadly hit.
enum class PreventDeathSource { Angel = 0 };

}  // namespace Game::inline Passengers
