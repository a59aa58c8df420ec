/*
 * Builds the small controls that the sandbox's panel and tabs share, each a component on the
 * element it draws. A static Add makes the elements, wires their handlers to the component and
 * stores the caller's callback. Setup is silent: the initial choice or value is set without
 * calling back, and later taps or edits do call. The confirm button and the toast each keep a task
 * as their timer, and end the old one before they start another.
 */
#include "Scripts/Features/Gym/GymControls.hpp"

#include "Engine/Data/ParseNumber.hpp"
#include "Engine/World/Waits.hpp"

namespace Game::inline Gym {
namespace {

constexpr float DisarmDelay = 2.5f, ToastHideDelay = 2.6f;  // seconds of real time

}  // namespace

// ---- GymConfirmButton

GymElement& GymConfirmButton::Add(UIParent parent, std::string label, std::string armedLabel,
                                  std::function<void()> onConfirm, GymClasses classes) {
  // The button wants its handler before the component exists, so the handler holds a shared cell
  // that is filled once the component is added.
  auto self = std::make_shared<Ref<GymConfirmButton>>();
  GymElement& root = GymUi::Btn(parent, label, [self] { (*self)->Click(); }, classes);
  auto& button = root.Object().Add<GymConfirmButton>();
  *self = button;
  button._label = std::move(label), button._armedLabel = std::move(armedLabel);
  button._onConfirm = std::move(onConfirm);
  return root;
}

void GymConfirmButton::Click() {
  // The running timer is the armed state, so it must be read before End stops it. After a tap at 0
  // s, one at 2 s confirms, but one at 3 s finds the timer over and arms the button again.
  const bool wasArmed = !_disarm.IsOver();
  _disarm.End();
  SetArmed(!wasArmed);
  wasArmed ? _onConfirm() : Run(_disarm = DisarmLater(), "A button that waits for its second tap");
}

void GymConfirmButton::SetArmed(bool armed) {
  auto& root = Object().Get<GymElement>();
  root.SetText(armed ? _armedLabel : _label);
  root.SetClass("gym-armed", armed);
}

Task<> GymConfirmButton::DisarmLater() {
  co_await RealSeconds(DisarmDelay);
  SetArmed(false);
}

// ---- GymChips

GymChips& GymChips::Add(UIParent row, std::function<void(const std::string&)> onSelect) {
  auto& chips = AddScrollView(row, {.spacing = 6}).Name("gym-chips").Height(88).Object().Add<GymChips>();
  chips._onSelect = std::move(onSelect);
  return chips;
}

void GymChips::AddChip(const std::string& id, std::string_view label, size_t count) {
  GymElement& chip =
      GymUi::Btn(Object().Get<ScrollView>().Content(), label, [this, id] { Select(id, true); }, {"gym-chip"});
  GymUi::Text(chip, std::to_string(count), {"gym-chip__count"});
  _chips[id] = chip;
}

void GymChips::Select(const std::string& id, bool notify) {
  // An id without a chip turns into All, so the chips have to be added before a stored id is
  // selected. The callback gets the corrected id.
  _selected = _chips.contains(id) ? id : All;
  for (const auto& [own, chip] : _chips) chip->SetClass(GymUi::On, own == _selected);
  if (notify) _onSelect(_selected);
}

// ---- GymSegmented

GymSegmented& GymSegmented::Add(UIParent parent, const std::vector<std::string>& labels, int selected,
                                std::function<void(int)> onSelect) {
  auto& choice = GymUi::Box(parent, {"gym-seg"}).Object().Add<GymSegmented>();
  choice._onSelect = std::move(onSelect);
  for (int i = 0; i < int(labels.size()); ++i)
    choice._buttons.push_back(
        GymUi::Btn(choice, labels[size_t(i)], [&choice, i] { choice.Select(i, true); }, {"gym-seg__item"}));
  choice.Select(selected, false);
  return choice;
}

void GymSegmented::Select(int index, bool notify) {
  // An index outside the choices lights none of them. The index isn't kept here, so the caller has
  // to store it.
  for (size_t i = 0; i < _buttons.size(); ++i) _buttons[i]->SetClass(GymUi::On, int(i) == index);
  if (notify) _onSelect(index);
}

// ---- GymStepper

GymElement& GymStepper::Add(UIParent row, std::string_view caption, int& value, int least, int most,
                            std::function<void()> onChange) {
  GymElement& root = GymUi::Box(row, {"gym-stepper"});
  auto& stepper = root.Object().Add<GymStepper>();
  // Holds the address of the caller's int, which has to outlive the stepper.
  stepper._value = &value, stepper._min = least, stepper._max = most;
  auto addStep = [&](GymIconKind icon, int by) {
    GymUi::IconBtn(root, icon, 16, [&stepper, by] { stepper.Set(*stepper._value + by); },
                   {"gym-stepper__btn"});
  };
  GymUi::Text(root, caption, {"gym-caption", "gym-stepper__label"});
  addStep(GymIconKind::Minus, -1);
  stepper._field = AddTextField(root, "", 36).FillX().Height(88);
  // Text that isn't a number stands for the current value, and Set then writes that value over
  // what was typed.
  stepper._field->OnEndEdit.Always(
      [&stepper](const std::string& text) { stepper.Set(ParseNumber<int>(text).value_or(*stepper._value)); });
  addStep(GymIconKind::Plus, 1);
  // Comes before _onChange is set, so bringing a stored value within the bounds doesn't call back:
  // with bounds of 1 to 99, a stored 0 quietly becomes 1.
  stepper.Set(value);
  stepper._onChange = std::move(onChange);
  return root;
}

// With a maximum of 9999, a typed 12000 becomes 9999. The callback comes even if the value stays
// the same, as on a step down from the minimum.
void GymStepper::Set(int value) {
  *_value = std::clamp(value, _min, _max);
  _field->SetText(std::to_string(*_value));
  if (_onChange) _onChange();
}

// ---- GymToast

GymToast& GymToast::Add(UIParent parent) {
  GymElement& root = GymUi::Box(parent, {"gym-toast"}).Width(1032).Inactive();
  root.Object().Get<UIPicture>().TakesHits = true;
  auto& toast = root.Object().Add<GymToast>();
  toast._okIcon = GymUi::Icon(root, GymIconKind::Check, 20, Paint::Green);
  toast._errorIcon = GymUi::Icon(root, GymIconKind::Alert, 20, Paint::Red);
  GymElement& texts = GymUi::Box(root, {"gym-item__texts"});
  toast._text = GymUi::Text(texts, "", {"gym-toast__text"});
  toast._sub = GymUi::Text(texts, "", {"gym-item__sub"});
  // Hides first, so that a toast shown by the action itself stays up. The callback is moved out
  // before it runs, because such a toast would assign to _actionCallback in the middle of the
  // call.
  auto act = [&toast] {
    toast.Hide();
    std::exchange(toast._actionCallback, {})();
  };
  toast._action = GymUi::Btn(root, "Action", act, {"gym-toast__action"});
  GymUi::IconBtn(root, GymIconKind::Close, 16, [&toast] { toast.Hide(); }, {"gym-toast__close"});
  return toast;
}

void GymToast::SetRaised(float sheetHeight) {
  constexpr float UnderTheReadout = 272, Gap = 16;
  auto& root = Object().Get<UIRect>();
  sheetHeight > 0 ? root.Bottom(sheetHeight + Gap) : root.Top(UnderTheReadout);
}

void GymToast::Show(bool isError, std::string_view text, std::string_view sub, std::string_view actionLabel,
                    std::function<void()> action) {
  // Without this the timer of an earlier message would close the new one too soon.
  _hide.End();
  Object().Get<GymElement>().SetClass("gym-toast--error", isError);
  _okIcon->Object().SetActive(!isError);
  _errorIcon->Object().SetActive(isError);
  _text->SetText(text);
  _sub->SetText(sub);
  _sub->SetVisible(!sub.empty());
  _action->SetText(actionLabel);
  // Has to be read before the move below, which leaves the action unspecified.
  _action->SetVisible(bool(action));
  _actionCallback = std::move(action);
  Object().SetActive(true);
  if (!isError) Run(_hide = HideLater(), "A toast");
}

void GymToast::Hide() {
  _hide.End();
  Object().SetActive(false);
}

Task<> GymToast::HideLater() {
  co_await RealSeconds(ToastHideDelay);
  // Doesn't go through Hide, which would end _hide, the very task that is running here.
  Object().SetActive(false);
}

}  // namespace Game::inline Gym
