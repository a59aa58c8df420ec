#pragma once
#include "Engine/UI/Build.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Style.hpp"

// The small things that windows are made of. Each gives an element that can be placed and sized further.
namespace Game::inline ViewSystem {

// ---- signs and marks

// The plate with the title of a window or screen: "sign-title", "sign-victory" or "sign-defeat".
UIPicture& AddSign(UIParent parent, std::string_view title, std::string_view sign = "sign-title");
// A flag with the name of a section and lane marks to the right of it, as wide as its parent.
UIRect& AddSection(UIParent parent, std::string_view title);
// Lane marks.
UIPicture& AddDivider(UIParent parent);

enum class TagColor { Red, Green, Teal, Violet, Navy, Brass };
// As wide as its text.
UIPicture& AddTag(UIParent parent, TagColor color, std::string_view text, float letters = 32);
UIPicture& AddCheck(UIParent parent);
// The red dot: something waits here. On the upper right corner until it is told otherwise.
UIPicture& AddDot(UIParent parent);
// A paper plate for ink text: a column as large as its rows. Its child "tail" points down from its middle.
UIPicture& AddBubble(UIParent parent);
// The back of row `index` in a paper table of `count` rows, for ink text.
std::string_view PaperRow(size_t index, size_t count);

// ---- values

// A currency in the top bar, with its picture over the left end. 212 x 68.
UIPicture& AddCounter(UIParent parent, std::string_view icon, std::string_view amount);
// A value in a window, sunken into it. 264 x 84.
UIPicture& AddValue(UIParent parent, std::string_view icon, std::string_view value);
// A picture with a text beside it, as wide as both.
UIRect& AddIconText(UIParent parent, std::string_view icon, const TextStyle& style, std::string_view text,
                    float iconSize);

enum class BarKind { Health, Danger, Experience, Energy, Brass, Gain };
// As wide as its parent until it is told otherwise. The filling begins right of what covers its left end.
Slider& AddBar(UIParent parent, BarKind kind, float height = 52, float covered = 0);

// ---- prizes and rarity

// The numbers are those of the studs.
enum class Rarity { Common = 1, Rare, Epic, Legendary, Mythic };
UIPicture& AddPips(UIParent parent, Rarity rarity);
// A frame in the colour of a rarity.
UIPicture& AddCardFrame(UIParent parent, Rarity rarity);
// The window in a card for its picture, with rays. What is added to it lies in front of them.
UIPicture& AddCardArt(UIParent parent, Rarity rarity);
// A drawing as large as fits into a room in the middle of its parent, but never twice as large as in the
// battle.
UIPicture& AddPortrait(UIParent parent, std::string_view picture, Vec2 room);
// Of the faces that a figure of the crew is drawn with, shows this one: "face-celebration".
void ShowFace(SceneObject& figure, std::string_view face);
// A plate with a prize and its amount.
inline constexpr Vec2 PrizeSize{276, 228};
UIPicture& AddPrize(UIParent parent, std::string_view icon, std::string_view amount, Vec2 size = PrizeSize);

}  // namespace Game::inline ViewSystem
