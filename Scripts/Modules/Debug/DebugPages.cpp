/*
 * Builds the tabs of the debug menu: a page is a presenter that lays out tools under its own
 * object and calls the game's services from their buttons. InitializeOnStart makes the widgets and
 * keeps references to those that change, so it has to run before RefreshView, which writes the
 * current state into them. Choices are read from the dropdowns by index when a button is pressed,
 * so the lists behind them must stay in the order of the options. AllDebugPages, at the end, pairs
 * page types with the functions that add their presenters.
 */
#include "Scripts/Modules/Debug/DebugPages.hpp"

#include "Engine/Core/Console.hpp"
#include "Engine/Data/Enum.hpp"
#include "Engine/Data/ParseNumber.hpp"
#include "Features/Buffs/BuffFactory.hpp"
#include "Features/Buffs/IBuffService.hpp"
#include "Features/HeroSkins/IHeroSkinService.hpp"
#include "Features/Levels/Sequence/LevelSequenceService.hpp"
#include "Features/Passengers/Collection/IPassengerCollectionService.hpp"
#include "Features/Passengers/IPassengerHolder.hpp"
#include "Features/Passengers/PassengerConfigData.hpp"
#include "Features/PlayerWeapon/Balance/IPlayerWeaponBalanceService.hpp"
#include "Features/PlayerWeapon/IPlayerWeaponGiveOutService.hpp"
#include "Features/PlayerWeapon/IPlayerWeaponService.hpp"
#include "MirvexExtensions/Mirvex.hpp"
#include "Scripts/GeneralServices/Localization/ILocalizationService.hpp"
#include "Scripts/Modules/ConfigSystem/IConfigurationService.hpp"
#include "Scripts/Modules/Debug/DebugActions.hpp"
#include "Scripts/Modules/Debug/DebugClock.hpp"
#include "Scripts/Modules/Debug/DebugGiveoutPage.hpp"
#include "packages/builds/BuildInfoConfig.hpp"

namespace Game::inline DebugTools {
namespace {

using ToolGroup = DebugTool::Group;

void AddHeading(UIParent column, std::string_view title) {
  AddText(column, ToolText.Left().In(Paint::Brass), title).FillX().Height(60);
}

UIRect& AddToolColumn(UIParent column) { return AddColumn(column, {.spacing = ToolSpacing}).FillX(); }

Dropdown& AddChoice(UIParent row, std::vector<std::string> options = {}) {
  return AddDropdown(row, std::move(options), 34).Fill();
}

TextField& AddNumberField(UIParent row, std::string_view placeholder) {
  return AddTextField(row, placeholder, 34).Fill();
}

// ---- Build

class DebugBuildPagePresenter final : public DebugPagePresenterBase {
 public:
  // The language dropdown is filled from Languages, so the index it reports can be looked up there
  // directly. The levels note starts empty and gets its text in RefreshView.
  void InitializeOnStart() override {
    AddToolNote(Object(), BuildInfoConfig::Instance().FullInfo, Paint::Cream);
    _levelSequenceVersionText = AddToolNote(Object(), "");
    UIRect& row = AddToolRow(Object());
    AddText(row, ToolText.Left(), "Language").Size({170, ToolHeight});
    _localizationDropdown = AddChoice(row, Languages);
    _localizationDropdown->OnChosen.Always(
        [this](int index) { OnLanguageSelected(Languages[size_t(index)]); });
    AddToolButton(row, "Configuration", [this] {
      _debug->HideDebug();  // it would take the next Escape
      Run(_configuration->Show(true), "Showing the configuration");
    });
    AddHeading(Object(), "Switches");
    _actions->AddTools(Object(), DebugPageType::Build, ToolGroup::Switches);
    AddHeading(Object(), "Clock");
    AddToolColumn(Object()).Name("clock").Object().Add<DateTimeTool>();
    AddHeading(Object(), "Data");
    _actions->AddTools(Object(), DebugPageType::Build, ToolGroup::Commands);
    _actions->AddTools(DebugDropdownElement::Add(Object(), "Deletes").Content(), DebugPageType::Build,
                       ToolGroup::Deletes);
  }

  // A language outside the list selects index 0, which is en. Otherwise the index is the distance
  // from the start of the list, so de gives 2.
  void RefreshView() override {
    _levelSequenceVersionText->SetText(LevelsNote());
    auto current = std::ranges::find(Languages, _mirvex->GetFullCurrentLanguage());
    _localizationDropdown->SetValue(current == Languages.end() ? 0 : int(current - Languages.begin()));
  }

