/*
 * Shows one passenger in the window of a card: a back in the colours of a rarity, rays, and a room
 * that holds his picture or figure. Build has to run first, since it sets up the parts that the
 * other methods use. Show and ShowLocked begin with Clear, which puts his own colours back, so
 * InRarity only lasts if it is called after them.
 */
#include "Features/Passengers/Views/PassengerPortrait.hpp"

#include "Features/HeroSkins/HeroFigure.hpp"
#include "Features/Passengers/PassengerConfigData.hpp"
#include "Features/Passengers/Views/PassengerViewConfig.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Pieces.hpp"

namespace Game::inline Passengers {
namespace {

constexpr float PaneRim = 5;
constexpr Vec2 PortraitDrawing{264, 300};
constexpr float SeatedFigureHeight = 185;   // what is shown of it, hat included, in its own pixels
constexpr Vec2 SeatedFigureFeet{-16, -28};  // from the middle of the lower edge, in the same pixels
constexpr int SocialRarityIndex = 1;
constexpr Color LockedPane = Color::Hex(0x7C84A4);

}  // namespace

void PassengerPortrait::Build(Vec2 size) {
  _back = Object().Get<UIPicture>();
  // The rim is taken off on both sides: a size of 100 by 120 leaves a room of 90 by 110.
  _roomSize = size - Vec2{PaneRim, PaneRim} * 2;
  UIRect& clip = AddClipArea(Object()).Fill(PaneRim);
  _rays = AddRays(clip, Paint::White.WithAlpha(0.3f), 12).Fill(-size.y / 4);
  _room = AddBox(clip, "passenger");
}

const RarityColorConfig& PassengerPortrait::ColorsOf(const PassengerConfig& config) const {
  // A shooter has a fixed index, so the balance isn't asked about that type.
  const PassengerType type = config.ConfigData->passengerType;
  return *_iconService->GetRarityColorConfig(type == PassengerType::shooter ? SocialRarityIndex
                                                                            : _balance->GetRarityIndex(type));
}

PassengerPortrait& PassengerPortrait::Show(const PassengerConfig& config,
                                           const std::optional<HeroLook>& look) {
  Clear(config, false);
  if (!look) {
    AddKind(config, config.viewConfig->uiSprite);
    return *this;
  }
  // The shorter side decides, so that the figure fits both ways: a room of 148 by 200 gives 148 /
  // 185 = 0.8.
  const float scale = std::min(_roomSize.x, _roomSize.y) / SeatedFigureHeight;
  SceneObject& stage = AddStage(*_room, "figure");
  // The feet are measured from the lower edge but placed from the centre, hence the half height.
  // At 0.8 and a height of 200 that is {-12.8, -22.4 - 100}.
  stage.Get<UIRect>().Center(SeatedFigureFeet * scale - Vec2{0, _roomSize.y / 2});
  SceneObject& figure = AddHeroFigure(stage, _heroSkinService->Resolve(*look), HeroLookPose::InBlock);
  figure.SetLocalScale(scale);
  ShowFace(figure, "face-calm");
  return *this;
}

PassengerPortrait& PassengerPortrait::InRarity(int rarityIndex) {
  _back->Show(_iconService->GetRarityColorConfig(rarityIndex)->wideBack);
  return *this;
}

void PassengerPortrait::ShowLocked(const PassengerConfig& config) {
  Clear(config, true);
  AddKind(config, config.viewConfig->GetLockedUISprite()).Tint = ColorsOf(config).titleImage;
}

void PassengerPortrait::Clear(const PassengerConfig& config, bool isLocked) {
  // Tint and rays are set in both cases, so a portrait that was locked can show a known passenger
  // afterwards.
  _back->Show(ColorsOf(config).wideBack).Tint = isLocked ? LockedPane : Paint::White;
  _rays->Object().SetActive(!isLocked);
  _room->Object().DestroyChildren();
}

// A portrait fills the width and stands on the lower edge; a face is round and stays in the middle.
UIPicture& PassengerPortrait::AddKind(const PassengerConfig& config, std::string_view picture) {
  // What isn't special is fitted into the room with a margin of a tenth of its width.
  UIPicture& shown = AddPicture(*_room, picture);
  if (!IsSpecial(config.ConfigData->passengerType))
    return shown.FillAs(PictureFill::KeepAspect).Fill(_roomSize.x / 10);
  // The width sets the size: a room 132 wide halves the drawing to 132 by 150.
  return shown.Size(PortraitDrawing * (_roomSize.x / PortraitDrawing.x)).Bottom();
}

PassengerPortrait& AddPassengerPortrait(UIParent parent, Vec2 size) {
  // The component goes on the picture's own object, because Build looks there for the back.
  auto& portrait = AddPicture(parent, "card-art-common").Size(size).Object().Add<PassengerPortrait>();
  portrait.Build(size);
  return portrait;
}

}  // namespace Game::inline Passengers
