/*
 * Cleans the shop's table once and then answers lookups in it. CheckShopConfig rebuilds products,
 * cascade nodes and offers in that order, since nodes refer to products and offers to both. Rows
 * that fail are left out, and each finding is returned as text. The lookups scan the rows from the
 * top, so the first match wins, and they return pointers into the table's vectors, which are valid
 * until those vectors change.
 */
#include "Features/Shop/ShopConfig.hpp"

#include "Scripts/Extensions/CollectionExtensions.hpp"

namespace Game::inline Shop {
namespace {

template <class Row, class Matches>
const Row* FirstRow(const std::vector<Row>& rows, Matches matches) {
  auto found = std::ranges::find_if(rows, matches);
  return found != rows.end() ? &*found : nullptr;
}

template <class Row, class Matches>
std::vector<const Row*> AllRows(const std::vector<Row>& rows, Matches matches) {
  std::vector<const Row*> all;
  for (const Row& row : rows)
    if (matches(row)) all.push_back(&row);
  return all;
}

// Builds the table anew from the rows that pass. Each row is checked against those kept before it.
class ShopCheck {
 public:
  explicit ShopCheck(ShopConfig& config) : _config(config) {
    // The exchange empties the table's list while the old rows are walked. The lookups in Passes
    // thus see just the rows kept so far, and of two duplicates the first one stays.
    for (ShopProductConfig& product : std::exchange(config.Products, {}))
      if (Passes(product)) config.Products.push_back(std::move(product));
    for (ShopCascadeNodeConfig& node : std::exchange(config.CascadeNodes, {}))
      if (Passes(node)) config.CascadeNodes.push_back(std::move(node));
    // Done after all nodes are in, because a transition may point to a node further down the
    // sheet.
    for (ShopCascadeNodeConfig& node : config.CascadeNodes) {
      CheckTransition(node, node.IfBought, "IF_BOUGHT");
      CheckTransition(node, node.IfNotBought, "IF_NOT_BOUGHT");
    }
    NoteSharedProducts();
    for (ShopOfferConfig& offer : std::exchange(config.Offers, {}))
      if (Passes(offer)) config.Offers.push_back(std::move(offer));
    // Needs the offers that were kept: a cascade whose offer row was skipped counts as one without
    // a start.
    NoteCascadesWithoutStart();
  }

  std::vector<std::string> Faults;

 private:
  // Gives false so that a check can report and refuse in one return. Where the result is ignored,
  // the row is kept and the text is just a note.
  template <class... Values>
  bool Fault(std::string_view text, const Values&... values) {
    Faults.push_back("[Shop] " + FillText(text, values...));
    return false;
  }

  bool Passes(ShopProductConfig& product) {
    const std::string& id = product.InternalId;
    if (id.empty()) return Fault("a product has no INTERNAL_ID, skipped.");
    if (_config.GetByInternalId(id))
      return Fault("product <{0}> is duplicated, the second row is skipped.", id);
    if (product.Section == ShopSection::None) return Fault("product <{0}>: unknown section, skipped.", id);
    // An empty PRODUCT_ID matches nothing, so any number of products may go without one.
    if (_config.GetByProductId(product.ProductId))
      return Fault("product <{0}>: PRODUCT_ID <{1}> is already used, skipped.", id, product.ProductId);
    if (product.Price < 0) return Fault("product <{0}> has a negative price, skipped.", id);
    // One reward that can't be sold drops the whole product, whatever its amount. An amount below
    // 1 drops just that reward, in the step after this one.
    for (const ShopRewardEntry& reward : product.Rewards)
      if (!IsSoldInShop(reward.CurrencyType))
        return Fault("product <{0}> can't hold <{1}>, skipped.", id, reward.CurrencyType);
    std::erase_if(product.Rewards, [](auto& reward) { return reward.Amount < 1; });
    // A note, not a refusal: the product stays in the table, but billing declines to sell it.
    if (product.PriceType == ShopPriceType::Money && product.ProductId.empty())
      Fault("product <{0}> is sold for money but has no PRODUCT_ID.", id);
    return true;
  }

