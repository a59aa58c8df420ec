#pragma once
#include "Engine/UI/TextField.hpp"
#include "Features/HeroSkins/HeroLookImageView.hpp"
#include "Scripts/GeneralServices/Ads/RewardButton.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Window.hpp"
#include "Scripts/Modules/ViewSystem/LocalizedWindow.hpp"

namespace Game::inline Profile {

// Asks for an ad only when there is a new and valid name to pay for.
class ConfirmRenameRewardButton final : public RewardButton {
 public:
  std::function<bool()> Validate, NameWasChanged;

 protected:
  void OnButtonClicked() override;
};

class ProfileChangeNamePanel final : public LocalizedWindow {
 public:
  Ref<TextField> InputField;
  Ref<BaseButton> ConfirmButtonFree;
  Ref<ConfirmRenameRewardButton> ConfirmButtonReward;

  void Build();
  void SetRenameForReward(bool forReward);
  // For a moment, in place of the line below the field.
  void ShowWarning(std::string_view text);

 private:
  Ref<UIText> _firstRenameText, _warningText;
  Tween _warning;
};

// The player's name and id, and the game's version.
class PlayerProfilePopUp final : public LocalizedWindow {
 public:
  Ref<BaseButton> NameAreaButton, CopyIdButton;
  Ref<UIText> username, playerId, versionText;
  Ref<HeroLookImageView> portrait;
  Ref<class ProfileChangeNamePanel> ProfileChangeNamePanel;

  void Build();
};

}  // namespace Game::inline Profile
