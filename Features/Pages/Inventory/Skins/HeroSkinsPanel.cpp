/*
 * Runs the tab where the player tries on hero skins by category and saves the result. The
 * controller keeps a draft beside the equipped look: clicking a card changes the draft alone,
 * Refresh redraws tabs, cards, preview, bonus and save button from it, and Save equips it.
 * Showing, hiding and discarding set the draft back to what is equipped. A category counts as seen
 * when the player leaves it, so its marks for new skins last while it is open. Build has to run
 * before Initialize, which connects the tabs that Build made.
 */
#include "Features/Pages/Inventory/Skins/HeroSkinsPanel.hpp"

#include "Features/HeroSkins/HeroFigure.hpp"
#include "Scripts/Modules/ViewSystem/ClosesOnEscape.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Controls.hpp"

namespace Game::inline Pages {
namespace {

// Used for both the grid cell and the card in it. Four cards and three gaps of 24 make 4 * 228 +
// 72 = 984, the width of the bonus panel.
constexpr Vec2 SkinCardSize{228, 308};

struct SkinCategoryLook {
  HeroSkinCategory category;
  std::string_view icon, nameKey;
};
// The order here is the order of the tabs, and the first entry is the one a fresh opening starts
// with.
constexpr SkinCategoryLook SkinCategories[] = {
    {HeroSkinCategory::Head, "icons/skin-head", Localization::Inventory::HEAD},
    {HeroSkinCategory::Body, "icons/skin-body", Localization::Inventory::BODY},
    {HeroSkinCategory::Full, "icons/skin-full", Localization::Inventory::SKINS},
};

}  // namespace

// Without a skin the card keeps an empty face. Heads use a flat tinted picture, while the other
// categories build a standing figure.
void HeroSkinItemCardView::ShowSkin(const HeroSkinViewEntry* skin, HeroSkinCategory category) {
  if (!skin) return;
  if (category == HeroSkinCategory::Head)
    return SetData(std::string(skin->PreviewHeadSprite) + ".head", skin->Tint, {});
  SceneObject& stage = AddStage(Face(), "figure");
  stage.Get<UIRect>().Center({-13, -86});
  // A full skin fills both places of the pair; a body skin fills the first and leaves the second
  // null.
  SceneObject& figure = AddHeroFigure(stage, {skin, category == HeroSkinCategory::Full ? skin : nullptr},
                                      HeroLookPose::Standing);
  figure.SetLocalScale(0.84f);
  ShowFace(figure, "face-calm");
}

void HeroSkinItemCardView::SetMarks(const Marks& marks) {
  SetSelected(marks.isSelected, false);
  SetLocked(!marks.isOwned);
  // There is one tag, and "equipped" wins over "new".
  if (marks.isEquipped)
    SetTag(TagColor::Teal, _localizationService->Localize(Localization::Common::EQUIPPED));
  else if (marks.isNew)
    SetTag(TagColor::Green, _localizationService->Localize(Localization::Common::NEW_MARK));
}

// ---- the bonus

void HeroSkinBonusPanelView::Build() {
  UIRect& row = AddRow(*this, {.spacing = 24, .align = {0, 0.5f}}).FillX(32, 132).FillY();
  _dmgBonus = AddBonus(row, "icons/attack", Localization::Skins::TRAIN_DMG_BONUS);
  _hpBonus = AddBonus(row, "icons/heart", Localization::Skins::TRAIN_HP_BONUS);
  BaseButton& info = AddIconButton(*this, ButtonKind::Neutral, "icons/info").Right(28);

  UIPicture& bubble = AddBubble(*this).Right().Bottom(168).Inactive();
  bubble.Object().FindChild("tail")->Get<UIRect>().Right(40);
  AddText(bubble, Style::Running.Sized(34).In(Paint::Ink).Left(),
          _localizationService->Localize(Localization::Skins::OWNED_BONUS_INFO))
      .Width(650);
  _infoBubble = bubble.Object();
  bubble.TakesHits = true;
  bubble.Object().Add<ClosesOnEscape>([this] { _infoBubble->SetActive(false); });
  // A press closes an open bubble in LateFrame, so the click that follows would open it again. The
  // press therefore notes whether the bubble was open: if so, the click leaves it closed; if not,
  // the click opens it. The exchange resets the note for the next time.
  info.Object().Add<Touchable>().OnDown.Always([this](auto&) { _isClosing = _infoBubble->IsActive(); });
  info.OnClicked.Always([this] { _infoBubble->SetActive(!std::exchange(_isClosing, false)); });
}

void HeroSkinBonusPanelView::LateFrame() {
  // A press anywhere closes the bubble, even one on the bubble itself.
  if (_input->WentDown()) _infoBubble->SetActive(false);
}

HeroSkinBonusPanelView::Bonus HeroSkinBonusPanelView::AddBonus(UIParent parent, std::string_view icon,
                                                               std::string_view labelKey) {
  UIRect& row = AddBox(parent, "bonus").Size({396, 120});
  AddPicture(row, icon).Size({96, 96}).Left();
  AddText(row, Style::Caption.Left(), _localizationService->Localize(labelKey)).FillX(116).Height(44).Top(10);
  return {row.Object(),
          AddText(row, Style::Amount.Sized(54).In(Paint::Green).Left(), "").FillX(116).Height(68).Bottom()};
}

void HeroSkinBonusPanelView::SetBonuses(float damagePercent, float healthPercent) {
  // Without a bonus the whole panel disappears; with just one, the other row does. Values show one
  // decimal at most, so 12.5 reads +12.5% and 10 reads +10%.
  Object().SetActive(damagePercent > 0 || healthPercent > 0);
  for (auto& [bonus, percent] : {std::pair(_dmgBonus, damagePercent), std::pair(_hpBonus, healthPercent)}) {
    bonus.row->SetActive(percent > 0);
    bonus.value->SetText(FillText("+{0:0.#}%", percent));
  }
}

// ---- the tab

void HeroSkinsPanelView::Build() {
  UIRect& tabs = AddRow(*this, {.spacing = 24}).Top(1296);
  for (const SkinCategoryLook& look : SkinCategories) {
    auto& tab = MakeButton(AddPicture(tabs, "panel-tile").Size({312, 116}));
    tab.onStateObjects = {AddPicture(tab, "panel-tile-selected").Fill().Object()};
    AddPicture(tab, look.icon).Size({88, 88}).Left(40);
    AddText(tab, Style::Amount.Left(), _localizationService->Localize(look.nameKey)).FillX(146, 20).FillY();
    categoryTabs.push_back({look.category, tab, AddDot(tab).Object()});
  }
  gridRoot = AddScrollList(*this, {.kind = LayoutRule::Grid,
                                   .spacing = 24,
                                   .padding = {48, 28, 48, 24},
                                   .align = {0, 1},
                                   .cell = SkinCardSize,
                                   .columns = 4})
                 .Height(368)
                 .Top(1428);
  saveButton = AddInactiveLook(AddButton(*this, ButtonKind::Primary,
                                         _localizationService->Localize(Localization::Inventory::SAVE), 66))
                   .Size({560, 156})
                   .Top(1976);
  bonusPanel =
      AddPicture(*this, "panel-board").Size({984, 148}).Top(1804).Object().Add<HeroSkinBonusPanelView>();
  bonusPanel->Build();
}

void HeroSkinsPanelController::Initialize(HeroSkinsPanelView& panel, HeroLookPreviewView& heroPreview) {
  _panel = panel;
  _heroPreview = heroPreview;
  // The category is copied into each handler, as the loop's reference to the tab ends with the
  // loop.
  for (const auto& tab : panel.categoryTabs)
    _connections +=
        tab.Button->OnClicked.Connect([this, category = tab.Category] { SelectCategory(category); });
  _connections += panel.saveButton->OnClicked.Connect([this] { Save(); });
  _connections += _heroSkinService->OnCollectionChanged.Connect([this] { Refresh(); });
  _connections += _shopOffersService->OnChanged.Connect([this] { Refresh(); });
  Hide();
}

// Serves both for opening the tab and for switching category. Without a category, an open tab
// keeps its present one and a closed one starts at the first. The draft starts again from the
// equipped look, so switching drops what was tried on but not saved.
void HeroSkinsPanelController::Show(std::optional<HeroSkinCategory> category) {
  const bool wasShown = std::exchange(_isShown, true);
  const HeroSkinCategory before = _currentCategory;
  _currentCategory = category.value_or(wasShown ? before : _panel->categoryTabs.front().Category);
  _draft = _heroSkinService->GetEquippedLook();
  // Comes before Refresh, so the tab just left is redrawn without its dot.
  if (wasShown && _currentCategory != before) _heroSkinService->MarkCategorySeen(before);
  _panel->Object().SetActive(true);
  Refresh();
  _panel->gridRoot->ScrollTo(0);
  // Raised last, when the new category is already drawn. A fresh opening raises it too if it lands
  // on another category than the last one.
  if (_currentCategory != before) OnCategoryChanged();
}

void HeroSkinsPanelController::Hide() {
  _panel->Object().SetActive(false);
  _draft = _heroSkinService->GetEquippedLook();
  // Marks the category only if the tab was really open, so hiding it twice or hiding it unopened
  // leaves new skins marked.
  if (std::exchange(_isShown, false)) _heroSkinService->MarkCategorySeen(_currentCategory);
}

void HeroSkinsPanelController::SelectCategory(HeroSkinCategory category) {
  // Clicking the open category does nothing, which keeps the draft and the scroll position.
  if (category != _currentCategory) Show(category);
}

void HeroSkinsPanelController::DiscardDraft() {
  _draft = _heroSkinService->GetEquippedLook();
  Refresh();
}

void HeroSkinsPanelController::Save() {
  // Skins that aren't owned can be tried on but not saved, so the draft is tested here as well as
  // for the look of the button.
  if (!HasUnsavedChanges() || !IsDraftOwned()) return;
  _heroSkinService->EquipLook(_draft);
  _audioService->PlaySound(UISoundType::EquipCloth);
  // The draft is read back from the equipped look, and the refresh moves the equipped tag and
  // updates the save button.
  DiscardDraft();
}

bool HeroSkinsPanelController::IsDraftOwned() const {
  return std::ranges::all_of(
      std::array{_draft.FullSkinId, _draft.BodyId, _draft.HeadId},
      [this](const std::string& id) { return id.empty() || _heroSkinService->IsOwned(id); });
}

bool HeroSkinsPanelController::HasInactiveCategoryNotifications() const {
  return std::ranges::any_of(_panel->categoryTabs, [this](const auto& tab) {
    // The open category is left out, because its new skins are already in view.
    return tab.Category != _currentCategory && _heroSkinService->HasNew(tab.Category);
  });
}

// Returns a reference into the given look, so it must not be used after that look is gone.
const std::string& HeroSkinsPanelController::IdIn(const HeroLook& look) const {
  if (_currentCategory == HeroSkinCategory::Full) return look.FullSkinId;
  return _currentCategory == HeroSkinCategory::Body ? look.BodyId : look.HeadId;
}

// The empty id stands for the hero as he is drawn.
bool HeroSkinsPanelController::Wears(const HeroLook& look, const std::string& id) const {
  if (!id.empty()) return IdIn(look) == id;
  // With just a full skin worn, the default card on the body tab is not marked, since the full
  // skin covers the body. With just a body skin worn, the default card on the full tab isn't
  // either, as the look is no longer empty.
  return _currentCategory == HeroSkinCategory::Full ? look == HeroLook()
                                                    : IdIn(look).empty() && look.FullSkinId.empty();
}

// A full skin replaces body and head, while a body or head skin removes the full one and keeps the
// other half. From body "b" and head "h", trying the full skin "f" leaves "f" alone; trying head
// "k" after that leaves just "k". The id comes by value because Refresh destroys the clicked card,
// and its handler with it.
void HeroSkinsPanelController::TryOn(std::string id) {
  if (_currentCategory == HeroSkinCategory::Full) {
    _draft = {.FullSkinId = id};
  } else {
    _draft.FullSkinId.clear();
    (_currentCategory == HeroSkinCategory::Body ? _draft.BodyId : _draft.HeadId) = id;
  }
  // Before the refresh, so the card is redrawn without its mark for new.
  _heroSkinService->MarkSeen(id);
  Refresh();
}

void HeroSkinsPanelController::Refresh() {
  if (!_isShown || !_panel) return;
  auto& skins = *_heroSkinService;
  for (const auto& tab : _panel->categoryTabs) {
    tab.Button->SetActiveState(tab.Category == _currentCategory);
    tab.Notify->SetActive(tab.Category != _currentCategory && skins.HasNew(tab.Category));
  }

  // Read before the cards go and set again once they are rebuilt, or the list would jump with
  // every click on a card.
  const float offset = _panel->gridRoot->Offset();
  _panel->gridRoot->Content().Object().DestroyChildren();
  AddCard("");
  // An owned skin is listed even if its offer is unavailable; one that isn't owned is left out in
  // that case.
  for (const HeroSkinItemConfig* skin : skins.GetItems(_currentCategory))
    if (skins.IsOwned(skin->Id) || !_shopOffersService->IsOfferSkinUnavailable(skin->Id)) AddCard(skin->Id);
  _panel->gridRoot->ScrollTo(offset);

  _heroPreview->SetLook(skins.Resolve(_draft));
  // Counts just the draft's skin in the open category, not the sum over the whole look.
  _panel->bonusPanel->SetBonuses(skins.GetDamageBonusPercent(IdIn(_draft)),
                                 skins.GetHealthBonusPercent(IdIn(_draft)));
  _panel->saveButton->SetActiveState(HasUnsavedChanges() && IsDraftOwned());
}

// The empty id makes the default card: it shows the default view, has no rarity behind it and
// counts as owned.
void HeroSkinsPanelController::AddCard(const std::string& id) {
  auto& skins = *_heroSkinService;
  auto& card = AddTile<HeroSkinItemCardView>(_panel->gridRoot->Content(), SkinCardSize);
  card.Name("skin " + id);
  card.ShowSkin(id.empty() ? _iconService->GetHeroSkinDefaultView() : _iconService->GetHeroSkinView(id),
                _currentCategory);
  if (!id.empty()) {
    const RarityColorConfig& rarity = *_iconService->GetRarityColorConfig(skins.GetRarity(id));
    card.SetBack(rarity.tileBack, rarity.topRarityIcon);
  }
  card.SetMarks({.isOwned = id.empty() || skins.IsOwned(id),
                 .isSelected = Wears(_draft, id),
                 .isEquipped = Wears(skins.GetEquippedLook(), id),
                 .isNew = skins.IsNew(id)});
  card.OnClicked.Always([this, id] { TryOn(id); });
}

}  // namespace Game::inline Pages
