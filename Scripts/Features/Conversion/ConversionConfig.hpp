#pragma once

#include "Scripts/Game.hpp"
#include "Scripts/GeneralServices/Currency/CurrencyType.hpp"

namespace Game::inline Conversion {

struct ConversionPairConfig {
  CurrencyType TargetCurrency = CurrencyType::None;  // what the player gets
  CurrencyType SourceCurrency = CurrencyType::None;
  int Minimum = 0, Step = 0;  // of the target
  float Price = 0;            // of one unit of the target

  bool IsPositive() const { return Minimum >= 1 && Step >= 1 && Price > 0; }
  bool IsPriceInRange() const { return Price >= 1e-9f && Price <= 1e9f; }  // in it no product overflows
};
BOOST_DESCRIBE_STRUCT(ConversionPairConfig, (), (TargetCurrency, SourceCurrency, Minimum, Step, Price))

struct ConversionConfig {
  std::vector<ConversionPairConfig> Pairs;
};
BOOST_DESCRIBE_STRUCT(ConversionConfig, (), (Pairs))

}  // namespace Game::inline Conversion
