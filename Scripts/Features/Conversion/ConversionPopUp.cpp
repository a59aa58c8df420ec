/*
 * Lays out the exchange window from top to bottom: the reward card, a description, a board with
 * the amount controls and the button with the price. It keeps references to the parts, and leaves
 * texts empty that the controller sets for the chosen pair.
 */
#include "Scripts/Features/Conversion/ConversionPopUp.hpp"

#include "Scripts/Modules/ViewSystem/Kit/Controls.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Light.hpp"

namespace Game::inline Conversion {

void ConversionPopUp::Build() {
  muffleSoundOnShow = true;
  UIRect& panel = AddWindow(*this, Text(Localization::Conversion::TITLE));
  AddPanelRays(panel, Paint::Blue, 240);
  rewardBack = AddPicture(panel, "card-art-common").Size({240, 240});
  rewardIcon = AddPicture(*rewardBack, "icons/gear").Size({150, 150}).Top(22);
  rewardAmountText = AddText(*rewardBack, Style::Amount.Sized(52).Outlined(), "").FillX(12, 12).Bottom(10);
  descriptionText = AddText(panel, Style::Label, "").FillX(24, 24).Height(80);

  // From left to right the controls start at 28, 148, 564 and 680; the last is 172 wide and so
  // ends at 852.
  UIPicture& board = AddPicture(panel, "panel-board").FillX().Height(176);
  decreaseButton =
      AddInactiveLook(AddIconButton(board, ButtonKind::Neutral, "icons/minus")).Left(28).Name("less");
  amountSlider = AddSlider(board, 0, 0, 1).Left(148);
  // The controller gets this group from the slider to turn its hits on and off, so it must be
  // there before the first step is set.
  amountSlider->Object().Add<UIGroup>();
  increaseButton =
      AddInactiveLook(AddIconButton(board, ButtonKind::Neutral, "icons/plus")).Left(564).Name("more");
  maxButton = AddInactiveLook(AddButton(board, ButtonKind::Neutral, Text(Localization::Common::MAX), 38));
  maxButton->Size({172, 112}).Left(680);

  convertButton =
      AddPriceButton(AddActions(panel), ButtonKind::Confirm, "icons/gem", "", 64).Size({500, 156});
  convertButton->Name("convert");
  priceText = TextOn(*convertButton);
  // The price icon is looked up beside the label, under their common parent, so that the
  // controller can change it to the currency that is paid.
  priceIcon = priceText->Object().Parent()->FindBelow<UIPicture>(Search::WithInactive);
}

}  // namespace Game::inline Conversion
