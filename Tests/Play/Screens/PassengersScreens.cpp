#include "Features/HeroSkins/IHeroSkinService.hpp"
#include "Features/LevelHud/PlayerStatsPanel.hpp"
#include "Features/Passengers/Choice/PassengerAbilityChoicePanelView.hpp"
#include "Features/Passengers/Choice/PassengerChoicePanelView.hpp"
#include "Features/Passengers/Choice/PassengerComparePopUp.hpp"
#include "Features/Passengers/Choice/SocialPassengerChoicePanelView.hpp"
#include "Tests/Play/Screens/Visit.hpp"

namespace Game {

void VisitPassengers(Visit& visit) {
  visit.StartRun();
  const ResolvedHeroLook hero = visit.Get<IHeroSkinService>().Resolve({});
  auto& station = visit.Open<SocialPassengerChoicePanelView>(ViewName::SocialPassengerChoicePanel);
  for (const char* name : {"Ada", "Marlowe the Second", "Quill"}) {
    SocialPassengerCard& card = station.AddCard();
    card.lookView->SetLook(hero);
    card.nicknameText->SetText(name);
    card.dmgText->SetText("1.2K");
  }
  station.levelProgress->Initialize();
  visit.LookAtAndHide("station", station);

  auto& full = visit.Open<PassengerChoicePanelView>(ViewName::PassengerChoicePanel);
  for (const char* face :
       {"", "icons/face-angel", "icons/face-medic", "icons/face-thor", "icons/face-ninja"}) {
    ChosenItem& item = full.AddItem();
    item.SetBack(*face ? PassengerType::angel : PassengerType::shooter,
                 visit.Get<IIconService>().GetRarityColorConfig(2));
    item.lookView->SetPortrait(*face ? std::nullopt : std::optional(hero), face);
  }
  visit.LookAtAndHide("passenger choice", full);

  auto& compared = visit.Open<PassengerComparePopUp>(ViewName::PassengerComparePopUp);
  for (auto* side : {&compared.passengerA, &compared.passengerB}) {
    side->lookView->SetLook(hero);
    side->name->SetText("Marlowe the Second");
    side->rarityText->SetText("Common");
    side->desc->SetText(visit.Text(Localization::Passengers::SOCIAL_SKILL_DESCRIPTION));
  }
  visit.LookAtAndHide("passenger swap", compared);

  auto& abilities = visit.Open<PassengerAbilityChoicePanelView>(ViewName::PassengerAbilityChoicePanel);
  for (const char* icon : {"icons/buff-heal", "icons/buff-dodge", "icons/buff-def"}) {
    PassengerAbilityCardView& card = abilities.AddCard(icon);
    card.nameText->SetText("Steady hand");
    card.descText->SetText(visit.Text(Localization::Passengers::SOCIAL_SKILL_DESCRIPTION));
  }
  visit.LookAtAndHide("passenger ability", abilities);
  visit.LookAtAndHide("train stats", visit.Open<PlayerStatsPanel>(ViewName::PlayerStatsPanel));
}

}  // namespace Game
