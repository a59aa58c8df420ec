/*
 * Builds the panel of daily rewards, the cards of its days and the lobby button that leads to it.
 * A card is made anew for each state: SetState drops the old look and builds the next, and
 * PlayClaimEffect starts from that claimed look. Build leaves the places for the days empty.
 * ClearCards then fits the grid to the number of days and has to come before CreateCard, which
 * uses the scale it worked out. The lobby button follows the service through OnChanged.
 */
#include "Features/DailyRewards/DailyRewardsPanel.hpp"

#include "Engine/Animation/FigureObjects.hpp"
#include "Engine/Tween/Sequence.hpp"
#include "Engine/World/Waits.hpp"
#include "Features/Global/UI/SharedControls/HubButton.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Light.hpp"

namespace Game::inline DailyRewards {
namespace {

constexpr Vec2 DaySize{276, 412}, LastDaySize{872, 452};  // layout pixels
constexpr float DayGap = 22, DayHead = 78;

// Seconds.
constexpr float IdlePumpDuration = 1.2f, ClaimPumpInDuration = 0.35f, ClaimPumpOutDuration = 0.3f;
constexpr float ClaimEffectDuration = 1.1f, ClaimedFadeDelay = 0.55f, ClaimedFadeDuration = 0.15f;
constexpr float IdlePumpScale = 1.05f, ClaimPumpGrowth = 0.12f;

constexpr float ClaimedGoodsAlpha = 0.5f;
constexpr Color ClaimedDayColor = Color::Hex(0xA5CDB6), DayLight = Color::Hex(0xFFF3C4);

}  // namespace

// ---- a day

void DailyRewardCardView::SetState(DailyRewardDayState state) {
  using enum DailyRewardDayState;
  // Stored before anything is built, since AddGoods and AddLastDaysGoods read it to choose their
  // light.
  _state = state;
  // Everything of a card hangs below this one object, so no single part has to be undone when the
  // state changes.
  if (_look) _look->Destroy();
  bool isReady = state == ReadyToClaim, isClaimed = state == Claimed;
  // The state goes before the place: the last day has its own ground only while it is neither
  // ready nor claimed.
  const char* ground = isReady       ? "day-ready"
                       : isClaimed   ? "day-claimed"
                       : _day.isLast ? "day-last"
                                     : "day-future";
  UIRect& look = AddBox(Object(), "look");
  _look = look.Object();
  if (isReady) AddGlow(look, Paint::Brass, {{0, 0.8f}, {0.6f, 0.5f}, {1, 0}}).Fill(-90);
  UIPicture& card = AddPicture(look, ground).Fill();
  // The whole card can be pressed in each state, so OnClicked also fires for days that are claimed
  // or still ahead.
  MakeButton<StillButton>(card).OnClicked.Always([this] { OnClicked(); });

  // Clips the rays, which are larger than the card. Its group dims the goods alone, and
  // PlayClaimEffect finds that group by looking for the ClipArea, so another one placed ahead of
  // it would be taken instead.
  UIRect& body = AddClipArea(card).FillX(12, 12).FillY(12, DayHead);
  body.Object().Add<UIGroup>();
  _day.isLast ? AddLastDaysGoods(body) : AddGoods(body);
  if (isClaimed) {
    body.Object().Get<UIGroup>().Alpha = ClaimedGoodsAlpha;
    // On the card and not in the body, so it keeps its full strength over the dimmed goods.
    _check = AddCheck(card).Size({80, 80}).Right(-10).Top(-6).Object();
  }

  // A ready day has the claim button in place of its number, and only such a day gets past this
  // block. The index counts from 0, so 0 is shown as day 1.
  if (!isReady) {
    std::string label = FillText(_texts->Localize(Localization::DailyRewards::DAY_FORMAT), _day.dayIndex + 1);
    AddText(card, Style::Amount.Sized(40).In(isClaimed ? ClaimedDayColor : Paint::Cream), label)
        .FillX(56, 56)
        .Top(6)
        .Height(DayHead - 6);
    return;
  }
  BaseButton& claim = AddButton(look, ButtonKind::Primary, _texts->Localize(Localization::Common::CLAIM), 54);
  claim.Size({_day.isLast ? 440 : DaySize.x + 18, 116}).Top(-16).OnClicked.Always([this] { OnClicked(); });
  // The wide card pumps less in proportion, but by a similar width: 2% of 872 is about 17 pixels,
  // 5% of 276 about 14.
  TweenScale(*_look, _day.isLast ? 1.02f : IdlePumpScale, IdlePumpDuration)
      .Ease(Ease::InOutSine)
      .Forever(Loop::BackAndForth);
}

void DailyRewardCardView::AddGoods(UIRect& body) {
  if (_state == DailyRewardDayState::ReadyToClaim)
    AddRays(body, DayLight.WithAlpha(0.6f), 14).Size({520, 520}).CenterY(26);
  if (_state != DailyRewardDayState::Claimed)
    AddGlow(body, Paint::White.WithAlpha(0.36f)).Size({300, 300}).CenterY(26);

  bool isSingle = _day.items.size() == 1;
  UIRect& row = AddRow(body, {.spacing = 8}).CenterY(-8);
  for (const RewardItem& item : _day.items) {
    UIRect& good = AddColumn(row, {.spacing = 20});
    AddPicture(good, item.icon)
        .FillAs(PictureFill::KeepAspect)
        .Size(isSingle ? Vec2{148, 148} : Vec2{110, 110});
    if (!item.studs.empty()) AddPicture(good, item.studs);
    AddText(good, Style::Amount.Sized(isSingle ? 54 : 46).Outlined(6, 3), item.amount)
        .Width(isSingle ? 236 : 116);
  }
  // One or two goods keep their size; four are shown at half of it.
  row.Scale(2 / std::max(2.0f, float(_day.items.size())));
}

void DailyRewardCardView::AddLastDaysGoods(UIRect& body) {
  UIRect& picture = AddBox(body, "picture").Left().Width(400);
  if (_state != DailyRewardDayState::Claimed) {
    AddRays(picture, DayLight.WithAlpha(0.4f), 14).Size({1240, 1240});
    AddGlow(picture, Paint::White.WithAlpha(0.36f)).Size({440, 440});
  }
  AddPicture(picture, "offer-convoy").Scale(0.76f);

  const size_t count = _day.items.size();
  // Three tiles of 140 with two gaps of 14 fill exactly the 448 of the row's box.
  const Vec2 tile = count == 1 ? Vec2{264, 248} : count == 2 ? Vec2{206, 226} : Vec2{140, 204};
  UIRect& row = AddRow(AddBox(body, "goods").Right(12).Width(448), {.spacing = 14});
  for (const RewardItem& item : _day.items) AddRewardItem(row, item, tile);
  // Up to three goods keep the size of their tile, and four shrink to 0.75.
  row.Scale(3 / std::max(3.0f, float(count)));
}

Task<> DailyRewardCardView::PlayClaimEffect() {
  // Has to come first: it replaces the look and makes the check, and both are animated below.
  SetState(DailyRewardDayState::Claimed);
  // A wide card grows by as many pixels as a narrow one.
  float sideways = _day.isLast ? DaySize.x / LastDaySize.x : 1;
  // On the last day the width grows by about 3.8% instead of 12%, which is 33 pixels on either
  // card.
  Vec2 grown{1 + ClaimPumpGrowth * sideways, 1 + ClaimPumpGrowth};
  auto& goods = _look->FindBelow<ClipArea>()->Object().Get<UIGroup>();
  // SetState has already dimmed the goods, so they are brought back to be seen fading.
  goods.Alpha = 1;
  // The pump takes 0.65 seconds. The fade is laid over its end, from 0.55 to 0.7.
  Sequence(*_look)
      .Append(TweenScale(*_look, grown, ClaimPumpInDuration).Ease(Ease::OutSine))
      .Append(TweenScale(*_look, 1, ClaimPumpOutDuration).Ease(Ease::InOutSine))
      .Insert(ClaimedFadeDelay, TweenAlpha(goods, ClaimedGoodsAlpha, ClaimedFadeDuration).Ease(Ease::Linear));
  _showAnimHandler->PlayItem(*_check);
  // The sequence itself isn't awaited. This wait outlasts it, so the caller goes on after the pump
  // and the fade are over.
  co_await Seconds(ClaimEffectDuration);
}

// ---- the panel

void DailyRewardsPanel::Build() {
  muffleSoundOnShow = true;
  AddShade(Object(),
           Paint::Navy.WithAlpha(0.6f));  // the figures on the panel stand before the lobby's buttons
  UIRect& panel = AddWindow(*this, Text(Localization::DailyRewards::TITLE)).CenterY(-160);
  AddHeader(panel);
  // Gets its columns and cell size from ClearCards, once the number of days is known.
  _daysRoot = AddGrid(panel).Name("days");
  _lastDayRoot = AddBox(panel, "last day").Size(LastDaySize);
}

// Behind the panel, and on its upper edge.
void DailyRewardsPanel::AddHeader(UIRect& panel) {
  // Without height and ignored by the window's layout, it takes no room from the days, and what
  // stands on its bottom stands on the panel's edge.
  UIRect& header = AddBox(panel, "header").Top().Height(0).SetWish({.ignored = true});
  header.Object().MoveFirst();
  // Cuts off what would hang below the edge. The rays are 1000 high and start at -460, so their
  // centre is 40 above it and mostly the upper half shows.
  UIRect& sky = AddClipArea(header).FillX(-48, -48).Bottom().Height(460);
  AddRays(sky, Color::Hex(0xFFE08A).WithAlpha(0.3f), 16).Size({1000, 1000}).Bottom(-460);
  AddGlow(sky, Paint::Brass.WithAlpha(0.5f)).Size({720, 720}).Bottom(-260);
  AddPicture(header, "coins-heap").CenterY(186);
  for (auto [type, side] : {std::pair{PassengerType::leprechaun, -1.0f}, {PassengerType::repairman, 1.0f}}) {
    constexpr float Scale = 1.6f;
    // A box without size is just the point where the figure stands.
    UIRect& feet = AddBox(header, "passenger").Size({0, 0}).Bottom(-4).CenterX(side * 350);
    SceneObject& figure = AddFigure(AddStage(feet, "figure"), _icons->GetPassengerFullIcon(type));
    // The negative width mirrors the figure on the right, so the two are turned opposite ways.
    figure.SetLocalScale({-side * Scale, Scale});
    ShowFace(figure, "face-celebration");
  }
}

// A longer cycle than a week gets more columns of smaller cards.
void DailyRewardsPanel::ClearCards(int daysCount) {
  _daysRoot->Object().DestroyChildren();
  _lastDayRoot->Object().DestroyChildren();
  // The last day has its own place and isn't counted. Seven days leave 6, and the root of 9 gives
  // 3 columns at full size; fifteen leave 14, and 4.58 is rounded up to 5 columns at 0.6. No days
  // at all still give 3 columns.
  int columns = std::max(3, int(std::ceil(std::sqrt(1.5f * float(std::max(0, daysCount - 1))))));
  _dayScale = 3.0f / float(columns);
  // Gap and cell shrink by the same factor, which keeps the grid about as wide as the last day's
  // card. With 3 columns it is exactly 872.
  _daysRoot->Object().Get<Layout>().SetRule({.kind = LayoutRule::Grid,
                                             .spacing = DayGap * _dayScale,
                                             .cell = DaySize * _dayScale,
                                             .columns = columns});
}

DailyRewardCardView& DailyRewardsPanel::CreateCard(DailyRewardCardView::Definition definition) {
  std::string name = "day " + std::to_string(definition.dayIndex + 1);
  // A day is laid out at full size and scaled as a whole, so its measures hold for any number of
  // columns. The scale sits on the place and not on the look, whose own scale is animated by the
  // pump.
  UIRect& place = definition.isLast ? AddBox(*_lastDayRoot, name)
                                    : AddBox(AddBox(*_daysRoot, "cell"), name).Size(DaySize).Scale(_dayScale);
  return place.Object().Add<DailyRewardCardView>(std::move(definition));
}

// ---- the way to it

void AddDailyRewardsButton(UIParent battlePage, ILocalizationService& texts) {
  UIPicture& plate = AddHubPlate(battlePage, "panel-tile-selected", "icons/calendar", TagColor::Teal,
                                 texts.Localize(Localization::DailyRewards::BUTTON));
  PlaceHubPlate(plate.Name("daily rewards").Rect(), true, 0);
  MakeButton<DailyRewardsEntryButton>(plate).notify = AddDot(plate).Object();
}

void DailyRewardsEntryButton::OnAwake() {
  BaseButton::OnAwake();
  showDuration = hideDuration = 0.22f;
  OnClicked.Always([this] { Run(_dailyRewards->ShowPanel(), "The daily rewards"); });
  // Changes from here on are animated, while the first refresh below sets the state at once, so
  // the button doesn't play its entrance on waking.
  _onChanged = _dailyRewards->OnChanged.Connect([this] { Refresh(false); });
  Refresh(true);
}

void DailyRewardsEntryButton::Refresh(bool immediate) {
  bool isUnlocked = _dailyRewards->IsUnlocked();
  // The dot needs both conditions, so a reward that can be claimed doesn't show before the unlock.
  notify->SetActive(isUnlocked && _dailyRewards->IsClaimAvailable());
  // After the first time it moves only when the unlock differs from what is shown. A change that
  // concerns just the dot doesn't play the animation again.
  if (immediate)
    isUnlocked ? ShowImmediately() : HideImmediately();
  else if (isUnlocked != IsShown())
    isUnlocked ? Show() : Hide();
}

}  // namespace Game::inline DailyRewards
