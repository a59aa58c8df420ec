#include "Engine/Graphics/AtlasIndex.hpp"

#include <fstream>

#include "Engine/Core/Console.hpp"
#include "Engine/Storage/Folders.hpp"

namespace Engine {

const std::vector<AtlasGroup>& AtlasGroup::Shipped() {
  static const std::vector<AtlasGroup> groups = []() -> std::vector<AtlasGroup> {
    try {
      std::ifstream file(Folders::Built() / "Pictures" / "index.json");
      return nlohmann::json::parse(file).get<std::vector<AtlasGroup>>();
    } catch (...) {
      Console::Exception("Reading the list of pictures", std::current_exception());
      return {};
    }
  }();
  return groups;
}

}  // namespace Engine
