#pragma once
#include "Features/Cards/Views/CardFaceService.hpp"
#include "Features/Global/UI/SharedControls/CasinoSlot.hpp"
#include "Features/Weapons/Block/IBlockWeaponService.hpp"
#include "Scripts/Modules/RewardSystem/CardData.hpp"
#include "Scripts/Modules/ViewSystem/BaseButton.hpp"

namespace Game::inline Cards {

// Draws the cards of an offer by lot: in the place of each a reel turns through all that there is, and stops
// at the card. A tap stops all of them.
class CardRouletteHandler final {
 public:
  // Over when all cards are there. They are shown by these buttons, in the same order.
  Task<> Spin(CardList offer, std::vector<Ref<BaseButton>> cards);

 private:
  struct Stop {
    int index;
    std::string picture;
  };

  Task<> SpinOne(Ref<CasinoSlot> reel, int winner, int start, int place, Ref<BaseButton> card);
  CasinoSlot& AddReel(const CardData& card, BaseButton& view, std::vector<std::string> pictures) const;
  std::string PictureOf(const CardData& card) const;
  std::vector<std::string> PicturesFor(const CardList& offer) const;

  Inject<CardFaceService> _faces;
  Inject<IBlockConfigService> _blocks;
  Inject<IBlockWeaponService> _weapons;
  Inject<IAudioService> _audio;
  std::vector<Stop> _lastRollWinners;  // by reel, for where the next roll starts
};

}  // namespace Game::inline Cards
