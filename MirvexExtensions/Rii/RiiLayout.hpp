/*
 * Holds the tree of records that a layout is read into and written from. A layout has four
 * screens; a screen is a list of rows, a row a list of blocks, and a block carries records for its
 * content, such as a text, a button or a timer. Many fields are optional, so that a value left out
 * can be told from one set to 0 or false. Plain strings and lists are just empty when left out.
 * The description after each record names its fields to code that walks them, and must be kept in
 * step with the record.
 */
#pragma once
#include "Engine/Data/JsonMath.hpp"
#include "MirvexExtensions/MirvexTypes.hpp"
#include "MirvexExtensions/RemoteConfig.hpp"

namespace Game::inline MirvexExtensions {

// The document that restyles the offer and its notices from afar. What it leaves out stays as the template
// has it.

// The name of a picture, with or without "res:" before it, or the address of a PNG. Empty: no picture.
using ImageReference = std::optional<std::string>;

// What a button does in the offer. Watch needs an AdType beside it: Watch with AdType::None does
// nothing there, and neither does None.
enum class AdButtonAction { None, Watch, Close, PopUp };
// In the offer it counts for Watch alone: Interstitial takes the regular ad, Rewarded the one with
// the reward.
enum class AdType { None, Interstitial, Rewarded };

struct RCRiiTransformConfigDTO {
  // Each value is optional by itself, so a layout can move an element and leave its size alone.
  std::optional<Vec2> size, position, anchor_min, anchor_max, pivot;
};
// Boost.Describe knows just the fields listed here. A new field has to be added to the list too,
// or code that goes through the description passes over it.
BOOST_DESCRIBE_STRUCT(RCRiiTransformConfigDTO, (), (size, position, anchor_min, anchor_max, pivot))

struct RCRiiSpacingConfigDTO {
  // A 0 is a setting of its own and closes the gap; it isn't the same as no value.
  std::optional<float> horizontal, vertical;
};
BOOST_DESCRIBE_STRUCT(RCRiiSpacingConfigDTO, (), (horizontal, vertical))

struct RCRiiPaddingConfigDTO {
  std::optional<int> left, right, top, bottom;
};
BOOST_DESCRIBE_STRUCT(RCRiiPaddingConfigDTO, (), (left, right, top, bottom))

struct RCRiiBackgroundConfigDTO {
  // Absent and empty differ: absent keeps what the template has, empty asks for no picture.
  ImageReference image;
  std::optional<Color> color, border;
};
BOOST_DESCRIBE_STRUCT(RCRiiBackgroundConfigDTO, (), (image, color, border))

struct RCRiiImageConfigDTO {
  ImageReference image_url;
  std::optional<Color> tint_color;
  std::optional<bool> preserve_aspect;
};
BOOST_DESCRIBE_STRUCT(RCRiiImageConfigDTO, (), (image_url, tint_color, preserve_aspect))

struct RCRiiRewardTextPatternDTO {
  // A record that gives no type counts as one for Empty.
  MVRiiRewardType type = MVRiiRewardType::Empty;
  std::string localization_code, text_pattern;
};
BOOST_DESCRIBE_STRUCT(RCRiiRewardTextPatternDTO, (), (type, localization_code, text_pattern))

struct RCRiiTextConfigDTO {
  // Without std::optional, a text that is left out looks the same as one that is given as empty.
  std::string text, localization_code, text_pattern;
  // Texts for single reward types, beside the general one above. Nothing here keeps a type from
  // being listed twice.
  std::vector<RCRiiRewardTextPatternDTO> patterns;
  std::optional<int> font_size;
  std::optional<Color> font_color;
  std::string align, font;
  std::optional<Color> border;
  std::optional<float> border_size;
  std::optional<int> max_lines;
};
BOOST_DESCRIBE_STRUCT(RCRiiTextConfigDTO, (),
                      (text, localization_code, text_pattern, patterns, font_size, font_color, align, font,
                       border, border_size, max_lines))

struct RCRiiRewardIconConfigDTO {
  // One picture for each kind of reward, each optional, so a layout can replace the hard
  // currency's icon and keep the others.
  ImageReference soft_icon, hard_icon, skip_icon, remove_banner_icon, remove_ad_icon, custom_icon,
      lootbox_icon, empty_icon;
};
BOOST_DESCRIBE_STRUCT(RCRiiRewardIconConfigDTO, (),
                      (soft_icon, hard_icon, skip_icon, remove_banner_icon, remove_ad_icon, custom_icon,
                       lootbox_icon, empty_icon))

struct RCRiiButtonElementConfigDTO {
  ImageReference image;
  std::optional<RCRiiTextConfigDTO> text;
  std::optional<RCRiiTransformConfigDTO> transform;
  std::optional<RCRiiBackgroundConfigDTO> background;
  std::optional<bool> is_enabled;
  // Optional around a list, so no list at all can be told from an empty list, which names no
  // reward type.
  std::optional<std::vector<MVRiiRewardType>> visible_for;
};
BOOST_DESCRIBE_STRUCT(RCRiiButtonElementConfigDTO, (),
                      (image, text, transform, background, is_enabled, visible_for))

struct RCRiiRewardIconElementConfigDTO {
  // The pictures, together with the transform, background and state of the element that shows
  // them.
  std::optional<RCRiiRewardIconConfigDTO> reward_icon;
  std::optional<RCRiiTransformConfigDTO> transform;
  std::optional<RCRiiBackgroundConfigDTO> background;
  std::optional<bool> is_enabled;
};
BOOST_DESCRIBE_STRUCT(RCRiiRewardIconElementConfigDTO, (), (reward_icon, transform, background, is_enabled))

struct RCRiiButtonConfigDTO {
  // The short form: just a picture for each place. The `_element` records further down can also
  // move, restyle or switch off the same parts.
  ImageReference icon_top, icon_middle, icon_bottom;
  std::optional<RCRiiTextConfigDTO> title, text, text_reward;
  std::optional<RCRiiRewardIconConfigDTO> reward_icon;
  std::optional<RCRiiRewardIconElementConfigDTO> reward_icon_element;
  std::optional<RCRiiButtonElementConfigDTO> icon_top_element, icon_middle_element, icon_bottom_element,
      title_element, text_element, text_reward_element;
  std::optional<bool> interactable;
  std::optional<AdButtonAction> type;
  std::optional<AdType> ad_type;
};
BOOST_DESCRIBE_STRUCT(RCRiiButtonConfigDTO, (),
                      (icon_top, icon_middle, icon_bottom, title, text, text_reward, reward_icon,
                       reward_icon_element, icon_top_element, icon_middle_element, icon_bottom_element,
                       title_element, text_element, text_reward_element, interactable, type, ad_type))

struct RCRiiTimerConfigDTO {
  std::optional<int> duration_sec;
  // Plain strings, as in the text record: empty stands for left out.
  std::string format, localization_code, text_pattern;
  // The colors alone; the `_element` records below reach the same four parts with their transforms
  // and pictures.
  std::optional<Color> text_color, background_color, line_color, border_color;
  std::optional<RCRiiButtonElementConfigDTO> text_element, background_element, line_element, border_element;
};
BOOST_DESCRIBE_STRUCT(RCRiiTimerConfigDTO, (),
                      (duration_sec, format, localization_code, text_pattern, text_color, background_color,
                       line_color, border_color, text_element, background_element, line_element,
                       border_element))

struct RCRiiBlockConfigDTO {
  // Plain strings, so a block without an id or a type is still read, with that field empty.
  std::string id, type;
  std::optional<int> position;
  std::optional<bool> is_enabled;
  std::optional<RCRiiTransformConfigDTO> transform;
  std::optional<RCRiiBackgroundConfigDTO> background;
  // The record doesn't tie these five to `type`: a block can carry several of them, or none.
  std::optional<RCRiiTextConfigDTO> text;
  std::optional<RCRiiImageConfigDTO> image;
  std::optional<RCRiiButtonConfigDTO> button;
  std::optional<RCRiiTimerConfigDTO> timer;
  std::optional<RCRiiRewardIconConfigDTO> reward_icon;
};
BOOST_DESCRIBE_STRUCT(RCRiiBlockConfigDTO, (),
                      (id, type, position, is_enabled, transform, background, text, image, button, timer,
                       reward_icon))

struct RCRiiRowConfigDTO {
  std::string id;
  std::optional<int> position;
  std::optional<bool> is_enabled;
  std::optional<float> height;
  std::optional<RCRiiTransformConfigDTO> transform;
  // Not optional, as the fields inside are: a record left out and one without values come to the
  // same.
  RCRiiSpacingConfigDTO spacing;
  RCRiiPaddingConfigDTO padding;
  std::string align;
  std::optional<bool> layout_enabled, child_control_width, child_control_height;
  std::vector<RCRiiBlockConfigDTO> blocks;
};
BOOST_DESCRIBE_STRUCT(RCRiiRowConfigDTO, (),
                      (id, position, is_enabled, height, transform, spacing, padding, align, layout_enabled,
                       child_control_width, child_control_height, blocks))

struct RCRiiUiCustomizationDTO {
  std::vector<RCRiiRowConfigDTO> rows;
  RCRiiSpacingConfigDTO spacing;
  std::optional<RCRiiBackgroundConfigDTO> background;
  std::optional<RCRiiTransformConfigDTO> transform;
  std::string align;
  std::optional<bool> layout_enabled;
  // A single block record beside the rows, for settings that belong to no row.
  RCRiiBlockConfigDTO common;
};
BOOST_DESCRIBE_STRUCT(RCRiiUiCustomizationDTO, (),
                      (rows, spacing, background, transform, align, layout_enabled, common))

struct RCRiiUiConfigDTO {
  // A number, not a bool: the popup compares it with 1, so 1 pauses the game, while 0 or 2
  // doesn't.
  int pause_game_when_popup_full = 1;
  // `popup` and `icon` are the two views of one offer, bound together when it is shown.
  RCRiiUiCustomizationDTO popup, icon, notif, skip_notif;
};
BOOST_DESCRIBE_STRUCT(RCRiiUiConfigDTO, (), (pause_game_when_popup_full, popup, icon, notif, skip_notif))

// The layout of the remote settings. A text that doesn't fit gives the whole default.
RCRiiUiConfigDTO RiiUiConfig(const RCMirvexGameSettingsDTO& settings);
// Writes the records as they are, without checking them; the text is of the kind that RiiUiConfig
// reads.
std::string WriteRiiLayout(const RCRiiUiConfigDTO& layout);

}  // namespace Game::inline MirvexExtensions
