#pragma once
#include <filesystem>

#include "Engine/Net/Http.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline MirvexExtensions {

// Requests whose failure is a text.
class NetworkService {
 public:
  struct Answer {
    std::string body, error;
  };

  Task<Answer> GetAsString(std::string url, int timeout) {
    return Send("GetAsString", {.address = url, .timeoutSeconds = float(timeout)});
  }
  Task<Answer> GetAsByteArray(std::string url, int timeout) {
    return Send("GetAsByteArray", {.address = url, .timeoutSeconds = float(timeout)});
  }
  Task<Answer> Post(std::string url, int timeout, std::string json) {
    return Send("Post", {.address = url,
                         .method = "POST",
                         .headers = {{"Content-Type", "application/json"}},
                         .body = json,
                         .timeoutSeconds = float(timeout)});
  }

 private:
  Task<Answer> Send(const char* method, HttpRequest request);

  Inject<Http> _http;
};

// One file of the data folder.
class FileSystemService {
 public:
  explicit FileSystemService(const std::string& fileName);

  // On another thread, and whole or not at all. Throws when it fails.
  Task<> SaveFile(std::string bytes) const;

 private:
  std::filesystem::path _path;
};

}  // namespace Game::inline MirvexExtensions
