/*
 * Builds the panel that offers a passenger, a passenger with a block or a whole group, and turns
 * the player's answer into a bool. Build lays out the variants once, partly in the same places,
 * and Show then switches on the parts that fit the offer. Show sets these switches both ways
 * before the window opens, so nothing of an earlier offer remains.
 */
#include "Features/Stops/Passengers/AskToJoinPanel.hpp"

#include "Features/Global/UI/SharedControls/SyncTextAutoSize.hpp"
#include "Features/Passengers/PassengerConfigData.hpp"
#include "Features/Stops/Views/StopScreen.hpp"
#include "Scripts/GeneralServices/Localization/LocalizationKeyExtensions.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Buttons.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Motion.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Pieces.hpp"
#include "Scripts/Modules/ViewSystem/Kit/PressGuard.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Veil.hpp"

namespace Game::inline Stops {
namespace {

// The passenger card is 296 high and ends at 1860 + 296 = 2156, which leaves a gap of 24 above the
// answers.
constexpr float OfferTop = 1860, OfferAnswersTop = 2180;
constexpr float OfferTextLeft = 300;

}  // namespace

void AskToJoinUIView::Build() {
  AddBottomVeil(*this, 760);
  UIRect& sheet = AddSheet(*this);

  UIPicture& card = AddCardFrame(sheet, Rarity::Common).Top(OfferTop).Size({984, 296});
  passengerInfoPanel = card;
  passengerLookView = AddPassengerPortrait(card, {250, 250}).Left(20).Top(20);
  passengerName = AddText(card, Style::Name.Sized(58).Left(), "").Left(OfferTextLeft).Top(34).Size({400, 76});
  desc = AddText(card, Style::Running.Sized(34).Left().Top(), "").Left(OfferTextLeft).Top(114).Height(150);
  UIPicture& ability = AddPicture(card, "panel-well").Right(36).Size({148, 148});
  abilityViewObject = ability.Object();
  abilityPreview = AddPicture(ability, "icons/gift").Size({116, 116});
  // Shares its place at the right edge with the ability's well, so Show keeps just one of them
  // active.
  UIPicture& block = AddPicture(card, "panel-well").Right(36).Size({248, 208});
  blockOnRoadInfoViewObject = block.Object();
  AddText(block, Style::Caption.Sized(34).In(Paint::Brass), Text(Localization::Stops::BLOCK))
      .FillX(18, 18)
      .Top(16)
      .Height(48);
  // Returns the text inside the row rather than the row, because Show later writes the number into
  // it.
  auto addStat = [&block](std::string_view icon, float top) {
    return AddIconText(block, icon, Style::Amount, "", 54)
        .Top(top)
        .Object()
        .FindBelow<UIText>(Search::WithInactive);
  };
  blockOnRoadInfoHP = addStat("icons/heart", 72);
  blockOnRoadInfoDef = addStat("icons/defence", 136);
  newPassengerObject =
      AddTag(card, TagColor::Green, Text(Localization::Common::NEW_MARK)).Right(16).Top(-24).Object();

  // Starts 76 lower than the passenger card and is 76 less high, so both end at the same line
  // above the buttons.
  UIPicture& board = AddPicture(sheet, "panel-board").Top(OfferTop + 76).Size({984, 220});
  busStopInfoPanel = board.Object();
  AddPicture(board, "icons/stage-passenger").Left(40).Size({140, 140});
  AddText(board, Style::Name.Left(), Text(Localization::Stops::BUS_STOP)).FillX(212, 40).Top(36).Height(72);
  AddText(board, Style::Running.Sized(38).Left(), Text(Localization::Stops::PICKUP_PASSENGER))
      .FillX(212, 40)
      .Top(110)
      .Height(70);

  skipButton = AddButton(sheet, ButtonKind::Neutral, Text(Localization::Common::SKIP), 56)
                   .Left(48)
                   .Top(OfferAnswersTop)
                   .Size({360, 168});
  // Has the same place and size as the ad button. Show activates one of the two.
  pickupButton = AddButton(sheet, ButtonKind::Primary, Text(Localization::Stops::PICKUP), 56)
                     .Right(48)
                     .Top(OfferAnswersTop)
                     .Size({600, 168});
  adsButton = AddRewardAction(sheet, Text(Localization::Stops::PICKUP), 56);
  adsButton->Right(48).Top(OfferAnswersTop).Size({600, 168});
  adsButton->SetKey(MirvexAdKeys::BLOCK_ON_ROAD);
  GuardPresses(*adsButton);
  // One of the two accept buttons is hidden in each offer. It is left out here, so that a caption
  // nobody sees can't affect the size of the others.
  auto& buttonsTextSync = sheet.Object().Add<SyncTextAutoSize>(
      std::vector{&TextOn(*skipButton), &TextOn(*pickupButton), &TextOn(*adsButton)},
      SyncTextAutoSize::Rule{.ignoreHidden = true});
  // Which buttons count depends on the offer, so the sizes are matched at each showing and not
  // once in Build.
  OnShowing.Always([&card, &buttonsTextSync] {
    buttonsTextSync.SyncSize();
    PopIn(card.Object());
  });
}

Task<bool> AskToJoinPanelController::Show(Offer offer) {
  auto& view = *_viewService->GetView<AskToJoinUIView>(ViewName::AskToJoinPanel);
  view.passengerInfoPanel->Object().SetActive(offer.passenger.has_value());
  view.busStopInfoPanel->SetActive(!offer.passenger);
  view.abilityViewObject->SetActive(!offer.block);
  view.blockOnRoadInfoViewObject->SetActive(offer.block.has_value());
  // The text starts at 300 and must end before the well. The block's well starts at 984 - 36 - 248
  // = 700 and the text ends at 684; the ability's starts at 800 and the text ends at 780.
  view.desc->Width(offer.block ? 384 : 480);
  view.newPassengerObject->SetActive(offer.isNewcomer);
  view.pickupButton->Object().SetActive(!offer.isForAd);
  view.adsButton->Object().SetActive(offer.isForAd);
  if (offer.passenger) ShowPassenger(view, *offer.passenger);
  if (offer.block) {
    view.blockOnRoadInfoHP->SetText(offer.block->hp);
    view.blockOnRoadInfoDef->SetText(offer.block->def);
  }

  WindowShowing showing(view);
  // FirstOf gives a position in this list: 0 is skip, 1 and 2 accept. With an ad it is the
  // received reward that answers, not the press on the button.
  co_return co_await FirstOf(
      {&view.skipButton->OnClicked, &view.pickupButton->OnClicked, &view.adsButton->OnRewardReceived}) > 0;
}

void AskToJoinPanelController::ShowPassenger(AskToJoinUIView& view, const WaitingPassenger& passenger) const {
  // The config and its ConfigData are used without a check, so a passenger in an offer must have
  // both.
  const PassengerConfig& config = *passenger.config;
  PassengerType type = config.ConfigData->passengerType;
  view.passengerLookView->Show(config, passenger.look);
  view.passengerInfoPanel->Show(view.passengerLookView->ColorsOf(config).rarityBack);
  view.passengerName->SetText(_localizationService->Localize(ToLocalizationKey(type)));
  view.desc->SetText(_damageDisplayService->GetDescription(config, *_localizationService));
  view.abilityPreview->Show(_iconService->GetPassengerAbilityIcon(type));
}

}  // namespace Game::inline Stops
