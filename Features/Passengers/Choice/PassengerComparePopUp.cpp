/*
 * Shows two passengers side by side and reports whether the player wants the exchange. Build makes
 * both sides with the same AddSide and moves them to the left and right; the controller's Fill
 * later replaces their first pictures and empty texts. ShowPanel fills, shows and waits until the
 * window closes. Only the replace button sets `_wasReplaced`, so closing in another way leaves the
 * answer at no.
 */
#include "Features/Passengers/Choice/PassengerComparePopUp.hpp"

#include "Scripts/Modules/ViewSystem/HideAtExit.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Window.hpp"

namespace Game::inline Passengers {

// ---- PassengerComparePopUp

void PassengerComparePopUp::Build() {
  UIRect& panel = AddWindow(*this, Text(Localization::Passengers::REPLACE_PASSENGER));
  TitleOf(panel).Rect().Parent()->Width(740);
  // Takes the first entry of CloseButtons, so AddWindow has to run before this line.
  closeButton = CloseButtons.front();
  UIRect& sides = AddBox(panel, "sides").FillX().Height(756);
  passengerA = AddSide(sides);
  passengerA.frame->Left();
  passengerB = AddSide(sides);
  passengerB.frame->Right();
  AddTag(*passengerB.frame, TagColor::Green, Text(Localization::Common::NEW_MARK)).Right(-8).Top(-14);
  AddPicture(sides, "icons/next").Size({104, 104}).Top(160);
  replaceButton =
      AddButton(AddActions(panel), ButtonKind::Primary, Text(Localization::Passengers::REPLACE), 60)
          .Size({560, 156});
}

PassengerComparePopUp::Side PassengerComparePopUp::AddSide(UIParent row) {
  UIPicture& card = AddCardFrame(row, Rarity::Common).Size({404, 756});
  // The card itself is the frame: Build aligns the whole side through it, and Fill changes its
  // picture by rarity.
  Side side{.lookView = AddPassengerPortrait(card, {332, 340}).Top(38), .frame = card};
  side.typeIcon = AddPicture(card, specialPassengerTypeSprite).Size({72, 72}).Left(14).Top(12);
  // Reaches from 296 to 408, so it overlaps the lower part of the portrait, which ends at 378, and
  // stops where the name begins.
  side.abilityPreview = AddPicture(card, specialPassengerTypeSprite).Size({112, 112}).Right(16).Top(296);
  side.name = AddText(card, Style::Name.Sized(52), "").FillX(40, 40).Top(408).Height(68);
  UIRect& rarity = AddRow(card, {.spacing = 12}).Top(482).Height(48);
  side.rarityImage = AddPips(rarity, Rarity::Common);
  side.rarityText = AddText(rarity, Style::Caption, "");
  side.desc = AddText(card, Style::Running.Top(), "").FillX(36, 36).Top(546).Height(176);
  return side;
}

// ---- PassengerComparePopUpController

Task<bool> PassengerComparePopUpController::ShowPanel(PassengerConfig passengerA, PassengerConfig passengerB,
                                                      std::optional<HeroLook> lookA,
                                                      std::optional<HeroLook> lookB) {
  // The controller outlives a showing, so a yes from the last one must not count for this one.
  _wasReplaced = false;
  _view = _viewService->GetView<PassengerComparePopUp>(*_container, ViewName::PassengerComparePopUp);
  const HideAtExit hiding(*_view);
  Fill(_view->passengerA, passengerA, lookA);
  Fill(_view->passengerB, passengerB, lookB);
  _view->replaceButton->OnClicked.Set([this] {
    // Must be set before Hide, since closing the window is what lets ShowPanel go on and read it.
    _wasReplaced = true;
    Hide();
  });
  _view->Show();
  co_await _view->UntilClosed();
  co_return _wasReplaced;
}

void PassengerComparePopUpController::Hide() {
  // Can be called at any time: before the first showing there is no view, and after one the view
  // is kept but hidden.
  if (_view && _view->IsShown()) _view->Hide();
}

void PassengerComparePopUpController::Fill(const PassengerComparePopUp::Side& side,
                                           const PassengerConfig& passenger,
                                           const std::optional<HeroLook>& look) const {
  using PopUp = PassengerComparePopUp;
  const PassengerType type = passenger.ConfigData->passengerType;
  // The colors come from the portrait just filled, and the frame, rarity picture and rarity text
  // below all use them.
  const RarityColorConfig& colors = side.lookView->Show(passenger, look).ColorsOf(passenger);
  side.frame->Show(colors.rarityBack);
  side.abilityPreview->Show(_iconService->GetPassengerAbilityIcon(type));
  side.name->SetText(passenger.ConfigData->GetDisplayName(*_localizationService));
  side.desc->SetText(_damageDisplayService->GetDescription(passenger, *_localizationService));
  side.typeIcon->Show(PassengerTypeIconResolver::GetIcon(type, PopUp::specialPassengerTypeSprite,
                                                         PopUp::socialPassengerTypeSprite));

  // Rarity is shown for special passengers only; the others get the multiplayer picture here and
  // the matching word below.
  side.rarityImage->Show(IsSpecial(type) ? colors.topRarityIcon : PopUp::multiplayerRaritySprite);
  const Vec2 drawn = side.rarityImage->Shown()->box.Size();
  // Scales the picture to the row's height of 48 and keeps its proportions: one of 96 x 64 becomes
  // 72 x 48. This has to follow Show, because the size is read from the picture now shown.
  side.rarityImage->Size(drawn * (48 / drawn.y));
  side.rarityText->SetStyle(Style::Caption.In(colors.titleImageGlare));
  side.rarityText->SetText(_localizationService->Localize(
      IsSpecial(type) ? colors.rarityNameLocalizationKey : Localization::Passengers::MULTIPLAYER));
}

}  // namespace Game::inline Passengers
