/*
 * Asks for a rating and sends high ones to the store's page. ShowFlow resets the stars, shows the
 * window and waits for it to close, while a second task brings in the "not now" button after a
 * delay. The chosen number lives in _selectedStars: SelectStars writes it and keeps the pictures
 * and the confirm button in step, and Confirm reads it.
 */
#include "Scripts/Features/Panels/RateUs/RateUsPopUp.hpp"

#include "Engine/Animation/FigureObjects.hpp"
#include "Engine/Data/Settings.hpp"
#include "Engine/Graphics/SortingGroup.hpp"
#include "Engine/Net/Address.hpp"
#include "Engine/Net/Browser.hpp"
#include "Engine/Tween/ObjectTweens.hpp"
#include "Scripts/GeneralServices/Localization/Localization.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Light.hpp"

namespace Game::inline Panels {
namespace {

// With 3 stars Confirm just closes the window, with 4 it also opens the store.
constexpr int MinStarsForStore = 4;
constexpr float CloseButtonDelay = 2;  // seconds

struct Cheerer {
  std::string_view drawing, face;
  float x;     // units
  Vec2 scale;  // mirrored, to look inwards
};
// The order is also the drawing order: the entries get sorting orders 0, 1 and 2, so the hero in
// the middle comes last.
constexpr Cheerer Cheerers[] = {{"crew-repairman", "face-love", -2.33f, {1.5f, 1.5f}},
                                {"crew-angel", "face-love", 2.25f, {-1.5f, 1.5f}},
                                {"crew-hero", "face-celebration", 0.08f, {1.75f, 1.75f}}};

}  // namespace

StorePageConfig StorePageConfig::Load() { return LoadSettings<StorePageConfig>("Mirvex/StorePageConfig"); }

std::string StorePageConfig::Link() const {
  // Both settings are required; half an address would lead nowhere, so the result is empty then.
  if (StoreHost.empty() || ApplicationId.empty()) return {};
  return "https://" + StoreHost + "/store/apps/details?id=" + PercentEncode(ApplicationId);
}

void RateUsPopUp::Build() {
  UIRect& panel = AddWindow(*this, Text(Localization::RateUs::TITLE), false);
  TitleOf(panel).Object().Parent()->Get<UIRect>().Width(780);
  UIRect& scene = AddBox(panel, "scene").Height(484);
  AddCrew(AddClipArea(scene).FillY(160, -40));

  UIPicture& well = AddPicture(scene, "panel-well").FillX().Height(184).Bottom();
  UIRect& stars = AddRow(well, {.spacing = 24});
  for (size_t i = 0; i < starsButtons.size(); ++i) {
    UIPicture& star = AddPicture(stars, "icons/star-empty").Size({136, 136}).Name("star");
    // The full star lies over the empty one and covers it. Selecting switches just this upper
    // picture on or off.
    _starsImages[i] = AddPicture(star, "icons/star").Fill().Object();
    starsButtons[i] = AsPlate(star);
    // Stars count from 1, the array from 0: a click on the picture at index 3 selects 4 stars.
    starsButtons[i]->OnClick.Always([this, i] { SelectStars(int(i) + 1); });
  }
  AddParagraph(panel, Text(Localization::RateUs::DESCRIPTION));

  UIRect& actions = AddActions(panel);
  closeButton = AddButton(actions, ButtonKind::Neutral, Text(Localization::RateUs::NOT_NOW)).Width(360);
  closeButton->showDuration = 0.3f;
  // Confirm isn't in this list, because it must act on the rating before it hides the window
  // itself.
  CloseButtons = {closeButton};
  confirmButton =
      AddInactiveLook(AddButton(actions, ButtonKind::Primary, Text(Localization::RateUs::RATE_US), 58))
          .FillX();
  confirmButton->OnClicked.Always([this] { Confirm(); });
}

void RateUsPopUp::AddCrew(UIParent parent) {
  AddRays(parent, Paint::Brass.WithAlpha(0.34f), 14).Size({880, 880}).CenterY(-150);
  _crew = AddBox(parent, "crew").Size({0, 0}).Bottom().Object();
  SceneObject& stage = AddStage(*_crew, "figures");
  int order = 0;
  for (const Cheerer& cheerer : Cheerers) {
    SceneObject& figure = AddFigure(stage, cheerer.drawing);
    figure.Add<SortingGroup>(order++);
    figure.SetLocalScale(cheerer.scale);
    figure.SetLocalPosition(Vec2{cheerer.x, -0.1f});
    // Not each figure needs to have a weapon; without one there is nothing to hide.
    if (SceneObject* weapon = figure.FindChild("arm/weapon")) weapon->SetActive(false);
    ShowFace(figure, cheerer.face);
  }
}

Task<> RateUsPopUp::ShowFlow() {
  // Before Show, so the window doesn't open with the stars of an earlier rating.
  SelectStars(0);
  closeButton->HideImmediately();
  Show();
  // Not awaited, so the player can rate and close the window before the delay is over.
  Run(ShowCloseButtonLater(), "The way out of the rating");
  co_await UntilClosed();
}

Task<> RateUsPopUp::ShowCloseButtonLater() {
  co_await RealSeconds(CloseButtonDelay);
  // The window may have been closed during the two seconds; then the button stays hidden.
  if (IsShown()) closeButton->Show();
}

void RateUsPopUp::SelectStars(int count) {
  _selectedStars = count;
  // A count of 3 lights the pictures 0, 1 and 2; a count of 0 puts out all five.
  for (size_t i = 0; i < _starsImages.size(); ++i) _starsImages[i]->SetActive(int(i) < count);
  confirmButton->SetActiveState(count > 0);
  // Zero is the reset before showing, not a choice to cheer at.
  if (count == 0) return;
  // Ends a punch that is still running, so quick clicks don't start the next one from a distorted
  // scale.
  CompleteTweens(*_crew);
  TweenPunchScale(*_crew, {.by = {-0.03f, 0.08f}, .seconds = 0.4f, .vibrato = 8}).Unscaled();
}

void RateUsPopUp::Confirm() {
  // The inactive look of the button is no guard by itself, so an empty rating is turned away here.
  if (_selectedStars == 0) return;
  if (_selectedStars >= MinStarsForStore) {
    if (std::string link = StorePageConfig::Load().Link(); link.empty())
      Log::App::Info("The game has no page in a store to be rated on.");
    else
      OpenInBrowser(link);
  }
  // Reached with few stars and without a link too: the answer closes the window in either case.
  Hide();
}

}  // namespace Game::inline Panels
