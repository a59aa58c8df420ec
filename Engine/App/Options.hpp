#pragma once
#include <cstdint>
#include <filesystem>
#include <optional>
#include <span>
#include <stdexcept>
#include <string>
#include <vector>

#include "Engine/Core/Math.hpp"

namespace Engine {

// What the program was told on its command line.
struct Options {
  struct Picture {
    std::string file;
    double at = 0;  // seconds since the start
  };
  struct Tap {
    Vec2 place;  // as in a picture of 1080 x 2400: from the upper left
    double at = 0;
  };

  bool headless = false;
  bool fast = false;
  bool stay = false;
  bool development = false;
  bool help = false;
  bool version = false;
  std::optional<uint64_t> seed;
  std::filesystem::path dataFolder;  // empty for the player's own
  std::filesystem::path recording;   // of the sound; empty for none
  int width = 1080, height = 2400;   // of the pictures of a headless run
  std::vector<Picture> pictures;
  std::vector<Tap> taps;
};

// The text names the wrong option and tells what is expected.
class WrongOption : public std::runtime_error {
 public:
  using std::runtime_error::runtime_error;
};

Options ReadOptions(std::span<const char* const> arguments);
// One line an option.
std::string OptionsHelp();

}  // namespace Engine
