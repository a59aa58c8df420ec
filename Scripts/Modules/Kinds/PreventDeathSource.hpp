#pragma once

namespace Game::inline Kinds {

// What saves the train from a deadly hit.
enum class PreventDeathSource { Angel = 0 };

}  // namespace Game::inline Kinds
