/*
 * Reads the command line by means of a table, in which each option has its name, its help and the
 * function that takes its value. ReadOptions walks through the arguments, finds the row and lets
 * that function fill a Reading; OptionsHelp prints the same rows, so a new option needs just one
 * entry. A --screenshot or --tap leaves a pointer to its missing time, which the following --at
 * fills. Errors leave as WrongOption with a text for the user.
 */
#include "Engine/App/Options.hpp"

#include <fmt/format.h>

#include <algorithm>
#include <string_view>
#include <tuple>
#include <utility>

#include "Engine/Data/ParseNumber.hpp"

namespace Engine {
namespace {

constexpr int LargestSide = 8192;  // pixels

// Both sides must be numbers: with 'x' between them, "800x600" gives 800 and 600, while "800" or
// "800x" gives nothing.
template <class T>
std::optional<std::pair<T, T>> Pair(std::string_view text, char between) {
  size_t middle = text.find(between);
  if (middle == text.npos) return std::nullopt;
  auto first = ParseNumber<T>(text.substr(0, middle)), second = ParseNumber<T>(text.substr(middle + 1));
  if (!first || !second) return std::nullopt;
  return std::pair(*first, *second);
}

// What is known while the arguments are read. A time that isn't null means that a picture or tap
// still waits for its --at.
struct Reading {
  Options options;
  std::string lacksTime;   // the option that waits for its --at
  double* time = nullptr;  // and where that goes
};

// False when the value makes no sense.
using Take = bool (*)(Reading& reading, std::string_view value);

struct Row {
  const char* name;
  const char* value;  // what is expected after it; null for a switch
  const char* help;
  Take take;
};

// One function for all switches: the member to set is part of the template, so each row gets a
// plain function pointer. The assignment yields true, which reports success.
template <bool Options::* Member>
bool Switch(Reading& reading, std::string_view) {
  return reading.options.*Member = true;
}

bool TakeSeed(Reading& reading, std::string_view value) {
  reading.options.seed = ParseNumber<uint64_t>(value);
  return reading.options.seed.has_value();
}

template <std::filesystem::path Options::* Member>
bool TakePath(Reading& reading, std::string_view value) {
  if (value.empty()) return false;
  // Made absolute at once, so that a later change of the working directory doesn't move it.
  reading.options.*Member = std::filesystem::absolute(value);
  return true;
}

bool TakeSize(Reading& reading, std::string_view value) {
  auto size = Pair<int>(value, 'x');
  if (!size) return false;
  std::tie(reading.options.width, reading.options.height) = *size;
  // The size is stored already, but a false result makes ReadOptions throw, so a side of 0 or
  // above 8192 never gets out.
  return std::min(size->first, size->second) > 0 && std::max(size->first, size->second) <= LargestSide;
}

bool TakePicture(Reading& reading, std::string_view value) {
  // The pointer leads into the vector and would dangle if that grew. ReadOptions prevents this by
  // asking for the --at before it takes another option.
  reading.time = &reading.options.pictures.emplace_back(std::string(value)).at;
  return !value.empty();
}

bool TakeTap(Reading& reading, std::string_view value) {
  auto place = Pair<float>(value, ',');
  if (!place) return false;
  reading.time = &reading.options.taps.emplace_back(Vec2{place->first, place->second}).at;
  return true;
}

bool TakeTime(Reading& reading, std::string_view value) {
  auto seconds = ParseNumber<double>(value);
  // Written as a negation so that NaN is refused too, for which every comparison is false.
  if (!seconds || !(*seconds >= 0) || !reading.time) return false;
  *std::exchange(reading.time, nullptr) = *seconds;
  return true;
}

constexpr Row Rows[] = {
    {"--headless", nullptr, "run without a window and without sound", Switch<&Options::headless>},
    {"--fast", nullptr, "with --headless: don't wait for the clock; game time runs as fast as it can",
     Switch<&Options::fast>},
    {"--seed", "N", "chance falls alike in all runs with the same number", TakeSeed},
    {"--data-dir", "DIR", "keep saves and settings there", TakePath<&Options::dataFolder>},
    {"--record", "FILE", "write the sound of the run as a WAV file instead of playing it",
     TakePath<&Options::recording>},
    {"--size", "WxH", "with --headless: pixels of the pictures, otherwise 1080x2400", TakeSize},
    {"--screenshot", "FILE",
     "write a PNG picture at the time that --at gives next; the last one ends the program", TakePicture},
    {"--tap", "X,Y", "tap there at the time that --at gives next; places as in a picture of 1080x2400",
     TakeTap},
    {"--at", "SECONDS", "since the start, for the --screenshot or --tap before it", TakeTime},
    {"--stay", nullptr, "go on after the last picture", Switch<&Options::stay>},
    {"--development", nullptr, "with the developers' tools; best with a --data-dir of its own",
     Switch<&Options::development>},
    {"--help", nullptr, "show this", Switch<&Options::help>},
    {"--version", nullptr, "show the version", Switch<&Options::version>},
};

}  // namespace

Options ReadOptions(std::span<const char* const> arguments) {
  Reading reading;
  auto expectTime = [&] {
    if (reading.time) throw WrongOption(reading.lacksTime + " needs --at SECONDS after it");
  };
  for (size_t i = 0; i < arguments.size(); ++i) {
    std::string_view argument = arguments[i];
    const Row* row =
        std::find_if(std::begin(Rows), std::end(Rows), [&](const Row& r) { return argument == r.name; });
    if (row == std::end(Rows))
      throw WrongOption(fmt::format("There is no option '{}'. --help lists them.", argument));
    // Anything but --at has to wait until the last picture or tap has its time.
    if (row->take != TakeTime) expectTime();
    if (row->value && i + 1 == arguments.size())
      throw WrongOption(fmt::format("{} needs {}", row->name, row->value));
    std::string_view value = row->value ? arguments[++i] : "";
    if (!row->take(reading, value)) {
      // A refused value leaves the pointer alone, so null here means that there was nothing to
      // give a time to, whatever the value was.
      if (row->take == TakeTime && !reading.time)
        throw WrongOption("--at belongs after a --screenshot or a --tap");
      throw WrongOption(fmt::format("{} needs {}, not '{}'", row->name, row->value, value));
    }
    // Kept for the message of expectTime, such as "--tap 540,1200 needs --at SECONDS after it".
    reading.lacksTime = fmt::format("{} {}", row->name, value);
  }
  // The last option may still lack its time, as no other followed to notice it.
  expectTime();
  // Checked after all arguments, so the two may come in either order.
  if (reading.options.fast && !reading.options.headless) throw WrongOption("--fast needs --headless");
  return std::move(reading.options);
}

std::string OptionsHelp() {
  std::string text;
  for (const Row& row : Rows) {
    text +=
        fmt::format("  {:<20} {}\n", fmt::format("{} {}", row.name, row.value ? row.value : ""), row.help);
  }
  return text;
}

}  // namespace Engine
