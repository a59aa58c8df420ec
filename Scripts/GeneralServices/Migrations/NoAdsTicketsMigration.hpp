#pragma once
#include "Scripts/GeneralServices/Migrations/IMigration.hpp"
#include "Scripts/Modules/Progress/ShopModel.hpp"

namespace Game::inline Migrations {

// Players who bought "no ads" before tickets came with it keep what they bought.
class NoAdsTicketsMigration final : public IMigration {
 public:
  std::string_view Version() const override { return "1.1.1"; }
  std::string_view Description() const override {
    return "NoAds bought before tickets keeps the offer without tickets until it expires";
  }
  void Apply() override {
    if (_shop->Model().noAdsUntilUtcTicks == 0) return;
    _shop->Model().noAdsWithoutTickets = true;
    _shop->SaveData();
  }

 private:
  Inject<IShopProgress> _shop;
};

}  // namespace Game::inline Migrations
