// Balance tables, which come from a server: the name of the file in the first line.
#include "Engine/Data/Json.hpp"
#include "Scripts/Modules/ConfigSystem/ConfigCompression.hpp"
#include "Scripts/Modules/ConfigSystem/ConfigRegistry.hpp"
#include "Tests/Fuzz/Fuzz.hpp"

// Unpacks and parses the text as the table that the first line names. A DataError is a proper
// answer to bad input, while any other exception ends the try as a failure. The unpacked size is
// checked before the parser sees it.
void TryOne(std::string_view text) {
  using namespace Game;
  size_t end = std::min(text.find('\n'), text.size());
  std::string name(text.substr(0, end)), table(text.substr(std::min(end + 1, text.size())));
  // A document with "x" in the named field alone finds the entry: its RemoteJson points to the
  // member that holds "x".
  const auto document =
      FromJson<MirvexGameConfig>(ToJson(OrderedMap<std::string, std::string>{{name, "x"}}), "");
  for (const ConfigEntry& entry : ConfigRegistry::All()) {
    if (document.*entry.RemoteJson != "x") continue;
    try {
      std::string json = ConfigCompression::Unpack(table);
      Promise(json.size() <= std::max(table.size(), ConfigCompression::MostBytes), "memory is enough");
      entry.Parse(json);
    } catch (const DataError&) {
    }
  }
}
