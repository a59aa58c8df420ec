/*
 * Moves each saved cascade through its phases: Pending until the level is reached, Waiting before
 * a node, Active while the node sells, and then on to another node or to Finished. Advance repeats
 * Step, and Follow turns a node's link into the next wait. Phases are kept as UTC ticks in the
 * save, so what ran out while the game was closed is caught up at the next Refresh. The machine's
 * own methods only alter the data; the public ones that call them save it through Commit.
 */
#include "Scripts/Features/Shop/OfferCascadeService.hpp"

#include "Engine/Core/Random.hpp"
#include "Scripts/Extensions/CollectionExtensions.hpp"

namespace Game::inline Shop {
namespace {

void EnterPhase(OfferCascadeData& cascade, OfferCascadePhase phase, std::optional<std::string> nodeId,
                int64_t start, int minutes) {
  cascade.phase = phase;
  cascade.nodeId = std::move(nodeId);
  cascade.phaseStartUtcTicks = start;
  cascade.phaseEndUtcTicks = start + MinutesToTicks(minutes);
}

// The time on sale counts from the moment of entry, so a node whose wait ended while the game was
// closed still gets its full duration.
void EnterActive(OfferCascadeData& cascade, const ShopCascadeNodeConfig& node, int64_t now) {
  EnterPhase(cascade, OfferCascadePhase::Active, node.NodeId, now, node.DurationMinutes);
  cascade.lastShownLevel = 0;
}

// The phase keeps its length, and begins now.
bool ShiftIfClockRolledBack(OfferCascadeData& cascade, int64_t now) {
  if (now >= cascade.phaseStartUtcTicks) return false;
  // With a phase from 100 to 160 and a clock now at 70, the end moves to 130 and the start to 70,
  // so the length stays 60.
  cascade.phaseEndUtcTicks -= cascade.phaseStartUtcTicks - now;
  cascade.phaseStartUtcTicks = now;
  return true;
}

}  // namespace

// ---- questions

OfferCascadeData* OfferCascadeService::Find(ShopOfferType offer) const {
  std::vector<OfferCascadeData>& cascades = _shopProgress->Model().cascades;
  auto found = std::ranges::find(cascades, offer, &OfferCascadeData::offer);
  // Points into the model's vector, so don't keep it across a Start, which may move the elements.
  return found != cascades.end() ? &*found : nullptr;
}

const ShopCascadeNodeConfig* OfferCascadeService::NodeOf(const OfferCascadeData& cascade) const {
  return Table().GetCascadeNode(cascade.offer, cascade.nodeId.value_or(""));
}

const ShopCascadeNodeConfig* OfferCascadeService::ActiveNode(ShopOfferType offer) const {
  const OfferCascadeData* cascade = Find(offer);
  // The end is checked here too, so an expired node is off sale even before the next Refresh moves
  // it on.
  bool isActive =
      cascade && cascade->phase == OfferCascadePhase::Active && NowTicks() < cascade->phaseEndUtcTicks;
  return isActive ? NodeOf(*cascade) : nullptr;
}

const ShopProductConfig* OfferCascadeService::GetActiveProduct(ShopOfferType offer) {
  const Node* node = ActiveNode(offer);
  return node ? Table().GetByInternalId(node->InternalId) : nullptr;
}

int64_t OfferCascadeService::GetTimeLeft(ShopOfferType offer) {
  const OfferCascadeData* cascade = Find(offer);
  if (!cascade || cascade->phase != OfferCascadePhase::Active) return 0;
  return SecondsUntil(cascade->phaseEndUtcTicks, NowTicks());
}

int OfferCascadeService::GetLastShownLevel(ShopOfferType offer) {
  const OfferCascadeData* cascade = Find(offer);
  return cascade ? cascade->lastShownLevel : 0;
}

// ---- changes

void OfferCascadeService::Commit() {
  _shopProgress->SaveData();
  OnChanged();
}

void OfferCascadeService::MarkShown(ShopOfferType offer, int level) {
  OfferCascadeData* cascade = Find(offer);
  if (!cascade) return;
  cascade->lastShownLevel = level;
  // Raises no OnChanged, since the phase and the product stay as they were.
  _shopProgress->SaveData();
}

void OfferCascadeService::Start(ShopOfferType offer) {
  if (Find(offer) || !IsCascade(offer)) return;
  // Only the record is added. Its first Step comes with the next Refresh.
  _shopProgress->Model().cascades.push_back({.offer = offer});
  Commit();
}

void OfferCascadeService::ActivateNow(ShopOfferType offer) {
  OfferCascadeData* cascade = Find(offer);
  if (!cascade || cascade->phase != OfferCascadePhase::Waiting || !NodeOf(*cascade)) return;
  EnterActive(*cascade, *NodeOf(*cascade), NowTicks());
  Commit();
}

void OfferCascadeService::Refresh() {
  bool hasChanged = false;
  // The |= doesn't short-circuit, so the cascades after a changed one advance too.
  for (OfferCascadeData& cascade : _shopProgress->Model().cascades) hasChanged |= Advance(cascade);
  if (hasChanged) Commit();
}

void OfferCascadeService::NotifyPurchased(ShopOfferType offer, const ShopProductConfig& product) {
  OfferCascadeData* cascade = Find(offer);
  if (!cascade) return;
  bool isNew = !Contains(cascade->boughtProducts, product.InternalId);
  // Must come before Follow, whose random and next picks skip the products in this list.
  if (isNew) cascade->boughtProducts.push_back(product.InternalId);

  // A purchase that arrives after the node's end is still recorded as bought, but the node then
  // leaves by its IfNotBought link at a Refresh.
  const Node* node = ActiveNode(offer);
  bool wasOnOffer = node && node->InternalId == product.InternalId;
  if (wasOnOffer) {
    Follow(*cascade, node->IfBought, node->BoughtDelayMinutes, NowTicks());
    // With a delay of 0 the following node goes on sale at once, within the same save.
    Advance(*cascade);
  }
  if (wasOnOffer || isNew) Commit();
}

// ---- the machine

bool OfferCascadeService::Advance(OfferCascadeData& cascade) {
  if (!IsCascade(cascade.offer)) return false;
  int64_t now = NowTicks();
  bool hasChanged = ShiftIfClockRolledBack(cascade, now);
  for (int steps = 0; steps < MAX_TRANSITIONS_PER_REFRESH && Step(cascade, now); ++steps) hasChanged = true;
  return hasChanged;
}

bool OfferCascadeService::Step(OfferCascadeData& cascade, int64_t now) {
  if (cascade.phase == OfferCascadePhase::Finished) return false;
  if (cascade.phase == OfferCascadePhase::Pending) {
    if (_generalProgress->LevelShowNumber() < Table().Row(cascade.offer).UnlockLevel) return false;
    EnterStart(cascade, now);
    return true;
  }

  const Node* node = NodeOf(cascade);
  // The config can change under a save. The check comes before the one of time, so a lost node
  // needn't run out first, and the bought products are kept through the restart.
  if (!node) {
    Log::Shop::Warn("[Cascade] {0}: node <{1}> is not in the config, restarting from the start node.",
                    cascade.offer, cascade.nodeId);
    EnterStart(cascade, now);
    return true;
  }
  if (now < cascade.phaseEndUtcTicks) return false;
  // A node follows from the planned end of the one before, not from now. If it ended at 10:00 with
  // a delay of 60 minutes and the player is back at 10:20, the wait ends at 11:00. If the player
  // is back at 12:00, the wait is already over and the next Step opens the node at 12:00.
  if (cascade.phase == OfferCascadePhase::Waiting)
    EnterActive(cascade, *node, now);
  else
    Follow(cascade, node->IfNotBought, node->NotBoughtDelayMinutes, cascade.phaseEndUtcTicks);
  return true;
}

void OfferCascadeService::EnterStart(OfferCascadeData& cascade, int64_t now) {
  const ShopOfferConfig& row = Table().Row(cascade.offer);
  Follow(cascade, row.StartNode, row.StartDelayMinutes, now);
}

// The target is a node's id or one of the two special words, which are resolved first. An empty
// one, given or picked, finishes the cascade for good.
void OfferCascadeService::Follow(OfferCascadeData& cascade, std::string target, int delayMinutes,
                                 int64_t start) {
  if (target == Node::RANDOM_NODE)
    target = PickRandomNode(cascade, start);
  else if (target == Node::NEXT_NODE)
    target = PickNextNode(cascade);

  if (target.empty())
    EnterPhase(cascade, OfferCascadePhase::Finished, std::nullopt, start, 0);
  else
    EnterPhase(cascade, OfferCascadePhase::Waiting, target, start, delayMinutes);
}

// Draws among the unbought nodes that this cycle hasn't drawn yet, and notes the result in
// cycleNodes. The seed is the start time, so the same data and start give the same node.
std::string OfferCascadeService::PickRandomNode(OfferCascadeData& cascade, int64_t start) const {
  std::vector<const Node*> unbought = Table().GetCascadeNodes(cascade.offer);
  std::erase_if(unbought,
                [&](const Node* node) { return Contains(cascade.boughtProducts, node->InternalId); });
  if (unbought.empty()) return "";

  std::vector<const Node*> candidates = unbought;
  std::erase_if(candidates, [&](const Node* node) { return Contains(cascade.cycleNodes, node->NodeId); });
  // With nodes A, B and C, B bought and A drawn, only C is left. After C the cycle is cleared and
  // both A and C can be drawn again.
  if (candidates.empty()) {
    cascade.cycleNodes.clear();
    candidates = unbought;
  }
  // The calendar decides when this is drawn, so it must not move the dice of a running battle. Nor is it a
  // matter of looks: what is bought decides later runs.
  int index = Random(uint64_t(start)).Index(candidates.size());
  return cascade.cycleNodes.emplace_back(candidates[size_t(index)]->NodeId);
}

// The present node is the last candidate.
std::string OfferCascadeService::PickNextNode(const OfferCascadeData& cascade) const {
  std::vector<const Node*> nodes = Table().GetCascadeNodes(cascade.offer);
  // With A, B, C, D and B present, the order becomes C, D, A, B. Without a present node the order
  // of the table stands.
  if (auto present = std::ranges::find(nodes, NodeOf(cascade)); present != nodes.end())
    std::ranges::rotate(nodes, present + 1);
  for (const Node* node : nodes)
    if (!Contains(cascade.boughtProducts, node->InternalId)) return node->NodeId;
  return "";
}

}  // namespace Game::inline Shop
