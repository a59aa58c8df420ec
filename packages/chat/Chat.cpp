/*
 * Posts messages and files to a chat over HTTP. Both ways first check that host, channel and token
 * are set, then send their requests through PostToChat, which insists on a private address and
 * strikes the token out of the answer. A message takes one request; a file takes three, in which
 * the address and id from the first are needed by the others. Failures end in the console and do
 * not reach the caller.
 */
#include "packages/chat/Chat.hpp"

#include "Engine/App/Device.hpp"
#include "Engine/Core/Console.hpp"
#include "Engine/Data/Settings.hpp"
#include "Engine/Net/Address.hpp"
#include "Engine/Storage/Files.hpp"
#include "packages/builds/BuildInfoConfig.hpp"

namespace Packages {

using namespace Engine;

namespace {

constexpr const char* FormType = "application/x-www-form-urlencoded";

// Members are named like the keys of the JSON. What an answer leaves unset stays at its default,
// so ok is false until the chat says otherwise.
struct ChatAnswer {
  bool ok = false;
  std::string upload_url, file_id;
};
BOOST_DESCRIBE_STRUCT(ChatAnswer, (), (ok, upload_url, file_id))

struct ChatFile {
  std::string id;
};
BOOST_DESCRIBE_STRUCT(ChatFile, (), (id))

struct ChatCompletion {
  std::vector<ChatFile> files;
  std::string channel_id, initial_comment;
};
BOOST_DESCRIBE_STRUCT(ChatCompletion, (), (files, channel_id, initial_comment))

bool HasSettings(const std::string& channel) {
  // Missing settings are no error: the caller just leaves, with a message in the console.
  const bool hasAll = !Const::Instance().Host.empty() && !channel.empty() && !Const::AccessToken().empty();
  if (!hasAll) Console::Message("Nothing is posted: the chat has no host, channel or token");
  return hasAll;
}

// With withToken the token travels in a header; PostMessage instead puts it into the form and
// passes false.
HttpRequest ChatCall(std::string_view method, const char* contentType, std::string body, bool withToken) {
  HttpRequest request{.address = fmt::format("{}/api/{}", Const::Instance().Host, method),
                      .headers = {{"Content-Type", contentType}},
                      .body = std::move(body)};
  if (withToken) request.headers.emplace_back("Authorization", "Bearer " + Const::AccessToken());
  return request;
}

// Throws when no server answers. The answer's body is fit for the log.
Task<HttpAnswer> PostToChat(Http& http, HttpRequest request) {
  // Checked before anything is sent, since requests carry the token or the content of a file. This
  // also covers the upload address, which comes from the chat's answer.
  if (!IsPrivateWay(request.address)) throw std::runtime_error("the address is not https");
  request.method = "POST";
  // No redirect is followed, so the request goes only to the address just checked.
  request.mostRedirects = 0;
  HttpAnswer answer = co_await http.Send(std::move(request));
  // An answer with a bad status is returned, not thrown, because its body may tell the reason and
  // the callers log it.
  if (!answer.success && answer.failure != HttpFailure::Status) throw std::runtime_error(answer.error);
  const std::string token = Const::AccessToken();
  // Goes on behind each star it has put in. The token must not be empty, as an empty text is found
  // at every position and the loop would not end; HasSettings has made sure of that.
  for (size_t at = 0; (at = answer.body.find(token, at)) != token.npos; ++at)
    answer.body.replace(at, token.size(), "*");
  co_return answer;
}

// The body is read only after a success. Otherwise the default answer, with ok false, leads
// callers into their branch for failures.
ChatAnswer ReadChatAnswer(const HttpAnswer& answer) {
  return answer.success ? FromJsonStrictly<ChatAnswer>(answer.body) : ChatAnswer();
}

}  // namespace

Const& Const::Instance() {
  static Const settings = LoadSettings<Const>("Chat/ChatConfig");
  return settings;
}

// Read from the environment at each call and never from the settings; an unset variable gives an
// empty text, which HasSettings turns down.
std::string Const::AccessToken() {
  const char* token = std::getenv("ARMOURED_TRAIN_CHAT_TOKEN");
  return token ? token : "";
}

// The text is taken by value, because a coroutine can outlive the string of its caller. The try
// around the whole body also catches what is thrown after a co_await.
Task<> SlackPostMessage::PostMessage(std::string text) try {
  if (!HasSettings(Const::Instance().ChanelName)) co_return;
  std::string form = EncodeForm(
      {{"token", Const::AccessToken()}, {"channel", Const::Instance().ChanelName}, {"text", text}});
  HttpAnswer answer = co_await PostToChat(*_http, ChatCall("chat.postMessage", FormType, form, false));
  Console::Message("Slack: {}", answer.body);
} catch (const std::exception& error) {
  Console::Error("The message was not posted: {}", error.what());
}

// Asks for an upload address, sends the content there, then has the chat publish the file in the
// channel. The order is fixed, as each step needs what the one before has brought about.
Task<> SlackPostFile::PostFile(std::filesystem::path filePath) try {
  if (!HasSettings(Const::Instance().ChanelId)) co_return;
  const std::string filename = filePath.filename();
  std::optional<std::string> content = ReadFile(filePath);
  if (!content) throw std::runtime_error("there is no " + filename);
  // The size is announced here, before the content is moved away below. An empty result has
  // already been logged, so the method just ends.
  std::optional<Upload> upload = co_await GetUploadUrlAsync(filename, content->size());
  if (!upload) co_return;
  co_await UploadFileToSlackAsync(upload->url, filename, std::move(*content));
  co_await CompleteUploadAsync(filename, upload->fileId);
} catch (const std::exception& error) {
  Console::Error("The file was not posted: {}", error.what());
}

// Gives nothing if the chat refuses; if no server answers, the exception passes on to PostFile.
Task<std::optional<SlackPostFile::Upload>> SlackPostFile::GetUploadUrlAsync(std::string filename,
                                                                            size_t length) {
  std::string form = EncodeForm(
      {{"filename", filename}, {"channels", Const::Instance().ChanelId}, {"length", std::to_string(length)}});
  HttpAnswer answer =
      co_await PostToChat(*_http, ChatCall("files.getUploadURLExternal", FormType, form, true));
  if (ChatAnswer read = ReadChatAnswer(answer); read.ok) co_return Upload{read.upload_url, read.file_id};
  Console::Message("Error fetching upload URL: {}", answer.body);
  co_return std::nullopt;
}

// Built without ChatCall, so the upload address gets no token. A minute is allowed for the
// content.
Task<> SlackPostFile::UploadFileToSlackAsync(std::string uploadUrl, std::string filename,
                                             std::string content) {
  HttpAnswer answer = co_await PostToChat(
      *_http, {.address = uploadUrl, .form = {{"file", std::move(content), filename}}, .timeoutSeconds = 60});
  Console::Message("{}",
                   answer.success ? "File uploaded successfully!" : "Error uploading file: " + answer.body);
}

Task<> SlackPostFile::CompleteUploadAsync(std::string filename, std::string fileId) {
  // Becomes JSON with the keys files, channel_id and initial_comment; the doubled braces make a
  // list of one file with its id.
  const ChatCompletion completion{
      {{fileId}},
      Const::Instance().ChanelId,
      fmt::format("Log: {}\nBuild: {}\nDevice model: {}\nDevice name: {}\n", filename,
                  BuildInfoConfig::Instance().FullInfo, Device::Model(), Device::Name())};
  HttpAnswer answer = co_await PostToChat(
      *_http, ChatCall("files.completeUploadExternal", "application/json", ToJson(completion), true));
  // A good status is not enough: the answer's own ok decides.
  Console::Message("{}", ReadChatAnswer(answer).ok ? "Upload completed successfully."
                                                   : "Failed to complete upload: " + answer.body);
}

}  // namespace Packages
