#pragma once
#include "Engine/UI/ScrollView.hpp"
#include "Engine/UI/TextField.hpp"
#include "Scripts/Modules/ConfigSystem/IConfigurationService.hpp"
#include "Scripts/Modules/ConfigSystem/IGoogleConfigService.hpp"
#include "Scripts/Modules/ConfigSystem/PrefsData.hpp"
#include "Scripts/Modules/ViewSystem/BaseWindow.hpp"

namespace Game::inline ConfigSystem {

// One table in the window. Each whole number is stored as it is typed.
class ConfigurationView final : public Component {
 public:
  void Initialize(const ConfigurationData& data);

 private:
  void OnInputField(const std::string& text);
  void SetInputFieldColor(int value);

  Inject<Preferences> _preferences;
  ConfigurationData _data;
  Ref<UIText> _text;
  Ref<TextField> _inputField;
  Ref<UIPicture> _inputFieldImage;
};

// Stands above the loading screen from the start on, so it needs neither the views nor sound.
class ConfigurationComponent final : public BaseWindow {
 public:
  static Ref<ConfigurationComponent> Instance;

  Event<> OnClose, OnAccept, OnReset;

  void Build();
  void Initialize(const std::vector<ConfigurationData>& rows);
  void SayThatChangesWait(bool forNextStart);
  void SelfDestroy();

 protected:
  void OnAwake() override;

 private:
  Ref<ScrollView> _list;
  Ref<UIText> _note;
  std::vector<Ref<ConfigurationView>> _configItemViews;
};

class ConfigurationService final : public IConfigurationService {
 public:
  Task<> Show(bool isForce) override;

 private:
  Task<> KeepOpen(Ref<ConfigurationComponent> window);

  Inject<PrefsData> _prefsData;
  Inject<IGoogleConfigService> _sheets;
  Task<> _showing;
};

}  // namespace Game::inline ConfigSystem
