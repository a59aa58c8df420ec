#pragma once

namespace Game::inline Kinds {

enum class SkillsPopUpTab { Skills = 0, Train = 1 };

}  // namespace Game::inline Kinds
