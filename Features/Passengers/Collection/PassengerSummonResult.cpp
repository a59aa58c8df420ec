/*
 * Shows the cards of a summon in a window, popping them in one after another. The controller
 * fetches the panel, clears the cards of the last showing, lights it in the colour of the rarest
 * card and adds an item for each kind. The claim button stays hidden until Show ends. Closing the
 * panel in whatever way reaches listeners through OnClosed.
 */
#include "Features/Passengers/Collection/PassengerSummonResult.hpp"

#include "Features/Global/UI/SharedControls/CollectionControls.hpp"
#include "Scripts/Extensions/ScopeGuard.hpp"

namespace Game::inline Passengers {
namespace {

// Between the starts of neighbouring cards: the last of ten starts after 9 * 0.07 = 0.63 seconds.
constexpr float ItemSpawnDelay = 0.07f;  // seconds
constexpr Vec2 SummonItemSize{228, 272}, SummonItemStep{252, 308};
constexpr float LoneItemScale = 1.7f;

}  // namespace

// ---- PassengerSummonResultPanel

void PassengerSummonResultPanel::Build() {
  showDuration = hideDuration = 0.15f;
  AddBackdrop(*this, 0.95f);
  _glow = AddGlow(*this, Paint::White).Size({1200, 1200});
  _rays = AddRays(*this, Paint::White, 18).Size({1600, 1600});
  UIPicture& sign = AddSign(*this, Text(Localization::Passengers::PASSENGER_CARDS)).Width(720).CenterY(590);
  OnShowing.Always([&sign] { DropIn(sign.Object()); });
  itemsRoot = AddBox(*this, "cards").Object();
  claimButton = AddButton(*this, ButtonKind::Primary, Text(Localization::Common::CLAIM), 62)
                    .Size({520, 160})
                    .CenterY(-600);
  // Claiming needs no handler of its own, as the button is registered as one that closes the
  // window.
  CloseButtons.push_back(claimButton);
}

void PassengerSummonResultPanel::SetLight(const Color& color) {
  _glow->Tint = color.WithAlpha(0.35f);
  _rays->Tint = color.WithAlpha(0.3f);
}

SceneObject& PassengerSummonResultPanel::AddItem(const PassengerConfig& passenger, int index, int count) {
  UIRect& item = AddBox(*itemsRoot, "summoned")
                     .Size(SummonItemSize)
                     .Center(SummonPlace(size_t(index), size_t(count), SummonItemStep));
  // A lone card is enlarged on its frame and not on the item, which is the object handed to the
  // pop-in animation.
  UIPicture& rarityFrame = AddCardFrame(item, Rarity::Common).Fill().Scale(count == 1 ? LoneItemScale : 1);
  const RarityColorConfig& colors =
      AddPassengerPortrait(rarityFrame, {192, 228}).Top(20).Show(passenger).ColorsOf(passenger);
  rarityFrame.Show(colors.rarityBack);
  AddPicture(rarityFrame, colors.topRarityIcon).Bottom(-8).Scale(0.8f);
  return item.Object();
}

// ---- PassengerSummonResultController

Task<> PassengerSummonResultController::Show(std::vector<PassengerType> kinds) {
  _panel =
      _viewService->GetView<PassengerSummonResultPanel>(*_container, ViewName::PassengerSummonResultPanel);
  // Held in one member, so a new showing replaces the connection of the one before.
  _hidden = _panel->OnHidden.Connect([this] { OnClosed(); });
  _panel->itemsRoot->DestroyChildren();
  _panel->claimButton->Object().SetActive(false);
  // Runs when the coroutine ends, also when it ends early through an exception, so the player
  // isn't left without the button. The panel may be gone by then, hence the check.
  const ScopeGuard claimable([panel = _panel] {
    if (panel) panel->claimButton->Object().SetActive(true);
  });
  // Goes by the highest rarity index: kinds of rarities 0, 2 and 1 give the light of 2. An empty
  // list would use 0.
  int rarest = 0;
  for (PassengerType kind : kinds) rarest = std::max(rarest, _balance->GetRarityIndex(kind));
  _panel->SetLight(_iconService->GetRarityColorConfig(rarest)->fortuneWheelLight);
  _panel->Show();

  std::vector<Wait> pops;
  for (int i = 0, count = int(kinds.size()); i < count; ++i) {
    SceneObject& item = _panel->AddItem(*_passengerHolder->GetSpecial(kinds[size_t(i)]), i, count);
    pops.push_back(_showAnimHandler->PlayItem(item, float(i) * ItemSpawnDelay));
  }
  // The animations overlap, so this waits for the whole set and not for one after the other.
  co_await All(pops);
}

void PassengerSummonResultController::Hide() {
  // Does nothing before the first showing, so the page can call it whenever it closes.
  if (IsShown()) _panel->Hide();
}

}  // namespace Game::inline Passengers