 private:
  // Why there are none, if the chosen tables have no route: this menu is where others are chosen.
  std::string LevelsNote() {
    // Whatever either call throws ends up as the text of the note, so RefreshView still goes on to
    // the language dropdown.
    try {
      return fmt::format("{} locations · {} level designs", _levelSequence->Locations().size(),
                         _levelSequence->LevelDesignsCount());
    } catch (const std::exception& failure) {
      return failure.what();
    }
  }

  // These codes are compared letter for letter with what _mirvex reports and are passed back to it
  // unchanged, so an entry such as zh-Hans has to keep its exact spelling.
  static inline const std::vector<std::string> Languages{"en", "ru", "de",      "fr",      "es", "it",
                                                         "pt", "ja", "zh-Hans", "zh-Hant", "ko", "uk"};

  // An accepted language ends the game at once. A refused one leaves it running, and RefreshView
  // then moves the dropdown from the refused choice back to the language in use.
  void OnLanguageSelected(const std::string& code) {
    if (_mirvex->overrideSystemLanguage(code)) return _app->Quit();
    Console::Warning("The language stays as it is: the game has no texts for {}", code);
    RefreshView();
  }

  Inject<App> _app;
  Inject<DebugActions> _actions;
  Inject<IConfigurationService> _configuration;
  Inject<IInGameDebugService> _debug;
  Inject<LevelSequenceService> _levelSequence;
  Inject<Mirvex> _mirvex;
  Ref<UIText> _levelSequenceVersionText;
  Ref<Dropdown> _localizationDropdown;
};

// ---- PlayerWeapon

// A dropdown of all members, and the way to read it back.
template <class E>
std::function<E()> AddEnumChoice(UIParent row) {
  // Names are collected in the order of MembersOf, which makes the dropdown's index valid for the
  // lookup below. The third option has index 2 and gives the member at position 2, whatever
  // numeric value that member carries.
  std::vector<std::string> names;
  for (const EnumMember& member : MembersOf<E>()) names.emplace_back(member.name);
  // The dropdown is held by reference and read at every call, so the result follows the current
  // choice. The function must not be called once the row's widgets are gone.
  return [&dropdown = AddChoice(row, names)] { return E(MembersOf<E>()[size_t(dropdown.Value())].value); };
}

class DebugPlayerWeaponPagePresenter final : public DebugPagePresenterBase {
 public:
  // The buttons hold copies of the readers made by AddEnumChoice and call them at the click, so
  // nothing chosen is stored in the page itself.
  void InitializeOnStart() override {
    AddHeading(Object(), "Weapon");
    UIRect& weapon = AddToolRow(Object());
    auto weaponType = AddEnumChoice<PlayerWeaponType>(weapon);
    AddToolButton(weapon, "Give weapon", [=, this] {
      if (Exists(weaponType())) _giveOut->GiveWeapon(weaponType());
    });

    AddHeading(Object(), "Part");
    UIRect &kinds = AddToolRow(Object()), &part = AddToolRow(Object());
    auto partWeaponType = AddEnumChoice<PlayerWeaponType>(kinds);
    auto partType = AddEnumChoice<PlayerWeaponPartType>(kinds);
    TextField& rarity = AddNumberField(part, "Rarity");
    // The capture refers to the text field itself, not to the local name, so it still holds after
    // this method returns. Text that can't be read as a whole number counts as rarity 0.
    AddToolButton(part, "Give part", [=, this, &rarity] {
      if (Exists(partWeaponType()))
        _giveOut->GiveWeaponPart(partWeaponType(), partType(), ParseNumber<int>(rarity.Text()).value_or(0));
    });
    // An empty field does nothing, since DebugInputButton calls OnClick only when there is text.
    // The id is passed on as typed.
    DebugInputButton::Add(Object(), "Part id", "Give part by id")
        .OnClick.Always([this](const std::string& id) { _weapons->AddWeaponPart(id); });

    AddHeading(Object(), "Everything");
    UIRect& all = AddToolRow(Object());
    AddToolButton(all, "Give all parts", [this] { _giveOut->GiveAllParts(); }, ButtonKind::Confirm);
    AddToolButton(all, "Unlock all skins", [this] { OnUnlockAllSkins(); }, ButtonKind::Confirm);
  }

