// Shows trains as the game draws them:
//
//   train-pictures stack OUT.png [LEVEL]     with one to five blocks, side by side
//   train-pictures drive OUT.png [LEVEL]     twelve moments of two seconds of a departure
//   train-pictures fight OUT.png [LEVEL]     raiders at a train with guns, every few seconds
//   train-pictures reach OUT.png [LEVEL]     bullets, flame and frost from the top of one to five blocks
//   train-pictures evolve OUT.png [LEVEL]    the guns at each of their levels
//   train-pictures worn OUT.png [LEVEL]      the train at less and less health
//   train-pictures crowd OUT.png [LEVEL]     sixty raiders under fire
//   train-pictures places OUT.png [LEVEL]    the places of fifteen levels, from this one on
//   train-pictures elites OUT.png [LEVEL]    each kind of elite on its way and at the train
//   train-pictures guns OUT.png [LEVEL]      each gun firing; `chips` with all its chips
//   train-pictures arsenal OUT.png [LEVEL]   five guns with all their chips
#include <cstdio>
#include <map>

#include "Engine/App/Window.hpp"
#include "Engine/Graphics/DrawList.hpp"
#include "Engine/Graphics/Pictures.hpp"
#include "Engine/Graphics/Renderer.hpp"
#include "Engine/Graphics/SceneRenderer.hpp"
#include "Features/Buffs/IBlockWeaponEvoService.hpp"
#include "Features/Infrastructure/Damage/HealthComponent.hpp"
#include "Features/LevelCamera/CameraFollowService.hpp"
#include "Features/LevelCamera/ParallaxController.hpp"
#include "Features/Passengers/IPassengerHolder.hpp"
#include "Features/Passengers/IPassengerService.hpp"
#include "Features/PlayerTower/Health/TowerHealthable.hpp"
#include "Features/PlayerTower/IPlayerOnTowerService.hpp"
#include "Features/PlayerTower/Movement/TowerMover.hpp"
#include "Features/PlayerTower/TowerBuilderService.hpp"
#include "Features/Weapons/Block/IBlockWeaponService.hpp"
#include "Scripts/Modules/Levels/ILevelContext.hpp"
#include "Scripts/Modules/Levels/LevelData.hpp"
#include "Tests/Features/Levels/TrainOnRoad.hpp"
#include "Tests/Features/Weapons/Arming.hpp"
#include "Tools/SideBySide.hpp"

using namespace Game;

namespace {

// What the camera sees of a train on the road.
class Stage {
 public:
  explicit Stage(int level) : _road(level) {
    auto& follow = _road.Get<CameraFollowService>();
    follow.SetCameraFollowEnabled(true);
    follow.SetCustomOffset(CameraFollowService::LevelOffset);
    follow.ForceUpdateCameraPosition();
    _road.Get<ILevelContext>().CurrentLevel->parallax->StartMoveParallax();
    Train().TowerHealthable->SetFullHealth(1000);
  }

  Tower& Train() { return _road.Train(); }
  TrainOnRoad& Road() { return _road; }
  void AddWagon(int id) { _road.AddWagon(id); }

  // Somebody for each free slot, to see how they sit.
  void Fill() {
    auto& train = _road.Get<ITowerPersistentDataService>();
    auto& guns = _road.Get<IBlockWeaponService>();
    for (BlockWeaponType gun : guns.UnselectedWeaponTypes())
      if (train.HasWeaponSlots()) guns.CreateNewBlockWeaponAndAttach(gun);

    auto& hero = _road.Get<IPlayerOnTowerService>();
    if (!hero.CurrentMainPlayerOnTower) hero.CreateNew();
    auto& everybody = _road.Get<IPassengerHolder>().GetAllCommons();
    while (train.HasPassengerSlots())
      _road.Get<IPassengerService>().CreateNewPassenger(everybody[_guest++ % everybody.size()]);
  }

  void Run(float seconds) { _road.world.Run(seconds); }
  Image Draw(int width, int height) {
    DrawList list;
    list.SetPixels({float(width), float(height)});
    SceneRenderer().Draw(list);
    std::printf("%zu draw calls\n", list.Calls().size());
    return _renderer.DrawImage(list, width, height);
  }

