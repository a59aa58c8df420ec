/*
 * Runs an Http client against a real server on this machine and checks what comes back for good,
 * failing, parallel and abandoned requests. The fixture starts the server with its routes, and
 * each request runs as a task that moves on while the test runs frames. The handlers work on the
 * server's threads and share only atomic counters and a flag with the test. That flag must be
 * raised before the server is taken down, because some handlers wait for it.
 */
#include "Engine/Net/Http.hpp"

#include <gtest/gtest.h>

#include "Tests/Engine/Net/TestServer.hpp"

namespace Engine {
namespace {

class HttpTest : public testing::Test {
 protected:
  // Runs before the members are destroyed. The server's destructor joins its thread, which would
  // hang on a handler still waiting for "/never" or "/pair".
  ~HttpTest() override { isOver = true; }

  void Route(httplib::Server& routes) {
    using httplib::Request, httplib::Response;
    // Handlers copy this, since the local is gone by the time they run. Raising isOver ends any
    // wait, whatever the condition says.
    auto waitUntil = [this](auto condition) {
      while (!isOver && !condition()) std::this_thread::sleep_for(std::chrono::milliseconds(1));
    };
    // Seven bytes in UTF-8, as "ü" and "ß" take two each; the table of cases below counts on it.
    routes.Get("/hello", [](auto&, Response& answer) { answer.set_content("Grüße", "text/x-greeting"); });
    routes.Get("/away", [](auto&, Response& answer) { answer.set_redirect("/hello"); });
    routes.Get("/file", [](auto&, Response& answer) { answer.set_redirect("file:///etc/hostname"); });
    routes.Get("/missing",
               [](auto&, Response& answer) { answer.status = 404, answer.body = "nothing here"; });
    routes.Get("/huge", [](auto&, Response& answer) {
      // One byte more than the client accepts.
      answer.set_content(std::string(Http::LargestBody + 1, 'x'), "video/mp4");
    });
    routes.Get("/never", [=](auto&, auto&) { waitUntil([] { return false; }); });
    // Neither request is answered until both have arrived, so a client that sends one after the
    // other would get stuck on the first.
    routes.Get("/pair", [=, this](auto&, Response& answer) {
      ++asked;
      waitUntil([this] { return asked == 2; });
      answer.body = "both";
    });
    // Drips a byte each millisecond until the client hangs up or the test ends. The last argument
    // is called when the server lets go of the answer, which is how a test learns of the hang-up.
    routes.Get("/endless", [this](auto&, Response& answer) {
      ++asked;
      auto drip = [this](size_t, httplib::DataSink& sink) {
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
        return !isOver && sink.write("x", 1);
      };
      answer.set_chunked_content_provider("video/mp4", drip, [this](bool) { ++hungUp; });
    });
    auto echo = [](const Request& request, Response& answer) {
      answer.body = request.method + " " + request.get_header_value("X-Mark") + " " + request.body;
      for (const auto& [name, part] : request.files)
        answer.body += name + "," + part.filename + "," + part.content_type + "," + part.content + ";";
    };
    routes.Post("/echo", echo).Put("/echo", echo).Delete("/echo", echo);
  }

  // The answer is written only when the request has ended, so the caller's variable must outlive
  // the task.
  static Task<> Ask(Http& http, HttpRequest request, HttpAnswer& answer) {
    answer = co_await http.Send(std::move(request));
  }
  HttpAnswer Send(HttpRequest request) {
    HttpAnswer answer;
    Task<> task = Ask(http, std::move(request), answer);
    EXPECT_TRUE(RunFramesUntil([&] { return task.IsOver(); }));
    return answer;
  }

