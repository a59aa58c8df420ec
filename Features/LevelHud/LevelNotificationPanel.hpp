#pragma once
#include "Scripts/Modules/ViewSystem/IViewService.hpp"
#include "Scripts/Modules/ViewSystem/LocalizedWindow.hpp"

namespace Game::inline LevelHud {

enum class LevelNotice { Luck, Unluck, SavedByAngel, TrainIsFull };

// A short notice over the road. It takes no tap and goes by itself.
class LevelNotificationPanel final : public LocalizedWindow {
 public:
  void Build();
  void ShowNotice(LevelNotice notice);

 private:
  SceneObject& AddNotice(std::string_view sign, std::string_view icon, std::string_view textKey);

  std::vector<Ref<SceneObject>> _notices;  // by LevelNotice
};

class LevelNotificationPanelController final {
 public:
  void ShowLuck() { Show(LevelNotice::Luck); }  // a search has found something
  void ShowUnluck() { Show(LevelNotice::Unluck); }
  void ShowSavedByAngel() { Show(LevelNotice::SavedByAngel); }
  void ShowTrainIsFull() { Show(LevelNotice::TrainIsFull); }

 private:
  void Show(LevelNotice notice) {
    _viewService->GetView<LevelNotificationPanel>(ViewName::LevelNotificationPanel)->ShowNotice(notice);
  }
  Inject<IViewService> _viewService;
};

}  // namespace Game::inline LevelHud
