/*
 * Puts one button per type in HubOrder into the lobby and keeps them in step with the offers
 * service. Build makes the buttons once; after that a change in the offers shows, hides and places
 * them, and a tick only rewrites the times. A tap asks the service to show that offer. Refresh
 * works on what Build made, so Build has to come first.
 */
#include "Features/Shop/Views/ShopHubOffers.hpp"

#include "Features/Global/UI/SharedControls/HubButton.hpp"
#include "Features/Shop/Views/ShopOfferView.hpp"
#include "Scripts/GeneralServices/Localization/TimeFormatter.hpp"

namespace Game::inline Shop {
namespace {

constexpr int HubRowsOnTheRight = 4;
constexpr ShopOfferType HubOrder[] = {ShopOfferType::StarterPack, ShopOfferType::NoAds,
                                      ShopOfferType::GemOffer,    ShopOfferType::SkinOffer,
                                      ShopOfferType::EnergyOffer, ShopOfferType::TicketsOffer};

}  // namespace

void AddHubOffers(UIParent battlePage) {
  AddBox(battlePage, "offers").Object().Add<ShopHubOffersLayout>().Build();
}

void ShopHubOffersLayout::Build() {
  for (ShopOfferType type : HubOrder) {
    const ShopOfferLook& look = ShopOfferLook::Of(type);
    BaseButton& button = MakeButton(AddHubPlate(Object(), look.hubGround, look.hubIcon, TagColor::Navy, " "));
    button.Name("hub " + EnumName(type));
    button.OnClicked.Always([this, type] { Run(_offers->ShowOffer(type), "An offer"); });
    TextOn(button).Object().Parent()->SetActive(IShopOffersService::HasTimer(type));
    _buttons.push_back({type, button});
    // The other plates are done here. The skin's has no icon of its own and gets a box that
    // RefreshSkin fills.
    if (type != ShopOfferType::SkinOffer) continue;
    _skin = AddBox(button, "skin").Size(HubIconSize).Top(2).Object();
    _skin->MoveFirst();
  }
}

void ShopHubOffersLayout::Created() {
  _connections += _offers->OnChanged.Connect([this] { Refresh(); });
  _connections += _offers->OnTick.Connect([this] { RefreshTimers(); });
  Refresh();
}

void ShopHubOffersLayout::Refresh() {
  int shown = 0;
  for (auto& [type, button] : _buttons) {
    bool isVisible = _offers->IsHubIconVisible(type);
    button->Object().SetActive(isVisible);
    if (!isVisible) continue;
    // The first four visible offers take rows 0 to 3 on the right. The fifth has shown = 4 and
    // goes left into row 4 - 4 + 1 = 1, since row 0 there belongs to the daily button.
    bool isLeft = shown >= HubRowsOnTheRight;
    PlaceHubPlate(button->Object().Get<UIRect>(), isLeft, isLeft ? shown - HubRowsOnTheRight + 1 : shown);
    ++shown;
  }
  Object().SetActive(shown > 0);
  RefreshSkin();
  RefreshTimers();
}

void ShopHubOffersLayout::RefreshSkin() {
  // The offered skin may have changed, so the old portrait goes first. Without a product or a
  // sprite the box stays empty.
  _skin->DestroyChildren();
  const ShopProductConfig* product = _offers->GetProduct(ShopOfferType::SkinOffer);
  const std::string_view skin = product ? _skins->GetCardSprite(product->SkinId) : "";
  if (!skin.empty()) AddPortrait(*_skin, skin, HubIconSize);
}

void ShopHubOffersLayout::RefreshTimers() {
  for (auto& [type, button] : _buttons)
    if (button->Object().IsActive())
      TextOn(*button).SetText(TimeFormatter::Format(_offers->GetTimeLeft(type), *_texts));
}

}  // namespace Game::inline Shop
