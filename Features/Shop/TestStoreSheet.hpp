#pragma once

#include "Features/Shop/ShopConfigService.hpp"
#include "MirvexExtensions/LocalBackend.hpp"
#include "MirvexExtensions/Mirvex.hpp"
#include "Scripts/GeneralServices/Localization/ILocalizationService.hpp"
#include "Scripts/GeneralServices/TimeScale/TimeScaleService.hpp"
#include "Scripts/Infrastructure/IInitializable.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Window.hpp"
#include "Scripts/Modules/ViewSystem/LocalizedWindow.hpp"

namespace Game::inline Shop {

// Asks whether to make a test purchase. It takes no data and charges nothing.
class TestStoreSheet final : public LocalizedWindow {
 public:
  void Build();
  void Offer(const TestStore::Checkout& checkout);

 private:
  void Refuse(StoreRefusal refusal);

  Ref<UIText> _product, _price, _refusal;
  Ref<BaseButton> _buy;
};

// Lends the test store its sheet and its catalogue. The game stands still while the sheet is open.
class TestStorePresenter final : public IInitializable {
 public:
  void Initialize() override;

 private:
  std::vector<MVProduct> Catalogue() const;
  std::string NameOf(const ShopProductConfig& product) const;
  Task<> Show(TestStore::Checkout checkout);

  Container& _container = *Container::Current();
  Inject<LocalBackend> _backend;
  Inject<Mirvex> _mirvex;
  Inject<ShopConfigService> _config;
  Inject<ILocalizationService> _texts;
  Inject<TimeScaleService> _timeScale;
};

}  // namespace Game::inline Shop
