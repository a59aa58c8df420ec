/*
 * Lays out the profile window and the inner window where the player types a new name, and keeps
 * references to the controls that are used later. The rename window holds a free button and an ad
 * button, and SetRenameForReward shows one of the two. ShowWarning borrows the line below the
 * field and gives it back at the end of one tween, so whatever interrupts that tween has to leave
 * the line in order.
 */
#include "Scripts/Features/Profile/PlayerProfilePopUp.hpp"

#include "Engine/Tween/ObjectTweens.hpp"
#include "Engine/Tween/Sequence.hpp"
#include "MirvexExtensions/Overlay/MirvexUI.hpp"
#include "Scripts/Features/Panels/Settings/PublisherLinks.hpp"
#include "Scripts/GeneralServices/Localization/Localization.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Controls.hpp"

namespace Game::inline Profile {
namespace {

constexpr size_t MaxNameLength = 16;
constexpr float WarningFadeSeconds = 0.3f, WarningStaySeconds = 1;

}  // namespace

// Validate and NameWasChanged must both be set before the first click, since calling an empty
// std::function throws. A valid but unchanged name goes straight to OnRewardReceived, as if the ad
// had been watched.
void ConfirmRenameRewardButton::OnButtonClicked() {
  if (!Validate()) return;
  NameWasChanged() ? RewardButton::OnButtonClicked() : OnRewardReceived();
}

void ProfileChangeNamePanel::Build() {
  UIRect& panel = AddWindow(*this, Text(Localization::Profile::CHANGE_NAME));
  InputField = AddTextField(panel, {}, 46).FillX().Height(120);
  InputField->MostCharacters = MaxNameLength;
  // Cancelling in the field takes the same path as the window's first close button, so
  // CloseButtons must not be empty.
  InputField->OnCancel.Always([this] { CloseButtons.front()->Click(); });

  UIRect& line = AddBox(panel, "line").Height(48);
  _firstRenameText =
      AddText(line, Style::Caption.Sized(34), Text(Localization::Profile::FIRST_CHANGE_NAME)).Fill();
  _warningText = AddText(line, Style::Caption.Sized(34).In(Paint::Red), "").Fill();
  // Both texts fill the same line, so one of them has to be transparent while the other is read.
  _warningText->Tint.a = 0;

  const std::string confirm = Text(Localization::Common::CONFIRM);
  ConfirmButtonFree = AddButton(panel, ButtonKind::Confirm, confirm, 52).Size({460, 140});
  ConfirmButtonReward =
      AddPriceButton<ConfirmRenameRewardButton>(panel, ButtonKind::Primary, "icons/ad", confirm, 52);
  ConfirmButtonReward->Size({460, 140});
  ConfirmButtonReward->SetKey(MirvexAdKeys::PROFILE_RENAME);
}

void ProfileChangeNamePanel::SetRenameForReward(bool forReward) {
  // A running warning is completed here and not killed, because its last step restores the line
  // and the field.
  _warning.Complete();
  ConfirmButtonFree->Object().SetActive(!forReward);
  _firstRenameText->Object().SetActive(!forReward);
  ConfirmButtonReward->Object().SetActive(forReward);
}

void ProfileChangeNamePanel::ShowWarning(std::string_view text) {
  // The old sequence must go first, or its last step would clear the error while the new warning
  // is still on.
  _warning.Kill();
  _warningText->SetText(text);
  _firstRenameText->Tint.a = 0;
  ShowFieldError(*InputField, true);
  // Takes 0.3 + 1 + 0.3 = 1.6 seconds before the last step, in unscaled time, so a paused game
  // doesn't hold it up.
  _warning = Sequence(*this)
                 .Append(TweenAlpha(*_warningText, 1, WarningFadeSeconds))
                 .Interval(WarningStaySeconds)
                 .Append(TweenAlpha(*_warningText, 0, WarningFadeSeconds))
                 .Call([this] {
                   // Restored in the ad mode too, where the text's object is inactive, so it is
                   // visible when the free mode returns.
                   _firstRenameText->Tint.a = 1;
                   ShowFieldError(*InputField, false);
                 })
                 .Unscaled();
}

void PlayerProfilePopUp::Build() {
  UIRect& panel = AddWindow(*this, Text(Localization::Profile::TITLE));
  UIRect& head = AddBox(panel, "player").Height(264);
  portrait = AddHeroLook(AddCardArt(head, Rarity::Rare).Size({256, 264}).Left(), 246)
                 .Bottom(6)
                 .Object()
                 .Get<HeroLookImageView>();

  NameAreaButton = MakeButton(AddPicture(head, "field-normal").FillX(280).Height(128).Top()).Name("name");
  // The right margin of 124 keeps a long name clear of the edit icon.
  username = AddText(*NameAreaButton, Style::Amount.Sized(48).Left(), "").FillX(36, 124).FillY();
  AddPicture(AddPicture(*NameAreaButton, "icon-button-neutral-normal").Right(16), "icons/edit")
      .Size({56, 56})
      .Top(18);
  UIPicture& id = AddPicture(head, "panel-well").FillX(280).Height(120).Bottom();
  playerId = AddText(id, Style::Running.Sized(30).In(Paint::Quiet).Left(), "").FillX(32, 124).FillY(8, 8);
  CopyIdButton = AddIconButton(id, ButtonKind::Neutral, "icons/copy").Right(16).Name("copy");

  PublisherLinks::Add(*this, panel);
  AddMirvexAuthButton(panel);
  versionText = AddText(panel, Style::Caption.Sized(30), "").FillX().Height(44);

  // The word class is needed because the member of the same name hides the type.
  ProfileChangeNamePanel = AddInnerWindow<class ProfileChangeNamePanel>(*this, ViewName::ChangeNamePopUp);
  // The rename window goes with the profile, so it isn't left open for the next showing.
  OnHidden.Always([this] { ProfileChangeNamePanel->HideImmediately(); });
}

}  // namespace Game::inline Profile
