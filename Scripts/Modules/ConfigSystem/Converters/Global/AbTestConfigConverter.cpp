/*
 * Turns the ab_flags sheet into a list of named switches; a row whose name matches no AbFeature
 * member, or whose value is absent, is logged and left out, and the loop goes on with the next
 * one.
 */
#include "Features/AbTest/AbTestConfig.hpp"
#include "Scripts/Modules/ConfigSystem/SheetConverter.hpp"

namespace Game::inline ConfigSystem {
namespace {

AbTestConfig ParseAbFlags(const Sheet& sheet) {
  AbTestConfig table;
  for (const auto& [name, value] : ParamsOf(sheet.Required(), {ParamRule::VersionedIfThere})) {
    if (!FindMember<AbFeature>(name, {.numbers = Spelling::Any, .anyCase = true}))
      Log::Config::Warn("[AbTest] unknown flag '{0}', row skipped", name);
    else if (!value.Exists)
      Log::Config::Warn("[AbTest] missing value for flag '{0}'", name);
    else
      table.flags.push_back({name, value.As<bool>()});
  }
  return table;
}

}  // namespace

SheetConverter AbTestConfigConverter() { return {ParseAbFlags, {{"ab_flags", SheetConst::FEATURE}}}; }

}  // namespace Game::inline ConfigSystem
