/*
 * Shows a won skin on a large card that pops up, and offers the buttons only afterwards. Build
 * makes the title and the buttons once, while each ShowSkin replaces the card with a new one. The
 * hero on the card wears the won skin alone, whatever he has equipped.
 */
#include "Features/HeroSkins/SkinRewardResultPanel.hpp"

#include "Engine/Animation/Animator.hpp"
#include "Engine/Tween/ObjectTweens.hpp"
#include "Features/HeroSkins/HeroFigure.hpp"
#include "Features/Infrastructure/CardRarity.hpp"
#include "Scripts/GeneralServices/Localization/Localization.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Window.hpp"

namespace Game::inline HeroSkins {
namespace {

constexpr float ItemScaleDuration = 0.2f, Overshoot = 4;
constexpr Vec2 CardSize{640, 840};
constexpr float FigureScale = 2.35f;

}  // namespace

void SkinRewardResultPanel::Build() {
  AddScreen(*this, Text(Localization::Skins::NEW_SKIN));
  skinsButton = AddButton(*this, ButtonKind::Neutral, Text(Localization::Inventory::SKINS));
  skinsButton->Width(360).Left(96).Bottom(260);
  continueButton = AddButton(*this, ButtonKind::Primary, Text(Localization::Common::CONTINUE));
  continueButton->Width(496).Right(96).Bottom(260);
  CloseButtons = {continueButton};
}

SceneObject& SkinRewardResultPanel::AddCard(const std::string& id) {
  auto& skins = *_heroSkinService;
  HeroSkinCategory category = skins.GetCategory(id);
  const Rarity rarity = CardRarity(skins.GetRarity(id));
  UIPicture& card = AddCardFrame(*this, rarity).Size(CardSize).CenterY(40);
  UIPicture& art = AddCardArt(card, rarity).FillX(44, 44).FillY(130, 44);
  AddPips(card, rarity).Bottom(48);

  // Only one of the three ids is filled. For a won head, Resolve therefore adds the default body,
  // so nothing else on the card passes for the prize.
  HeroLook look{.FullSkinId = category == HeroSkinCategory::Full ? id : "",
                .BodyId = category == HeroSkinCategory::Body ? id : "",
                .HeadId = category == HeroSkinCategory::Head ? id : ""};
  SceneObject& stage = AddStage(art, "hero");
  stage.Get<UIRect>().Center({-14, -215});
  AddHeroFigure(stage, skins.Resolve(look), HeroLookPose::Standing).SetLocalScale(FigureScale);
  // Runs the parts that AddHeroFigure made, in real time, so the hero also moves while the game's
  // time stands still.
  stage.Add<Animator>("crew").Unscaled = true;
  return card.Object();
}

Task<> SkinRewardResultPanel::ShowSkin(const std::string& id) {
  // The card of the last call stays until here, so a second skin would otherwise lie on top of it.
  if (_card) _card->Destroy();
  _card = AddCard(id);
  for (auto& button : {continueButton, skinsButton}) button->HideImmediately();
  Show();
  // Set before the first wait, or the card could be seen at full size before it grows.
  _card->SetLocalScale(0);
  _audioService->PlaySound(UISoundType::SmallReward);
  // The overshoot carries the card past its full size before it settles at 1.
  co_await TweenScale(*_card, 1, ItemScaleDuration).Ease(Ease::OutBack, Overshoot).Unscaled();
  for (auto& button : {continueButton, skinsButton}) button->Show();
}

}  // namespace Game::inline HeroSkins
