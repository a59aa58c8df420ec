#pragma once
#include "Engine/Net/Http.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline Network {

// The settings in Assets/Network/NetworkConfig.json.
struct NetworkConfig {
  std::string ProbeAddress;  // of the publisher's servers; without one the game asks nobody
};
BOOST_DESCRIBE_STRUCT(NetworkConfig, (), (ProbeAddress))

// Whether the publisher's servers can be reached. A game that has none counts as connected.
class NetworkConnectionService {
 public:
  NetworkConnectionService();
  NetworkConfig& Config() { return _config; }

  // Asks them, for at most 5 seconds.
  Task<bool> CheckNetworkAvailable();
  // Only looks whether this machine has a connection.
  bool IsReachable() const { return _config.ProbeAddress.empty() || Http::IsNetworkReachable(); }

 private:
  NetworkConfig _config;
  Inject<Http> _http;
};

}  // namespace Game::inline Network
