/*
 * Puts the values of a layout onto the elements of a screen template, and reads their present look
 * back into the same structures. The builder finds rows and their blocks by name and sibling
 * index, then gives the component it finds there the common block followed by its own. After the
 * rows it passes down the reward and the click callback. Reward texts, reward icons and ad buttons
 * keep their last settings and the reward or its type, so that either can change later and the
 * result is worked out again. A separate helper checks the size of the offer's box.
 */
#include "MirvexExtensions/Rii/Customizables.hpp"

#include <climits>

#include "MirvexExtensions/MirvexDebug.hpp"
#include "Scripts/GeneralServices/Localization/Localization.hpp"

namespace Game::inline MirvexExtensions {
namespace {

using Utils = RiiCustomizationUtils;
using Element = std::optional<RCRiiButtonElementConfigDTO>;

const ImageReference& IconOf(const RCRiiRewardIconConfigDTO& icons, MVRiiRewardType type) {
  // The value of the type is the index, so this list must keep the order of MVRiiRewardType.
  // Values past its end get the empty icon.
  const ImageReference* all[] = {&icons.soft_icon,          &icons.hard_icon,      &icons.skip_icon,
                                 &icons.remove_banner_icon, &icons.remove_ad_icon, &icons.custom_icon,
                                 &icons.lootbox_icon};
  return size_t(type) < std::size(all) ? *all[size_t(type)] : icons.empty_icon;
}

void ApplyPart(Utils& utils, const Ref<UIPicture>& part, const Element& element) {
  if (!part || !element) return;
  utils.ApplyCommon(part->Object(), *element);
  utils.ApplyImage(part.Get(), element->image);
}

void ApplyPart(Utils& utils, const Ref<UIText>& part, const Element& element) {
  if (!part || !element) return;
  utils.ApplyCommon(part->Object(), *element);
  utils.ApplyText(part.Get(), element->text);
}

Element ExportPart(const Component* part) {
  return part ? Element(Utils::ExportCommon<RCRiiButtonElementConfigDTO>(part->Object())) : std::nullopt;
}

// Its look, with the patterns that are in force.
std::optional<RCRiiTextConfigDTO> ExportRewardText(const UIText* text, const RCRiiTextConfigDTO& settings,
                                                   const RCRiiTextConfigDTO& defaults) {
  std::optional<RCRiiTextConfigDTO> exported = Utils::ExportText(text, settings.localization_code);
  if (!exported) return std::nullopt;
  // The three fields count as one set: if any of them is filled, both text_pattern and patterns
  // come from the settings, even where one of those is empty.
  const bool hasOwn =
      !settings.patterns.empty() || !settings.text_pattern.empty() || !settings.localization_code.empty();
  exported->text_pattern = (hasOwn ? settings : defaults).text_pattern;
  exported->patterns = (hasOwn ? settings : defaults).patterns;
  return exported;
}

std::string PathOf(const SceneObject& element) {
  return fmt::format("{0}[{1}]", element.Name, element.SiblingIndex());
}

// The index is part of the path, so moves change what later lookups find: with A[0] and B[1],
// moving B to the front gives B[0] and A[1]. Null if nothing matches.
SceneObject* ChildAt(SceneObject& parent, const std::string& path) {
  for (size_t i = 0; i < parent.ChildCount(); ++i)
    if (PathOf(parent.Child(i)) == path) return &parent.Child(i);
  return nullptr;
}

// Positions out of range go to the nearest end: among 4 children 9 becomes 3, and -1 becomes 0.
// The element must have a parent, and as one of its children it keeps the upper bound at 0 or
// more.
void MoveTo(SceneObject& element, std::optional<int> position) {
  if (position)
    element.SetSiblingIndex(size_t(std::clamp(*position, 0, int(element.Parent()->ChildCount()) - 1)));
}

void ApplyLayout(SceneObject& element, std::optional<bool> isEnabled, std::optional<float> spacing,
                 std::string_view align, const RCRiiPaddingConfigDTO& padding = {}) {
  auto* layout = element.Find<Layout>();
  if (!layout) return;
  // Changes a copy and writes it back once. Whatever isn't given, or an align name that is
  // unknown, keeps the template's value.
  LayoutRule rule = layout->Rule();
  rule.spacing = spacing.value_or(rule.spacing);
  rule.align = Utils::ParseAlign(align).value_or(rule.align);
  auto side = [](std::optional<int> given, float present) { return given ? float(*given) : present; };
  rule.padding = {side(padding.left, rule.padding.left), side(padding.top, rule.padding.top),
                  side(padding.right, rule.padding.right), side(padding.bottom, rule.padding.bottom)};
  layout->SetRule(rule);
  layout->SetEnabled(isEnabled.value_or(layout->IsEnabled()));
}

// A child whose length the row controls takes the room that there is; otherwise it keeps the length that it
// has.
void ControlChildren(SceneObject& row, bool horizontal, std::optional<bool> controls) {
  for (size_t i = 0; controls && i < row.ChildCount(); ++i) {
    auto& rect = row.Child(i).Get<UIRect>();
    *controls ? rect.Stretch(horizontal, 0, 0)
              : rect.SetLength(horizontal, horizontal ? rect.Size().x : rect.Size().y);
  }
}

}  // namespace

RCRiiBlockConfigDTO CustomizableComponent::Export() const {
  // The common part goes first because ExportInternal may amend it: the ad button takes the
  // picture out of the background again.
  auto block = Utils::ExportCommon<RCRiiBlockConfigDTO>(Object());
  ExportInternal(block);
  return block;
}

// ---- texts

RCRiiTextConfigDTO DefaultRewardPatterns() {
  using enum MVRiiRewardType;
  using Keys = Localization::Publisher;
  // The pattern is the fallback of the key: GetRewardTextPattern prefers the key's translation.
  // The general text_pattern serves types that have no row.
  auto row = [](MVRiiRewardType type, std::string_view key, const char* pattern) {
    return RCRiiRewardTextPatternDTO{type, std::string(key), pattern};
  };
  return {.text_pattern = "+{amount}",
          .patterns = {row(Soft, Keys::SOFT_REWARD, "+{amount}"), row(Hard, Keys::HARD_REWARD, "+{amount}"),
                       row(Skip, Keys::SKIP_REWARD, "+{amount}"),
                       row(RemoveBanner, Keys::BANNER_REWARD, "{duration}"),
                       row(RemoveAd, Keys::NOAD_REWARD, "{duration}"),
                       row(Custom, Keys::CUSTOM_REWARD, "{localization}"),
                       row(Lootbox, Keys::LOOTBOX_REWARD, "{localization}"),
                       row(Empty, Keys::EMPTY_REWARD, "{localization}")}};
}

void CustomizableRewardText::SetReward(const RCRiiRewardItemDTO& reward) {
  SetText(_utils->FormatRewardText(reward, _settings, defaults));
  _reward = reward;
}

void CustomizableRewardText::ApplyInternal(const RCRiiBlockConfigDTO& block) {
  // The base class writes the block's plain text, which the formatted one replaces once a reward
  // is known. A block with a text replaces the earlier settings as a whole, patterns included.
  CustomizableText::ApplyInternal(block);
  _settings = block.text.value_or(_settings);
  // SetReward assigns its argument to _reward, so it gets a copy and not a reference into that
  // member.
  if (_reward) SetReward(RCRiiRewardItemDTO(*_reward));
}

void CustomizableRewardText::ExportInternal(RCRiiBlockConfigDTO& block) const {
  block.text = ExportRewardText(target.Get(), _settings, defaults);
}

// ---- pictures

void CustomizableImage::ApplyInternal(const RCRiiBlockConfigDTO& block) {
  if (!block.image) return;
  auto& target = Object().Get<UIPicture>();
  target.Tint = block.image->tint_color.value_or(target.Tint);
  _preservesAspect = block.image->preserve_aspect.value_or(_preservesAspect);
  target.FillAs(_preservesAspect ? PictureFill::KeepAspect : PictureFill::Stretch);
  // The last argument lets a failed load clear the picture, where the old one would otherwise
  // stay. An unset image_url changes nothing.
  _utils->ApplyImage(&target, block.image->image_url, true);
}

void CustomizableImage::ExportInternal(RCRiiBlockConfigDTO& block) const {
  const auto& target = Object().Get<UIPicture>();
  block.image = {Utils::ExportImage(&target), target.Tint, _preservesAspect};
}

void CustomizableRewardIcon::SetRewardType(MVRiiRewardType type) {
  _type = type;
  // The default goes in first, so that there is an icon while a configured one is still being
  // downloaded. An unset icon in the settings leaves the default in place.
  _utils->ApplyImage(&Object().Get<UIPicture>(), IconOf(defaults, type), true);
  if (_settings) _utils->ApplyImage(&Object().Get<UIPicture>(), IconOf(*_settings, type));
}

void CustomizableRewardIcon::ApplyInternal(const RCRiiBlockConfigDTO& block) {
  if (block.reward_icon) _settings = block.reward_icon;
  SetRewardType(_type);
}

// ---- timer

void CustomizableTimer::SetRemainingTime(float remaining, float duration) {
  // A duration of 0, the default argument, leaves the line alone and avoids the division.
  if (line && duration > 0) line->SetAmount(remaining / duration);
  if (!text) return;
  // Rounded up, so 0.2 seconds still show as 1. With the empty fallback, a key without a
  // translation gives no label instead of showing itself.
  const std::string label = _utils->GetLocalizedStringOrDefault(Key(), ""),
                    seconds = std::to_string(int(std::ceil(remaining)));
  // Only {0} and {1} may stand in braces, and a doubled brace for itself.
  std::string filled;
  std::string_view rest = Pattern();
  // Each turn takes a value, a doubled brace or one plain character off the front. With the label
  // Skip and 4.3 seconds, "{0}: {1}s" becomes "Skip: 5s"; a "{2}" stops the loop with rest still
  // filled, which marks the pattern as invalid.
  while (!rest.empty()) {
    const bool isValue = rest.starts_with("{0}") || rest.starts_with("{1}"),
               isBrace = rest.starts_with("{{") || rest.starts_with("}}");
    if (!isValue && !isBrace && (rest[0] == '{' || rest[0] == '}')) break;
    filled += !isValue ? std::string(1, rest[0]) : rest[1] == '0' ? label : seconds;
    rest.remove_prefix(isValue ? 3 : isBrace ? 2 : 1);
  }
  // An empty rest means that the whole pattern was read. If Pattern() itself is empty, nothing is
  // logged and the plain form below is used: label and seconds, or the seconds alone.
  if (rest.empty() && !Pattern().empty()) return text->SetText(filled);
  if (!rest.empty())
    MirvexDebug::LogError("[CustomizableTimer] Invalid text_pattern '" + Pattern() +
                          "': only {0} and {1} can be filled");
  text->SetText(label.empty() ? seconds : label + " " + seconds);
}

void CustomizableTimer::ApplyInternal(const RCRiiBlockConfigDTO& block) {
  if (!block.timer) return;
  const RCRiiTimerConfigDTO& timer = *block.timer;
  // Both are overwritten even by empty values, after which Key() and Pattern() give the template's
  // defaults. The label and pattern of an earlier block are therefore not inherited, whereas
  // colours change only where given.
  _key = timer.localization_code;
  _pattern = timer.text_pattern;
  Utils::ApplyTextStyle(text.Get(), RCRiiTextConfigDTO{.font_color = timer.text_color});
  for (auto [part, color] : {std::pair(background, timer.background_color),
                             {line, timer.line_color},
                             {border, timer.border_color}})
    if (part && color) part->Tint = *color;
  ApplyPart(*_utils, text, timer.text_element);
  ApplyPart(*_utils, background, timer.background_element);
  ApplyPart(*_utils, line, timer.line_element);
  ApplyPart(*_utils, border, timer.border_element);
}

void CustomizableTimer::ExportInternal(RCRiiBlockConfigDTO& block) const {
  block.timer = {.localization_code = Key(),
                 .text_pattern = Pattern(),
                 .text_element = ExportPart(text.Get()),
                 .background_element = ExportPart(background.Get()),
                 .line_element = ExportPart(line.Get()),
                 .border_element = ExportPart(border.Get())};
  // ExportPart has made text_element exactly when text exists, so it can be filled here without a
  // check.
  if (text) block.timer->text_element->text = Utils::ExportText(text.Get());
}

// ---- button

void CustomizableAdButton::Created() {
  // action and adType are read at the click, so values that a layout sets later still count.
  Object().Get<BaseButton>().OnClicked.Always([this] { clicked(action, adType); });
}

void CustomizableAdButton::SetCallback(Callback callback) {
  clicked.Clear();
  if (callback) clicked.Always(std::move(callback));
}

void CustomizableAdButton::SetReward(const RCRiiRewardItemDTO& reward) {
  _reward = reward;
  if (rewardIcon) rewardIcon->SetReward(reward);
  Refresh();
}

void CustomizableAdButton::Refresh() {
  if (textReward && _reward && adType == AdType::Rewarded)
    textReward->SetText(_utils->FormatRewardText(*_reward, _rewardText, DefaultRewardPatterns()));
  // A list from the layout goes before the template's, even when it is empty. An empty list leaves
  // the icon's state as it is.
  const std::vector<MVRiiRewardType> visibleFor = _middleIcon.visible_for.value_or(middleIconVisibleFor);
  if (!iconMiddle || visibleFor.empty()) return;
  // An unset is_enabled counts as yes. If the list holds Soft and Hard, a Soft reward shows the
  // icon and a Skip reward hides it; without a reward, the type of a default one is looked up.
  iconMiddle->Object().SetActive(_middleIcon.is_enabled != false &&
                                 std::ranges::count(visibleFor, _reward.value_or(RCRiiRewardItemDTO()).type) >
                                     0);
}

void CustomizableAdButton::ApplyInternal(const RCRiiBlockConfigDTO& block) {
  if (!block.button) return;
  const RCRiiButtonConfigDTO& button = *block.button;
  if (button.interactable) Object().Get<Button>().SetInteractable(*button.interactable);
  action = button.type.value_or(action);
  adType = button.ad_type.value_or(adType);
  _utils->ApplyImage(iconTop.Get(), button.icon_top);
  _utils->ApplyImage(iconMiddle.Get(), button.icon_middle);
  _utils->ApplyImage(iconBottom.Get(), button.icon_bottom);
  _utils->ApplyText(title.Get(), button.title);
  _utils->ApplyText(text.Get(), button.text);
  _utils->ApplyText(textReward.Get(), button.text_reward);
  _rewardText = button.text_reward.value_or(_rewardText);

  ApplyPart(*_utils, iconTop, button.icon_top_element);
  ApplyPart(*_utils, iconMiddle, button.icon_middle_element);
  ApplyPart(*_utils, iconBottom, button.icon_bottom_element);
  ApplyPart(*_utils, title, button.title_element);
  ApplyPart(*_utils, text, button.text_element);
  ApplyPart(*_utils, textReward, button.text_reward_element);
  _middleIcon = button.icon_middle_element.value_or(_middleIcon);

  if (rewardIcon) rewardIcon->Apply({.reward_icon = button.reward_icon});
  if (auto& element = button.reward_icon_element; rewardIcon && element)
    rewardIcon->Apply({.is_enabled = element->is_enabled,
                       .transform = element->transform,
                       .background = element->background,
                       .reward_icon = element->reward_icon});
  // Comes last: ApplyText may just have put the plain text into textReward, and the ad type, the
  // patterns or the visibility list may have changed.
  Refresh();
}

void CustomizableAdButton::ExportInternal(RCRiiBlockConfigDTO& block) const {
  block.background->image.reset();  // the button changes its picture with its state
  block.button = {.title = Utils::ExportText(title.Get()),
                  .text = Utils::ExportText(text.Get()),
                  .text_reward = ExportRewardText(textReward.Get(), _rewardText, DefaultRewardPatterns()),
                  .icon_top_element = ExportPart(iconTop.Get()),
                  .icon_middle_element = ExportPart(iconMiddle.Get()),
                  .icon_bottom_element = ExportPart(iconBottom.Get()),
                  .title_element = ExportPart(title.Get()),
                  .text_element = ExportPart(text.Get()),
                  .text_reward_element = ExportPart(textReward.Get()),
                  .interactable = Object().Get<Button>().HasInteractable(),
                  .type = action,
                  .ad_type = adType};
  if (iconMiddle) block.button->icon_middle_element->visible_for = _middleIcon.visible_for;
  if (!rewardIcon) return;
  const RCRiiBlockConfigDTO icon = rewardIcon->Export();
  block.button->reward_icon_element = {icon.reward_icon, icon.transform, icon.background, icon.is_enabled};
}

// ---- a whole screen

void RiiDynamicLayoutBuilder::Build(const RCRiiUiCustomizationDTO& customization,
                                    const RCRiiRewardItemDTO& reward,
                                    const CustomizableAdButton::Callback& onButton) {
  Utils::ApplyTransform(*ContentRoot, customization.transform);
  _utils->ApplyBackground(*ContentRoot, customization.background);
  ApplyLayout(*ContentRoot, customization.layout_enabled, customization.spacing.vertical,
              customization.align);
  for (const RCRiiRowConfigDTO& row : customization.rows) BuildRow(row, customization.common);
  // Follows the rows, so that the reward is formatted with the patterns and ad types they have
  // just set.
  BindDefaults(reward, onButton);
  ContentRoot->Get<UIRect>().LayOutNow();
}

void RiiDynamicLayoutBuilder::BuildRow(const RCRiiRowConfigDTO& row, const RCRiiBlockConfigDTO& common) {
  SceneObject* element = ChildAt(*ContentRoot, row.id);
  if (!element) return;
  Utils::ApplyEnabled(*element, row.is_enabled);
  ApplyLayout(*element, row.layout_enabled, row.spacing.horizontal, row.align, row.padding);
  ControlChildren(*element, true, row.child_control_width);
  ControlChildren(*element, false, row.child_control_height);
  if (row.height) element->Get<UIRect>().Height(*row.height);
  Utils::ApplyTransform(*element, row.transform);
  MoveTo(*element, row.position);

  std::vector<RCRiiBlockConfigDTO> blocks = row.blocks;
  // Sorts a copy by rising position, with unset ones last in their given order: 2, unset, 0 are
  // taken as 0, 2, unset. An id is matched when its turn comes, against the order that earlier
  // moves have left.
  std::ranges::stable_sort(blocks, {}, [](auto& block) { return block.position.value_or(INT_MAX); });
  for (const RCRiiBlockConfigDTO& block : blocks) {
    SceneObject* child = ChildAt(*element, block.id);
    // Inactive elements are searched too, so a block can switch on what the template hides. An id
    // without a match is skipped.
    auto* component = child ? child->FindBelow<CustomizableComponent>(Search::WithInactive) : nullptr;
    if (!component) continue;
    MoveTo(component->Object(), block.position);
    // The common block goes first, so that the block's own values win.
    component->Apply(common);
    component->Apply(block);
  }
}

void RiiDynamicLayoutBuilder::BindDefaults(const RCRiiRewardItemDTO& reward,
                                           const CustomizableAdButton::Callback& onButton) {
  // Components that don't override SetReward ignore it. SetCallback clears the old listeners, so
  // binding again doesn't report a click twice, and an empty onButton removes them.
  for (auto* component : ContentRoot->FindAllBelow<CustomizableComponent>(Search::WithInactive))
    component->SetReward(reward);
  for (auto* button : ContentRoot->FindAllBelow<CustomizableAdButton>(Search::WithInactive))
    button->SetCallback(onButton);
}

void RiiDynamicLayoutBuilder::BuildOrBind(const RCRiiUiCustomizationDTO& customization,
                                          const RCRiiRewardItemDTO& reward,
                                          const CustomizableAdButton::Callback& onButton) {
  // Without rows, the layout's transform, background and spacing are passed over as well.
  customization.rows.empty() ? BindDefaults(reward, onButton) : Build(customization, reward, onButton);
}

void RiiDynamicLayoutBuilder::SetClickAreaCallback(std::function<void()> onClick) {
  clickArea->OnClicked.Clear();
  if (onClick) clickArea->OnClicked.Always(std::move(onClick));
}

RCRiiUiCustomizationDTO RiiDynamicLayoutBuilder::Export() const {
  RCRiiUiCustomizationDTO screen{.background = Utils::ExportBackground(*ContentRoot),
                                 .transform = Utils::ExportTransform(*ContentRoot)};
  for (size_t i = 0; i < ContentRoot->ChildCount(); ++i) {
    SceneObject& element = ContentRoot->Child(i);
    RCRiiRowConfigDTO row{.id = PathOf(element),
                          .is_enabled = element.IsActive(),
                          .transform = Utils::ExportTransform(element)};
    // The id is the path of the row's child, which is what BuildRow looks up. A child without a
    // customizable component gives no block, but its row is still written.
    for (size_t k = 0; k < element.ChildCount(); ++k)
      if (auto* component = element.Child(k).FindBelow<CustomizableComponent>(Search::WithInactive))
        row.blocks.emplace_back(component->Export()).id = PathOf(element.Child(k));
    screen.rows.push_back(row);
  }
  return screen;
}

// ---- the box

void RiiBoxResizer::Recalculate() {
  const auto* rect = Object().Find<UIRect>();
  if (!rect) return void(status = "UIRect not found");
  const Vec2 size = rect->Size();
  currentAspect = size.y != 0 ? size.x / size.y : 0;
  const bool hasAspect = !keepAspectRatio || std::abs(currentAspect - MinSize.x / MinSize.y) <= 0.01f;
  // Only the shown sizes are rounded: 269.6 appears as 270 and still counts as too small.
  status =
      fmt::format("Required ≥ {}×{} px | Current {}×{} px | Aspect {:.3f} ({}) | {}", MinSize.x, MinSize.y,
                  std::nearbyint(size.x), std::nearbyint(size.y), currentAspect, hasAspect ? "OK" : "WRONG",
                  size.x >= MinSize.x && size.y >= MinSize.y ? "SIZE OK" : "TOO SMALL");
}

Vec2 RiiBoxResizer::GetTargetSize(Vec2 size) const {
  if (!keepAspectRatio) return {std::max(size.x, MinSize.x), std::max(size.y, MinSize.y)};
  // The larger ratio wins and 1 is the floor, so the result covers both the given size and
  // MinSize. For 300×400 the ratios are about 1.11 and 0.90, which gives 300×495.
  const double scale = std::max({double(size.x) / MinSize.x, double(size.y) / MinSize.y, 1.0});
  // Narrowing to float first can drop a tiny excess of the double product, which ceil would turn
  // into one more pixel.
  return {std::ceil(float(scale * MinSize.x)), std::ceil(float(scale * MinSize.y))};
}

}  // namespace Game::inline MirvexExtensions
