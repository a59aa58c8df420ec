/*
 * Builds a card from a CardFace whose texts and picture names are already final, so nothing here
 * asks for the state of the game. AddCardPlate puts the art on the left, the perforation beside it
 * and the lines of text on the right, with helpers for the smaller groups. All of it is placed by
 * fixed offsets within CardSize, so a new size means going through them too.
 */
#include "Features/Cards/Views/CardFace.hpp"

namespace Game::inline Cards {
namespace {

constexpr Vec2 CardSize{984, 444};
constexpr float ArtWidth = 326;
constexpr Vec2 PictureSize{296, 300}, BadgeSize{132, 84};
constexpr float TextLeft = 418, TextRight = 44;
constexpr float DotStep = 20;  // of the perforation

void AddPerforation(UIParent card, const Color& color) {
  // Runs from 46 to 386, which makes 18 dots. They take no hits, so a press on one still reaches
  // the card.
  for (float y = 46; y < CardSize.y - 54; y += DotStep)
    AddShade(card, color.WithAlpha(0.8f)).Left(384).Top(y).Size({7, 7}).Turn(45).TakesHits = false;
}

void AddArtMarks(UIParent art, const CardFace& face) {
  if (!face.badge.empty())
    AddPortrait(AddBox(art, "badge").Left(8).Top(10).Size(BadgeSize), face.badge, BadgeSize);
  constexpr float Star = 56;
  // Centres the row on the art: two stars start at 107 and 163 and end at 219, evenly around the
  // middle at 163.
  for (int i = 0; i < face.stars; ++i)
    AddPicture(art, "icons/star")
        .Left(ArtWidth / 2 + (float(i) - float(face.stars) / 2) * Star)
        .Bottom(14)
        .Size({Star, Star});
}

void AddFirstLine(UIParent card, const CardFace& face, Rarity rarity) {
  // In a row the icon follows the text, however long its translation is.
  UIRect& line = AddRow(card, {.spacing = 16}).Left(TextLeft).Top(46).Height(48);
  AddPips(line, rarity);
  AddText(line, Style::Caption.In(face.lettering), face.kind);
  if (!face.kindIcon.empty()) AddPicture(line, face.kindIcon).Size({48, 48});
}

void AddFigures(UIParent card, const CardFace& face) {
  UIRect& line = AddRow(card, {.spacing = 34}).Left(TextLeft).Bottom(53).Height(54);
  for (const CardFace::Figure& figure : face.figures)
    AddIconText(line, figure.icon, Style::Amount.Sized(36), figure.value, 54);
}

}  // namespace

Wait PlaySpawnAnimation(SceneObject& card) {
  constexpr float SpawnSeconds = 0.17f, SpawnOvershoot = 4;
  // Set at once, so that the card isn't seen at full size before the tween starts.
  card.SetLocalScale(0);
  return TweenScale(card, 1, SpawnSeconds).Ease(Ease::OutBack, SpawnOvershoot).Unscaled();
}

Button& AddCardPlate(UIParent parent, const CardFace& face) {
  Rarity rarity = CardRarity(face.rarityIndex);
  UIPicture& card = AddCardFrame(parent, rarity).Size(CardSize).Name("card");

  UIPicture& art = AddCardArt(card, rarity).Left(36).Top(38).Size({ArtWidth, CardSize.y - 82});
  AddPortrait(art, face.picture, PictureSize);
  AddArtMarks(art, face);
  AddPerforation(card, face.dots);

  AddFirstLine(card, face, rarity);
  AddText(card, Style::Name.Left(), face.name).FillX(TextLeft, TextRight).Top(100).Height(66);
  // Slots and description share the same area, so a face with slots doesn't show its description.
  if (face.slots.empty()) {
    AddText(card, Style::Running.Left().Top(), face.description)
        .FillX(TextLeft, TextRight)
        .Top(172)
        .Height(134);
  } else {
    UIRect& slots = AddRow(card, {.spacing = 20}).Left(TextLeft).Top(180).Height(110);
    for (const std::string& slot : face.slots)
      AddPicture(slots, slot).FillAs(PictureFill::KeepAspect).Size({110, 110});
  }
  AddFigures(card, face);
  if (!face.mark.empty()) {
    UIPicture& tag =
        AddTag(card, face.isNew ? TagColor::Green : TagColor::Teal, face.mark).Right(26).Top(-20);
    // The tag makes its own text, so it has to be looked up. Capitals are set through the style,
    // which leaves the text itself as it was translated.
    auto& mark = *tag.Object().FindBelow<UIText>(Search::WithInactive);
    TextStyle capitals = mark.Style();
    capitals.capitals = true;
    mark.SetStyle(capitals);
  }

  return AsPlate(card);
}

}  // namespace Game::inline Cards
