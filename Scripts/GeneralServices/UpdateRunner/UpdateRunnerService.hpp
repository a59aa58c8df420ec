/*
 * Implements the subscription service on one UpdateRunnerComponent: the base class's templates
 * choose an overload by the subscriber's type, and the overload chooses the tick list.
 */
#pragma once
#include "Scripts/GeneralServices/UpdateRunner/UpdateRunnerComponent.hpp"

namespace Game::inline UpdateRunner {

class UpdateRunnerService final : public IUpdateRunnerService {
 public:
  void Initialize() override;

 protected:
  void Add(IUpdatableState& subscriber) override;
  void Add(IFixedUpdatableState& subscriber) override;
  void Remove(IUpdatableState& subscriber) override;
  void Remove(IFixedUpdatableState& subscriber) override;

 private:
  UpdateRunnerComponent& Runner();

  // Empty until Initialize, and again once the component is gone.
  Ref<UpdateRunnerComponent> _runner;
};

}  // namespace Game::inline UpdateRunner
