/*
 * Draws numbers from /dev/urandom, both ends included; texts use them as indices into their
 * alphabet, and GUIDs are joined from texts.
 */
#include "Engine/Core/SystemRandom.hpp"

#include <fmt/format.h>

#include <random>

namespace Engine {

int SystemRandomNumber(int least, int most) {
  std::random_device source("/dev/urandom");
  return std::uniform_int_distribution(least, most)(source);
}

std::string SystemRandomText(size_t length, std::string_view alphabet) {
  std::string text(length, ' ');
  for (char& letter : text) letter = alphabet[size_t(SystemRandomNumber(0, int(alphabet.size()) - 1))];
  return text;
}

std::string NewGuid() {
  // The 4 marks a random GUID, and 8, 9, a or b its variant.
  return fmt::format("{}-{}-4{}-{}{}-{}", SystemRandomText(8), SystemRandomText(4), SystemRandomText(3),
                     SystemRandomText(1, "89ab"), SystemRandomText(3), SystemRandomText(12));
}

}  // namespace Engine