  bool Passes(const ShopCascadeNodeConfig& node) {
    if (node.NodeId.empty()) return Fault("a cascade node of <{0}> has no NODE, skipped.", node.Offer);
    // Such an id would be read as an instruction to pick a node, so no transition could lead to
    // the node by its name.
    if (ShopCascadeNodeConfig::IsPickedTransition(node.NodeId))
      return Fault("cascade node of <{0}>: <{1}> is reserved for a picked transition, skipped.", node.Offer,
                   node.NodeId);
    // Node ids are unique within an offer. Two offers may use the same id.
    if (_config.GetCascadeNode(node.Offer, node.NodeId))
      return Fault("cascade node <{0}/{1}> is duplicated, the second row is skipped.", node.Offer,
                   node.NodeId);
    if (!_config.GetByInternalId(node.InternalId))
      return Fault("cascade node <{0}/{1}> points to unknown product <{2}>, skipped.", node.Offer,
                   node.NodeId, node.InternalId);
    if (node.DurationMinutes < 1)
      return Fault("cascade node <{0}/{1}> has no DURATION_MINUTES, skipped.", node.Offer, node.NodeId);
    return true;
  }

  // `target` is a field of the node itself. Empty and picked transitions pass as they are, while
  // an unknown target is cleared, which ends the cascade at this node.
  void CheckTransition(const ShopCascadeNodeConfig& node, std::string& target, std::string_view column) {
    if (target.empty() || ShopCascadeNodeConfig::IsPickedTransition(target)) return;
    if (_config.GetCascadeNode(node.Offer, target)) return;
    Fault("cascade node <{0}/{1}>: {2} points to unknown node <{3}>, the cascade ends there.", node.Offer,
          node.NodeId, column, target);
    target.clear();
  }

  void NoteSharedProducts() {
    OrderedMap<std::string, std::vector<ShopOfferType>> sellers;
    // An offer is listed once per product, even when several of its nodes sell it. Two nodes of
    // one cascade with the same product thus raise no note.
    for (const ShopCascadeNodeConfig& node : _config.CascadeNodes)
      if (!Contains(sellers[node.InternalId], node.Offer)) sellers[node.InternalId].push_back(node.Offer);
    for (const auto& [id, offers] : sellers) {
      if (offers.size() < 2) continue;
      std::string names;
      for (ShopOfferType offer : offers) names += (names.empty() ? "" : ", ") + EnumName(offer);
      Fault("product <{0}> is sold by cascades of {1}: its purchase is credited to <{2}> only.", id, names,
            offers.front());
    }
  }

  bool Passes(ShopOfferConfig& offer) {
    if (!offer.StartNode.empty()) {
      // A start node takes precedence over a direct product. With the id cleared, GetOfferProduct
      // finds nothing for a cascade and TryGetOfferType can't take its row for a direct seller.
      offer.InternalId.clear();
      // A picked start needs at least one node of this offer, a named start exactly that node.
      bool canStart = ShopCascadeNodeConfig::IsPickedTransition(offer.StartNode)
                          ? !_config.GetCascadeNodes(offer.Type).empty()
                          : _config.GetCascadeNode(offer.Type, offer.StartNode) != nullptr;
      return canStart || Fault("offer <{0}> starts from unknown cascade node <{1}>, skipped.", offer.Type,
                               offer.StartNode);
    }
    if (!_config.GetByInternalId(offer.InternalId))
      return Fault("offer <{0}> points to unknown product <{1}>, skipped.", offer.Type, offer.InternalId);
    // Noted because TryGetOfferType looks through the offers before the cascade nodes, so the
    // direct offer gets the credit even if the purchase was made in a cascade.
    if (FirstRow(_config.CascadeNodes, [&](auto& node) { return node.InternalId == offer.InternalId; }))
      Fault("offer <{0}> sells product <{1}> that is also a cascade node: its purchase is credited to <{0}>.",
            offer.Type, offer.InternalId);
    return true;
  }

  void NoteCascadesWithoutStart() {
    std::vector<ShopOfferType> seen;
    for (const ShopCascadeNodeConfig& node : _config.CascadeNodes) {
      if (Contains(seen, node.Offer)) continue;
      seen.push_back(node.Offer);
      // A row with a direct product isn't enough, since its StartNode is empty and nothing leads
      // into the cascade.
      if (!FirstRow(_config.Offers,
                    [&](auto& row) { return row.Type == node.Offer && !row.StartNode.empty(); }))
        Fault("cascade of <{0}> has no START_NODE in the offers sheet, ignored.", node.Offer);
    }
  }

