/*
 * Takes a purchase or claim from the grant to the counters: a panel shows what was given, and once
 * it closes the amounts fly or bounce into place. Buy and ShowCurrencyRewards both count
 * themselves in _activeFlows, on which the pop-ups wait through IsBusy, and both end in
 * ShowRewards. The amounts are granted before the panel opens, so a panel that fails costs only
 * the show, and the counters are still brought up to date.
 */
#include "Features/Shop/ShopRewardPresenter.hpp"

#include "Features/Global/UI/SharedControls/CloseSpace.hpp"
#include "Features/Shop/LogFailure.hpp"
#include "Scripts/Extensions/CollectionExtensions.hpp"
#include "Scripts/Extensions/ScopeGuard.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Light.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Window.hpp"

namespace Game::inline Shop {
namespace {

constexpr Vec2 RewardTile{248, 248};
const std::vector FlyFromPanel = {CurrencyType::Gem, CurrencyType::SoftCurrency, CurrencyType::Energy,
                                  CurrencyType::Tickets};

}  // namespace

void ShopRewardPanel::Build() {
  showDuration = 0.22f, hideDuration = 0.14f;
  AddBackdrop(*this, 0.92f);
  AddRays(Object(), Color::Hex(0xD6FFF6).WithAlpha(0.3f), 16).Size({1400, 1400});
  AddGlow(Object(), Color::Hex(0x1FC2B0).WithAlpha(0.45f)).Size({1040, 1040});
  UIRect& column = AddColumn(Object(), {.spacing = 72});
  AddSign(column, Text(Localization::Common::REWARD), "sign-victory");
  _items = AddGrid(column).Name("rewards");
  AddText(column, Style::Caption.Sized(44), Text(Localization::Common::TAP_TO_COLLECT)).Height(128);
  CloseOnceRead(*this, AddCloseSpace(Object()));
}

void ShopRewardPanel::SetData(const RewardItems& items) {
  SceneObject& grid = _items->Object();
  grid.DestroyChildren();
  // Four tiles make two rows of two instead of three and one; five make three and two.
  grid.Get<Layout>().SetRule(
      {.kind = LayoutRule::Grid, .spacing = 32, .cell = RewardTile, .columns = items.size() == 4 ? 2 : 3});
  for (const RewardItem& item : items) AddRewardItem(grid, item, RewardTile);
  _showAnimHandler->Play(grid);
}

const UIRect& ShopRewardPanel::GetFlightSource(size_t index) const {
  const SceneObject& grid = _items->Object();
  // An index without a tile falls back to the panel itself, so a flight still has a place to start
  // from.
  return (index < grid.ChildCount() ? grid.Child(index) : Object()).Get<UIRect>();
}

Task<bool> ShopRewardPresenter::Buy(const ShopProductConfig& product, std::function<void()> onBought) {
  ++_activeFlows;
  // Counts down on failure and exceptions too; a flow left counted would keep RunPopUp waiting for
  // good.
  ScopeGuard end([this] { --_activeFlows; });
  if (!co_await _shop->Buy(product)) co_return false;
  // The goods are granted by now, so a callback that throws is logged and the rewards are still
  // shown.
  if (onBought) LogFailure("Closing the offer", onBought);

  std::vector<CurrencyReward> rewards;
  for (const ShopRewardEntry& entry : product.Rewards) rewards.push_back({entry.CurrencyType, entry.Amount});
  bool hasGems = product.AmountOf(CurrencyType::Gem) > 0;
  _audio->PlaySound(hasGems ? UISoundType::ShopPurchaseGems : UISoundType::ShopPurchase);
  // The tile for no ads is shown only for the offer that ends them, and only if there are
  // interstitials to end.
  bool endsAds =
      _config->Config().TryGetOfferType(product) == ShopOfferType::NoAds && _mirvex->HasInterstitials();
  co_await ShowRewards(rewards, product.SkinId, endsAds);
  co_return true;
}

Task<> ShopRewardPresenter::ShowCurrencyRewards(std::vector<CurrencyReward> rewards) {
  ++_activeFlows;
  ScopeGuard end([this] { --_activeFlows; });
  co_await ShowRewards(std::move(rewards), "", false);
}

Task<> ShopRewardPresenter::ShowRewards(std::vector<CurrencyReward> rewards, std::string skinId,
                                        bool isNoAds) {
  Ref<ShopRewardPanel> panel;
  try {
    if (Container::Game()) {  // or else a developer is on his way to the sandbox
      panel = _views->GetView<ShopRewardPanel>(ViewName::ShopRewardPanel);
      panel->SetData(ItemsOf(rewards, skinId, isNoAds));
      panel->Show();
      co_await panel->UntilClosed().Completed();
    }
  } catch (const std::exception& error) {
    Log::Shop::Error("Shop reward panel is not available: {0}", error.what());
    // Without a panel there is no source, and Reveal then uses the bounce.
    panel = nullptr;
  }
  // Tile i is taken for reward i, so ItemsOf must keep the currencies in front and append the skin
  // and no-ads tiles after them. Each reveal is logged by itself, so one that throws doesn't hold
  // back the rest.
  for (size_t i = 0; i < rewards.size(); ++i)
    LogFailure("Showing a reward", [&] { Reveal(rewards[i], panel ? &panel->GetFlightSource(i) : nullptr); });
}

RewardItems ShopRewardPresenter::ItemsOf(const std::vector<CurrencyReward>& rewards,
                                         const std::string& skinId, bool isNoAds) const {
  RewardItems items = _rewardsFactory->ItemsOf(RewardData{.CurrencyRewards = rewards});
  if (std::optional<RewardItem> skin = skinId.empty() ? std::nullopt : _rewardsFactory->ItemOfSkin(skinId))
    items.push_back(*skin);
  // The factory wants an amount, but a "1" on this tile would mean nothing, so the text is
  // cleared.
  if (isNoAds) items.emplace_back(_rewardsFactory->ItemOf(CurrencyType::NoAds, 1)).amount.clear();
  for (RewardItem& item : items) item = _rewardsFactory->OnPlainGround(item);
  return items;
}

// What can't fly was never deferred.
void ShopRewardPresenter::Reveal(const CurrencyReward& reward, const UIRect* source) {
  CurrencyType type = reward.CurrencyType;
  if (!_flights->CanFly(type)) return;
  // While the game is paused, as in a pop-up that pauses it, the counter bounces instead of
  // receiving a flight.
  if (!source || _timeScale->IsGamePaused() || !Contains(FlyFromPanel, type))
    return _flights->RevealWithBounce(type, reward.Count);
  // The whole amount arrives, but with at most eight coins: 3 sends 3 coins, 500 sends 8.
  _flights->PlayRewardFromUi(type, *source, reward.Count, std::clamp(reward.Count, 1, MAX_FLIGHT_COINS));
}

}  // namespace Game::inline Shop
