#pragma once
#include "Features/Levels/ILevelAudioContext.hpp"
#include "Features/Levels/ILevelSessionState.hpp"
#include "Scripts/Modules/Levels/IGameUIHolder.hpp"
#include "Scripts/Modules/Levels/ILevelContext.hpp"
#include "Scripts/Modules/Levels/ITowerHolder.hpp"

namespace Game::inline Levels {

// The one place where the running level's state is kept; each part of it is asked for by its own name.
class GameplayHolderService final : public ITowerHolder,
                                    public ILevelContext,
                                    public IGameUIHolder,
                                    public ILevelAudioContext,
                                    public ILevelSessionState {};

}  // namespace Game::inline Levels
