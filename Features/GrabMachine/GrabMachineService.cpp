/*
 * Keeps one rig in the permanent scene and runs sessions on it. StartSession resets the total,
 * draws a pattern, rolls prizes for its priorities and lets the rig fill itself; captured prizes
 * then add up in _sessionRewards.
 */
#include "Features/GrabMachine/GrabMachineService.hpp"

#include "Engine/World/World.hpp"
#include "Scripts/Infrastructure/Scene/SceneNames.hpp"

namespace Game::inline GrabMachine {

void GrabMachineService::Initialize() {
  if (_rig) return;
  SceneObject& root = World::Current().Scenes().Permanent().AddRoot(SceneNames::GrabMachineScene);
  root.SetServices(&_container);
  root.SetActive(false);
  _rig = root.Add<GrabMachineRig>(*this);
  // Connected once for all sessions. The early return above keeps a second Initialize from adding
  // another listener, which would count each prize twice.
  RewardCaptured.Always([this](const RewardData& reward) { _sessionRewards += reward; });
}

std::shared_ptr<RenderTexture> GrabMachineService::StartSession() {
  if (!_rig) return nullptr;
  _sessionRewards = {};
  const SpawnPresetGroup& pattern = DrawPattern();
  auto texture = std::make_shared<RenderTexture>(
      int(GrabMachineRig::GlassSize.x), int(GrabMachineRig::GlassSize.y), Texture::Filter::Mipmapped);
  _rig->StartSession(pattern, _rewardsService->RollBallRewards(pattern.Priorities()), texture);
  return texture;
}

const SpawnPresetGroup& GrabMachineService::DrawPattern() {
  auto& counts = _commonProgress->Model().GrabMachinePatternStats.patternDrops;
  const SpawnPresetGroup& pattern = GrabMachinePatternSelector::SelectPattern(
      _configService->Get<GrabMachinePatternBalanceConfig>(), counts, RollWith(World::Current().Dice()));
  // The draw uses the counts as they were saved. Only then are they normalized and the drawn
  // pattern added, so the next draw takes this one into account.
  counts = GrabMachinePatternSelector::NormalizeCounts(counts);
  ++counts[std::string(pattern.name)];
  _commonProgress->SaveData();
  return pattern;
}

void GrabMachineService::StopSession() {
  if (_rig) _rig->StopSession();
}

void GrabMachineService::TriggerDrop() {
  if (_rig) _rig->Claw().TriggerDrop();
}

}  // namespace Game::inline GrabMachine
