#include "MirvexExtensions/Promo/PromoRequests.hpp"

#include "Engine/Storage/Files.hpp"
#include "Engine/Storage/Folders.hpp"
#include "Engine/World/Background.hpp"
#include "MirvexExtensions/MirvexDebug.hpp"

namespace Game::inline MirvexExtensions {

Task<NetworkService::Answer> NetworkService::Send(const char* method, HttpRequest request) {
  HttpAnswer answer = co_await _http->Send(request);
  if (answer.success) co_return Answer{std::move(answer.body), ""};
  if (answer.failure == HttpFailure::Status)
    co_return Answer{"", fmt::format("Request failed. Error status code: {0}.", answer.status)};
  MirvexDebug::LogError(
      fmt::format("[NetworkService] {} message: + {}, url: {}", method, answer.error, request.address));
  co_return Answer{"", fmt::format("NetworkService {} method exception: {}.", method, answer.error)};
}

FileSystemService::FileSystemService(const std::string& fileName) : _path(Folders::Data() / fileName) {}

Task<> FileSystemService::SaveFile(std::string bytes) const {
  co_await InBackground<bool>([path = _path, bytes = std::move(bytes)] {
    FileSteps steps;
    return WriteFileSafely(path, bytes, {}, steps), true;
  });
}

}  // namespace Game::inline MirvexExtensions
