#pragma once
#include "Scripts/Game.hpp"
#include "Scripts/Modules/Progress/CommonModel.hpp"

namespace Game::inline Profile {

// The player's name. It is saved.
class IPlayerService {
 public:
  virtual ~IPlayerService() = default;

  Event<const std::string&> OnDisplayNameChanged;

  // One is made up at the first call.
  virtual std::string DisplayName() = 0;
  // Without the blanks around it. An empty name, or the same one, changes nothing.
  virtual void SetDisplayName(std::string_view name) = 0;
  virtual bool WasRenamed() const = 0;
};

class PlayerService final : public IPlayerService {
 public:
  std::string DisplayName() override;
  void SetDisplayName(std::string_view name) override;
  bool WasRenamed() const override { return Saved().WasRenamed; }

 private:
  ProfileData& Saved() const { return _commonProgress->Model().ProfileData; }

  Inject<ICommonProgress> _commonProgress;
};

}  // namespace Game::inline Profile
