#pragma once
#include "MirvexExtensions/Mirvex.hpp"
#include "Scripts/GeneralServices/Currency/ICurrencyWallet.hpp"
#include "Scripts/Infrastructure/IInitializable.hpp"

namespace Game::inline Ads {

// Credits the coins or gems of a film that the publisher has offered in place of an interstitial.
class AdRewardListener final : public IInitializable {
 public:
  void Initialize() override {
    _received = _mirvex->config().adRewardReceived.Connect([this](const MVRewardData& reward) {
      if (reward.amount <= 0) return;
      if (reward.rewardType == MVRiiRewardType::Soft)
        _wallet->TryGet(CurrencyType::SoftCurrency)->Add(reward.amount);
      if (reward.rewardType == MVRiiRewardType::Hard) _wallet->TryGet(CurrencyType::Gem)->Add(reward.amount);
    });
  }

 private:
  Inject<Mirvex> _mirvex;
  Inject<ICurrencyWallet> _wallet;
  Connection _received;
};

}  // namespace Game::inline Ads
