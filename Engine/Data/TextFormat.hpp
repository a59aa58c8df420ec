#pragma once
#include <concepts>
#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <variant>

#include "Engine/Data/Enum.hpp"

namespace Engine {

// A number as texts show it. Patterns: "0.##" (at most two decimals), "00" (at least two digits), "#,##0"
// (groups of three), with any characters around them; "F1" (one decimal), "N0" (the same in groups), "P0"
// (per cent). Halves are rounded away from zero.
std::string FormatNumber(int64_t value, std::string_view pattern);
std::string FormatNumber(float value, std::string_view pattern);
std::string FormatNumber(double value, std::string_view pattern);

// What can stand for a placeholder.
class TextArgument {
 public:
  TextArgument(std::string_view text) : _value(std::string(text)) {}
  TextArgument(const std::string& text) : _value(text) {}
  TextArgument(const char* text) : _value(std::string(text ? text : "")) {}
  TextArgument(bool value) : _value(std::string(value ? "true" : "false")) {}
  TextArgument(float value) : _value(value) {}
  TextArgument(double value) : _value(value) {}
  TextArgument(std::integral auto value) : _value(int64_t(value)) {}
  template <class E>
    requires std::is_enum_v<E>
  TextArgument(E value) : _value(EnumName(value)) {}
  template <class T>
  TextArgument(const std::optional<T>& value) : _value(value ? TextArgument(*value)._value : Value()) {}

  std::string Text(std::string_view pattern = "") const;

 private:
  using Value = std::variant<std::string, int64_t, float, double>;
  Value _value;
};

// Fills the placeholders "{0}", "{1:0.#}" ... of a text; "{{" and "}}" stand for one brace. What can't be
// filled stays as written.
std::string FillText(std::string_view text, std::span<const TextArgument> arguments);
template <class... Args>
std::string FillText(std::string_view text, const Args&... arguments) {
  return FillText(text, std::span<const TextArgument>(std::initializer_list<TextArgument>{arguments...}));
}

}  // namespace Engine
