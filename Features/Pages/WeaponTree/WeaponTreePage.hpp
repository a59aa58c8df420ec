#pragma once
#include "Features/Pages/Inventory/InventoryPieces.hpp"
#include "Features/PlayerWeapon/Balance/IPlayerWeaponBalanceService.hpp"

namespace Game::inline Pages {

enum class WeaponTreeCardState {
  Locked = 0,
  Invented = 1,
  Completed = 2,  // the next gun is invented too
};

// One gun of the chain, with the piece of track that leads on from it. Each state has a face of its own.
class WeaponTreeCardView final : public Component {
 public:
  static WeaponTreeCardView& Add(UIParent parent, std::string_view name);

  WeaponTreeCardState State() const { return _state; }
  void SetState(WeaponTreeCardState state);
  void SetPreview(const std::shared_ptr<RenderTexture>& texture);
  // Three ranks: the one before, the present one, and the one that invents the next gun, or 0 for none.
  void SetRankProgress(int currentRank, int targetRank);
  void SetCompletedRankProgress();

  Wait PlayUnlockAsync();
  Wait PlayCompleteAsync();
  // The new face springs into its place.
  Wait PlayArrivalAsync();

 private:
  void BuildSmallFace(WeaponTreeCardState state, std::string_view name);
  void BuildInventedFace(std::string_view name);
  SceneObject& Face() const { return *_faces[size_t(_state)]; }

  WeaponTreeCardState _state = WeaponTreeCardState::Locked;
  std::array<Ref<SceneObject>, 3> _faces;
  std::vector<Ref<UIPicture>> _weaponPreviews;
  Ref<UIPicture> _connector, _rankPointer;
  Ref<RankBadge> _prevRank, _currentRank, _targetRank;
  Ref<Slider> _rankWay;
  Ref<UIText> _gradeLabel;
  Inject<ILocalizationService> _localizationService;
  Inject<IIconService> _iconService;
};

class WeaponTreePageView final : public LocalizedWindow {
 public:
  Ref<ScrollView> scroll;
  Ref<UIRect> cardsRoot;
  Ref<BaseButton> backButton;

  void Build();
};

// The chain in which the hero's guns invent one another, the first one lowest.
class WeaponTreePageController final : InventoryController {
 public:
  void Initialize();
  void Show();
  // Shows how a gun's new rank invents the next gun. Hiding the tree ends it, and so does another Show.
  void ShowUnlockFlow(PlayerWeaponType sourceWeapon, PlayerWeaponType openedWeapon);
  void Hide() { _view->HideImmediately(); }

  // Nothing for a gun outside the chain, or before the first Show.
  WeaponTreeCardView* CardOf(PlayerWeaponType weapon) const;

 private:
  // A pending gun is drawn as if it weren't open yet.
  void BuildTree(PlayerWeaponType pendingUnlock);
  void BindCard(WeaponTreeCardView& card, PlayerWeaponType weapon, PlayerWeaponType pendingUnlock);
  WeaponTreeCardState GetCardState(PlayerWeaponType weapon, PlayerWeaponType pendingUnlock) const;
  void ScrollToCard(const WeaponTreeCardView& card);
  Task<> PlayUnlock(PlayerWeaponType sourceWeapon, PlayerWeaponType openedWeapon);

  Ref<WeaponTreePageView> _view;
  OrderedMap<PlayerWeaponType, Ref<WeaponTreeCardView>> _cards;
  Task<> _unlockFlow;
  Inject<IPlayerWeaponPartBalanceService> _partBalanceService;
  Inject<IPlayerWeaponPreviewService> _previewService;
};

}  // namespace Game::inline Pages
