/*
 * Builds the windows for a single offer and for the energy and ticket kits. Build makes only the
 * frame and empty holders; the offer and the products are filled in later through the public
 * fields.
 */
#include "Features/Shop/Views/ShopPopUps.hpp"

#include "Scripts/Modules/ViewSystem/Kit/Window.hpp"

namespace Game::inline Shop {
namespace {

// A row of three is 3 * 276 + 2 * 22 = 872 wide.
constexpr float KitCardWidth = 276, KitCardGap = 22;

}  // namespace

void ShopOfferPopUp::Build() {
  showDuration = 0.22f, hideDuration = 0.14f;
  muffleSoundOnShow = true;
  AddBackdrop(*this, 0.86f);
  offer = AddOfferCard(AddRestingContent(*this), ShopOfferView::Place::PopUp);
  bumpScaleTarget = offer->Object();
  // Hangs on the view and not on its card, so it survives each ShopOfferView::Show.
  CloseButtons = {
      AddIconButton(*offer, ButtonKind::Danger, "icons/close", 108).Right(-24).Top(16).Name("close")};
}

std::vector<CurrencyType> ShopOfferPopUp::CounterCurrencies() const {
  // Goes by shownType, which Build doesn't set.
  if (shownType == ShopOfferType::TicketsOffer) return {CurrencyType::Tickets};
  return {};
}

void ShopEnergyKitPopUp::Build() {
  muffleSoundOnShow = true;
  UIRect& panel = AddWindow(*this, Text(Localization::Shop::MORE_ENERGY));
  energyAdProduct = AddEnergyAdCard(panel);
  energyProducts = AddProductList(panel, KitCardWidth, KitCardGap);
}

void ShopTicketsKitPopUp::Build() {
  muffleSoundOnShow = true;
  UIRect& panel = AddWindow(*this, Text(Localization::Shop::MORE_TICKETS));
  ticketProducts = AddProductList(panel, KitCardWidth, KitCardGap);
}

}  // namespace Game::inline Shop