  World world;
  // The order of the members matters: the handlers use these from the moment the server starts,
  // the address needs the server's port, and the client goes before the server does.
  std::atomic<int> asked = 0, hungUp = 0;
  std::atomic<bool> isOver = false;
  TestServer server{[this](httplib::Server& routes) { Route(routes); }};
  const std::string url = server.Address();
  Http http;
};

TEST_F(HttpTest, TellsSuccessFromEachKindOfFailure) {
  using enum HttpFailure;
  // Status 0 means that no answer came. A redirect that isn't followed keeps its own status: 302
  // with Status when no redirects are allowed, 302 with Refused when it leads to a file.
  const struct {
    HttpRequest request;
    int status;
    HttpFailure failure;
    size_t length = 0;
  } cases[] = {
      {{url + "/hello"}, 200, None, 7},
      {{url + "/hello", "HEAD"}, 200, None},
      {{url + "/away"}, 200, None, 7},
      {{.address = url + "/away", .mostRedirects = 0}, 302, Status},
      {{url + "/missing"}, 404, Status, 12},
      {{url + "/file"}, 302, Refused},
      {{.address = url + "/never", .timeoutSeconds = 0.05f}, 0, Timeout},
      {{.address = url + "/hello", .headers = {{"X-Mark", "a\r\nX-Other: b"}}}, 0, Refused},
      {{"http://127.0.0.1:1/"}, 0, Connection},
      {{"file:///etc/hostname"}, 0, Refused},
      {{"no address"}, 0, Refused},
      {{""}, 0, Refused},
  };
  for (auto& [request, status, failure, length] : cases) {
    HttpAnswer answer = Send(request);
    SCOPED_TRACE(request.address + ": " + answer.error);
    EXPECT_EQ(answer.status, status);
    EXPECT_EQ(answer.failure, failure);
    EXPECT_EQ(answer.success, failure == None);
    EXPECT_EQ(answer.body.size(), length);
    EXPECT_EQ(answer.error.empty(), answer.success);
  }
  // Kept out of the table because only an upper bound holds for the length of what is left.
  HttpAnswer huge = Send({url + "/huge"});
  EXPECT_FALSE(huge.success);
  EXPECT_LE(huge.body.size(), Http::LargestBody);
}

TEST_F(HttpTest, SendsMethodHeadersBodiesAndForms) {
  using namespace std::string_literals;
  const std::string echo = url + "/echo";
  EXPECT_EQ(Send({echo, "PUT", {{"X-Mark", "7"}}, "a\0b"s}).body, "PUT 7 a\0b"s);
  // The two spaces are the echo's separators around a missing mark and an empty body.
  EXPECT_EQ(Send({echo, "POST"}).body, "POST  ");
  EXPECT_EQ(Send({echo, "DELETE"}).body, "DELETE  ");
  // A plain field has neither file name nor type, hence "a,,,1;". The zero byte inside the file
  // must survive.
  EXPECT_EQ(Send({.address = echo,
                  .method = "POST",
                  .form = {{"a", "1"}, {"b", "x\0y"s, "log.zip", "application/zip"}}})
                .body,
            "POST  a,,,1;b,log.zip,application/zip,x\0y;"s);
  EXPECT_EQ(Send({url + "/hello"}).contentType, "text/x-greeting");
}

TEST_F(HttpTest, SeveralRunAtOnce) {
  HttpAnswer first, second;
  Task<> one = Ask(http, {url + "/pair"}, first), two = Ask(http, {url + "/pair"}, second);
  EXPECT_TRUE(RunFramesUntil([&] { return one.IsOver() && two.IsOver(); }));
  EXPECT_EQ(first.body + second.body, "bothboth");
}

TEST_F(HttpTest, EndsWithWhoeverAsked) {
  class Asker : public Component {
   public:
    Task<> Ask(Http& http, std::string address, HttpAnswer& answer) {
      answer = co_await http.Get(address, 60);
    }
  };
  HttpAnswer answer;
  answer.error = "untouched";
  SceneObject& object = world.Scenes().Permanent().AddRoot("asker");
  Engine::Run(object.Add<Asker>().Ask(http, url + "/endless", answer), "asking");
  // The request has to reach the server first, otherwise there would be no connection whose end
  // could be counted.
  ASSERT_TRUE(RunFramesUntil([&] { return asked == 1; }));
  object.Destroy();
  EXPECT_TRUE(RunFramesUntil([&] { return hungUp == 1; }));
  // The task ended with its object, so the assignment after co_await never ran.
  EXPECT_EQ(answer.error, "untouched");
}

}  // namespace
}  // namespace Engine
