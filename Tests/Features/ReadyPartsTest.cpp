/*
 * Holds lists of short promises about helpers, services, wagons and movement, each with code that
 * tells whether it is kept. Check runs a list in order in one world with one train, so what a case
 * leaves behind is met by the next one. Many cases act, let a frame or some seconds pass, and
 * compare the state before and after. The sound test at the end needs no train and builds its own
 * world around a listener that writes down what is played and ended.
 */
#include <stack>

#include "Engine/Core/Console.hpp"
#include "Engine/Physics/Body.hpp"
#include "Features/Buffs/IBlockWeaponEvoService.hpp"
#include "Features/Cards/BlockWeaponChoiceResolver.hpp"
#include "Features/Cards/CardsService.hpp"
#include "Features/Cards/GiveOut/CardsRerollHandler.hpp"
#include "Features/Cards/Random/RandomCards.hpp"
#include "Features/Enemies/Attack/MeleeAttackers.hpp"
#include "Features/Enemies/Looks/SkinRandomizer.hpp"
#include "Features/Energy/IEnergyService.hpp"
#include "Features/HeroSkins/IHeroSkinService.hpp"
#include "Features/Infrastructure/BlockDestroyedEffectArea.hpp"
#include "Features/Infrastructure/EffectParticleSizeComponent.hpp"
#include "Features/Infrastructure/ParticlePlayerFromAnimator.hpp"
#include "Features/PlayerTower/Blocks/Block.hpp"
#include "Features/PlayerTower/Health/TowerShield.hpp"
#include "Features/PlayerTower/Movement/CheckPressureLogic.hpp"
#include "Features/PlayerTower/Movement/TowerMover.hpp"
#include "Features/PlayerTower/Movement/TowerTowingWheels.hpp"
#include "Features/PlayerTower/View/Portal.hpp"
#include "Features/PlayerTower/View/PortalHandleComponent.hpp"
#include "Features/Rewards/InLevelCurrencyService.hpp"
#include "Scripts/Extensions/CollectionExtensions.hpp"
#include "Scripts/Extensions/IndexGenerator.hpp"
#include "Scripts/Extensions/TweenExtensions.hpp"
#include "Scripts/GeneralServices/Audio/AudioPlayerComponent.hpp"
#include "Scripts/GeneralServices/Effects/EffectPlayer.hpp"
#include "Scripts/Infrastructure/Entry/LoadingScreenComponent.hpp"
#include "Scripts/Modules/ViewSystem/IUIFactory.hpp"
#include "Tests/Features/PlayerTower/OnRoadTest.hpp"
#include "Tests/Silent.hpp"

namespace Game {
namespace {

// Templates and new features may use these parts, though nothing that ships does yet.
struct ReadyPartsTest : OnRoadTest {
  // The text is the message shown on failure. The check is a function, so it runs only when Check
  // reaches it, not when the list is built.
  struct Case {
    const char* promise;
    std::function<bool()> isKept;
  };

