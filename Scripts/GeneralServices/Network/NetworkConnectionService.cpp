/*
 * Tells whether the servers can be reached, with the request as the last resort: no address means
 * yes, no network means no, and otherwise the success of one GET decides.
 */
#include "Scripts/GeneralServices/Network/NetworkConnectionService.hpp"

#include "Engine/Data/Settings.hpp"

namespace Game::inline Network {

NetworkConnectionService::NetworkConnectionService()
    : _config(LoadSettings<NetworkConfig>("Network/NetworkConfig")) {}

Task<bool> NetworkConnectionService::CheckNetworkAvailable() {
  if (_config.ProbeAddress.empty()) co_return true;
  if (!Http::IsNetworkReachable()) co_return false;
  HttpAnswer answer = co_await _http->Get(_config.ProbeAddress, 5);
  co_return answer.success;
}

}  // namespace Game::inline Network
