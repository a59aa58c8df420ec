/*
 * Shows the player's guns as a vertical chain of cards and plays the moment when one gun invents
 * the next. The controller gets the chain from the weapon service, makes a card for each gun and
 * derives its state from which guns are open; the card has one face per state and shows the one
 * that fits. ShowUnlockFlow draws the opened gun as still locked, then a coroutine runs the
 * animations and binds both cards again in their true state. A rebuild or the hiding of the page
 * ends that coroutine.
 */
#include "Features/Pages/WeaponTree/WeaponTreePage.hpp"

#include "Engine/Text/RichText.hpp"
#include "Engine/Tween/ObjectTweens.hpp"
#include "Engine/Tween/Sequence.hpp"
#include "Scripts/Extensions/StringExtensions.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Controls.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Light.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Page.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Veil.hpp"

namespace Game::inline Pages {
namespace {

constexpr float UnlockFlowDelay = 0.35f;  // seconds
// Layout pixels.
constexpr float RankStep = 310, TreeDockHeight = 196, BlueprintGrid = 60;
constexpr Color ConnectorColors[] = {Color::Hex(0x56688F), Paint::Brass, Paint::Green};  // by state
constexpr std::string_view GradeNameColor = "#FFEA5E";

void AddBlueprintGround(UIRect& stage) {
  UIRect& ground = AddBox(stage, "blueprint");
  ground.Object().Add<Veil>(
      Gradient{{0, Paint::Navy}, {0.45f, Color::Hex(0x1F4478)}, {1, Color::Hex(0x235FA8)}});
  auto addLine = [&ground]() -> UIPicture& {
    UIPicture& line = AddBox(ground, "line").Object().Add<UIPicture>();
    line.Tint = Paint::Blue.WithAlpha(0.1f);
    return line;
  };
  // Both loops start one step in and stop short of the far edge, so no line lies on the border.
  for (float x = BlueprintGrid; x < ScreenFit::LayoutSize.x; x += BlueprintGrid) addLine().Width(3).Left(x);
  for (float y = BlueprintGrid; y < ScreenFit::LayoutSize.y; y += BlueprintGrid) addLine().Height(3).Top(y);
}

}  // namespace

// ---- a card

WeaponTreeCardView& WeaponTreeCardView::Add(UIParent parent, std::string_view name) {
  // The link goes in first and so stands above the face, towards the next gun, whose card
  // BuildTree places higher. All three faces are built here, and SetState picks one.
  auto& card = AddColumn(parent).Name("weapon").Object().Add<WeaponTreeCardView>();
  card._connector = AddPicture(AddBox(card, "link").Size({112, 64}), "tree-link");
  card.BuildSmallFace(WeaponTreeCardState::Locked, name);
  card.BuildInventedFace(name);
  card.BuildSmallFace(WeaponTreeCardState::Completed, name);
  return card;
}

void WeaponTreeCardView::BuildSmallFace(WeaponTreeCardState state, std::string_view name) {
  const bool isLocked = state == WeaponTreeCardState::Locked;
  UIPicture& face = AddPicture(*this, isLocked ? "panel-board" : "panel-tile-selected").Size({888, 236});
  _faces[size_t(state)] = face.Object();
  AddGlow(face, (isLocked ? Color::Hex(0x8FB4E0) : Paint::White).WithAlpha(0.45f))
      .Size({500, 232})
      .CenterX(190);
  UIPicture& gun = AddWeaponPreview(face, 0.41f).CenterX(200).Turn(4);
  _weaponPreviews.push_back(gun);
  AddText(face, Style::Name.Sized(52).Left().In(isLocked ? LockedWeaponName : Paint::Cream), name)
      .Size({380, 72})
      .Left(48)
      .Top(46);
  if (isLocked) {
    gun.Tint = LockedWeaponTint;
    AddPicture(face, "icons/lock").Size({84, 84}).Left(44).Top(126);
    return;
  }
  AddCheck(face).Size({68, 68}).Left(46).Top(132);
  AddText(face, Style::Label.Sized(36).Left(),
          _localizationService->Localize(Localization::WeaponTree::INVENTED))
      .Size({280, 56})
      .Left(128)
      .Top(138);
}

void WeaponTreeCardView::BuildInventedFace(std::string_view name) {
  UIRect& face = AddBox(*this, "invented").Size({984, 760});
  _faces[size_t(WeaponTreeCardState::Invented)] = face.Object();
  AddGlow(face, Paint::Brass.WithAlpha(0.5f)).Size({1500, 1040});
  AddCardFrame(face, Rarity::Legendary).Fill();
  _weaponPreviews.push_back(
      AddWeaponPreview(AddCardArt(face, Rarity::Rare).FillX(36, 36).Height(364).Top(128), 0.62f).Turn(4));
  AddText(face, Style::Name.Sized(58).Left(), name).Size({620, 80}).Left(60).Top(38);
  AddTag(face, TagColor::Green, _localizationService->Localize(Localization::WeaponTree::INVENTED))
      .Right(56)
      .Top(50);

  // An anchor of no size: the badges stand at -310, 0 and 310 around its middle, and the bar's 620
  // pixels join the outer two.
  UIRect& ranks = AddBox(face, "ranks").Size({0, 0}).Top(590);
  _rankWay = AddBar(ranks, BarKind::Brass, 40).Width(2 * RankStep);
  _prevRank = RankBadge::Add(ranks, 128).CenterX(-RankStep);
  _currentRank = RankBadge::Add(ranks, 128);
  _targetRank = RankBadge::Add(ranks, 128).CenterX(RankStep);
  _rankPointer = AddPicture(ranks, "clean-pointer").Size({52, 58}).CenterY(88);

  // Only the name's characters are turned to capitals, before the colour is put around them, so no
  // markup gets changed.
  RichText capitals(name);
  capitals.ToCapitals();
  _gradeLabel =
      AddText(face, Style::Label.Sized(33),
              FillText(_localizationService->Localize(Localization::WeaponTree::GRADE_TO_INVENT_FORMAT),
                       WithColor(EncodeUtf8(capitals.characters), GradeNameColor)))
          .FillX(48, 48)
          .Height(48)
          .Bottom(38);
}

void WeaponTreeCardView::SetState(WeaponTreeCardState state) {
  // Set first, because Face() looks the face up by _state.
  _state = state;
  for (auto& face : _faces) face->SetActive(face == &Face());
  _connector->Tint = ConnectorColors[size_t(state)];
}

void WeaponTreeCardView::SetPreview(const std::shared_ptr<RenderTexture>& texture) {
  for (auto& preview : _weaponPreviews) preview->Show(texture);
}

// Below rank 2 there is no earlier rank to show, so the left badge takes the present rank and the
// middle one the next. Rank 1 with target 4 shows 1, 2, 4, with the pointer at -310 and an empty
// bar. Rank 3 with target 5 shows 2, 3, 5, with the pointer in the middle and the bar at half.
void WeaponTreeCardView::SetRankProgress(int currentRank, int targetRank) {
  auto set = [this](RankBadge& badge, int rank, bool isPresent) {
    badge.Set(isPresent ? _iconService->GetPlayerWeaponRankWithOutline(rank)
                        : _iconService->GetPlayerWeaponRankIcon(rank),
              std::to_string(rank));
    badge.Scale(isPresent ? 1.18f : 1);
  };
  const bool isFirst = currentRank < 2;
  set(*_prevRank, std::max(currentRank - 1, 1), isFirst);
  _prevRank->Object().Get<UIPicture>().Tint = isFirst ? Paint::White : Color::Hex(0x9AA0B4);
  set(*_currentRank, std::max(currentRank, 2), !isFirst);
  _currentRank->Object().SetActive(!isFirst || targetRank != 2);  // no rank stands there twice
  _rankPointer->CenterX(isFirst ? -RankStep : 0);
  _rankWay->SetValue(isFirst ? 0 : 0.5f);
  if (targetRank >= 1)
    set(*_targetRank, targetRank, false);
  else
    SetCompletedRankProgress();
  _gradeLabel->Object().SetActive(targetRank >= 1);
}

// Takes the place of a target rank, both for a gun with no next one and in PlayUnlock for the gun
// that has just reached its target.
void WeaponTreeCardView::SetCompletedRankProgress() {
  _gradeLabel->Object().SetActive(false);
  _targetRank->Set("icons/rank-gold", _localizationService->Localize(Localization::Common::MAX));
}

// Runs the bar on from where it stands, 0 or 0.5, and punches the last badge once the bar is full:
// 0.7 seconds in all.
Wait WeaponTreeCardView::PlayCompleteAsync() {
  return Sequence(*this)
      .Append(TweenProperty(*_rankWay, &Slider::Value, &Slider::SetValue, 1, 0.35f))
      .Append(TweenPunchScale(_targetRank->Object(), {.by = {0.4f, 0.4f}, .seconds = 0.35f, .vibrato = 4}))
      .Unscaled();
}

Wait WeaponTreeCardView::PlayUnlockAsync() {
  return TweenShakeAngle(Face(), {.strength = {2, 0}, .seconds = 0.5f, .vibrato = 16, .fadeOut = false})
      .Unscaled();
}

Wait WeaponTreeCardView::PlayArrivalAsync() {
  // Shrinks at once rather than at the tween's first step, so the new face isn't seen at full size
  // before it springs. SetState has to come before this, since Face() follows the state.
  Face().SetLocalScale(0.8f);
  return TweenScale(Face(), 1, 0.3f).Ease(Ease::OutBack).Unscaled();
}

// ---- the page

void WeaponTreePageView::Build() {
  showDuration = 0.15f;
  PageFrame page = AddPage(*this, {});
  AddBlueprintGround(page.stage);
  scroll = AddScrollList(page.content, {.kind = LayoutRule::Column, .padding = {0, 56, 0, 24}})
               .FillY(TreeDockHeight, 0);
  AddText(AddPicture(scroll->Content(), "panel-well").Size({700, 100}), Style::Caption.Sized(42),
          Text(Localization::WeaponTree::COMING_SOON))
      .Fill(12);
  // The cards have a column of their own, so BuildTree can clear them and leave the board above
  // them in place.
  cardsRoot = AddColumn(scroll->Content());

  UIRect& bar = AddBox(page.content, "bar").Height(TreeDockHeight).Bottom();
  AddDock(bar, TreeDockHeight);
  backButton = AddIconButton(bar, ButtonKind::Neutral, "icons/back", 120).Name("back").Left(48).Bottom(20);
  AddIconText(bar, "icons/weapon-tree", Style::Name, Text(Localization::Inventory::PREVIEW), 96).CenterY(-14);
  CloseButtons = {backButton};
}

void WeaponTreePageController::Initialize() {
  _view = GetView<WeaponTreePageView>(ViewName::WeaponTreePage);
  _connections += _view->OnHidden.Connect([this] { _unlockFlow.End(); });
}

void WeaponTreePageController::Show() {
  BuildTree(PlayerWeaponType::None);
  _view->Show();
  for (auto& [weapon, card] : _cards)
    if (card->State() == WeaponTreeCardState::Invented) ScrollToCard(*card);
}

// The pointer is good only until the next BuildTree, which destroys the cards.
WeaponTreeCardView* WeaponTreePageController::CardOf(PlayerWeaponType weapon) const {
  const auto* card = _cards.Find(weapon);
  return card ? card->Get() : nullptr;
}

void WeaponTreePageController::BuildTree(PlayerWeaponType pendingUnlock) {
  // Comes first, because the flow waits between its steps and would go on with cards that are
  // about to be destroyed.
  _unlockFlow.End();
  _view->cardsRoot->Object().DestroyChildren();
  _cards.clear();
  const std::vector<PlayerWeaponType> chain = _playerWeaponService->GetWeaponChain();
  for (auto weapon = chain.rbegin(); weapon != chain.rend(); ++weapon) {
    WeaponTreeCardView& card = WeaponTreeCardView::Add(*_view->cardsRoot, NameOf(*weapon));
    _cards[*weapon] = card;
    BindCard(card, *weapon, pendingUnlock);
  }
}

// Take a chain A, B, C with A and B open. With B pending, A is Invented and B Locked; with None
// pending, A is Completed and B Invented. C is Locked both times. The last gun has None as its
// next one, which never counts as open, so it stays Invented once it's open.
WeaponTreeCardState WeaponTreePageController::GetCardState(PlayerWeaponType weapon,
                                                           PlayerWeaponType pendingUnlock) const {
  auto isOpen = [&](PlayerWeaponType type) {
    return type != PlayerWeaponType::None && type != pendingUnlock &&
           _playerWeaponService->IsWeaponOpen(type);
  };
  if (!isOpen(weapon)) return WeaponTreeCardState::Locked;
  return isOpen(_playerWeaponService->GetWeaponToOpen(weapon)) ? WeaponTreeCardState::Completed
                                                               : WeaponTreeCardState::Invented;
}

void WeaponTreePageController::BindCard(WeaponTreeCardView& card, PlayerWeaponType weapon,
                                        PlayerWeaponType pendingUnlock) {
  auto& weapons = *_playerWeaponService;
  const WeaponTreeCardState state = GetCardState(weapon, pendingUnlock);
  card.SetState(state);
  // A locked gun is pictured with its lowest-rarity parts, an open one with the parts applied to
  // it.
  card.SetPreview(_previewService->Render(card, state == WeaponTreeCardState::Locked
                                                    ? _partBalanceService->GetLowestRarityParts(weapon)
                                                    : weapons.GetAppliedWeaponParts(weapon)));
  if (state == WeaponTreeCardState::Invented)
    card.SetRankProgress(
        weapons.GetWeaponRank(weapon),
        weapons.GetWeaponToOpen(weapon) == PlayerWeaponType::None ? 0 : weapons.GetWeaponToOpenRank(weapon));
}

void WeaponTreePageController::ScrollToCard(const WeaponTreeCardView& card) {
  ScrollView& scroll = *_view->scroll;
  const auto [begin, end] = scroll.SpanOf(card.Object().Get<UIRect>());
  // Brings the card's middle to the middle of the view: a card from 1000 to 1760 in a view 1600
  // high gives 580, and 580 + 800 = 1380 is the card's middle.
  scroll.ScrollTo((begin + end - scroll.Object().Get<UIRect>().Size().y) / 2);
}

void WeaponTreePageController::ShowUnlockFlow(PlayerWeaponType sourceWeapon, PlayerWeaponType openedWeapon) {
  BuildTree(openedWeapon);
  Run(_unlockFlow = PlayUnlock(sourceWeapon, openedWeapon), "Showing a new gun in the tree");
}

Task<> WeaponTreePageController::PlayUnlock(PlayerWeaponType sourceWeapon, PlayerWeaponType openedWeapon) {
  // Either is null for a gun without a card, and its steps are then skipped.
  const Ref<WeaponTreeCardView> source = CardOf(sourceWeapon), opened = CardOf(openedWeapon);
  if (source) source->SetCompletedRankProgress();
  // Awaited only after the scroll, so the list can head for the opened card while the page is
  // still coming in.
  Wait shown = _view->ShowAsync();
  if (opened) ScrollToCard(*opened);
  co_await shown;
  co_await RealSeconds(UnlockFlowDelay);
  if (source) co_await source->PlayCompleteAsync();
  if (opened) co_await opened->PlayUnlockAsync();
  // Both change at once, since one takes the room that the other gives up.
  std::vector<Wait> arrivals;
  // With no gun pending any more, the source turns to Completed and the opened gun to Invented.
  // Their heights of 760 and 236 change places, and the sum stays 996.
  for (auto& [card, weapon] : {std::pair(source, sourceWeapon), std::pair(opened, openedWeapon)}) {
    if (!card) continue;
    BindCard(*card, weapon, PlayerWeaponType::None);
    arrivals.push_back(card->PlayArrivalAsync());
  }
  _audioService->PlaySound(UISoundType::SmallReward);
  co_await All(arrivals);
}

}  // namespace Game::inline Pages
