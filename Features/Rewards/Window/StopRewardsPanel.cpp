#include "Features/Rewards/Window/StopRewardsPanel.hpp"

#include "Engine/World/Waits.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Light.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Motion.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Window.hpp"

namespace Game::inline Rewards {
namespace {

constexpr size_t ManyCurrencies = 15;  // beside a chest, more are shown as one sum each
constexpr float ChestSeconds = 0.6f;
constexpr float PrizesMiddle = 60;  // of the prizes, above that of the screen

}  // namespace

void StopRewardsPanel::Build() {
  showDuration = 0.22f, hideDuration = 0.14f;
  AddShade(*this, Paint::Navy.WithAlpha(0.9f));
  _shine = AddRays(*this, Paint::Brass.WithAlpha(0.2f), 18).CenterY(PrizesMiddle).Size({2300, 2300}).Object();
  _luck = AddSide("sign-victory", Localization::Stops::JACKPOT_TITLE, Localization::Stops::TREASURE_FOUND);
  _badLuck = AddSide("sign-defeat", Localization::Stops::BAD_LUCK, Localization::Stops::PASSENGER_TRAPPED);
  UIRect& column = AddColumn(*this, {.spacing = 24}).CenterY(PrizesMiddle);
  _chest = AddRewardChest(column);
  _rewards = AddRewards(column);
  _claimButton = AddTapArea(*this);
  AddText(*_claimButton, Style::Caption.Sized(52), Text(Localization::MainUI::TAP_TO_CONTINUE))
      .FillX(96, 96)
      .Height(80)
      .Bottom(340);
  CloseButtons = {_claimButton};
}

StopRewardsPanel::Side StopRewardsPanel::AddSide(std::string_view sign, std::string_view title,
                                                 std::string_view info) {
  UIPicture& plate = AddSign(*this, Text(title), sign).Width(820).Top(168);
  OnShowing.Always([&plate] { DropIn(plate.Object()); });
  UIText& line = AddText(*this, Style::Label, Text(info));
  line.FillX(96, 96).Top(350).Height(60);
  return {plate, line};
}

Task<> StopRewardsPanel::ShowRewards(bool isLuck, RewardData reward, std::optional<ChestType> chest,
                                     bool needGroupCurrencies) {
  if (needGroupCurrencies || (chest && reward.CurrencyRewards.size() > ManyCurrencies))
    reward.GroupCurrencyData();
  for (const Side* side : {&_luck, &_badLuck}) {
    bool isSeen = (side == &_luck) == isLuck;
    side->title->Object().SetActive(isSeen);
    side->info->Object().SetActive(isSeen);
  }
  _shine->SetActive(!chest);
  _chest->Object().SetActive(chest.has_value());
  _rewards->Setup({});
  _claimButton->HideImmediately();
  Show();
  if (chest) {
    co_await _chest->Loaded();
    _chest->SetChestSkin(*chest);
    _chest->PlayOpenChestAnimation();
    co_await RealSeconds(ChestSeconds);
  }
  _rewards->Setup(_rewardsFactory->ItemsOf(reward));
  co_await _rewards->Play();
  _claimButton->Show();
  co_await UntilClosed();
}

}  // namespace Game::inline Rewards
