#pragma once
#include <functional>
#include <string>
#include <vector>

#include "Engine/UI/Build.hpp"

// Controls with which the player picks one of several things. Their look is the game's.
namespace Engine {

// Buttons of which one is selected.
class Tabs final : public Component, public Placed<Tabs> {
 public:
  Event<int> OnChosen;  // the player has selected another one

  // `show` gives the button its look, now and whenever the selection changes.
  void Add(Button& button, std::function<void(bool selected)> show);
  int Count() const { return int(_tabs.size()); }
  Button& At(int index) const { return *_tabs.at(size_t(index)).button; }

  int Selected() const { return _selected; }
  void Select(int index);  // without the event; -1 for none

 private:
  struct Tab {
    Ref<Button> button;
    std::function<void(bool)> show;
  };
  std::vector<Tab> _tabs;
  int _selected = 0;
};

// A button that names its choice and opens a list of all. A press beside the list closes it.
class Dropdown final : public Component, public Placed<Dropdown> {
 public:
  // Fills a rectangle with a button for each option that calls Choose, and gives the height that it wants.
  using MakeList = std::function<float(Dropdown& dropdown, UIRect& list)>;

  // On the object of its button.
  Dropdown(UIText& caption, MakeList makeList);

  Event<int> OnChosen;  // the player has chosen another option
  Event<bool> OnOpen;   // the list has opened or closed

  const std::vector<std::string>& Options() const { return _options; }
  void SetOptions(std::vector<std::string> options);
  int Value() const { return _value; }
  void SetValue(int index);  // without the event
  void Choose(int index);

  bool IsOpen() const { return bool(_list); }
  void Open();
  void Close();

 protected:
  void Created() override;
  void LateFrame() override;
  void Disabled() override { Close(); }

 private:
  Ref<UIText> _caption;
  MakeList _makeList;
  std::vector<std::string> _options;
  Ref<SceneObject> _list;
  int _value = 0;
};

}  // namespace Engine
