/*
 * Builds one row of controls per currency and keeps the shown balances in step with the wallet and
 * the energy service. A typed value or the zero button becomes a difference to the present
 * balance, and that goes the same way as the step buttons: gains through the rewards service,
 * losses by spending. Energy has a service of its own and is told apart on both reading and
 * spending.
 */
#include "Scripts/Modules/Debug/DebugGiveoutPage.hpp"

#include "Engine/Core/Console.hpp"
#include "Engine/Data/Enum.hpp"
#include "Engine/Data/ParseNumber.hpp"
#include "Scripts/Extensions/NumbersConverter.hpp"

namespace Game::inline DebugTools {

struct DebugGiveoutPagePresenter::Grant {
  CurrencyType type;
  const char* icon;
  // A row that names no steps, such as Gem, gets -10, +10 and +1000.
  int plus = 10, fill = 1000;  // minus is the plus step
};

void DebugGiveoutPagePresenter::InitializeOnStart() {
  using enum CurrencyType;
  static constexpr Grant Grants[] = {
      {SoftCurrency, "icons/coin", 1000, 100'000},
      {Gem, "icons/gem"},
      {Energy, "icons/energy", 5, 30},
      {Tickets, "icons/ticket"},
      {Gears, "icons/gear"},
      {Blueprints, "icons/blueprint"},
      {Oiler, "icons/oil-can"},
      {ReactorTokens, "icons/token-reactor"},
      {PassengerTokens, "icons/token-passenger"},
      {GrabMachineTokens, "icons/token-grab"},
      {XP, "icons/experience", 10, 100},
  };
  for (const Grant& grant : Grants) AddResourcesTool(grant);
  UIRect& resets = AddToolRow(Object());
  AddToolButton(resets, "Reset energy", [this] { OnResetEnergy(); }, ButtonKind::Danger);
  AddToolButton(resets, "Reset currency", [this] { OnResetCurrency(); }, ButtonKind::Danger);
}

void DebugGiveoutPagePresenter::AddResourcesTool(const Grant& grant) {
  // Copied because the callbacks below run long after this call.
  const CurrencyType type = grant.type;
  UIPicture& board = AddPicture(Object(), "panel-board").Name(EnumName(type)).FillX().Height(152);
  AddPicture(board, grant.icon).Size({80, 80}).Left(24);
  AddText(board, Style::Caption.Sized(28).Left(), EnumName(type)).Left(132).Top(10);
  UIRect& row = AddRow(board, {.spacing = 8}).FillX(116, 20).Bottom(14).Height(88);

  TextField& field = AddTextField(row, "", 36).Size({236, 88});
  _fields[type] = field;
  field.OnEndEdit.Always([this, type](const std::string& text) {
    // Text that isn't a number changes nothing, and a negative one counts as 0. The balance is
    // shown again either way, in place of what was typed.
    if (std::optional<int> target = ParseNumber<int>(text)) ChangeResources(type, std::max(*target, 0));
    ShowBalance(type);
  });
  auto addButton = [&](const std::string& label, ButtonKind kind, std::function<void()> change) {
    // Both the change and the type are captured by value, as the button outlives them. The balance
    // is read after the change.
    AddToolButton(row, label, [=, this] { change(), ShowBalance(type); }, kind).Height(88);
  };
  auto addStep = [&](int step) {
    addButton((step > 0 ? "+" : "-") + NumbersConverter::Convert(std::abs(step)),
              step > 0 ? ButtonKind::Confirm : ButtonKind::Neutral,
              [=, this] { AddResourcesAction(type, step); });
  };
  addButton("0", ButtonKind::Danger, [this, type] { ChangeResources(type, 0); });
  // For SoftCurrency this makes -1000, +1000 and +100'000.
  for (int step : {-grant.plus, grant.plus, grant.fill}) addStep(step);
}

void DebugGiveoutPagePresenter::RefreshView() {
  for (const auto& [type, field] : _fields) ShowBalance(type);
}

void DebugGiveoutPagePresenter::ShowBalance(CurrencyType type) {
  // The type must have a row already, since at() throws for one without a field.
  _fields.at(type)->SetText(NumbersConverter::Convert(double(GetCurrentValue(type))));
}

int64_t DebugGiveoutPagePresenter::GetCurrentValue(CurrencyType type) const {
  if (type == CurrencyType::Oiler) Console::Message("[OilerDebug] AddOiler amount={}", _resourceAmount);
  if (type == CurrencyType::Energy) return _energyService->Amount();
  const BaseCurrencyService* currency = _wallet->TryGet(type);
  return currency ? currency->Amount() : 0;
}

// What would overdraw takes nothing.
void DebugGiveoutPagePresenter::AddResourcesAction(CurrencyType type, int amount) {
  _resourceAmount = amount;
  if (amount > 0) {
    // Without a rewards service a gain is dropped, while spending below doesn't depend on it.
    if (_rewards) _rewards->ApplyReward({.CurrencyRewards = {{type, amount}}});
  } else if (type == CurrencyType::Energy) {
    _energyService->TrySpend(-amount);
  } else if (BaseCurrencyService* currency = _wallet->TryGet(type)) {
    currency->Spend(-amount);
  }
}

// From a balance of 300, a target of 1000 grants 700 and a target of 0 spends 300.
void DebugGiveoutPagePresenter::ChangeResources(CurrencyType type, int target) {
  // The balance has 64 bits and the step an int, so it's capped before the cast. With a target of
  // 0 or more the difference is at least -2'147'483'647, which can still be negated for spending.
  AddResourcesAction(type,
                     target - int(std::min<int64_t>(GetCurrentValue(type), std::numeric_limits<int>::max())));
}

void DebugGiveoutPagePresenter::OnResetEnergy() {
  ChangeResources(CurrencyType::Energy, 0);
  RefreshView();
}

void DebugGiveoutPagePresenter::OnResetCurrency() {
  using enum CurrencyType;
  // Only these four are reset. Tickets, tokens, Oiler and XP keep their balance, and energy has
  // its own button.
  for (CurrencyType type : {Gem, SoftCurrency, Blueprints, Gears}) _wallet->TryGet(type)->Reset();
  RefreshView();
}

}  // namespace Game::inline DebugTools
