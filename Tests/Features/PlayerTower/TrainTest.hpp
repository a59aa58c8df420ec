/*
 * Builds the services around the train in a container for each test, loads the progress and can do
 * so again to imitate a new start of the game. The in-memory preferences outlive the container and
 * carry the save across.
 */
#pragma once
#include <gmock/gmock.h>

#include "Engine/Core/Console.hpp"
#include "Engine/Storage/Preferences.hpp"
#include "Engine/World/World.hpp"
#include "Features/Passengers/PassengersInstaller.hpp"
#include "Features/PlayerTower/TowerInstaller.hpp"
#include "MirvexExtensions/Mirvex.hpp"
#include "Scripts/GeneralServices/GeneralServicesInstaller.hpp"
#include "Scripts/Infrastructure/IInitializable.hpp"
#include "Scripts/Modules/Progress/ILocalSaveService.hpp"
#include "Scripts/Modules/Progress/ProgressInstaller.hpp"
#include "Tests/Silent.hpp"

namespace Game {

// The train's services with the tables that ship, but without a scene.
struct TrainTest : testing::Test {
  TrainTest() { Restart(); }

  // What was saved is all that the next start knows.
  void Restart() {
    container = std::make_unique<Container>("test");
    container->BindExisting<Preferences>(preferences);
    ProgressInstaller::Install(*container);
    GeneralServicesInstaller::Install(*container);
    container->Bind<NoOffers, IShopOffersService>();
    TowerInstaller::Install(*container);
    PassengersInstaller::Install(*container);
    TowerInstaller::InstallGameScene(*container);
    Get<Mirvex>().init();
    Get<ILocalSaveService>().Initialize();
    Get<ILocalSaveService>().LoadProgress(true);
    // Progress is loaded before this, so the services find the saved models when they initialize.
    for (IInitializable* service : container->All<IInitializable>()) service->Initialize();
  }
  // The reference holds until the next restart, which destroys the container and its services.
  template <class T>
  T& Get() {
    return container->Get<T>();
  }

  ConsoleRecorder console;
  World world;
  Preferences preferences{Preferences::InMemory};
  // Declared last and so destroyed first, while the preferences and the world that services may
  // use still exist.
  std::unique_ptr<Container> container;
};

}  // namespace Game