  static void Check(std::initializer_list<Case> cases) {
    // EXPECT rather than ASSERT lets the later cases run after a broken one.
    for (const Case& one : cases) EXPECT_TRUE(one.isKept()) << one.promise;
  }
  // A new child for each call keeps the components of one case away from those of another.
  SceneObject& AddPart() { return Train().Object().AddChild("part"); }
};

TEST_F(ReadyPartsTest, SmallHelpersKeepTheirPromises) {
  auto addParticles = [this] { return Ref(AddEffect(AddPart(), "marked-number")); };
  // For the first case the legs are 5 and 4, which make 9, and a single point has no leg and so no
  // length.
  Check({
      {"the length of a line counts each of its legs",
       [] { return GetLength({{0, 0}, {3, 4}, {3, 0}}) == 9 && GetLength({{3, 4}}) == 0; }},
      {"a stored number comes before that of the name",
       [] {
         return DataAssetIdentifier{"saw", 7}.Id() == 7 &&
                DataAssetIdentifier{"saw"}.Id() == GenerateIndex("saw");
       }},
      {"a shuffled stack keeps its elements",
       [] {
         // Each element is in another decimal place, so one that is lost, or doubled in the place
         // of another, changes the sum of 111. The new order isn't looked at.
         std::stack<int> stack({1, 10, 100});
         Shuffle(stack);
         int sum = 0;
         for (; !stack.empty(); stack.pop()) sum += stack.top();
         return sum == 111;
       }},
      {"the loading screen speaks the system's language, else English",
       [] {
         return SupportButtonComponent::GetLocalize("fr") == "assistance" &&
                SupportButtonComponent::GetLocalize("xx") == "support";
       }},
      {"particles change their size only when each has its own",
       [&] {
         // Catches the error that the first Resize is expected to log, so that it can be counted.
         ConsoleRecorder errors;
         auto& sizes = AddPart().Add<EffectParticleSizeComponent>();
         sizes._resizableParticles = {addParticles()};
         const float before = sizes._resizableParticles[0]->Settings.size.least;
         sizes.Resize(before + 1);
         const bool isRefused = sizes._resizableParticles[0]->Settings.size.least == before &&
                                errors.Count(ConsoleKind::Error) == 1;
         sizes._defaultSizes = {1};
         sizes.Resize(before + 1);
         return isRefused && sizes._resizableParticles[0]->Settings.size.least == before + 1;
       }},
      {"a clip plays, stops and restarts particles by their index",
       [&] {
         auto& player = AddPart().Add<ParticlePlayerFromAnimator>();
         player._particles = {addParticles(), addParticles()};
         player.PlayParticlesAtIndex(1);
         // Index 2 is one past the end and must neither fail nor start anything.
         player.RestartParticlesAtIndex(2);
         const bool isSecondOnly = !player._particles[0]->IsEmitting() && player._particles[1]->IsEmitting();
         player.StopParticlesAtIndex(1);
         return isSecondOnly && !player._particles[1]->IsEmitting();
       }},
      {"a part of the body whose skin doesn't fit keeps its pictures",
       [&] {
         ConsoleRecorder errors;
         auto& skin = AddPart().Add<RandomBlockingSkin>();
         Ref<SpriteRenderer> legs = AddPart().Add<SpriteRenderer>("fx-shadow"),
                             head = AddPart().Add<SpriteRenderer>("fx-shadow");
         const Engine::Picture* shadow = head->Picture();
         skin._bottomSpriteRenderers = {legs}, skin._headSpriteRenderers = {head};
         // One picture fits the one renderer of the legs, while two for one head don't: the head
         // stays as it was and one error is logged.
         skin.SetSkin({.EnemyBottomSkins = {{"fx-stone"}}, .EnemyHeadSkins = {{"fx-stone", "fx-stone"}}}, 0);
         return legs->Picture() != shadow && head->Picture() == shadow &&
                errors.Count(ConsoleKind::Error) == 1;
       }},
      {"what a lost wagon pushes away is pushed for half a second",
       [&] {
         // Both objects are roots at a height of 500, so neither the train nor the road gets in
         // their way.
         SceneObject& area = world.Scenes().Permanent().AddRoot("push");
         area.SetPosition(Vec2{0, 500});
         area.Add<Collider>().SetShape(Shape::Box({}, {4, 4}));
         area.Get<Collider>().SetTrigger(true);
         area.Add<BlockDestroyedEffectArea>().force = {1, 0};
         SceneObject& stone = world.Scenes().Permanent().AddRoot("stone");
         stone.SetPosition(Vec2{0, 500});
         Body& body = stone.Add<Body>();
         // Without gravity only the area can change the speed.
         body.SetGravityScale(0);
         stone.Add<Collider>().SetShape(Shape::Box({}, {1, 1}));
         // This is past the half second, so the second run must add no more speed; it may still
         // lose some.
         world.Run(0.6f);
         const float speed = body.Velocity().x;
         world.Run(0.3f);
         return speed > 0 && body.Velocity().x <= speed;
       }},
  });
}

TEST_F(ReadyPartsTest, ServicesOfARunKeepTheirPromises) {
  auto& energy = Get<IEnergyService>();
  // The counts of the run are shared by the cases below, each of which reads its own currency.
  auto& earned = Get<LevelRunRewardsService>();
  auto& blocks = Get<IBlockConfigService>();
  Check({
      {"a shield can end before its time",
       [&] {
         TowerShield& shield = *Train().TowerShield;
         shield.Activate(1, 60);
         // With the order set to 7 the flash must still lie above the shield.
         shield.SetSortingOrder(7);
         shield.Deactivate();
         world.Run(0.4f);
         return !shield.Object().IsActive() && shield.shield->Order() < shield.flash->Order();
       }},
      {"an effect that is cut short tells its end once and goes back",
       [&] {
         ConsoleRecorder warnings;
         EffectPlayer& effect = *Get<IEffectsService>().GetEffect(EffectName::WeaponUpgrade);
         int ends = 0;
         Connection end = effect.EffectFinished.Connect([&](EffectPlayer&) { ++ends; });
         CancelSource haste;
         Task<> playing = effect.PlayAsync(haste.Token());
         // One frame shows that the effect really runs before it is cut short; otherwise the end
         // could be told for one that never played.
         world.Frame();
         const bool hasPlayed = effect.Object().IsActive() && ends == 0;
         haste.Cancel();
         world.Frame();
         return hasPlayed && ends == 1 && playing.IsOver() && !effect.Object().IsActive();
       }},
      {"counters hold back energy that still flies, and never less than none",
       [&] {
         // A negative amount leaves no debt behind: the 3 count in full instead of making -2.
         energy.QueueVisualAdd(-5);
         energy.QueueVisualAdd(3);
         return energy.PendingVisualAmount() == 3;
       }},
      {"a skin brings all its pictures, an unknown one none",
       [&] {
         auto& skins = Get<IHeroSkinService>();
         auto hasPictures = [&](std::string_view id) {
           // Adding the answers gives the number of pictures found, so a skin with only one or two
           // fails both checks.
           return !skins.GetFullSkinHeadCardSprite(id).empty() + !skins.GetPreviewSprite(id).empty() +
                  !skins.GetRarityBackSprite(id).empty();
         };
         return hasPictures("full_boss_2") == 3 && hasPictures("full_boss_99") == 0;
       }},
      {"a run counts the energy that it has earned",
       [&] {
         earned.AddEnergy(-2);
         earned.AddEnergy(4);
         return earned.Amount(CurrencyType::Energy) == 4;
       }},
      {"gems that fly to any object are in the wallet at once, and count for the run",
       [&] {
         Task<> windows = Get<IUIFactory>().Initialize();  // one shows the flight
         auto& gems = *Get<ICurrencyWallet>().TryGet(CurrencyType::Gem);
         const int64_t before = gems.Amount();
         Get<InLevelCurrencyService>().AddCurrency(CurrencyType::Gem, 5, {}, Train().Object(),
                                                   PositionType::world);
         // No frame has passed since the call, so the wallet can't have waited for the flight.
         return gems.Amount() == before + 5 && earned.Amount(CurrencyType::Gem) == 5;
       }},
      {"cards draw only wagons of the wanted kind",
       [&] {
         auto& cards = Get<CardsRerollHandler>();
         auto drawsOnly = [&](const std::vector<int>& ids) {
           // A draw is random, so one hit proves little and it is repeated 20 times.
           for (int i = 0; i < 20; ++i)
             if (!Contains(ids,
                           cards.Reroll(CardDataFactory::CreateCard(CardType::Block, 0, 0))->inTypeIndex))
               return false;
           return true;
         };
         cards.SetBlocksOnlyWith(BlockSlotType::Passenger);
         const bool isWithSeats = drawsOnly(blocks.GetBlockIDsWithAny(BlockSlotType::Passenger));
         cards.SetBlocksOnlyWith(BlockRarityType::Rare);
         return isWithSeats && drawsOnly(blocks.GetBlockIDsWithAny(BlockRarityType::Rare));
       }},
      {"a train may start with two or three wagons for guns",
       [&] {
         // Only the growth counts, whatever the train had before.
         const size_t before = Train().Blocks->List.size();
         Get<CardsService>().CreateStartBlocks();
         const size_t more = Train().Blocks->List.size() - before;
         return more >= 2 && more <= 3;
       }},
      {"a random grade goes first to a gun that isn't mounted",
       [&] {
         RandomEvoluteWeaponCardData card;
         // TryShuffle fills the card, so it has to come first; the fields mean nothing before.
         return card.TryShuffle(Get<RandomEvoluteWeaponBuilder>()) && card.rarityIndex == 0 &&
                !Get<ITowerPersistentDataService>().HasWeapon(card.blockWeaponType());
       }},
      {"a chip's card makes the mounted gun of its kind evolve",
       [&] {
         // The gun is mounted first, as the card is meant for one that the train carries.
         Mount(BlockWeaponType::MachineGun);
         BlockWeaponBuffCardData card;
         card.inTypeIndex = int(BlockWeaponType::MachineGun);
         Get<BlockWeaponChoiceResolver>().ApplyBlockWeaponEvoBuff(card);
         return Get<IBlockWeaponEvoService>().GetWeaponEvoLevelIndex(BlockWeaponType::MachineGun) == 1;
       }},
  });
}

TEST_F(ReadyPartsTest, WagonsKeepTheirPromises) {
  // The first two cases look for this laser and for a weapon slot in use.
  Mount(BlockWeaponType::Laser);
  auto& views = Get<ITowerViewService>();
  Block& wagon = *Train().Blocks->List.back();
  Check({
      {"a gun is found by its kind",
       [&] {
         auto* mount = views.GetBlockWeaponView(BlockWeaponType::Laser);
         return mount && views.GetAllWeaponViews() == std::vector{mount} &&
                !views.GetBlockWeaponView(BlockWeaponType::Saw);
       }},
      {"the first slot of a kind is found, also when it is taken",
       [&] {
         // In spite of the method's name the slot may be in use, and here it is.
         auto* slot = views.GetEmptySlotView(BlockSlotType::Weapon);
         return slot && slot->IsUsing() && !views.GetEmptySlotView(BlockSlotType::None);
       }},
      {"stars fly around a wagon whose gun gets better",
       [&] {
         // Counts the live particles of all systems below the wagon, so it doesn't matter which of
         // them an animation uses.
         auto flying = [&] {
           int count = 0;
           for (auto* system : wagon.Object().FindAllBelow<ParticleSystem>()) count += system->Count();
           return count;
         };
         const int before = flying();
         wagon.PlayAttachWeaponAnimation();
         world.Frame();
         const int withDust = flying();
         wagon.PlayUpgradeWeaponAnimation();
         world.Frame();
         // The dust may still fly, so the stars are measured against the count with dust and not
         // against the start.
         return withDust > before && flying() > withDust;
       }},
      {"a wagon that is lost falls over",
       [&] {
         wagon.PlayUpgradeBlockAnimation();
         world.Run(1);
         // The upgrade must leave the wagon straight, or the tilt afterwards would prove nothing.
         const float upright = wagon.Object().LocalAngle();
         wagon.PlayDestroyBlockAnimation();
         world.Run(1);
         return upright == 0 && wagon.Object().LocalAngle() != 0;
       }},
  });
}

TEST_F(ReadyPartsTest, OtherWaysToMoveKeepTheirPromises) {
  TowerMover& mover = *Train().Mover;
  Check({
      {"a portal opens above the train and goes by itself",
       [&] {
         Train().PortalHandle->LevelStartPortal();
         // The portal may hang anywhere in the scene tree, so the search starts at the topmost
         // parent.
         SceneObject* top = &Train().Object();
         while (top->Parent()) top = top->Parent();
         Ref<Portal> portal = top->FindBelow<Portal>();
         const bool isAbove = portal && portal->Object().Position().y > Train().Object().Position().y + 5;
         world.Run(5);
         // The Ref turns empty when its portal is destroyed, which shows that it went by itself.
         return isAbove && !portal;
       }},
      {"wheels spin on the spot while a raider holds the train",
       [&] {
         MovableEnemy& raider = AddRaider(EnemyBalanceType::MediumMob, 0);
         raider.Object().SetPosition(Train().wallCollider->Object().Position());
         CancelSource end;
         Task<> look = Train().TowingWheels->CheckEnemyHitInTower(end.Token());
         world.Frame();
         const bool isSpinning = Train().TowingWheels->IsTowingWheels;
         end.Cancel();
         world.Frame();
         // The raider is taken away so that it doesn't hold the train in the next case.
         raider.Object().Destroy();
         return isSpinning && !Train().TowingWheels->IsTowingWheels;
       }},
      {"a train that is driven by force gets there, and can't be pushed back",
       [&] {
         const float goal = Train().Object().Position().x + 2;
         Task<> drive = mover.OverclockingMovePhysic(goal, {});
         world.Run(10);
         Body& body = Train().Object().Get<Body>();
         // Pretends that the train has once been 1 further, so it now counts as pushed back: its
         // mass grows and its speed along the road has to be 0.
         float furthest = body.Position().x + 1;
         const float mass = body.Mass();
         const bool hasArrived = drive.IsOver() && body.Position().x >= goal;
         CheckPressureLogic::Check(body, mass, furthest);
         return hasArrived && body.Mass() > mass && body.Velocity().x == 0;
       }},
  });
}

TEST(ReadyPartsSoundTest, PartsPlayAndEndTheirSounds) {
  // Overrides the two calls that matter here and inherits the rest from NoAudio. The lists keep
  // views, not copies, so the text of a sound has to outlive the call.
  struct Listener final : NoAudio {
    std::vector<std::string_view> played, ended;
    void PlaySound(SoundName sound, float, bool, MixerType, std::optional<float>) override {
      played.push_back(sound.Text());
    }
    void TryStopSound(SoundName sound) override { ended.push_back(sound.Text()); }
  } listener;
  // Listener, container and world are made in this order because each is used by the next, and
  // they are destroyed the other way round.
  Container services("sounds");
  services.BindExisting<Listener, IAudioService>(listener);
  World world;
  SceneObject& raider = world.Scenes().Open("road", &services).AddRoot("raider");

  raider.Add<AudioPlayerComponent>().PlaySound(SoundType::MobDeath);
  EXPECT_THAT(listener.played, testing::ElementsAre("MobDeath"));

  auto& look = raider.Add<AttackDescription>();
  // Init gets the description with its sound already set; the sound is ended only when the
  // attacker goes.
  look.SoundType = SoundType::MobAttackMelee;
  raider.Add<DefaultEnemyAttacker>().Init(1, look);
  EXPECT_THAT(listener.ended, testing::IsEmpty());
  raider.Destroy();
  world.Frame();
  EXPECT_THAT(listener.ended, testing::ElementsAre("MobAttackMelee"));
}

}  // namespace
}  // namespace Game
