// Shows trains as the game draws them:
//
//   train-pictures stack OUT.png [PLACE]    with one to five blocks, side by side
//   train-pictures drive OUT.png [PLACE]    twelve moments of two seconds of a departure
//   train-pictures fight OUT.png [PLACE]    raiders at a train with guns, every few seconds
//   train-pictures elites OUT.png [PLACE]   each kind of elite on its way and at the train
#include <cstdio>
#include <map>

#include "Engine/Animation/FigureObjects.hpp"
#include "Engine/App/Window.hpp"
#include "Engine/Graphics/DrawList.hpp"
#include "Engine/Graphics/Pictures.hpp"
#include "Engine/Graphics/Renderer.hpp"
#include "Engine/Graphics/SceneRenderer.hpp"
#include "Engine/Graphics/ScreenFit.hpp"
#include "Engine/Storage/Preferences.hpp"
#include "Engine/World/World.hpp"
#include "Features/Enemies/EnemiesInstaller.hpp"
#include "Features/Enemies/Factory/IEnemyFactory.hpp"
#include "Features/Enemies/Mobs/MovableEnemy.hpp"
#include "Features/Infrastructure/Damage/HealthComponent.hpp"
#include "Features/Infrastructure/Layers/GameLayers.hpp"
#include "Features/Infrastructure/Sorting/OrderInLayerConstants.hpp"
#include "Features/Infrastructure/Sorting/SortingGroupComponent.hpp"
#include "Features/LevelCamera/ParallaxController.hpp"
#include "Features/Levels/CleanUpService.hpp"
#include "Features/Levels/GameplayHolderService.hpp"
#include "Features/Levels/ILevelFactory.hpp"
#include "Features/Levels/LevelData.hpp"
#include "Features/Levels/LevelFinishProgressHandler.hpp"
#include "Features/Levels/LevelFrameInstaller.hpp"
#include "Features/Passengers/BlockPassengerView.hpp"
#include "Features/PlayerTower/Health/TowerHealthable.hpp"
#include "Features/PlayerTower/Movement/TowerMover.hpp"
#include "Features/PlayerTower/TowerBuilderService.hpp"
#include "Features/PlayerTower/TowerInstaller.hpp"
#include "Features/Weapons/Block/IBlockWeaponService.hpp"
#include "Features/Weapons/Runtime/IWeaponsRuntimeController.hpp"
#include "Features/Weapons/WeaponsInstaller.hpp"
#include "MirvexExtensions/Mirvex.hpp"
#include "Scripts/GeneralServices/GeneralServicesInstaller.hpp"
#include "Scripts/GeneralServices/WorldServicesInstaller.hpp"
#include "Scripts/Infrastructure/Scene/GameSceneComponentsProvider.hpp"
#include "Scripts/Infrastructure/Scene/SceneService.hpp"
#include "Scripts/Modules/Progress/ILocalSaveService.hpp"
#include "Scripts/Modules/Progress/ProgressInstaller.hpp"

using namespace Game;

namespace {

// The game's scene without its windows.
class Stage {
 public:
  Stage() {
    SetupGameLayers(_world.Physics());
    Pictures::LoadAtOnce(true);
    _figures = PictureGroup("figures");
    _container.BindExisting<Preferences>(_preferences);
    WorldServicesInstaller::Install(_container);
    ProgressInstaller::Install(_container);
    GeneralServicesInstaller::Install(_container);
    TowerInstaller::Install(_container);
    LevelFrameInstaller::Install(_container);
    WeaponsInstaller::Install(_container);
    _container.Bind<CleanUpService, ICleanUpService>();
    _container.Bind<GameplayHolderService, ITowerHolder, ILevelContext, IGameUIHolder, ILevelAudioContext,
                    ILevelSessionState>();
    _container.Bind<LevelFinishProgressHandler, ILevelFinishProgressHandler>();
    _container.Bind<SceneService<KestrowGameSceneComponentsProvider>,
                    ISceneService<KestrowGameSceneComponentsProvider>>();
    TowerInstaller::InstallGameScene(_container);
    LevelFrameInstaller::InstallGameScene(_container);
    WeaponsInstaller::InstallGameScene(_container);
    EnemiesInstaller::InstallGameScene(_container);
    Container::SetGame(&_container);

    SceneObject& root = _world.Scenes().Open(SceneNames::GameScene, &_container).AddRoot("Game");
    root.Add<KestrowGameSceneComponentsProvider>().Root = root.AddChild("Level");
    Get<Mirvex>().init();
    Get<ICameraService>().Initialize();
    Get<ILocalSaveService>().Initialize();
    for (IInitializable* service : _container.All<IInitializable>()) service->Initialize();
  }
  ~Stage() { Container::SetGame(nullptr); }

