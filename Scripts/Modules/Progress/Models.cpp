// The stored forms of all records are compiled here, once.
#include "Engine/Data/Json.hpp"
#include "Scripts/Modules/Progress/BattleModel.hpp"
#include "Scripts/Modules/Progress/BlocksModel.hpp"
#include "Scripts/Modules/Progress/BuffsModel.hpp"
#include "Scripts/Modules/Progress/CommonModel.hpp"
#include "Scripts/Modules/Progress/CurrencyModel.hpp"
#include "Scripts/Modules/Progress/PassengerUpgradeModel.hpp"
#include "Scripts/Modules/Progress/PlayerStuffModel.hpp"
#include "Scripts/Modules/Progress/ShopModel.hpp"
#include "Scripts/Modules/Progress/TowerModel.hpp"
#include "Scripts/Modules/Progress/TutorialModel.hpp"

namespace Game::inline Progress {
namespace {

// A fault throws. But an entry for a passenger, gun or booster that this version doesn't know is only logged
// and left out: it must not cost the player the rest of the record.
template <class TModel>
std::optional<TModel> ReadRecord(std::string_view text) {
  std::optional<TModel> model;
  const std::string name = "The saved record " + EnumName(TModel::Type);
  ReadJson(text, {.what = name, .strict = true}, DataTypeOf<std::optional<TModel>>, &model);
  return model;
}

}  // namespace

template <class TModel>
std::string ProgressBase<TModel>::Write() const {
  return ToJson(_model);
}

template <class TModel>
bool ProgressBase<TModel>::Read(std::string_view text) {
  auto model = ReadRecord<TModel>(text);
  if (model) _model = std::move(*model);
  if constexpr (std::is_same_v<TModel, BlocksModel>) std::erase(_model.BlocksClassic.list, nullptr);
  return model.has_value();
}

template <class TModel>
bool ProgressBase<TModel>::CanRead(std::string_view text) const try {
  return ReadRecord<TModel>(text).has_value();
} catch (const DataError&) {
  return false;
}

template class ProgressBase<BattleModel>;
template class ProgressBase<BlocksModel>;
template class ProgressBase<BuffsModel>;
template class ProgressBase<CommonModel>;
template class ProgressBase<CurrencyModel>;
template class ProgressBase<PassengerUpgradeModel>;
template class ProgressBase<PlayerStuffModel>;
template class ProgressBase<ShopModel>;
template class ProgressBase<TowerModel>;
template class ProgressBase<TutorialModel>;

}  // namespace Game::inline Progress
