/*
 * Checks the exchange of currencies from its arithmetic up to the shop's wallets. Single pairs are
 * tried with prices and balances, cells of text are parsed to exact decimals, and then a whole
 * conversion service sells oil for gems. The last test sums up the currencies of a reward.
 */
#include "Scripts/Features/Conversion/IConversionService.hpp"
#include "Tests/Features/Shop/ShopTest.hpp"

namespace Game {
namespace {

TEST(ConversionPair, CostsAreRoundedDownInWholeNumbers) {
  struct {
    int minimum, step;
    float price;
    int64_t balance;
    std::optional<int> lastStep;
    int64_t lastCost;
  } cases[] = {
      {10, 5, 2.5f, 60, 2, 50},
      {10, 5, 2.5f, 37, 1, 37},
      {10, 5, 2.5f, 24, std::nullopt, 25},
      {10, 10, 0.7f, 6, std::nullopt, 7},  // the float is a little less than 0.7
      {8, 4, 0.25f, INT64_MAX, 536'870'909, 536'870'911},
  };
  for (auto [minimum, step, price, balance, lastStep, lastCost] : cases) {
    // Steps give 10, 15, 20 at a price of 2.5, so 20 cost 50 and 15 cost 37.5, paid as 37. In the
    // last case the amount has to fit an int: 8 + 4 * 536870909 = 2147483644 does, one step more
    // doesn't.
    ConversionPairService pair({.Minimum = minimum, .Step = step, .Price = price});
    EXPECT_EQ(pair.TryGetMaxStepIndex(balance), lastStep);
    EXPECT_EQ(pair.GetCost(pair.GetAmount(lastStep.value_or(0))), lastCost);
    EXPECT_EQ(pair.GetStepIndexCovering(minimum), 0);
    EXPECT_EQ(pair.GetStepIndexCovering(minimum + step), 1);
    // An amount between two steps is covered by the higher one.
    EXPECT_EQ(pair.GetStepIndexCovering(minimum + step + 1), 2);
  }
}

TEST(DecimalCell, IsReadExactlyOrNotAtAll) {
  for (auto [cell, digits, scale] :
       {std::tuple{"0,10", 10, 2}, {" -12.5 ", -125, 1}, {"-", 0, 0}, {"+7.", 7, 0}}) {
    Decimal read = TryParseToDecimal(cell);
    EXPECT_TRUE(read.Digits == digits && read.Scale == scale) << cell;
  }
  for (const char* cell : {"1e3", "1.2.3", ".", " ", "+-5"})
    EXPECT_THROW(TryParseToDecimal(cell), std::exception) << cell;
}

using ConversionTest = ShopTest;

TEST_F(ConversionTest, OnlyWholeStepsThatCanBePaidAreSold) {
  FixExchange(*container);
  Table<ConversionConfig>().Pairs.push_back({CurrencyType::Tickets, CurrencyType::Gem, 1, 0, 1});
  Table<ConversionConfig>().Pairs.push_back({CurrencyType::Energy, CurrencyType::Gem, 1, 1, 1});
  auto& conversion = Get<IConversionService>();
  EXPECT_FALSE(conversion.CanConvertTo(CurrencyType::Tickets));
  EXPECT_FALSE(conversion.CanConvertTo(CurrencyType::Energy));
  EXPECT_EQ(Errors().size(), 2u);

  Wallet(CurrencyType::Gem).Add(5);
  const ConversionPairService& oil = *conversion.TryGetPair(CurrencyType::Oiler);
  // Refused amounts cost nothing, or the 5 gems wouldn't suffice for the 10 oil after them.
  for (int refused : {2, 5, 12}) EXPECT_FALSE(conversion.TryConvert(oil, refused));
  EXPECT_TRUE(conversion.TryConvert(oil, 10));
  EXPECT_EQ(Gems(), 0);
  EXPECT_EQ(Wallet(CurrencyType::Oiler).Amount(), 10);
  EXPECT_EQ(Wallet(CurrencyType::Oiler).PendingVisualAmount(), 0) << "oil can't fly";
}

TEST(GroupedCurrencies, LoseTheirSumsOfZero) {
  using enum CurrencyType;
  auto types = [](const RewardData& reward) {
    std::string text;
    for (const CurrencyReward& part : reward.CurrencyRewards)
      text += FillText("{0} {1},", part.CurrencyType, part.Count);
    return text;
  };
  const RewardData reward{.CurrencyRewards = {{Gem, 5}, {Gears, 2}, {Oiler, 3}, {Gem, 7}, {Gears, -2}}};
  EXPECT_EQ(types(RewardData(reward).GroupCurrencyData()), "Gem 12,Oiler 3,");
  // With a currency given, only its parts are summed and go to the end, while the gears stay as 2
  // and -2.
  EXPECT_EQ(types(RewardData(reward).GroupCurrencyData(Gem)), "Gears 2,Oiler 3,Gears -2,Gem 12,");
}

}  // namespace

}  // namespace Game
