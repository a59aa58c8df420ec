/*
 * Picks and makes one tap per call toward whatever the reactor has to offer. TendReactor works
 * back from the goal: with the reactor's panel open it taps what NextInReactor names, otherwise it
 * heads there through the train's panel or the tab that leads to it. Nothing is remembered between
 * calls, so each reads the services afresh and relies on buttons that match the current screen.
 */
#include "Tests/Pilot/ReactorErrand.hpp"

#include "Features/Pages/TowerUpgrade/TowerLevelingPanelController.hpp"
#include "Features/Reactor/IReactorNotificationService.hpp"
#include "Features/Reactor/ReactorPanelController.hpp"

namespace Game {

namespace {

const BaseButton* NextInReactor(Container& services) {
  auto& page = services.Get<ReactorPanelController>();
  auto& collection = services.Get<IReactorCollectionService>();
  auto& balance = services.Get<IReactorBalanceService>();
  const ReactorPageView& view = *services.Get<IViewService>().GetView<ReactorPageView>(ViewName::ReactorPage);
  // The order matters: an open pop-up or a begun swap is finished before another card, a summon or
  // an upgrade is considered.
  if (page.IsInfoPopUpShown() && page.EquipButton()->IsActiveState()) return page.EquipButton();
  if (page.IsSwapMode()) return view.equippedSlots.back().button.Get();
  // With all slots taken, a card of a known type is passed over and the choice falls through to
  // the summons.
  if (auto card = page.TryGetFirstEquippableCard();
      card && (collection.HasFreeSlot() || collection.IsNew(card->Type)))
    return card->Button.Get();
  if (services.Get<IReactorCraftService>().CanCraftForTokens(balance.SummonX10()))
    return view.summons.x10.button.Get();
  if (services.Get<IReactorCraftService>().CanCraftForTokens(balance.SummonX1()))
    return page.SummonX1Button();
  return collection.HasAnyUpgrade() ? page.EnhanceAllButton() : view.CloseButtons.front().Get();
}

}  // namespace

bool TendReactor(HeadlessGame& game, const std::vector<Tappable>& buttons) {
  auto tap = [&](auto isGoal) {
    auto seen = std::ranges::find_if(buttons, isGoal);
    if (seen != buttons.end()) game.TapAt(seen->place);
    return seen != buttons.end();
  };
  auto tapButton = [&](const BaseButton* goal) {
    // Compared by the object's address, so a null goal, or one that isn't among the tappable
    // buttons, gives false without a tap.
    return goal && tap([&](const Tappable& button) { return button.object == &goal->Object(); });
  };
  Container& services = game.Services();
  if (services.Get<ReactorPanelController>().IsShown()) return tapButton(NextInReactor(services));
  if (!services.Get<IReactorNotificationService>().HasAttention()) return false;
  const auto& train = *InGame<TowerLevelingPanelController>();
  if (train.View()->IsShown()) return tapButton(train.ReactorButton());
  return tap([](const Tappable& button) { return button.path.ends_with("tab TowerUpgrade"); });
}

}  // namespace Game
