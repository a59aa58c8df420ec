#pragma once
#include <map>

#include "Engine/Core/Task.hpp"
#include "Features/Gym/GymBuffs.hpp"
#include "Scripts/Features/Gym/GymUi.hpp"

namespace Game::inline Gym {

// Acts on a second tap that follows the first within two and a half seconds.
class GymConfirmButton final : public Component {
 public:
  static GymElement& Add(UIParent parent, std::string label, std::string armedLabel,
                         std::function<void()> onConfirm, GymClasses classes);

 private:
  void Click();
  void SetArmed(bool armed);
  Task<> DisarmLater();

  std::string _label, _armedLabel;
  std::function<void()> _onConfirm;
  Task<> _disarm;  // runs while it is armed
};

// A row of filters with counts, which scrolls sideways and takes the room that its row leaves.
class GymChips final : public Component {
 public:
  static constexpr const char* All = "all";

  static GymChips& Add(UIParent row, std::function<void(const std::string& id)> onSelect);
  void AddChip(const std::string& id, std::string_view label, size_t count);
  void Select(const std::string& id, bool notify);  // an unknown id stands for All
  const std::string& Selected() const { return _selected; }

 private:
  std::map<std::string, Ref<GymElement>> _chips;
  std::function<void(const std::string&)> _onSelect;
  std::string _selected = All;
};

// One of a few choices. A tap on the selected one reports it again.
class GymSegmented final : public Component {
 public:
  static GymSegmented& Add(UIParent parent, const std::vector<std::string>& labels, int selected,
                           std::function<void(int)> onSelect);
  GymElement& Root() const { return Object().Get<GymElement>(); }
  void Select(int index, bool notify);

 private:
  std::vector<Ref<GymElement>> _buttons;
  std::function<void(int)> _onSelect;
};

// A whole number within bounds, stepped or typed.
class GymStepper final : public Component {
 public:
  // Keeps `value` within the bounds from now on, and calls back after each step or edit.
  static GymElement& Add(UIParent row, std::string_view caption, int& value, int least, int most,
                         std::function<void()> onChange);

 private:
  void Set(int value);

  Ref<TextField> _field;
  int* _value = nullptr;
  int _min = 0, _max = 0;
  std::function<void()> _onChange;
};

// One message at a time. Good news goes by itself, an error stays until it is closed.
class GymToast final : public Component {
 public:
  static GymToast& Add(UIParent parent);

  void Ok(std::string_view text, std::string_view sub = {}) { Show(false, text, sub, {}, {}); }
  void Error(std::string_view text, std::string_view sub = {}, std::string_view actionLabel = {},
             std::function<void()> action = {}) {
    Show(true, text, sub, actionLabel, std::move(action));
  }
  // The refusal as an error, or else the good news.
  void Report(const GymRefusal& refusal, std::string_view text, std::string_view sub = {}) {
    refusal ? Error(*refusal) : Ok(text, sub);
  }
  void Hide();
  // Just above a folded sheet of this height, or with 0 under the readout.
  void SetRaised(float sheetHeight);

 private:
  void Show(bool isError, std::string_view text, std::string_view sub, std::string_view actionLabel,
            std::function<void()> action);
  Task<> HideLater();

  Ref<UIPicture> _okIcon, _errorIcon;
  Ref<GymElement> _text, _sub, _action;
  std::function<void()> _actionCallback;
  Task<> _hide;
};

}  // namespace Game::inline Gym
