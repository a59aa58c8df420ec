#pragma once
#include <charconv>
#include <optional>
#include <string_view>

namespace Engine {

// The whole text as a number that fits its type, or nothing. A base may follow the text.
template <class T>
std::optional<T> ParseNumber(std::string_view text, auto... base) {
  T value{};
  auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value, base...);
  if (error != std::errc() || end != text.data() + text.size()) return std::nullopt;
  return value;
}

}  // namespace Engine
