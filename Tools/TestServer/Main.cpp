// Game server, chat and promotion on 127.0.0.1, for trying them by hand: docs/online.md.
#include <filesystem>
#include <iostream>

#include "Tests/Online/Servers.hpp"

// Checks its words before it sets up any server; a port that is no number becomes 0 through atoi
// and brings up the usage.
int main(int count, char** words) {
  const int port = count > 1 ? std::atoi(words[1]) : 0;
  if (port <= 0) return std::cerr << "test-server PORT [FOLDER OF MP4 FILES]\n", 2;
  if (count > 2 && !std::filesystem::is_directory(words[2]))
    return std::cerr << "There is no folder " << words[2] << '\n', 2;
  Online::GameServer game;
  Online::ChatServer chat;
  Online::PromoServer promo;
  // Each film is kept whole in memory under its file name without the ending.
  if (count > 2)
    for (const auto& file : std::filesystem::directory_iterator(words[2]))
      if (std::ifstream video(file.path(), std::ios::binary); file.path().extension() == ".mp4")
        promo.creatives[file.path().stem()].assign(std::istreambuf_iterator<char>(video), {});

  // Declared after the three servers, so it is destroyed before them. Routes and logger must be
  // set before listen, which returns only when the server ends or cannot take the port.
  httplib::Server server;
  game.Route(server);
  chat.Route(server);
  promo.Route(server);
  server.set_logger([](auto& request, auto& response) {
    std::cout << request.method << ' ' << request.path << ' ' << response.status << std::endl;
  });
  return server.listen("127.0.0.1", port) ? 0 : (std::cerr << "The port is taken\n", 1);
}
