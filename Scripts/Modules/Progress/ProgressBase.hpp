#pragma once
#include "Scripts/Modules/Progress/IPersistent.hpp"

namespace Game::inline Progress {

// One save record in memory. Change the model in place, then save it:
//
//   Inject<IBattleProgress> _battle;
//   _battle->Model().LevelShowNumber++;
//   _battle->SaveData();
template <class TModel>
class ProgressBase : public IPersistent {
 public:
  TModel& Model() { return _model; }
  const TModel& Model() const { return _model; }

  enum ProgressType ProgressType() const override { return TModel::Type; }
  std::string Write() const override;
  bool Read(std::string_view text) override;
  bool CanRead(std::string_view text) const override;
  void ClearData() override { _model = TModel(); }

 private:
  TModel _model;
};

}  // namespace Game::inline Progress
