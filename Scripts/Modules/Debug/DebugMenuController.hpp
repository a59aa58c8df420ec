#pragma once
#include "Scripts/Modules/Debug/DebugWidgets.hpp"

namespace Game::inline DebugTools {

enum class DebugPageType {
  None = 0,
  Build = 1,
  Giveout = 2,
  PlayerWeapon = 3,
  Passengers = 4,
  Buffs = 5,
  Stages = 6
};

// Stands on the column of its page, which scrolls.
class DebugPagePresenterBase : public Component {
 public:
  virtual void InitializeOnStart() {}  // builds the page, once, while the menu is still closed
  virtual void RefreshView() {}        // whenever the page comes into sight
};

struct DebugPageDefinition {
  DebugPageType PageType = DebugPageType::None;
  DebugPagePresenterBase& (*AddPresenter)(SceneObject& column) = nullptr;
  bool IsFullPage = false;
  bool HidePage = false;
  std::string OverrideName{};  // of its tab
};

// A panel with rows of three tabs, and a page for each.
class DebugMenuController final : public Component {
 public:
  bool IsInitialized() const { return !_pages.empty(); }
  // Only the first call that has a page to show does anything.
  void SetupPages(const std::vector<DebugPageDefinition>& definitions);
  void Activate();  // opens or closes
  void SetActive(bool open) { Object().SetActive(open); }

 protected:
  void Created() override;

 private:
  struct Page {
    Ref<ScrollView> view;
    Ref<DebugPagePresenterBase> presenter;
    bool isFull;
  };
  void OnTabClick(size_t index);

  Ref<UIRect> _tabRows, _pageArea;
  std::vector<Ref<ToolButton>> _tabs;
  std::vector<Page> _pages;
  size_t _activePage = 0;
};

}  // namespace Game::inline DebugTools
