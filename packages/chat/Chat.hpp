#pragma once
#include <boost/describe/class.hpp>
#include <filesystem>

#include "Engine/Core/Container.hpp"
#include "Engine/Net/Http.hpp"

// Reports from a developer's machine to one channel of the team's chat. Results go to the console.
namespace Packages {

// The settings in Assets/Chat/ChatConfig.json.
struct Const {
  std::string Host;  // with its scheme: "https://chat.example.org"
  std::string ChanelId, ChanelName;

  static Const& Instance();
  // From the variable ARMOURED_TRAIN_CHAT_TOKEN: every file of settings is committed and compiled in.
  static std::string AccessToken();
};
BOOST_DESCRIBE_STRUCT(Const, (), (Host, ChanelId, ChanelName))

class SlackPostMessage {
 public:
  // Logs what goes wrong.
  Engine::Task<> PostMessage(std::string text);

 private:
  Engine::Inject<Engine::Http> _http;
};

class SlackPostFile {
 public:
  // Asks for an address, uploads the file there and completes the post with a word on build and device. Logs
  // what goes wrong.
  Engine::Task<> PostFile(std::filesystem::path filePath);

 private:
  struct Upload {
    std::string url, fileId;
  };
  Engine::Task<std::optional<Upload>> GetUploadUrlAsync(std::string filename, size_t length);
  Engine::Task<> UploadFileToSlackAsync(std::string uploadUrl, std::string filename, std::string content);
  Engine::Task<> CompleteUploadAsync(std::string filename, std::string fileId);

  Engine::Inject<Engine::Http> _http;
};

}  // namespace Packages
