#pragma once
#include "Engine/Animation/ClipPlayer.hpp"
#include "Engine/Scene/Template.hpp"
#include "Features/Stops/BaseStopController.hpp"
#include "Scripts/Modules/ConfigSystem/IConfigService.hpp"
#include "Scripts/Modules/Progress/IGeneralProgressService.hpp"

namespace Game::inline Stops {

class TicketStopComponent final : public StopComponent {
 public:
  Ref<ClipPlayer> showAnim;  // the booth opens
};

extern const Template TicketsTemplate;

// A booth that opens and hands out one card of three.
class TicketStageController final : public BaseStopController {
 public:
  enum StageType StageType() const override { return StageType::ticketStop; }

 protected:
  Task<> StageFlow() override;

 private:
  std::vector<ScriptedCardsOffer> GetScriptedOffers() const;

  Inject<IConfigService> _configService;
  Inject<IGeneralProgressService> _generalProgressService;
};

}  // namespace Game::inline Stops
