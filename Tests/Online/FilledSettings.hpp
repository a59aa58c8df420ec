/*
 * Sets up a game whose publisher has filled in support pages, promotion, chat reports and game
 * servers, all served by one local server. FillSettings writes part of this into services of the
 * container and part into global instances, and binds a type that fills the remote document when
 * it is made. The destructor resets the globals, so a Publisher has to live as long as the game
 * that uses it.
 */
#pragma once
#include "MirvexExtensions/Promo/CrossPromoService.hpp"
#include "Scripts/Infrastructure/IInitializable.hpp"
#include "Tests/Online/Published.hpp"
#include "Tests/Online/Servers.hpp"
#include "packages/builds/ServerConfig.hpp"
#include "packages/chat/Chat.hpp"

namespace Game {

// A publisher who has filled all his settings, with his servers on 127.0.0.1.
class Publisher {
 public:
  // To be called before the start.
  void FillSettings(Container& services) {
    LocalBackendConfig& backend = services.Get<LocalBackend>().Config();
    backend.Interstitials = backend.AsksForConsent = true;
    backend.SupportPage = _server.Address() + "/support";
    backend.PrivacyPolicyLink = _server.Address() + "/privacy";
    services.Get<CrossPromoService>().Config = {_server.Address(), _server.Address() + "/store?id="};
    services.BindEager<FilledDocument>();
    Packages::Const::Instance() = {_server.Address(), "C1", "reports"};
    const std::string address = _server.Address();
    Packages::ServerConfig::Instance().Servers = {{.Port = std::stoi(address.substr(address.rfind(':') + 1)),
                                                   .Host = "127.0.0.1",
                                                   .Scheme = "http",
                                                   .Environment = Packages::BuildEnvironment::Production}};
  }
  ~Publisher() {
    // These instances outlive the object, and the next test would find addresses of a server that
    // is gone.
    Packages::Const::Instance() = {};
    Packages::ServerConfig::Instance().Servers.clear();
  }

 private:
  // The remote document has come when it is made, and no table has been read.
  struct FilledDocument {
    FilledDocument() {
      // Changes the document of the current container in place, so one must be current when this
      // is made.
      RemoteConfig& document = DocumentOf(*Container::Current());
      document.ads_settings.tovak_config = {.force_placements = {""}};
      document.ads_settings.inplay_id = "poster";
      document.runtime.inplay_type = 2;
      document.runtime.mirv_auth = 1;
      document.game_settings.rii_config_ui = R"({"popup": {"rows": [{"id": "Hint[2]"}]}})";
    }
  };

  // The three come before _server, whose routes refer to them, and are destroyed after it.
  Online::GameServer _game;
  Online::ChatServer _chat;
  Online::PromoServer _promo{.creatives = {{"one", "no film"}, {"two", "no film"}}};
  TestServer _server{[this](httplib::Server& routes) {
    _game.Route(routes);
    _chat.Route(routes);
    _promo.Route(routes);
  }};
};

}  // namespace Game