 private:
  // Any other weapon would go into the save.
  bool Exists(PlayerWeaponType type) const {
    // None is ruled out first, so the table is asked only about other values.
    const bool exists = type != PlayerWeaponType::None && _balance->GetWeaponBaseConfig(type);
    if (!exists) Console::Warning("The weapon {} isn't given: the table has no row for it", EnumName(type));
    return exists;
  }

  // Skins are listed by category, so it walks all members of the enum to reach them. It doesn't
  // look at what is unlocked already; such items are simply passed to Unlock again.
  void OnUnlockAllSkins() {
    for (const EnumMember& category : MembersOf<HeroSkinCategory>())
      for (const HeroSkinItemConfig* item : _skins->GetItems(HeroSkinCategory(category.value)))
        _skins->Unlock(item->Id);
  }

  Inject<IHeroSkinService> _skins;
  Inject<IPlayerWeaponService> _weapons;
  Inject<IPlayerWeaponBalanceService> _balance;
  Inject<IPlayerWeaponGiveOutService> _giveOut;
};

// ---- Passengers

class DebugPassengersPagePresenter final : public DebugPagePresenterBase {
 public:
  // _types and names grow in the same loop, so option i of the dropdown stands for _types[i].
  // Selected relies on this, and neither list may be sorted or filtered alone.
  void InitializeOnStart() override {
    std::vector<std::string> names;
    for (const IPassengerHolder::Entry& config : _holder->GetAllSpecials()) {
      _types.push_back(config->ConfigData->passengerType);
      names.push_back(EnumName(_types.back()));
    }
    _passengerDropdown = AddChoice(AddToolRow(Object()), names);
    _passengerDropdown->OnChosen.Always([this](int) { RefreshView(); });
    _selectedInfoText = AddToolNote(Object(), "", Paint::Cream);

    auto unlock = [this](PassengerType type) { _collection->Unlock(type); };
    // Unlocking comes before the cards, so a locked passenger can be given cards in one click. The
    // count is read from the field at that moment.
    auto addCards = [this](PassengerType type) {
      _collection->Unlock(type);
      _collection->AddCards(type, ReadCardsCount());
    };
    UIRect &first = AddToolRow(Object()), &cards = AddToolRow(Object()), &level = AddToolRow(Object());
    AddToolButton(first, "Unlock", ForSelected(unlock));
    // The level is capped before 1 is added, so the sum can't pass HighestLevel or overflow:
    // 999,999 becomes 1,000,000, and 1,000,000 stays where it is.
    AddToolButton(first, "Level up", ForSelected([this](PassengerType type) {
                    _collection->SetLevel(type, std::min(_collection->GetLevel(type), HighestLevel - 1) + 1);
                  }));
    _cardsCountInput = AddNumberField(cards, "Cards");
    AddToolButton(cards, "Add cards", ForSelected(addCards));
    _levelInput = AddNumberField(level, "Level");
    AddToolButton(level, "Set level", ForSelected([this](PassengerType type) { SetTypedLevel(type); }));

    AddHeading(Object(), "All passengers");
    UIRect &all = AddToolRow(Object()), &last = AddToolRow(Object());
    AddToolButton(all, "Unlock all", ForAll(unlock), ButtonKind::Confirm);
    AddToolButton(all, "Add cards to all", ForAll(addCards), ButtonKind::Confirm);
    AddToolButton(last, "Max all",
                  ForAll([this](PassengerType type) { _collection->SetLevel(type, DebugHighLevel); }),
                  ButtonKind::Confirm);
    // The reset is one call for the whole collection, so it doesn't go through ForAll and has to
    // refresh the note by itself.
    AddToolButton(
        last, "Reset collection", [this] { _collection->ResetCollection(), RefreshView(); },
        ButtonKind::Danger);
  }

  // With no passengers there is nothing Selected could return, so it leaves before asking. Stored
  // levels count from 0 and are shown plus one: a stored 4 reads as "lvl 5", while the level field
  // takes the stored number.
  void RefreshView() override {
    if (_types.empty()) return;
    _selectedInfoText->SetText(_collection->IsUnlocked(Selected())
                                   ? fmt::format("unlocked | lvl {} | cards {}",
                                                 _collection->GetLevel(Selected()) + 1,
                                                 _collection->GetCards(Selected()))
                                   : "locked");
  }

 private:
  static constexpr int DebugHighLevel = 30, DefaultCardsCount = 10;
  static constexpr int HighestLevel = 1'000'000;  // sums of levels stay whole numbers
  using Action = std::function<void(PassengerType)>;

