/*
 * Keeps a pool of number objects and gives a free one to each hit that is announced, as long as
 * there is one. Before a number starts, the places of the busy ones, of the crit word and of the
 * picture's sides are noted for a few coming moments, and possible flights are scored against
 * them. A critical hit may then also bring up the word, placed by the same score. Numbers that
 * would cross the word are put behind it at the end.
 */
#include "Features/Infrastructure/DamageNumbers/DamageNumbersUI.hpp"

#include "Engine/World/World.hpp"
#include "Features/Infrastructure/Sorting/OrderInLayerConstants.hpp"

namespace Game::inline Infrastructure {
namespace {

constexpr int PoolSize = 100;
// From the place of the hit, clear of where its number jumps to. The first is the usual one.
constexpr Vec2 WordPlaces[] = {{0.1f, 2.8f}, {0.1f, 3.7f}, {-1.6f, 2.8f}, {-1.6f, 3.7f}, {0.1f, 4.6f}};
constexpr Vec2 WordSize{1.7f, 0.9f};  // of its letters
// What the whole drawing takes as it pops, leans and rises before a shaking camera.
constexpr Vec2 WordRoom{2.9f, 2.2f};
// As both times are equal, the last word has run out when a new one may come, and so it is no
// obstacle to its successor.
constexpr double CritEffectInterval = 0.5, WordSeconds = 0.5;
constexpr int WordOrder = -100;
// Obstacle::places and the lists of four equal bounds below depend on there being four moments.
constexpr std::array Moments{0.05f, 0.15f, 0.25f, 0.4f};  // seconds from now at which flights are compared
// Against 1 for another number: 0.1 square units over the word count as much as 1 over a number.
constexpr float WordWeight = 10, EdgeWeight = 3;

float Overlap(const Bounds& a, const Bounds& b) {
  const Vec2 common = a.Common(b).Size();  // below 0 when they are apart
  // Without the two limits, bounds apart on both axes would multiply two negative sides into a
  // positive area.
  return std::max(common.x, 0.0f) * std::max(common.y, 0.0f);
}

}  // namespace

void DamageNumbersUI::Created() {
  for (int i = 0; i < PoolSize; ++i) {
    SceneObject& number = Object().AddChild("number");
    // Inactive means free, so the whole pool can be taken from the start.
    number.SetActive(false);
    auto& shown = number.Add<DamageNumberObject>();
    shown.text = number.Add<DrawnNumber>(OrderInLayerConstants::UpperScreenUI);
    _damageNumbersPool.push_back(shown);
  }
  _numbers = _damageNumbersService->OnNumberEffectCalled.Connect(this, &DamageNumbersUI::SpawnDamageNumber);
  _onHidden = _damageNumbersService->OnHidden.Connect(this, &DamageNumbersUI::Clear);
}

void DamageNumbersUI::SpawnDamageNumber(const DamagePtr& hit) {
  auto free = std::find_if(_damageNumbersPool.begin(), _damageNumbersPool.end(),
                           [](auto& number) { return !number->Object().IsActive(); });
  if (free == _damageNumbersPool.end()) return;
  // Noted while the new number is still inactive, so it does not count as its own obstacle. One
  // look serves all the flights that Play tries.
  LookWhatFlies();
  (*free)->text->SetOrder(OrderInLayerConstants::UpperScreenUI);
  (*free)->Play(*hit, [this](const NumberFlight& flight) { return CrowdingOf(flight); });
  if (hit->IsCritical && hit->CurrentDamageType != DamageType::DamageMult &&
      hit->CurrentDamageType != DamageType::AimBoss)
    PlayCritEffect(hit->DamagePosition);
  // Comes last, so that it sees both the new number and a word that has just been placed.
  LetWordBeRead();
}

void DamageNumbersUI::LookWhatFlies() {
  _obstacles.clear();
  for (const auto& number : _damageNumbersPool) {
    if (!number->Object().IsActive()) continue;
    Obstacle& other = _obstacles.emplace_back();
    // Counted from now, which is also when the new flight starts, so equal indices mean the same
    // time.
    std::ranges::transform(Moments, other.places.begin(),
                           [&](float moment) { return number->PlaceIn(moment); });
  }
  if (World::Current().Clock().GameTime() < _wordEnd)
    _obstacles.push_back({{_word, _word, _word, _word}, WordWeight});
  if (!_camera) return;
  constexpr float Far = 1000;
  const float left = _camera->MinWorldXPos(), right = _camera->MaxWorldXPos();
  // Strips beyond the left and right edges make leaving the picture cost something. Above and
  // below there is no such cost.
  for (const Bounds& beyond :
       {Bounds{{left - Far, -Far}, {left, Far}}, Bounds{{right, -Far}, {right + Far, Far}}})
    _obstacles.push_back({{beyond, beyond, beyond, beyond}, EdgeWeight});
}

// Sums weight times shared area over the moments: 0.2 square units over the word at two of them
// give 10 * 0.2 * 2 = 4. A 0 means clear at the compared moments, not in between.
float DamageNumbersUI::CrowdingOf(const NumberFlight& flight) const {
  float sum = 0;
  for (size_t i = 0; i < std::size(Moments); ++i) {
    const Bounds place = flight.At(Moments[i]);
    for (const Obstacle& other : _obstacles) sum += other.weight * Overlap(place, other.places[i]);
  }
  return sum;
}

// Numbers are just lowered here; SpawnDamageNumber puts the order back when the object is used
// again.
void DamageNumbersUI::LetWordBeRead() {
  if (World::Current().Clock().GameTime() >= _wordEnd) return;
  for (const auto& number : _damageNumbersPool)
    if (number->Object().IsActive() &&
        std::ranges::any_of(Moments, [&](float moment) { return number->PlaceIn(moment).Touches(_word); }))
      number->text->SetOrder(WordOrder - 1);
}

Vec2 DamageNumbersUI::WordInPicture(Vec2 place) const {
  if (!_camera) return place;
  const Bounds picture = _camera->MainCamera().Picture();
  // The middle stays half of WordRoom inside: with the right edge at 5, x is at most 5 - 1.45 =
  // 3.55. The picture has to be at least as large as WordRoom, since std::clamp needs min not
  // above max.
  const Vec2 min = picture.min + WordRoom / 2, max = picture.max - WordRoom / 2;
  return {std::clamp(place.x, min.x, max.x), std::clamp(place.y, min.y, max.y)};
}

void DamageNumbersUI::PlayCritEffect(Vec3 position) {
  double now = World::Current().Clock().GameTime();
  if (now < _nextCritEffectTime) return;
  _nextCritEffectTime = now + CritEffectInterval;
  // Looks again, because the number of this very hit is flying by now.
  LookWhatFlies();
  std::array<Vec2, std::size(WordPlaces)> places;
  std::ranges::transform(WordPlaces, places.begin(),
                         [&](Vec2 aside) { return WordInPicture(position.XY() + aside); });
  // The word stands still, so it is scored as a flight without movement. The 1 second keeps At
  // from dividing by 0.
  auto crowding = [&](Vec2 place) { return CrowdingOf({.start = place, .seconds = 1, .size = WordSize}); };
  const Vec2 place = *std::ranges::min_element(places, {}, crowding);
  _word = Bounds::Around(place, WordSize);
  _wordEnd = now + WordSeconds;
  _shakeCameraService->GrenadeBoomShake();
  _critWord = _effectsService->GetEffect(EffectName::CritSpeechBalloon);
  if (!_critWord) return;
  _critWord->Object().SetPosition(place);
  _critWord->SetOrder(WordOrder);
  _critWord->Play();
}

void DamageNumbersUI::Clear() {
  for (auto& number : _damageNumbersPool) number->Stop();
  if (_critWord) _critWord->Release();
  // Numbers no longer have to avoid the word. The wait for the next one goes on.
  _wordEnd = 0;
}

}  // namespace Game::inline Infrastructure