  ShopConfig& _config;
};

}  // namespace

bool IsSoldInShop(CurrencyType type) {
  using enum CurrencyType;
  return Contains(std::vector{SoftCurrency, Gem, Gears, Blueprints, CurrencyType::Energy, Oiler,
                              GrabMachineTokens, PassengerTokens, ReactorTokens, Tickets},
                  type);
}

// Changes `config` in place. An empty result means that nothing was dropped for a fault and
// nothing had to be noted, though rewards below 1 disappear without a text.
std::vector<std::string> CheckShopConfig(ShopConfig& config) { return ShopCheck(config).Faults; }

// Adds up all entries of the currency, since a product may list it more than once: 5 and 10
// tickets give 15. Zero when it holds none.
int ShopProductConfig::AmountOf(CurrencyType type) const {
  int sum = 0;
  for (const ShopRewardEntry& reward : Rewards)
    if (reward.CurrencyType == type) sum += reward.Amount;
  return sum;
}

// An empty id finds nothing, so a blank reference in the sheet can't match a row by accident.
const ShopProductConfig* ShopConfig::GetByInternalId(std::string_view id) const {
  return FirstRow(Products, [&](auto& product) { return !id.empty() && product.InternalId == id; });
}

const ShopProductConfig* ShopConfig::GetByProductId(std::string_view id) const {
  return FirstRow(Products, [&](auto& product) { return !id.empty() && product.ProductId == id; });
}

std::vector<const ShopProductConfig*> ShopConfig::GetAll(ShopSection section) const {
  return AllRows(Products, [&](auto& product) { return product.Section == section; });
}

const ShopOfferConfig* ShopConfig::GetOffer(ShopOfferType type) const {
  return FirstRow(Offers, [&](auto& offer) { return offer.Type == type; });
}

// An offer that isn't in the table is answered with one shared empty row, so callers can read its
// fields without a null test.
const ShopOfferConfig& ShopConfig::Row(ShopOfferType type) const {
  static const ShopOfferConfig none;
  const ShopOfferConfig* offer = GetOffer(type);
  return offer ? *offer : none;
}

const ShopProductConfig* ShopConfig::GetOfferProduct(ShopOfferType type) const {
  return GetByInternalId(Row(type).InternalId);
}

// Direct offers come before cascade nodes. If one offer sells the product directly and a cascade
// of another has it too, the first is returned. Nothing for a product that no offer sells.
std::optional<ShopOfferType> ShopConfig::TryGetOfferType(const ShopProductConfig& product) const {
  auto sellsIt = [&](auto& row) { return row.InternalId == product.InternalId; };
  if (const ShopOfferConfig* offer = FirstRow(Offers, sellsIt)) return offer->Type;
  if (const ShopCascadeNodeConfig* node = FirstRow(CascadeNodes, sellsIt)) return node->Offer;
  return std::nullopt;
}

// A named start must exist among the nodes of this offer. For a picked start any node of the offer
// will do.
bool ShopConfig::IsCascade(ShopOfferType type) const {
  const std::string& start = Row(type).StartNode;
  if (!ShopCascadeNodeConfig::IsPickedTransition(start)) return GetCascadeNode(type, start);
  return FirstRow(CascadeNodes, [&](auto& node) { return node.Offer == type; });
}

const ShopCascadeNodeConfig* ShopConfig::GetCascadeNode(ShopOfferType type, std::string_view nodeId) const {
  return FirstRow(CascadeNodes,
                  [&](auto& node) { return !nodeId.empty() && node.Offer == type && node.NodeId == nodeId; });
}

// In the order of the sheet, and empty when the offer has no cascade.
std::vector<const ShopCascadeNodeConfig*> ShopConfig::GetCascadeNodes(ShopOfferType type) const {
  return AllRows(CascadeNodes, [&](auto& node) { return node.Offer == type; });
}

}  // namespace Game::inline Shop