  template <class T>
  T& Get() {
    return _container.Get<T>();
  }

  void Build(int level) {
    Task<LevelData*> task = Get<ILevelFactory>().CreateLevel(level);
    while (!task.IsOver()) _world.Frame();
    auto& follow = Get<CameraFollowService>();
    follow.SetCameraFollowEnabled(true);
    follow.SetCustomOffset(CameraFollowService::LevelOffset);
    follow.ForceUpdateCameraPosition();
    Get<ILevelContext>().CurrentLevel->parallax->StartMoveParallax();
  }
  Tower& Train() { return *Get<ITowerHolder>().Tower; }
  void AddWagon(int id) {
    Get<TowerBuilderService>().CreateNewBlock(Train(), *Get<IBlockConfigService>().GetBlockConfigByID(id),
                                              false);
  }

  // Somebody for each free slot, to see how they sit.
  void Fill() {
    const char* crew[] = {"crew-hero",  "crew-gunslinger", "crew-barman",
                          "crew-diver", "crew-medic",      "crew-angel"};
    auto& guns = Get<IBlockWeaponService>();
    for (BlockWeaponType gun : guns.UnselectedWeaponTypes())
      if (guns.RemainingWeaponSlots() > 0) guns.CreateNewBlockWeaponAndAttach(gun);

    auto& train = Get<ITowerPersistentDataService>();
    for (int block = 0; block < train.BlocksCount(); ++block)
      for (auto& slot : std::vector(train.Blocks()[size_t(block)]->blockSlots)) {
        if (slot->isUsing || slot->blockSlotType != BlockSlotType::Passenger) continue;
        slot->isUsing = true;
        SceneObject& guest = _world.Scenes().Permanent().AddRoot("guest");
        auto& view = guest.Add<BlockPassengerView>();
        view.SortingGroup = guest.Add<SortingGroup>();
        SceneObject& figure = AddFigure(guest, crew[_guest++ % 6]);
        figure.FindChild("legs")->SetActive(false);
        if (block != 0) figure.SetLocalScale(0.88f), figure.SetLocalPosition({-0.05f, -0.62f});
        Get<ITowerViewService>().AttachToTower(train.GetExistingSlotAddress(*slot), view, slot);
      }
  }

  // ---- a battle without its rules
  MovableEnemy& AddRaider(EnemyBalanceType type, RoadType road, float x, float speed = 2) {
    EnemyCreateData data;
    data.SpawnXPos = x;
    data.SpawnData.enemyType = type;
    data.SpawnData.roadType = road;
    data.SpawnData.speed = speed;
    MovableEnemy& enemy = *Get<IEnemyFactory>().Create(data);
    enemy.Object().Get<SortingGroupComponent>().SetSortingOrder(
        OrderInLayerConstants::GetRoadSortingOrder(int(enemy.RoadType)) - int(_raiders.size()));
    _raiders.push_back(enemy);
    return enemy;
  }
  void Fight(float seconds) {
    auto& guns = Get<IWeaponsRuntimeController>();
    guns.StartAttackFlow();
    const AttackList train{*Train().TowerHealthable};
    for (int frame = 0; frame < int(seconds * 60); ++frame) {
      std::erase_if(_raiders, [](auto& raider) { return !raider || !raider->IsAlive(); });
      for (auto& raider : _raiders) {
        raider->Move();
        if (frame % 3 == 0) raider->AttackCheck(train);
      }
      guns.UpdateAvailableTargets(Targets(_raiders.begin(), _raiders.end()));
      _world.Frame();
    }
  }

