/*
 * Covers each card button with a reel, lets it turn to the card's picture and then uncovers the
 * button. Spin gathers the pictures of the offered types, builds one strip a card and waits for
 * all the SpinOne tasks; AddReel makes the frame, the window and the reel in it. The stops of one
 * roll are kept, so that the next roll of this handler starts where the last one ended.
 */
#include "Features/BoostLoot/CardRouletteHandler.hpp"

#include <numeric>
#include <set>

#include "Engine/World/World.hpp"
#include "Scripts/Extensions/PumpAnim.hpp"
#include "Scripts/Extensions/ScopeGuard.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Pieces.hpp"

namespace Game::inline Cards {
namespace {

constexpr float Duration = 1.2f;                       // seconds
constexpr float FirstExtra = 0.5f, NextExtra = 0.25f;  // one after the other
constexpr float CellLength = 360;

}  // namespace

std::string CardRouletteHandler::PictureOf(const CardData& card) const {
  std::optional<CardFace> face = _faces->GetFace(card);
  return face ? face->picture : "";
}

// Everything of the types that are offered.
std::vector<std::string> CardRouletteHandler::PicturesFor(const CardList& offer) const {
  std::vector<std::string> pictures;
  auto add = [&](CardType type, int index) {
    pictures.push_back(PictureOf(*CardDataFactory::CreateCard(type, index, 0)));
  };
  std::set<CardType> types;
  for (const CardPtr& card : offer) {
    CardType type = card->cardType();
    // Two cards of one type add its pictures only once.
    if (!types.insert(type).second) continue;
    if (type == CardType::Block)
      for (int id : IDsOf(_blocks->GetAllBlocks())) add(type, id);
    if (type == CardType::PremiumBlock)
      for (int id : IDsOf(_blocks->GetAllPremiumBlocks())) add(type, id);
    if (type == CardType::BlockWeapon)
      for (BlockWeaponType weapon : _weapons->AvailableWeaponTypes()) add(type, int(weapon));
  }
  return pictures;
}

CasinoSlot& CardRouletteHandler::AddReel(const CardData& card, BaseButton& view,
                                         std::vector<std::string> pictures) const {
  Rarity rarity = CardRarity(card.rarityIndex);
  SceneObject& object = view.Object();
  UIPicture& frame = AddCardFrame(*object.Parent(), rarity).Size(view.ButtonRect().Size());
  frame.Object().SetSiblingIndex(object.SiblingIndex());
  // SpinOne hides the button, so the frame has to catch the taps.
  frame.TakesHits = true;
  frame.Object().Add<Touchable>().OnDown.Always([&cards = *object.Parent()](const PointerEvent&) {
    for (CasinoSlot* reel : cards.FindAllBelow<CasinoSlot>()) reel->SkipSpin();
  });
  UIPicture& window = AddCardArt(frame, rarity).FillX(36, 36).FillY(44, 38);
  // SpinOne destroys the reel's grandparent, so the reel has to stay directly in the window and
  // the window in the frame.
  CasinoSlot& reel =
      AddCasinoSlot(window, {.Duration = Duration, .Length = CellLength, .Vertical = false}).Fill(5);
  // Prizes are just places in the strip: three pictures give 0, 1, 2, and the preview turns a
  // place back into its picture.
  std::vector<int> prizes(pictures.size());
  std::iota(prizes.begin(), prizes.end(), 0);
  reel.OnPreviewCalled.Always(
      [pictures = std::move(pictures)](UIPicture& cell, int place) { cell.Show(pictures[size_t(place)]); });
  reel.Initialize(std::move(prizes));
  return reel;
}

Task<> CardRouletteHandler::Spin(CardList offer, std::vector<Ref<BaseButton>> cards) {
  _audio->PlaySound(SoundType::TrainWagonCardsSpinner);
  ScopeGuard silence([this] { _audio->TrySoftStopSound(SoundType::TrainWagonCardsSpinner); });
  std::vector<std::string> pictures = PicturesFor(offer);
  std::vector<Task<>> spins;
  // Takes the old stops out and leaves the list empty for the loop to fill with the new ones.
  const std::vector<Stop> last = std::exchange(_lastRollWinners, {});
  for (size_t i = 0; i < cards.size(); ++i) {
    World::Current().LooksDice().Shuffle(pictures);
    std::vector<std::string> strip = pictures;
    std::string winner = PictureOf(*offer[i]);
    if (std::ranges::count(strip, winner) == 0) strip.push_back(winner);  // of a type that has no reel
    // Without an earlier roll the reels start at 0, 1, 2 and so on, wrapping at the strip's end.
    // The winner is in the strip by now, so its size isn't zero.
    int start = int(i % strip.size());
    if (i < last.size() && last[i].index < int(strip.size())) {
      start = last[i].index;  // and what stood there stands there again, in spite of the shuffle
      if (auto shown = std::ranges::find(strip, last[i].picture); shown != strip.end())
        std::iter_swap(shown, strip.begin() + start);
    }
    // Sought only after the swap, which may have moved the winner.
    int index = int(std::ranges::find(strip, winner) - strip.begin());
    _lastRollWinners.push_back({index, winner});
    spins.push_back(SpinOne(AddReel(*offer[i], *cards[i], std::move(strip)), index, start, int(i), cards[i]));
  }
  for (Task<>& spin : spins) co_await spin;
}

Task<> CardRouletteHandler::SpinOne(Ref<CasinoSlot> reel, int winner, int start, int place,
                                    Ref<BaseButton> card) {
  card->Object().SetActive(false);
  co_await reel->Spin(winner, start, FirstExtra + NextExtra * float(place));
  // The button may be gone after the wait, so it is asked again before use.
  if (!card) co_return;
  if (reel) reel->Object().Parent()->Parent()->Destroy();
  card->Object().SetActive(true);
  PumpAnim::Pump(card->Object(), PumpData::Light);
}

}  // namespace Game::inline Cards
