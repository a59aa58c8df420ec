#pragma once
#include "Engine/Data/Json.hpp"
#include "Engine/Storage/Files.hpp"

namespace Engine {

// The settings that ship with the game under this path, such as "Builds/BuildInfoConfig". Without a file all
// members have their defaults.
template <class T>
T LoadSettings(std::string_view path) {
  std::optional<std::string> text = ReadResource(path);
  return text ? FromJson<T>(*text, path) : T();
}

}  // namespace Engine
