/*
 * Builds the window in which a stop asks whether to play, and waits for the answer. Build finds
 * the texts by the view's name and lays out a skip button and two go buttons, one plain and one
 * for an ad. Ask then picks the go button that suits the call, so Build must have filled the
 * references first.
 */
#include "Features/Stops/Views/StopPrompt.hpp"

#include "Features/Stops/Views/StopScreen.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Buttons.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Motion.hpp"
#include "Scripts/Modules/ViewSystem/Kit/PressGuard.hpp"

namespace Game::inline Stops {
namespace {

// The height serves twice: it sets the top of the platform, 2400 - 520 = 1880 on the sheet, and
// how far below its place the sheet starts when it rises.
constexpr float PromptHeight = 520, PromptRiseSeconds = 0.3f;

struct PromptRow {
  ViewName view;
  std::string_view icon, title, description, go;
};

using StopTexts = Localization::Stops;
using LootTexts = Localization::BoostLoot;
// Build searches this by view, so a view that is built as a prompt needs a row here.
constexpr PromptRow Prompts[] = {
    {ViewName::DeathPoint, "icons/stage-death", StopTexts::DEATH_POINT, StopTexts::DEATH_POINT_DESCRIPTION,
     StopTexts::EXPLORE},
    {ViewName::NewsStand, "icons/stage-news", StopTexts::NEWSSTAND, StopTexts::NEWSSTAND_DESCRIPTION,
     StopTexts::EXPLORE},
    {ViewName::GrabMachine, "icons/stage-grab", StopTexts::GRAB_MACHINE, StopTexts::GRAB_MACHINE_DESCRIPTION,
     Localization::MainUI::PLAY},
    {ViewName::SlotMachine, "icons/stage-slots", LootTexts::FORTUNE_MACHINE,
     LootTexts::FORTUNE_MACHINE_DESCRIPTION, Localization::MainUI::PLAY},
    {ViewName::FlipCoinPanel, "icons/stage-coin", StopTexts::FLIP_COIN_TITLE,
     StopTexts::FLIP_COIN_DESCRIPTION, Localization::MainUI::PLAY},
    {ViewName::FortuneWheel, "icons/wheel", LootTexts::LUCKY_WHEEL, LootTexts::LUCKY_WHEEL_DESCRIPTION,
     LootTexts::ROLL},
};

}  // namespace

void StopPromptView::Build(enum ViewName name) {
  auto row = std::ranges::find(Prompts, name, &PromptRow::view);
  // Thrown while the window is built, so a forgotten row shows up before anything is asked.
  if (row == std::end(Prompts)) throw std::logic_error("a stop's prompt has no row of texts");

  UIRect& sheet = AddSheet(*this);
  UIPicture& platform = AddPlatform(sheet, 2400 - PromptHeight);
  AddWideSign(platform, Text(row->title)).Top(-32);
  UIPicture& well = AddPicture(platform, "panel-well").Top(128).Size({984, 144});
  AddPicture(well, row->icon).Left(34).Size({116, 116});
  AddText(well, Style::Running.Sized(40).Left(), Text(row->description)).FillX(180, 36).FillY(10, 10);

  skipButton = AddButton(platform, ButtonKind::Neutral, Text(Localization::Common::SKIP), 52)
                   .Left(48)
                   .Top(300)
                   .Size({336, 168});
  goButton = AddButton(platform, ButtonKind::Primary, Text(row->go), 76).Right(48).Top(300).Size({624, 168});
  // Takes the same place and size as the plain go button; Ask keeps just one of the two active.
  goForAdButton = AddRewardAction(platform, Text(row->go), 60);
  goForAdButton->Right(48).Top(300).Size({624, 168});
  GuardPresses(*goForAdButton);

  OnShowing.Always(
      [&sheet] { ComeFrom(sheet.Object(), -PromptHeight, PromptRiseSeconds).Ease(Ease::OutCubic); });
}

Task<bool> StopPrompt::Ask(ViewName name, const char* adKey) {
  auto& view = *_viewService->GetView<StopPromptView>(name);
  // Both are set on every call, since the view may still be as an earlier question left it.
  view.goButton->Object().SetActive(!adKey);
  view.goForAdButton->Object().SetActive(adKey);
  if (adKey) view.goForAdButton->SetKey(adKey);
  // Lives in the coroutine's frame, so it lasts through the wait and ends with the answer.
  WindowShowing showing(view);
  // The order of the list is the meaning of the result: 0 is skip, 1 is go and 2 is the ad. A
  // press on the ad button alone is no answer; the reward has to be received.
  co_return co_await FirstOf(
      {&view.skipButton->OnClicked, &view.goButton->OnClicked, &view.goForAdButton->OnRewardReceived}) > 0;
}

}  // namespace Game::inline Stops
