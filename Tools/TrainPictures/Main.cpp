// Shows trains as the game draws them:
//
//   train-pictures stack OUT.png [PLACE]    with one to five blocks, side by side
//   train-pictures drive OUT.png [PLACE]    twelve moments of two seconds of a departure
#include <cstdio>
#include <cstring>

#include "Engine/Animation/FigureObjects.hpp"
#include "Engine/App/Window.hpp"
#include "Engine/Graphics/DrawList.hpp"
#include "Engine/Graphics/Pictures.hpp"
#include "Engine/Graphics/Renderer.hpp"
#include "Engine/Graphics/SceneRenderer.hpp"
#include "Engine/Graphics/ScreenFit.hpp"
#include "Engine/Storage/Preferences.hpp"
#include "Engine/World/World.hpp"
#include "Features/Infrastructure/Layers/GameLayers.hpp"
#include "Features/LevelCamera/ParallaxController.hpp"
#include "Features/Levels/CleanUpService.hpp"
#include "Features/Levels/GameplayHolderService.hpp"
#include "Features/Levels/ILevelFactory.hpp"
#include "Features/Levels/LevelData.hpp"
#include "Features/Levels/LevelFinishProgressHandler.hpp"
#include "Features/Levels/LevelFrameInstaller.hpp"
#include "Features/Passengers/BlockPassengerView.hpp"
#include "Features/PlayerTower/Movement/TowerMover.hpp"
#include "Features/PlayerTower/TowerBuilderService.hpp"
#include "Features/PlayerTower/TowerInstaller.hpp"
#include "Features/Weapons/Block/BlockWeapon.hpp"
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
    _container.Bind<CleanUpService, ICleanUpService>();
    _container.Bind<GameplayHolderService, ITowerHolder, ILevelContext, IGameUIHolder, ILevelAudioContext,
                    ILevelSessionState>();
    _container.Bind<LevelFinishProgressHandler, ILevelFinishProgressHandler>();
    _container.Bind<SceneService<KestrowGameSceneComponentsProvider>,
                    ISceneService<KestrowGameSceneComponentsProvider>>();
    TowerInstaller::InstallGameScene(_container);
    LevelFrameInstaller::InstallGameScene(_container);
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
    Get<TowerBuilderService>().CreateNewBlock(Train(), *Get<IBlockConfigService>().GetBlockConfigByID(id), false);
  }

  // Somebody for each slot, to see how they sit.
  void Fill() {
    const char* crew[] = {"crew-hero", "crew-gunslinger", "crew-barman", "crew-diver", "crew-medic", "crew-angel"};
    const char* guns[] = {"gun-machine", "gun-flame", "gun-plasma", "gun-cryo", "gun-rocket", "gun-electro"};
    auto& train = Get<ITowerPersistentDataService>();
    for (int block = 0; block < train.BlocksCount(); ++block)
      for (auto& slot : std::vector(train.Blocks()[size_t(block)]->blockSlots)) {
        if (slot->isUsing) continue;
        slot->isUsing = true;
        SlotAddress address = train.GetExistingSlotAddress(*slot);
        SceneObject& guest = _world.Scenes().Permanent().AddRoot("guest");
        auto& group = guest.Add<SortingGroup>();
        bool isHero = block == 0;
        if (slot->blockSlotType == BlockSlotType::Passenger) {
          auto& view = guest.Add<BlockPassengerView>();
          view.SortingGroup = group;
          SceneObject& figure = AddFigure(guest, crew[_guest++ % 6]);
          figure.FindChild("legs")->SetActive(false);
          if (!isHero) figure.SetLocalScale(0.88f), figure.SetLocalPosition({-0.05f, -0.62f});
          Get<ITowerViewService>().AttachToTower(address, view, slot);
        } else {
          group.SetOrder(-3805);
          auto& weapon = guest.Add<BlockWeapon>();
          weapon.View = guest.Add<WeaponView>();
          weapon.View->SortingGroup = group;
          AddFigure(guest, guns[_guest++ % 6]).SetLocalPosition({-0.03f, 0.03f});
          Get<ITowerViewService>().AttachToTower(address, weapon, slot);
        }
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

}  // namespace

int main(int count, char** words) {
  bool stack = count > 2 && !std::strcmp(words[1], "stack"), drive = count > 2 && !std::strcmp(words[1], "drive");
  if (!stack && !drive) {
    std::fprintf(stderr, "train-pictures stack|drive OUT.png [LEVEL]\n");
    return 2;
  }
  int level = count > 3 ? std::atoi(words[3]) : 1;
  WritePng(words[2], stack ? ShowStacks(level) : ShowDrive(level));
}
