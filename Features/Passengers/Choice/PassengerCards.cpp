/*
 * Lays out the two kinds of card as buttons, with empty texts for the caller to fill. Each Add
 * first makes the plate, turns it into the button, and then hangs the parts on it while storing
 * references to them in the card.
 */
#include "Features/Passengers/Choice/PassengerCards.hpp"

namespace Game::inline Passengers {

SocialPassengerCard& SocialPassengerCard::Add(UIParent parent) {
  UIPicture& plate = AddCardFrame(parent, Rarity::Rare).Size({312, 456}).Name("social passenger");
  auto& card = MakeButton<SocialPassengerCard>(plate);
  card.lookView = AddPassengerPortrait(plate, {274, 276}).Top(20);
  card.nicknameText = AddText(plate, Style::Amount.Sized(40), "").FillX(30, 30).Top(306).Height(54);
  card.stats = AddIconText(plate, "icons/attack", Style::Amount.In(Paint::White).Outlined(4, 2), "", 54)
                   .Top(366)
                   .Object();
  // AddIconText gives the whole line, so its text is looked up below it; the line stays in `stats`
  // to be handled as one.
  card.dmgText = card.stats->FindBelow<UIText>(Search::WithInactive);
  // The check and the swap sign share the upper right corner, so both start inactive.
  card.pickedObject = AddCheck(plate).Right(-10).Top(-10).Inactive().Object();
  card.replaceObject = AddPicture(plate, "icons/swap").Size({84, 84}).Right(-10).Top(-14).Inactive().Object();
  return card;
}

PassengerAbilityCardView& PassengerAbilityCardView::Add(UIParent parent) {
  // The picture ends at 40 + 136 = 176, which leaves a gap of 40 before the texts.
  constexpr float TextLeft = 216, TextRight = 32;
  UIPicture& plate = AddPicture(parent, "panel-board").FillX().Height(220);
  auto& card = MakeButton<PassengerAbilityCardView>(plate);
  card.preview = AddPicture(plate, "icons/buff-type-special").Size({136, 136}).Left(40);
  card.nameText = AddText(plate, Style::Label.Left(), "").FillX(TextLeft, TextRight).Top(28).Height(56);
  card.descText =
      AddText(plate, Style::Running.Left().Top(), "").FillX(TextLeft, TextRight).Top(88).Height(110);
  return card;
}

}  // namespace Game::inline Passengers