  void Run(float seconds) { _world.Run(seconds); }
  Image Draw(int width, int height) {
    DrawList list;
    SceneRenderer().Draw(list);
    return _renderer.DrawImage(list, width, height);
  }

 private:
  Window _window{{.headless = true, .headlessWidth = 1080, .headlessHeight = 2400}};
  Renderer _renderer;
  Preferences _preferences{Preferences::InMemory};
  World _world;
  Container _container{"pictures"};
  PictureGroup _figures;
  std::vector<Ref<MovableEnemy>> _raiders;
  int _guest = 0;
};

Image Join(const std::vector<Image>& images) {
  Image all{0, images[0].height, {}};
  for (const Image& image : images) all.width += image.width;
  all.pixels.resize(size_t(all.width) * size_t(all.height));
  int x = 0;
  for (const Image& image : images) {
    for (int y = 0; y < image.height; ++y)
      std::copy_n(&image.pixels[size_t(y) * size_t(image.width)], image.width,
                  &all.pixels[size_t(y) * size_t(all.width) + size_t(x)]);
    x += image.width;
  }
  return all;
}

Image ShowStacks(int level) {
  Stage stage;
  stage.Build(level);
  std::vector<Image> images;
  for (int wagon : {0, 4, 8, 7, 13}) {
    if (wagon) stage.AddWagon(wagon);
    stage.Fill();
    stage.Run(1.5f);
    images.push_back(stage.Draw(540, 1200));
  }
  return Join(images);
}

Image ShowDrive(int level) {
  Stage stage;
  stage.Build(level);
  stage.AddWagon(4);
  stage.Fill();
  stage.Run(1);
  Task<> drive = stage.Train().Mover->CustomMove(30, {}, true);
  std::vector<Image> images;
  for (int i = 0; i < 12; ++i) {
    stage.Run(2.0f / 12);
    images.push_back(stage.Draw(270, 600));
  }
  return Join(images);
}

Image ShowFight(int level) {
  Stage stage;
  stage.Build(level);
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
      MovableEnemy& raider = stage.AddRaider(type, RoadType(1 + i % 3), 5 + float(i) * 0.7f);
      raider.SetFullHealth(raider.HealthComponent().FullHealth() * 3);  // to see them at the train
    }
    stage.Fight(2.2f);
    images.push_back(stage.Draw(720, 1600));
  }
  return Join(images);
}

Image ShowElites(int level) {
  std::vector<Image> images;
  for (int type = int(EnemyBalanceType::EliteSwatShield); type <= int(EnemyBalanceType::EliteSawJeep);
       ++type) {
    if (EnemyBalanceType(type) == EnemyBalanceType::FlyingShooter) continue;
    Stage stage;
    stage.Build(level);
    stage.AddRaider(EnemyBalanceType(type), RoadType::Middle, 4);
    for (float seconds : {1.0f, 4.0f}) {
      stage.Fight(seconds);
      images.push_back(stage.Draw(360, 800));
    }
  }
  return Join(images);
}

}  // namespace

int main(int count, char** words) {
  const std::map<std::string_view, Image (*)(int)> shows = {
      {"stack", ShowStacks}, {"drive", ShowDrive}, {"fight", ShowFight}, {"elites", ShowElites}};
  auto show = shows.find(count > 2 ? words[1] : "");
  if (show == shows.end()) {
    std::fprintf(stderr, "train-pictures stack|drive|fight|elites OUT.png [LEVEL]\n");
    return 2;
  }
  WritePng(words[2], show->second(count > 3 ? std::atoi(words[3]) : 1));
}