  // Needs at least one entry in _types. ForSelected and RefreshView check that before they call
  // it.
  PassengerType Selected() const { return _types[size_t(_passengerDropdown->Value())]; }

  // Wraps an action so that it runs on the passenger selected at the click, not on the one
  // selected when the button was made. The note is refreshed afterwards, because the action may
  // have changed what it shows.
  std::function<void()> ForSelected(Action action) {
    return [this, action] {
      if (!_types.empty()) action(Selected());
      RefreshView();
    };
  }

  // Runs the action on the passengers one by one in dropdown order, then refreshes once at the
  // end. An empty list runs nothing.
  std::function<void()> ForAll(Action action) {
    return [this, action] {
      std::ranges::for_each(_types, action);
      RefreshView();
    };
  }

  // A blank field, text, 0 or a negative number gives the default, so "-5" adds 10 cards and "25"
  // adds 25.
  int ReadCardsCount() const {
    const int count = ParseNumber<int>(_cardsCountInput->Text()).value_or(0);
    return count > 0 ? count : DefaultCardsCount;
  }

  // Text that isn't a number is ignored without a word, while a number out of range gets a
  // warning. Both ends are allowed: 0 and 1,000,000 are set, -1 and 1,000,001 are not.
  void SetTypedLevel(PassengerType type) {
    const std::optional<int> level = ParseNumber<int>(_levelInput->Text());
    if (!level) return;
    if (*level < 0 || *level > HighestLevel) return Console::Warning("A passenger has no level {}", *level);
    _collection->SetLevel(type, *level);
  }

  Inject<IPassengerHolder> _holder;
  Inject<IPassengerCollectionService> _collection;
  std::vector<PassengerType> _types;  // as in the dropdown
  Ref<Dropdown> _passengerDropdown;
  Ref<UIText> _selectedInfoText;
  Ref<TextField> _levelInput, _cardsCountInput;
};

// ---- Buffs

class DebugBuffsPagePresenter final : public DebugPagePresenterBase {
 public:
  // Both dropdowns start without options. They are filled from RefreshView, since the buff configs
  // may not be loaded when the page is built.
  void InitializeOnStart() override {
    _buffDropdown = AddChoice(AddToolRow(Object()));
    _buffDropdown->OnChosen.Always([this](int) { RefreshRarityOptions(); });
    UIRect& row = AddToolRow(Object());
    _rarityDropdown = AddChoice(row);
    _rarityDropdown->OnChosen.Always([this](int) { RefreshSelectedInfo(); });
    AddToolButton(row, "Give", [this] { OnGive(); }, ButtonKind::Confirm);
    AddToolButton(row, "Give all", [this] { OnGiveAll(); });
    _selectedInfoText = AddText(Object(), Style::Running.Left(), "").FillX();
    AddHeading(Object(), "Active");
    _activeBuffsText = AddToolNote(Object(), "");
  }

  void RefreshView() override {
    if (!EnsureCatalog()) return;
    RefreshRarityOptions();
    RefreshActiveBuffs();
  }

 private:
  using Row = AllTowerBuffBalanceConfig;
  using Gifts = std::vector<std::pair<const Row*, int>>;  // with their rarities

  // An index past the end falls back to the first rarity, and a row without any gives 0. With
  // rarities {2, 3}, index 1 gives 3 and index 5 gives 2.
  static int RarityAt(const Row& row, size_t index) {
    const std::vector<int> rarities = row.AvailableLevelIndexes();
    return rarities.empty() ? 0 : rarities[index < rarities.size() ? index : 0];
  }

  // Loads the buffs once and says whether there are any. A failure leaves _catalog empty, so the
  // next call tries again; after a success the rows and their order stay fixed, which the dropdown
  // and the pointers in Gifts depend on.
  bool EnsureCatalog() {
    if (!_catalog.empty()) return true;
    try {
      _catalog = _factory->GetTowerBuffs();
    } catch (const std::exception& error) {
      _selectedInfoText->SetText(std::string("buff configs are not loaded yet: ") + error.what());
    }
    std::vector<std::string> names;
    for (const Row* row : _catalog) names.push_back(row->DisplayName());
    _buffDropdown->SetOptions(std::move(names));
    return !_catalog.empty();
  }

