#pragma once
#include "Engine/UI/Slider.hpp"
#include "Engine/UI/UIText.hpp"
#include "MirvexExtensions/LocalBackend.hpp"
#include "Scripts/GeneralServices/TimeScale/TimeScaleService.hpp"
#include "Scripts/Infrastructure/IInitializable.hpp"
#include "Scripts/Modules/ViewSystem/LocalizedWindow.hpp"

namespace Game::inline Ads {

// What stands for an ad: a calm picture for a few seconds, which then closes by itself.
class AdScreen final : public LocalizedWindow {
 public:
  void Build();

  // Whether the player stayed to the end.
  Task<bool> Watch(AdKind kind);

 private:
  Ref<Slider> _bar;
  Ref<UIText> _secondsLeft;
  Ref<BaseButton> _close;
};

// Lends it to the publisher's services. The game stands still meanwhile.
class AdScreenPresenter final : public IInitializable {
 public:
  void Initialize() override;

 private:
  Task<> Show(AdKind kind, std::function<void(bool earned)> onClosed);

  Container& _container = *Container::Current();
  Inject<LocalBackend> _backend;
  Inject<TimeScaleService> _timeScale;
};

}  // namespace Game::inline Ads
