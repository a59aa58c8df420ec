/*
 * Holds the catalogue of passengers as shared entries: the main hero and the lists of commons,
 * specials and socials. Initialize builds them through the factory, and the lookups then search
 * these lists. The getters for whole lists return references into the holder, so these are good
 * only as long as it lives.
 */
#pragma once
#include "Features/Passengers/IPassengerHolder.hpp"
#include "Features/Passengers/PassengerConfigFactory.hpp"
#include "Features/PlayerTower/ITowerPersistentDataService.hpp"
#include "Scripts/Infrastructure/IInitializable.hpp"

namespace Game::inline Passengers {

class PassengerHolder final : public IPassengerHolder, public IInitializable {
 public:
  void Initialize() override;

  const Entry& MainHeroConfig() const override { return _mainHero; }
  const std::vector<Entry>& GetAllCommons() const override { return _commons; }
  const std::vector<Entry>& GetAllSpecials() const override { return _specials; }

  Entry GetCommon(PassengerType type) const override { return Find(_commons, type); }
  Entry GetSpecial(PassengerType type) const override { return Find(_specials, type); }
  Entry GetByType(PassengerType type) const override;
  Entry GetById(std::string_view id) const override;

  std::vector<Entry> GetSocialPassengers() override;
  Entry GetRandomSpecial(bool includeExisting) const override;

  void UpdatePassengerUpgrade(PassengerType type, const PassengerUpgradeState& state) override;
  void ResetPassengers() override;

 private:
  // Gives the first entry of the type, or null if there is none.
  static Entry Find(const std::vector<Entry>& entries, PassengerType type);
  Entry CreateNamedCopy(const PassengerConfig& social) const;

  Entry _mainHero;
  std::vector<Entry> _commons, _specials, _socials;
  // Its state lasts from one call of GetSocialPassengers to the next.
  ListIndexesRerollHandler _socialRerollHandler;

  Inject<PassengerConfigFactory> _factory;
  Inject<SocialPassengerNames> _names;
  // May be absent; GetRandomSpecial then draws from all specials.
  InGame<ITowerPersistentDataService> _towerPersistentDataService;
};

}  // namespace Game::inline Passengers