  // Both readers need a catalog that isn't empty, so callers go through EnsureCatalog or check
  // _catalog first.
  const Row& Selected() const { return *_catalog[size_t(_buffDropdown->Value())]; }
  int ReadRarity() const { return RarityAt(Selected(), size_t(_rarityDropdown->Value())); }

  // Rarities differ from buff to buff, so the options are rebuilt for the selected one and the
  // choice returns to the first. Only then is the info refreshed, because ReadRarity must see the
  // new choice.
  void RefreshRarityOptions() {
    std::vector<std::string> options;
    for (int rarity : Selected().AvailableLevelIndexes()) options.push_back(fmt::format("rarity {}", rarity));
    _rarityDropdown->SetOptions(std::move(options));
    _rarityDropdown->SetValue(0);
    RefreshSelectedInfo();
  }

  // The description belongs to a buff, not to its row, so one is created just to read the text and
  // is never applied. If that throws, the message is shown in its place.
  void RefreshSelectedInfo() {
    try {
      _selectedInfoText->SetText(_factory->Create(Selected(), ReadRarity())->GetDescription(*_texts));
    } catch (const std::exception& error) {
      _selectedInfoText->SetText(error.what());
    }
  }

  void OnGive() {
    if (!_catalog.empty()) GiveFresh({{&Selected(), ReadRarity()}});
  }

  // Calls EnsureCatalog itself, so it can work even when the configs weren't ready at the last
  // refresh. Each buff is given at its first available rarity, whatever the rarity dropdown says.
  void OnGiveAll() {
    if (!EnsureCatalog()) return;
    Gifts gifts;
    for (const Row* row : _catalog) gifts.emplace_back(row, RarityAt(*row, 0));
    GiveFresh(gifts);
  }

  // Outside a battle there is no buff service, and only a hint is shown. Several gifts end in a
  // count, such as "given 3/5 - see log for failures", which replaces the message of a single
  // failure. When the only gift fails, neither branch runs and the message written by TryApply
  // stays.
  void GiveFresh(const Gifts& gifts) {
    if (!_buffs) return _selectedInfoText->SetText("no active run - enter a battle first");
    size_t given = 0;
    for (auto [row, rarity] : gifts) given += TryApply(*row, rarity);
    if (gifts.size() > 1)
      _selectedInfoText->SetText(fmt::format("given {}/{}{}", given, gifts.size(),
                                             given < gifts.size() ? " - see log for failures" : ""));
    else if (given == 1)
      _selectedInfoText->SetText(fmt::format("given: {} | rarity {}", gifts[0].first->ID(), gifts[0].second));
    RefreshActiveBuffs();
  }

  // Catches failures per buff, so one bad row doesn't stop the rest of "Give all". The log keeps
  // each failure even after the text on the page is overwritten.
  bool TryApply(const Row& row, int rarity) {
    try {
      _buffs->ApplySingleBuff(_factory->Create(row, rarity));
      return true;
    } catch (const std::exception& error) {
      _selectedInfoText->SetText(fmt::format("failed {}: {}", row.ID(), error.what()));
      Console::Error("[DebugBuffs] failed to give {}: {}", row.ID(), error.what());
      return false;
    }
  }

  // Without a battle it walks an empty list and ends up with "no active buffs". The line break
  // goes in front of every entry but the first, so the text has no empty line at its end.
  void RefreshActiveBuffs() {
    std::string text;
    for (const BuffPtr& buff : _buffs ? _buffs->GetExistBuffs() : std::vector<BuffPtr>())
      text += fmt::format("{}{} | rarity {}", text.empty() ? "" : "\n", buff->ID(),
                          buff->RuntimeData->LevelIndex);
    _activeBuffsText->SetText(text.empty() ? "no active buffs" : text);
  }

  Inject<BuffFactory> _factory;
  Inject<ILocalizationService> _texts;
  // Empty when no battle is running, so GiveFresh and RefreshActiveBuffs test it before use;
  // TryApply counts on that test.
  InGame<IBuffService> _buffs;
  BuffFactory::TowerBuffs _catalog;  // as in the dropdown
  Ref<Dropdown> _buffDropdown, _rarityDropdown;
  Ref<UIText> _selectedInfoText, _activeBuffsText;
};

// ---- Stages

// Seven speeds, of which one is on.
class TimeScaleComponent final : public Component {
 protected:
  // Tiles are added in the order of Speeds, so LateFrame can match them by index. The speed 0 is
  // labelled "Pause".
  void Created() override {
    for (float speed : Speeds)
      _toggles.push_back(AddToolTile(Object(), speed > 0 ? fmt::format("×{}", speed) : "Pause",
                                     [this, speed] { _actions->SetupTimeScale(speed); }));
  }
  // The highlight is taken from the time scale in force, not from the last click, so a change made
  // elsewhere shows up too. A scale that isn't exactly one of the speeds leaves all tiles off.
  void LateFrame() override {
    for (size_t i = 0; i < _toggles.size(); ++i) _toggles[i]->SetOn(_actions->TimeScale() == Speeds[i]);
  }

