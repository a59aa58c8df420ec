#pragma once
#include "Scripts/Game.hpp"
#include "Scripts/Modules/Progress/ProgressType.hpp"

namespace Game::inline Progress {

// The records that changed since they were last uploaded, each once.
class ProgressTransactionService {
 public:
  std::vector<ProgressType> ComposeTransactions() const { return _pending; }
  void AddTransaction(ProgressType type) {
    ClearTransaction(type);
    _pending.push_back(type);
  }
  void ClearTransaction(ProgressType type) { std::erase(_pending, type); }

 private:
  std::vector<ProgressType> _pending;
};

}  // namespace Game::inline Progress
