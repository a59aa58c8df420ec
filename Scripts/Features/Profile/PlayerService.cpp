/*
 * Keeps the player's name in the common progress, and tells listeners of a new one after it is
 * saved.
 */
#include "Scripts/Features/Profile/PlayerService.hpp"

#include "Engine/World/World.hpp"
#include "Scripts/Extensions/StringExtensions.hpp"

namespace Game::inline Profile {
namespace {

constexpr std::string_view DefaultNamePrefix = "Player";

std::string GenerateDefaultName() {
  // Gives names with four digits, such as Player4821.
  return FillText("{0}{1}", DefaultNamePrefix, World::Current().LooksDice().Whole(1000, 9999));
}

}  // namespace

std::string PlayerService::DisplayName() {
  std::optional<std::string>& name = Saved().DisplayName;
  if (!name || name->empty()) {
    name = GenerateDefaultName();
    _commonProgress->SaveData();
  }
  return *name;
}

void PlayerService::SetDisplayName(std::string_view name) {
  const std::string trimmed(Trim(name));
  if (trimmed.empty() || trimmed == Saved().DisplayName) return;
  // The second value marks the player as renamed, which a made-up name doesn't do.
  Saved() = {trimmed, true};
  _commonProgress->SaveData();
  OnDisplayNameChanged(trimmed);
}

}  // namespace Game::inline Profile
