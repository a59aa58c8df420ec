/*
 * Tests the HTTP client, the posting of messages and files to the chat, and the getter that
 * retries. The fixture points the shared settings at a ChatServer in the same process and binds
 * the services into a container; Finish then runs frames until a call is over. Results are read
 * from the requests the server has kept and from the recorded console. The system's name look-up
 * is replaced for the whole test program, to make one name hang.
 */
#include <dlfcn.h>
#include <netdb.h>

#include "Engine/Storage/Files.hpp"
#include "Scripts/Extensions/Network/WebRequestExtensions.hpp"
#include "Tests/Engine/TemporaryFolder.hpp"
#include "Tests/Online/Servers.hpp"
#include "packages/chat/Chat.hpp"

// In place of the system's: one name takes three seconds to fail, and nobody is asked for it.
extern "C" int getaddrinfo(const char* name, const char* service, const addrinfo* hints, addrinfo** found) {
  // The name may be null, which has to be ruled out before it is compared.
  if (name && std::string_view(name) == "hanging.invalid") return ::sleep(3), EAI_AGAIN;
  // RTLD_NEXT finds the definition after this one, the system's own; asking by name alone could
  // lead back here and recurse.
  static const auto real = reinterpret_cast<decltype(&getaddrinfo)>(dlsym(RTLD_NEXT, "getaddrinfo"));
  return real(name, service, hints, found);
}

namespace Game {
namespace {

struct ReportsTest : testing::Test {
  ReportsTest() {
    ::setenv("ARMOURED_TRAIN_CHAT_TOKEN", Token, 1);
    // The settings are shared by the process, so the destructor empties them for the tests that
    // follow.
    Const::Instance() = {server.Address(), "C1", "logs"};
    container.Bind<Http>();
    container.Bind<SlackPostMessage>();
    container.Bind<SlackPostFile>();
  }
  ~ReportsTest() override { Const::Instance() = {}; }
  void Finish(const Wait& wait) {
    ASSERT_TRUE(RunFramesUntil([&] { return wait.IsOver(); }));
  }

  static constexpr const char* Token = "bot-1234-secret";
  ConsoleRecorder console;
  Online::ChatServer chat;
  // Atomic because the server answers on threads of its own.
  std::atomic<int> slowRequests = 0;
  TestServer server{[this](httplib::Server& routes) {
    chat.Route(routes);
    routes.Get("/slow-once", [this](auto&, httplib::Response& answer) {
      // The first request alone is slow: 1.2 seconds, longer than the limit of 1 that the retry
      // test sets.
      if (slowRequests++ == 0) std::this_thread::sleep_for(std::chrono::milliseconds(1200));
      answer.set_content("there", "text/plain");
    });
  }};
  World world;
  Container container{"test"};
};

TEST_F(ReportsTest, ANameLookUpThatHangsHoldsUpNeitherTimeLimitNorEnd) {
  ::setenv("no_proxy", "*", 1);
  // The look-up takes three seconds, so less than 2.5 in total proves that neither the limit of
  // 0.1 seconds nor the end of Http waited for it. The call named endless is still pending when
  // the block closes.
  const auto start = std::chrono::steady_clock::now();
  {
    Http http;
    Task<HttpAnswer> endless = http.Get("https://hanging.invalid/"),
                     brief = http.Get("https://hanging.invalid/", 0.1f);
    ASSERT_TRUE(RunFramesUntil([&] { return brief.IsOver(); }));
  }
  EXPECT_LT(std::chrono::steady_clock::now() - start, std::chrono::milliseconds(2500));
}

TEST_F(ReportsTest, AFileGoesInThreeSteps) {
  TemporaryFolder folder;
  // The length is given because the text contains a zero byte: 4 letters, 2 for the line end, the
  // zero, 0xff and 2 dashes make 10.
  const std::string bytes("line\r\n\0\xff--", 10);
  WriteFileSafely(folder / "log.txt", bytes);
  // Steps counts the requests that reach the chat server. Without an address, or with one that is
  // refused, it ends after the first. The server's own address is accepted although it is plain
  // http.
  const struct {
    bool givesAddress, takesUpload;
    std::string uploadUrl;
    size_t steps;
    const char* line;
  } cases[] = {{false, true, "", 1, "Error fetching upload URL: "},
               {true, true, "http://localhost:1/upload", 1, "not https"},
               {true, false, "", 3, "Error uploading file: "},
               {true, true, "", 3, "File uploaded successfully!"}};
  for (auto& [givesAddress, takesUpload, uploadUrl, steps, line] : cases) {
    chat.received.clear();
    chat.givesAddress = givesAddress, chat.takesUpload = takesUpload, chat.uploadUrl = uploadUrl;
    Finish(container.Get<SlackPostFile>().PostFile(folder / "log.txt"));
    ASSERT_EQ(chat.received.size(), steps) << line;
    EXPECT_TRUE(console.Has(line)) << line;
  }
  EXPECT_EQ(chat.received[0].body, "filename=log.txt&channels=C1&length=10");
  EXPECT_EQ(chat.received[1].get_file_value("file").content, bytes);
  // The token goes with the calls to the chat's interface but not with the upload, whose address
  // comes from an answer.
  EXPECT_FALSE(chat.received[1].has_header("Authorization"));
  EXPECT_EQ(chat.received[2].get_header_value("Authorization"), std::string("Bearer ") + Token);
  EXPECT_EQ(Online::Json::parse(chat.received[2].body)["files"][0]["id"], "F1");
  EXPECT_FALSE(console.Has(Token));
}

TEST_F(ReportsTest, AMessageNeedsItsSettings) {
  Finish(container.Get<SlackPostMessage>().PostMessage("a & b"));
  ASSERT_EQ(chat.received.size(), 1u);
  EXPECT_EQ(chat.received[0].get_param_value("text"), "a & b");

  ::unsetenv("ARMOURED_TRAIN_CHAT_TOKEN");
  Finish(container.Get<SlackPostMessage>().PostMessage("again"));
  EXPECT_EQ(chat.received.size(), 1u);
  EXPECT_TRUE(console.Has("Nothing is posted"));
}

TEST_F(ReportsTest, ASafeGetTriesAgainOnlyWhereThatMayHelp) {
  // A time-out is worth another try; a missing page or an address without a host is not. Two
  // retries make three attempts, hence "2/3".
  const struct {
    std::string url;
    bool succeeds, triesAgain;
  } cases[] = {{server.Address() + "/slow-once", true, true},
               {server.Address() + "/missing", false, false},
               {"/path", false, false}};
  for (auto& [url, succeeds, triesAgain] : cases) {
    console.Clear();
    Wait get = WebRequestExtensions::GetSafeAsync(container.Get<Http>(), url, 2, 1);
    Finish(get);
    EXPECT_EQ(!get.Core()->Failure(), succeeds) << url;
    EXPECT_EQ(console.Has("(attempt 2/3)"), triesAgain) << url;
  }
}

}  // namespace
}  // namespace Game