 private:
  Window _window{{.headless = true, .headlessWidth = 1080, .headlessHeight = 2400}};
  Renderer _renderer;
  TrainOnRoad _road;
  PictureGroup _figures{"figures"};
  size_t _guest = 0;
};

Image ShowStacks(int level) {
  Stage stage(level);
  std::vector<Image> images;
  for (int wagon : {0, 4, 8, 7, 13}) {
    if (wagon) stage.AddWagon(wagon);
    stage.Fill();
    stage.Run(1.5f);
    images.push_back(stage.Draw(540, 1200));
  }
  return SideBySide(images);
}

Image ShowDrive(int level) {
  Stage stage(level);
  stage.AddWagon(4);
  stage.Fill();
  stage.Run(1);
  Task<> drive = stage.Train().Mover->CustomMove(30, {}, true);
  std::vector<Image> images;
  for (int i = 0; i < 12; ++i) {
    stage.Run(2.0f / 12);
    images.push_back(stage.Draw(270, 600));
  }
  return SideBySide(images);
}

Image ShowFight(int level) {
  Stage stage(level);
  stage.AddWagon(4);
  stage.AddWagon(8);
  stage.Fill();
  stage.Run(1);
  std::vector<Image> images;
  for (int moment = 0; moment < 4; ++moment) {
    for (int i = 0; i < 6; ++i) {
      EnemyBalanceType type = i % 4 == 3   ? EnemyBalanceType::MediumMob
                              : i % 2 == 1 ? EnemyBalanceType::MiniMobKnife
                                           : EnemyBalanceType::MiniMobAxe;
      MovableEnemy& raider = stage.Road().AddRaider(type, 5 + float(i) * 0.7f, RoadType(1 + i % 3));
      raider.SetFullHealth(raider.HealthComponent().FullHealth() * 3);  // to see them at the train
    }
    stage.Road().Fight(2.2f);
    images.push_back(stage.Draw(720, 1600));
  }
  return SideBySide(images);
}

// Eight raiders stand at the cowcatcher, where hero and gun must aim lowest.
Image ShowReach(int level) {
  constexpr int Wagons[] = {4, 8, 7, 13};
  std::vector<Image> images;
  for (BlockWeaponType gun :
       {BlockWeaponType::MachineGun, BlockWeaponType::FlameThrower, BlockWeaponType::CryoFlame})
    for (size_t blocks : {1u, 3u, 5u}) {
      Stage stage(level);
      stage.Road().Get<IBlockWeaponService>().CreateNewBlockWeaponAndAttach(gun);
      stage.Road().Get<IPlayerOnTowerService>().CreateNew();
      for (size_t i = 0; i + 1 < blocks; ++i) stage.AddWagon(Wagons[i]);
      for (int i = 0; i < 8; ++i)
        stage.Road()
            .AddRaider(i % 2 == 1 ? EnemyBalanceType::MiniMobKnife : EnemyBalanceType::MiniMobAxe,
                       4 + float(i) * 0.6f, RoadType(1 + i % 3))
            .SetFullHealth(5000);
      stage.Run(1);
      stage.Road().Fight(4.8f);
      images.push_back(stage.Draw(540, 1200));
    }
  return SideBySide(images);
}

Image ShowWear(int level) {
  Stage stage(level);
  for (int wagon : {4, 8}) stage.AddWagon(wagon);
  stage.Fill();
  HealthComponent& health = stage.Train().TowerHealthable->HealthComponent();
  std::vector<Image> images;
  for (float left : {0.7f, 0.5f, 0.3f, 0.1f}) {
    health.SetHealth(health.FullHealth() * left);
    stage.Run(1.5f);
    images.push_back(stage.Draw(720, 1600));
  }
  return SideBySide(images);
}

Image ShowPlaces(int level) {
  std::vector<Image> images;
  for (int i = 0; i < 15; ++i) {
    Stage stage(level + i);
    stage.AddWagon(4);
    stage.Fill();
    stage.Run(2);
    images.push_back(stage.Draw(360, 800));
  }
  return SideBySide(images);
}

Image ShowCrowd(int level) {
  Stage stage(level);
  for (int wagon : {4, 8, 7}) stage.AddWagon(wagon);
  stage.Fill();
  stage.Run(1);
  std::vector<Image> images;
  for (int wave = 0; wave < 4; ++wave) {
    for (int i = 0; i < 20; ++i)
      stage.Road()
          .AddRaider(i % 5 == 4 ? EnemyBalanceType::MediumMob : EnemyBalanceType::MiniMobAxe,
                     4 + float(i) * 0.25f, RoadType(1 + i % 3))
          .SetFullHealth(200);
    stage.Road().Fight(1.3f);
    images.push_back(stage.Draw(720, 1600));
  }
  return SideBySide(images);
}

Image ShowEvolution(int level) {
  Stage stage(level);
  for (int wagon : {4, 8, 7}) stage.AddWagon(wagon);
  stage.Fill();
  std::vector<Image> images;
  for (int evolution = 0; evolution <= IBlockWeaponEvoService::MaxEvoLevelIndex; ++evolution) {
    for (BlockWeaponType gun : stage.Road().Get<ITowerPersistentDataService>().GetCurrentBlockWeaponTypes()) {
      stage.Road().Get<IBlockWeaponEvoService>().SetEvoLevelIndex(gun, evolution);
      stage.Road().Get<IBlockWeaponService>().UpgradeWeapon(gun);
    }
    stage.Run(1.5f);
    images.push_back(stage.Draw(720, 1600));
  }
  return SideBySide(images);
}

// Two moments of each gun against a few raiders.
Image ShowGuns(int level, bool withChips) {
  std::vector<Image> images;
  for (const BlockWeaponKind& kind : BlockWeaponKinds()) {
    Stage stage(level);
    if (withChips)
      MountWithChips(kind.BlockWeaponType);
    else
      stage.Road().Get<IBlockWeaponService>().CreateNewBlockWeaponAndAttach(kind.BlockWeaponType);
    stage.AddWagon(4);
    stage.Run(1);
    for (int i = 0; i < 5; ++i)
      stage.Road()
          .AddRaider(EnemyBalanceType::MiniMobAxe, 7 + float(i) * 0.8f, RoadType(1 + i % 3))
          .SetFullHealth(2000);
    for (float seconds : {1.1f, 1.3f}) {
      stage.Road().Fight(seconds);
      images.push_back(stage.Draw(540, 1200));
    }
  }
  return SideBySide(images);
}

// The five guns that show most, with all their chips, against a crowd with carriers.
Image ShowArsenal(int level) {
  using enum BlockWeaponType;
  Stage stage(level);
  for (int wagon : {4, 7, 9, 12}) stage.AddWagon(wagon);
  for (BlockWeaponType gun : {FlameThrower, Boomerang, Rocket, Laser, Electrogun}) MountWithChips(gun);
  stage.Run(1);
  for (int i = 0; i < 12; ++i) {
    MovableEnemy& raider =
        stage.Road().AddRaider(i % 5 == 4 ? EnemyBalanceType::MediumMob : EnemyBalanceType::MiniMobAxe,
                               6 + float(i) * 0.6f, RoadType(1 + i % 3));
    raider.SetFullHealth(5000);
    raider.SetSpritesHighlightLayer(i % 5 == 1);
  }
  std::vector<Image> images;
  for (int moment = 0; moment < 4; ++moment) {
    stage.Road().Fight(0.95f);
    images.push_back(stage.Draw(720, 1600));
  }
  return SideBySide(images);
}

Image ShowElites(int level) {
  std::vector<Image> images;
  for (int type = int(EnemyBalanceType::EliteSwatShield); type <= int(EnemyBalanceType::EliteSawJeep);
       ++type) {
    if (EnemyBalanceType(type) == EnemyBalanceType::FlyingShooter) continue;
    Stage stage(level);
    stage.Road().AddRaider(EnemyBalanceType(type), 4);
    for (float seconds : {1.0f, 4.0f}) {
      stage.Road().Fight(seconds);
      images.push_back(stage.Draw(360, 800));
    }
  }
  return SideBySide(images);
}

}  // namespace

int main(int count, char** words) {
  const std::map<std::string_view, Image (*)(int)> shows = {
      {"stack", ShowStacks},
      {"drive", ShowDrive},
      {"fight", ShowFight},
      {"reach", ShowReach},
      {"evolve", ShowEvolution},
      {"worn", ShowWear},
      {"crowd", ShowCrowd},
      {"places", ShowPlaces},
      {"elites", ShowElites},
      {"arsenal", ShowArsenal},
      {"guns", [](int level) { return ShowGuns(level, false); }},
      {"chips", [](int level) { return ShowGuns(level, true); }}};
  Pictures::LoadAfter(0);
  auto show = shows.find(count > 2 ? words[1] : "");
  if (show == shows.end()) {
    std::fprintf(stderr,
                 "train-pictures stack|drive|fight|reach|evolve|worn|crowd|places|elites|guns|chips|arsenal "
                 "OUT.png [LEVEL]\n");
    return 2;
  }
  WritePng(words[2], show->second(count > 3 ? std::atoi(words[3]) : 1));
}