 private:
  static constexpr float Speeds[] = {0.5f, 1, 1.5f, 2, 2.5f, 3, 0};

  Inject<DebugActions> _actions;
  std::vector<Ref<ToolButton>> _toggles;
};

class DebugStagesPage final : public DebugPagePresenterBase {
 public:
  void InitializeOnStart() override {
    AddToolColumn(Object()).Name("stage skip").Object().Add<DebugStageSkipTool>();
    AddSpeedPanel();
    _actions->AddTools(Object(), DebugPageType::Stages, ToolGroup::Switches);
    _actions->AddTools(Object(), DebugPageType::Stages, ToolGroup::Commands);
  }

 private:
  // The panel holds the row of speeds and, above it, the handle that takes it out of the page. A
  // long press on the handle fires OnDragUnlock, which updates the labels and lets DragBehaviour
  // move the whole panel to the overlay, handle and "Put back" included.
  void AddSpeedPanel() {
    UIPicture& panel = AddPicture(Object(), "panel-board").Name("speed").Size({952, 224});
    // DragBehaviour takes its drags from a Touchable on the panel itself, so this one must be
    // there before the panel is unlocked.
    panel.TakesHits = true;
    panel.Object().Add<Touchable>();
    AddRow(panel, {.spacing = 6})
        .FillX(20, 20)
        .Bottom(20)
        .Height(ToolHeight)
        .Object()
        .Add<TimeScaleComponent>();

    UIRect& top = AddToolRow(panel, 80).FillX(20, 20).Top(20);
    // The handle has no click action: an empty function is not connected, and only the long press
    // counts.
    ToolButton& handle = AddToolTile(top, "", {});
    auto& unlock = handle.Name("handle").Height(80).Object().Add<DragUnlock>();
    ToolButton& close = AddToolButton(top, "Put back", [&unlock] { unlock.Lock(); }, ButtonKind::Danger);
    close.Size({220, 80});
    // Captures the two widgets by reference and is copied into the signal, so it goes on working
    // after this method returns.
    auto show = [&handle, &close](bool unlocked) {
      handle.SetText(unlocked ? "Speed: drag up or down" : "Speed: hold here to take it out");
      handle.SetOn(unlocked);
      close.Object().SetActive(unlocked);
    };
    // The signal fires only on a change, so the locked look has to be set by hand once.
    show(false);
    unlock.OnDragUnlock.Always(show);
    panel.Object().Add<DragBehaviour>(unlock, _debug->OverlayRoot());
  }

  Inject<DebugActions> _actions;
  Inject<InGameDebugService> _debug;
};

// Turns a presenter type into a plain function with one common signature, so the table below can
// hold all pages alike.
template <class Presenter>
DebugPagePresenterBase& PresentedBy(SceneObject& column) {
  return column.Add<Presenter>();
}

}  // namespace

// The table is built at the first call and lives until the program ends, so callers may keep
// references into it. The presenters are not created here, only when AddPresenter is called with a
// column.
const std::vector<DebugPageDefinition>& AllDebugPages() {
  static const std::vector<DebugPageDefinition> pages = {
      {.PageType = DebugPageType::Build,
       .AddPresenter = PresentedBy<DebugBuildPagePresenter>,
       .IsFullPage = true},
      {.PageType = DebugPageType::Giveout,
       .AddPresenter = PresentedBy<DebugGiveoutPagePresenter>,
       .IsFullPage = true},
      {DebugPageType::PlayerWeapon, PresentedBy<DebugPlayerWeaponPagePresenter>},
      {DebugPageType::Passengers, PresentedBy<DebugPassengersPagePresenter>},
      {DebugPageType::Buffs, PresentedBy<DebugBuffsPagePresenter>},
      {DebugPageType::Stages, PresentedBy<DebugStagesPage>},
  };
  return pages;
}

}  // namespace Game::inline DebugTools
