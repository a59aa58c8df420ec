/*
 * Lays out the reactor's page, the booster's popup and the panels for summoned cards and new
 * levels. The Build methods create the fixed parts and keep references to what is filled in later,
 * while AddCard and SetItems create content on demand. BuildMachine turns a figure's named parts
 * into elements on two layers and hands the pipes, blobs and icons to ReactorSlotsAnimation.
 * SetItems replaces what an earlier call made and returns the new root, which the controllers pass
 * to their show animation.
 */
#include "Features/Reactor/ReactorViews.hpp"

#include "Engine/Graphics/Figures.hpp"
#include "Engine/Tween/ObjectTweens.hpp"
#include "Features/Global/UI/SharedControls/Confetti.hpp"
#include "Scripts/GeneralServices/Localization/Localization.hpp"
#include "Scripts/Modules/Progress/CommonModel.hpp"
#include "Scripts/Modules/ViewSystem/ClosesOnEscape.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Light.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Motion.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Page.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Pieces.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Style.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Veil.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Window.hpp"

namespace Game::inline Reactor {

namespace {

// Layout pixels; heights count from the upper edge of the sheet.
constexpr float MachineTop = 316, ReactorDockTop = 1322;
constexpr float SocketSize = 250, SocketIconSize = 148;
constexpr Vec2 PageCardSize{228, 392}, PopupCardSize{252, 400}, RisenCardSize{312, 456};
constexpr Color ShedLight = Color::Hex(0x3C5A80), ShedNight = Color::Hex(0x141A34),
                CoreLight = Color::Hex(0x1FC2B0);
constexpr float FanTurnSeconds = 14, NeedleSwing = 9;  // degrees

// Counts from 1, as the parts of the figure do: socket 0 is "socket-1". Applied twice it gives
// names such as "flow-1-3".
std::string Numbered(std::string_view part, size_t index) { return fmt::format("{}-{}", part, index + 1); }

// A part of a drawing as an element whose place is the part's pivot. Its picture, if it has one, is its
// child.
SceneObject& AddPart(UIParent parent, const FigurePart& part) {
  UIRect& pivot = AddBox(parent, part.name).Size({0, 0}).Center(part.position).Turn(part.angle);
  // The picture goes in before any other child, because BuildMachine takes a pipe's first child as
  // its filling. It is placed by its own box, so it needn't be centred on the pivot.
  if (part.picture)
    AddPicture(pivot, part.picture->name).Size(part.picture->box.Size()).Center(part.picture->box.Center());
  return pivot.Object();
}

ReactorAbilityView AddSlotView(SceneObject& socket) {
  UIRect& area = AddBox(socket, "slot").Size({SocketSize, SocketSize});
  // Fully transparent, it is there as the graphic that the button is made from.
  area.Object().Add<UIPicture>().Tint.a = 0;
  ReactorAbilityView slot{.button = MakeButton(area.Object().Get<UIPicture>())};
  slot.light = AddGlow(area, Paint::White).Size({184, 184});
  slot.abilityIcon = AddPicture(area, "icons/booster-ghost").Size({SocketIconSize, SocketIconSize});
  UIPicture& plus = AddPicture(area, "icons/plus").Size({72, 72});
  plus.Tint.a = 0.35f;
  slot.emptySlot = plus.Object();
  // Larger than the socket, 340 against 250, so it frames the slot from outside. It starts hidden.
  UIPicture& ring = AddPicture(area, "socket-swap").Size({340, 340}).Inactive();
  AddPicture(AddPicture(ring, "icon-button-confirm-normal").Size({96, 104}).CenterY(-144), "icons/swap")
      .Size({56, 56})
      .Top(18);
  slot.swapHighlight = ring.Object();
  return slot;
}

// With the arrow before its title.
BaseButton& AddUpgradeButton(UIParent parent, std::string_view title, float letters) {
  BaseButton& button =
      AddInactiveLook(AddAction(parent, ButtonKind::Primary, "icons/upgrade", title, "", letters));
  TextOn(button, 1).Inactive();
  return button;
}

}  // namespace

// Without data only the ring is drawn. The preview takes 0.61 of the ring, about 134 pixels of
// 220.
UIPicture& AddBoosterBadge(UIParent parent, const BoosterViewData* view, float size) {
  UIPicture& ring = AddPicture(parent, "booster-ready").Size({size, size});
  if (view) AddPicture(ring, view->boosterPreview).Size(Vec2{size, size} * 0.61f);
  return ring;
}

ReactorCardFace ReactorCardFace::Add(UIParent parent, Vec2 size) {
  UIPicture& plate = AddPicture(parent, "power-card").Size(size);
  return {plate,
          AddPicture(plate, "power-ghost").FillAs(PictureFill::KeepAspect).FillX(18, 18).FillY(122, 22)};
}

// Null is allowed: it hides the icon and greys the plate, so nothing stays of a booster shown
// before.
void ReactorCardFace::Show(const BoosterViewData* view) const {
  icon->Object().SetActive(view);
  if (view) icon->Show(view->ReactorCardSprite());
  background->Tint = view ? view->reactorPlateColor : Paint::Grey;
}

// ---- the page

void ReactorPageView::Build() {
  showDuration = hideDuration = 0.18f;
  PageFrame page = AddPage(*this, {.title = Text(Localization::Reactor::TITLE),
                                   .picture = "engine-shed",
                                   .pictureTop = 150,
                                   .dockTop = ReactorDockTop});
  // The backdrop is found by its picture's name and darkened by multiplying its tint. Elements
  // that show no picture are skipped before the name is read.
  for (UIPicture* picture : page.content.Object().FindAllBelow<UIPicture>(Search::WithInactive))
    if (picture->Shown() && picture->Shown()->name == "engine-shed")
      picture->Tint = picture->Tint * ShedLight;
  AddShade(page.stage, ShedNight).Bottom(ScreenFit::LayoutSize.y - 170).Height(ScreenFit::LayoutSize.y);
  // Carries the shade above on downwards, from full colour to none. It starts at 168, two pixels
  // before the shade ends at 170, so the two overlap without a gap.
  AddBox(page.stage, "night")
      .FillX()
      .Top(168)
      .Height(252)
      .Object()
      .Add<Veil>(Gradient{{0, ShedNight}, {1, ShedNight.WithAlpha(0)}});
  // Half of 1720 is 860, so the rays are centred 690 below the machine's top, at 1006. The glow is
  // placed the same way, with its centre at 936.
  AddRays(page.stage, Paint::Teal.WithAlpha(0.22f), 16).Size({1720, 1720}).Top(MachineTop + 690 - 860);
  AddGlow(page.stage, CoreLight.WithAlpha(0.55f)).Size({1280, 1280}).Top(MachineTop + 620 - 640);

  CloseButtons = {
      AddIconButton(page.sheet, ButtonKind::Danger, "icons/close", 108).Top(168).Right(48).Name("close")};
  // The height is a card's 392 plus the paddings of 40 and 8. The tags from AddCard stick out 28
  // pixels above their card and need that room.
  cardsScroll = AddScrollView(page.sheet, {.spacing = 24, .padding = {48, 40, 48, 8}})
                    .Top(1388)
                    .Height(PageCardSize.y + 48);
  enhanceAllButton =
      AddUpgradeButton(page.sheet, Text(Localization::Reactor::ENHANCE_ALL), 58).Size({640, 172}).Top(1868);
  enhanceAllNotify = AddDot(*enhanceAllButton).Object();
  AddDivider(page.sheet).FillX(52, 48).Top(2082);
  summons = AddSummonButtons(page.sheet);
  summons.row->Top(2140);

  // Covers the page while a slot is being chosen and starts hidden. A click on it stands for
  // cancelling.
  swapCancelArea =
      MakeButton<StillButton>(AddShade(page.content, Paint::Navy.WithAlpha(0.74f))).Name("swap").Inactive();
  // Escape goes through the same click, so both ways of cancelling end in one handler.
  swapCancelArea->Object().Add<ClosesOnEscape>([this] { swapCancelArea->Click(); });
  // Added after the dim area, which is what puts the sockets above it.
  BuildMachine(page.sheet, AddBox(page.content, "slots").Size(ScreenFit::LayoutSize).Bottom());
}

// The sockets lie on a sheet of their own, above the dim of the swap mode.
void ReactorPageView::BuildMachine(UIRect& sheet, UIRect& slots) {
  const Figure& figure = Figures::Find("game-reactor");
  // Both layers get the same origin. Otherwise the sockets, which are placed by the same figure,
  // would no longer meet their pipes.
  auto addOrigin = [](UIRect& parent) -> SceneObject& {
    return AddBox(parent, "machine").Size({0, 0}).Left().Top(MachineTop).Object();
  };
  SceneObject &machine = addOrigin(sheet), &sockets = addOrigin(slots);
  std::vector<SceneObject*> parts;
  // A parent has to come before its children in the figure, since it is looked up among the parts
  // made so far. A part without a parent goes to the layer its name calls for, and a child follows
  // its parent whatever it is called.
  for (const FigurePart& part : figure.parts)
    parts.push_back(&AddPart(part.parent >= 0                  ? *parts[size_t(part.parent)]
                             : part.name.starts_with("socket") ? sockets
                                                               : machine,
                             part));

  slotsAnimation = machine.Add<ReactorSlotsAnimation>();
  slotsAnimation->energy = machine.FindChild("core");
  // The figure must hold a socket, a pipe and four flow points for each slot, as the lookups below
  // are used unchecked.
  for (size_t i = 0; i < ReactorData::SlotCount; ++i) {
    const ReactorAbilityView& slot =
        equippedSlots.emplace_back(AddSlotView(*sockets.FindChild(Numbered("socket", i))));
    SceneObject& pipe = *machine.FindChild(Numbered("pipe", i));
    // Starts transparent, and the animation sets its alpha from then on.
    Light& blob = AddGlow(pipe, Paint::White.WithAlpha(0), {{0, 1}, {0.45f, 0.85f}, {1, 0}}).Size({96, 96});
    auto& animated = slotsAnimation->pipes.emplace_back(
        ReactorSlotsAnimation::Pipe{.filling = pipe.Child(0).Get<UIPicture>().FillAs(PictureFill::FromBottom),
                                    .blob = blob,
                                    .abilityIcon = slot.abilityIcon->Object()});
    // The blob is a child of the pipe, so the pipe's position is taken off each point. A flow
    // point at 500 and a pipe at 420 give 80.
    for (size_t k = 0; k < animated.flow.size(); ++k)
      animated.flow[k] =
          figure.Find(Numbered(Numbered("flow", i), k))->position - figure.Find(pipe.Name)->position;
  }

  TweenSpin(*machine.FindChild("core/fan"), -360, FanTurnSeconds).Ease(Ease::Linear).Forever();
  // The different periods keep the two needles from swinging in step.
  for (auto [needle, seconds] : {std::pair{"needle-1", 0.9f}, {"needle-2", 1.3f}})
    TweenSpin(*machine.FindChild(needle), NeedleSwing, seconds)
        .Ease(Ease::InOutSine)
        .Forever(Loop::BackAndForth);
}

// Builds both looks of a card, the locked one and the one with a booster, for the caller to switch
// between through emptyRoot and contentRoot.
ReactorAbilityCardView ReactorPageView::AddCard() {
  UIRect& root = AddBox(cardsScroll->Content(), "ability").Size(PageCardSize);
  root.Object().Add<UIPicture>().Tint.a = 0;
  ReactorAbilityCardView card{.button = MakeButton(root.Object().Get<UIPicture>())};
  UIPicture& empty = AddPicture(root, "power-card-empty").Fill();
  AddPicture(empty, "icons/lock").Size({88, 88}).Tint.a = 0.45f;
  card.emptyRoot = empty.Object();

  card.face = ReactorCardFace::Add(root, PageCardSize);
  UIPicture& plate = *card.face.background;
  // Level, bar, tags and dot are all children of the plate, so hiding this root hides them with
  // it.
  card.contentRoot = plate.Object();
  card.levelText =
      AddText(plate, Style::Amount.Sized(36).In(Paint::Ink), "").FillX(16, 16).Bottom(70).Height(46);
  card.progress = AddCardsBar(plate, 44).FillX(16, 16).Bottom(24);
  auto addMark = [&](TagColor color, std::string_view key) -> SceneObject& {
    return AddTag(plate, color, Text(key), 30).Top(-28).Object();
  };
  // Both tags take the same place above the card, so they are meant to be shown one at a time.
  card.equippedRoot = addMark(TagColor::Teal, Localization::Common::EQUIPPED);
  card.newNotify = addMark(TagColor::Green, Localization::Common::NEW_MARK);
  card.equipNotify = AddDot(plate).Object();
  return card;
}

// ---- its popups

void ReactorAbilityCardPopupView::Build() {
  UIRect& panel = AddWindow(*this, "");
  titleText = TitleOf(panel);
  titleText->Object().Parent()->Get<UIRect>().Width(660);
  headerImage = AddPicture(panel, "power-ghost-header").Top(22);
  // Taken out of the panel's layout, or it would push the rows below it down. Being the first
  // child then puts it behind the title.
  headerImage->Rect().SetWish({.ignored = true});
  headerImage->Object().MoveFirst();

  UIRect& top = AddBox(panel, "card and bar").Height(516);
  face = ReactorCardFace::Add(top, PopupCardSize);
  face.background->Left().Bottom(12);
  levelText = AddText(*face.background, Style::Amount.Sized(52).In(Paint::Ink), "")
                  .FillX(16, 16)
                  .Bottom(34)
                  .Height(66);
  // Starts at 284, which is 32 pixels to the right of the card with its width of 252.
  progress = AddCardsBar(top, 60).FillX(284, 12).Bottom(10);

  descriptionText =
      AddText(AddPicture(panel, "panel-board").FillX().Height(196), Style::Running.Sized(36).Left(), "")
          .FillX(40, 40)
          .FillY(22, 22);
  AddStatsHeading(panel, Text(Localization::Common::SPECS), Text(Localization::Common::CURRENT),
                  Text(Localization::Common::NEW));
  damageRow = AddStatRow(panel);

  UIRect& actions = AddActions(panel);
  // Made without a title, because the controller's Refresh switches it between equipping and
  // taking off.
  equipButton = AddInactiveLook(AddButton(actions, ButtonKind::Confirm, "", 54).Size({376, 160}));
  equipNotify = AddDot(*equipButton).Object();
  upgradeButton = AddUpgradeButton(actions, Text(Localization::Common::UPGRADE), 50).FillX().Height(160);
}

void ReactorAbilityResultPanelView::Build() {
  showDuration = 0.22f, hideDuration = 0.14f;
  AddBackdrop(*this, 0.97f);
  AddGlow(*this, Paint::Teal.WithAlpha(0.45f)).Size({1400, 1400});
  AddRays(*this, Paint::Teal.WithAlpha(0.3f), 16).Size({1720, 1720});
  UIPicture& sign = AddSign(*this, Text(Localization::Reactor::ABILITY_CARDS)).Width(680).CenterY(600);
  // Connected once here and run on each show, so the sign drops in again every time.
  OnShowing.Always([&sign] { DropIn(sign.Object()); });
  claimButton = AddButton(*this, ButtonKind::Primary, Text(Localization::Common::CLAIM), 62);
  claimButton->Size({520, 160}).CenterY(-620);
  // This is the view's only close button. While the controller keeps it hidden during the
  // animation, no button can close the panel.
  CloseButtons = {claimButton};
}

SceneObject& ReactorAbilityResultPanelView::SetItems(const std::vector<const BoosterViewData*>& boosters) {
  constexpr Vec2 Step{250, 228};
  constexpr float Room = 900;  // in height
  // The view is used again for the next summon, so the badges of the last one have to go first.
  if (_itemsRoot) _itemsRoot->Destroy();
  _itemsRoot = AddBox(*this, "items").Object();
  // A single card gets a larger badge, as it has the whole room to itself.
  float size = boosters.size() == 1 ? 360 : 220;
  for (size_t i = 0; i < boosters.size(); ++i)
    AddBoosterBadge(*_itemsRoot, boosters[i], size).Center(SummonPlace(i, boosters.size(), Step));
  // Takes the first place as the highest one and shrinks the whole group to fit. If it lies 456
  // above the centre, the height is 2 * 456 + 228 = 1140 and the scale about 0.79. A smaller group
  // keeps its size.
  _itemsRoot->SetLocalScale(std::min(1.0f, Room / (2 * SummonPlace(0, boosters.size(), Step).y + Step.y)));
  return *_itemsRoot;
}

void ReactorLevelUpPanelView::Build() {
  _box = AddCelebration(*this, Text(Localization::Reactor::NEW_LEVELS),
                        Text(Localization::MainUI::TAP_TO_CONTINUE), Paint::Brass.WithAlpha(0.7f))
             .Object();
  _box->FindChild("light")->Get<UIRect>().CenterY();
}

SceneObject& ReactorLevelUpPanelView::SetItems(const std::vector<Item>& items) {
  constexpr float NameHeight = 64;
  for (const Ref<SceneObject>& old : {_itemsRoot, _cardParticle})
    if (old) old->Destroy();
  // Made anew for each set of items, and before the grid, so that the cards lie above it.
  _cardParticle = AddConfetti(*_box).Object();
  // Four items form two rows of two, and other counts fill rows of up to three, so five give three
  // and two. The controller doesn't open the panel for an empty list, which keeps the column count
  // at 1 or more.
  _itemsRoot = AddGrid(*_box, {.spacing = 24,
                               .cell = RisenCardSize + Vec2{0, NameHeight},
                               .columns = items.size() == 4 ? 2 : std::min(3, int(items.size()))})
                   .Object();
  for (const Item& item : items) {
    UIRect& cell = AddBox(*_itemsRoot, "item");
    AddText(cell, Style::Amount.Outlined(), item.name).FillX().Top().Height(NameHeight);
    ReactorCardFace face = ReactorCardFace::Add(cell, RisenCardSize);
    face.Show(item.view);
    // The old level, an arrow and the new level share one row at the foot of the card, where the
    // page's cards have their bar.
    UIRect& levels = AddRow(face.background->Bottom(), {.spacing = 8}).FillX(18, 18).Bottom(36).Height(60);
    AddText(levels, Style::Amount.Sized(36).In(Paint::Ink), item.oldLevel).Rect().SetWish({.least = {0, -1}});
    AddPicture(levels, "icons/upgrade").Size({52, 52});
    AddText(levels, Style::Amount.In(Paint::White).Outlined(4, 2), item.newLevel)
        .Rect()
        .SetWish({.least = {0, -1}});
  }
  return *_itemsRoot;
}

}  // namespace Game::inline Reactor
