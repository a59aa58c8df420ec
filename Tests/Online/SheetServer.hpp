#pragma once
#include <condition_variable>
#include <map>
#include <set>

#include "Engine/Storage/Files.hpp"
#include "Engine/Storage/Folders.hpp"
#include "Scripts/Modules/ConfigSystem/ConfigSheetDownloader.hpp"
#include "Tests/Engine/Net/TestServer.hpp"

namespace Game {

// Serves Tests/Sheets as a spreadsheet service would. The id of a sheet or document is its name.
class SheetServer {
 public:
  enum class Manner { Serves, NotFound, WebPage, Silent };

  static std::filesystem::path Folder() { return Folders::Assets() / ".." / "Tests" / "Sheets"; }

  SheetServer() {
    for (const auto& file : std::filesystem::directory_iterator(Folder()))
      if (file.path().extension() == ".csv") Texts[file.path().stem()] = ReadFile(file.path()).value();
  }
  ~SheetServer() { SetManner(Manner::Serves); }

  std::map<std::string, std::string> Texts;  // by id; change them only while nobody asks

  // The shipped settings, filled in as a designer would.
  SheetsConfig Settings() const {
    auto settings = LoadSettings<SheetsConfig>("Sheets/SheetsConfig");
    settings.Origin = _server.Address();
    for (auto& [name, id] : settings.Documents) id = name;
    for (auto& [name, ids] : settings.Sheets) ids = {name};
    return settings;
  }
  void SetManner(Manner manner) {
    std::lock_guard guard(_lock);
    _manner = manner;
    _changed.notify_all();
  }
  // The document that each sheet was asked of.
  std::map<std::string, std::string> Requests() {
    std::lock_guard guard(_lock);
    return _requests;
  }

 private:
  void Answer(const httplib::Request& request, httplib::Response& answer) {
    std::unique_lock guard(_lock);
    std::string id = request.get_param_value("gid");
    _requests[id] = request.matches[1];
    _changed.wait(guard, [&] { return _manner != Manner::Silent; });
    if (_manner == Manner::WebPage)
      answer.set_content("<html>Sign in</html>", "text/html; charset=utf-8");
    else if (_manner == Manner::Serves && Texts.contains(id) && request.get_param_value("format") == "csv")
      answer.set_content(Texts[id], "text/csv");
    else
      answer.status = 404;
  }

  std::mutex _lock;
  std::condition_variable _changed;
  Manner _manner = Manner::Serves;
  std::map<std::string, std::string> _requests;
  TestServer _server{[this](httplib::Server& routes) {
    routes.Get("/spreadsheets/d/([^/]+)/export",
               [this](auto& request, auto& answer) { Answer(request, answer); });
  }};
};

}  // namespace Game
