// Reward cells of the tables: the name in the first line, the cell in the others.
#include "Scripts/Modules/RewardSystem/CardData.hpp"
#include "Scripts/Modules/RewardSystem/RewardCellParser.hpp"
#include "Tests/Fuzz/Fuzz.hpp"

// Parses one reward cell and checks the result: a refused cell must leave the reward empty, and an
// accepted one may hold nothing that takes from the player. Currencies and cards are checked
// singly, then once more as the sums that GroupCurrency makes of them.
void TryOne(std::string_view text) {
  using namespace Game;
  size_t end = std::min(text.find('\n'), text.size());
  std::string_view name = text.substr(0, end), cell = text.substr(std::min(end + 1, text.size()));
  RewardData reward;
  bool isRead = RewardCellParser::TryParse(name, cell, reward);
  Promise(isRead || reward.IsEmpty(), "a cell that can't be read gives nothing");
  for (const CurrencyReward& currency : reward.CurrencyRewards)
    Promise(currency.Count > 0 && currency.CurrencyType != CurrencyType::None,
            "a currency is given, not taken");
  for (const CardPtr& card : reward.CardsRewards) {
    // Cards without a count give null here and pass, so the check is for countable ones.
    auto* countable = dynamic_cast<ICountableRewardCard*>(card.get());
    Promise(!countable || countable->Count > 0, "a card is given, not taken");
  }
  for (auto& [type, amount] : reward.GroupCurrency()) Promise(amount > 0, "sums stay sums");
}
