/*
 * Carries optional layout values over to scene elements, and reads the elements back for export.
 * Style, transform and picture values that are left out keep what the element has. Pictures come
 * from the game's own set at once, or from the web through a coroutine that keeps what it has
 * downloaded. Reward texts are made in two steps: a pattern is chosen by reward type, then its
 * placeholders and translation tags are filled in.
 */
#include "MirvexExtensions/Rii/RiiCustomizationUtils.hpp"

#include "Engine/Graphics/Pictures.hpp"
#include "Engine/Text/Fonts.hpp"
#include "MirvexExtensions/MirvexDebug.hpp"

namespace Game::inline MirvexExtensions {
namespace {

constexpr int LongestDownloadSide = 2048;  // pixels
// ParseAlign reads names such as UpperLeft from these tables and ExportText writes them, using
// TextPlace and TextAlign values as indices, so the order must match those types.
constexpr const char *RowNames[] = {"Upper", "Middle", "Lower"}, *ColumnNames[] = {"Left", "Center", "Right"};

void SetPicture(UIPicture& target, const Picture* picture) {
  target.Show(picture);
  target.SetEnabled(picture);  // without one it would be a plain colour
}

}  // namespace

// ---- pictures

void RIIPopupUtils::LoadSprite(Component& runner, const std::string& reference,
                               std::function<void(const Picture*)> onLoaded) {
  // Web addresses are answered later, everything else before this returns. The prefix is optional:
  // "res:icons/gem" and "icons/gem" name the same picture. An unknown name gives null.
  if (reference.starts_with("http:") || reference.starts_with("https:"))
    return Run(Download(runner, reference, std::move(onLoaded)), "A picture of the offer");
  const std::string name = reference.substr(reference.starts_with("res:") ? 4 : 0);
  onLoaded(Pictures::Has(name) ? &Pictures::Find(name) : nullptr);
}

// Takes its arguments by value, because references could be dead by the time the coroutine goes on
// after the wait.
Task<> RIIPopupUtils::Download(Ref<Component> runner, std::string address,
                               std::function<void(const Picture*)> onLoaded) {
  // A failed download leaves the entry null, so the next request tries again. If two requests for
  // one address overlap, the later one keeps the picture already stored, since elements may be
  // showing it by pointer.
  if (!_downloaded[address]) {
    const HttpAnswer answer = co_await _http->Get(address);
    std::optional<Image> image = answer.success ? ReadPng(answer.body, LongestDownloadSide) : std::nullopt;
    if (!image) {
      MirvexDebug::LogError(fmt::format("Image load failed: {0}\n{1}, url: {0}", address,
                                        answer.success ? "no PNG of an allowed size" : answer.error));
    } else if (auto& picture = _downloaded[address]; !picture) {
      picture = std::make_unique<LoosePicture>(address, image->width, image->height);
      picture->Write(std::move(image->pixels));
    }
  }
  // The runner may be gone after the wait; the picture then stays stored for later requests. After
  // a failure this passes null.
  if (runner) onLoaded(_downloaded[address].get());
}

void RiiCustomizationUtils::ApplyImage(UIPicture* target, const ImageReference& reference,
                                       bool assignNothing) {
  // Unset and empty differ: an unset reference changes nothing, an empty one takes the picture
  // away.
  if (!target || !reference) return;
  if (reference->empty()) return SetPicture(*target, nullptr);
  // The target is also the runner, so a download that ends after the target is gone doesn't call
  // this.
  _popupUtils->LoadSprite(*target, *reference, [target, assignNothing](const Picture* picture) {
    if (picture || assignNothing) SetPicture(*target, picture);
  });
}

// ---- elements

void RiiCustomizationUtils::ApplyText(UIText* target, const std::optional<RCRiiTextConfigDTO>& settings,
                                      std::string_view defaultKey) {
  if (!target || !settings) return;
  const std::string& key = settings->localization_code;
  // A key goes before the text. With neither, the default key is tried, and without a translation
  // the present text stays.
  if (key.empty() && !settings->text.empty())
    target->SetText(settings->text);
  else
    target->SetText(GetLocalizedStringOrDefault(key.empty() ? defaultKey : key, target->Text()));
  ApplyTextStyle(target, settings);
}

void RiiCustomizationUtils::ApplyTextStyle(UIText* target,
                                           const std::optional<RCRiiTextConfigDTO>& settings) {
  if (!target || !settings) return;
  TextStyle style = target->Style();
  // Letters are drawn into a texture of limited size.
  if (settings->font_size) style.size = float(std::clamp(*settings->font_size, 1, 300));
  if (settings->border_size) style.outline = std::min(std::abs(*settings->border_size), 30.0f);
  style.color = settings->font_color.value_or(style.color);
  style.outlineColor = settings->border.value_or(style.outlineColor);
  // "LowerRight" gives (1, 0), hence align 2 and place 2; the vertical part is turned round
  // because places count from the top.
  if (std::optional<Vec2> align = ParseAlign(settings->align)) {
    style.align = TextAlign(align->x * 2);
    style.place = TextPlace(2 - align->y * 2);
  }
  if (settings->max_lines) style.wrap = true;
  if (std::string_view family = Fonts::Shared().Named(settings->font); !family.empty()) style.family = family;
  target->SetStyle(style);
}

void RiiCustomizationUtils::ApplyTransform(SceneObject& element,
                                           const std::optional<RCRiiTransformConfigDTO>& transform) {
  if (!transform) return;
  auto& rect = element.Get<UIRect>();
  // If only one anchor is given, the other keeps its present value.
  const Vec2 min = transform->anchor_min.value_or(rect.AnchorMin()),
             max = transform->anchor_max.value_or(rect.AnchorMax());
  if (min != rect.AnchorMin() || max != rect.AnchorMax()) rect.SetAnchors(min, max);
  if (transform->pivot && *transform->pivot != rect.Pivot()) rect.SetPivot(*transform->pivot);
  if (transform->size && *transform->size != rect.SizeDelta()) rect.SetSizeDelta(*transform->size);
  // Set last, so that the given position stands whatever the changes to anchors, pivot and size
  // did to it.
  if (transform->position) rect.SetAnchoredPosition(*transform->position);
}

void RiiCustomizationUtils::ApplyBackground(SceneObject& element,
                                            const std::optional<RCRiiBackgroundConfigDTO>& background) {
  if (!background) return;
  if (auto* picture = element.Find<UIPicture>()) {
    picture->Tint = background->color.value_or(picture->Tint);
    ApplyImage(picture, background->image);
  }
  // Only texts have an outline.
  ApplyTextStyle(element.Find<UIText>(), RCRiiTextConfigDTO{.border = background->border});
}

void RiiCustomizationUtils::ApplyEnabled(SceneObject& element, std::optional<bool> isEnabled) {
  if (isEnabled) element.SetActive(*isEnabled);
}

// Ignores case and returns fractions with 1 at the top: "middleleft" is row 1, column 0, so (0,
// 0.5). Any other name gives nullopt, and callers keep what they have.
std::optional<Vec2> RiiCustomizationUtils::ParseAlign(std::string_view name) {
  // The cast matters because tolower is undefined for negative char values.
  auto lower = [](char c) { return std::tolower(uint8_t(c)); };
  for (int row = 0; row < 3; ++row)
    for (int column = 0; column < 3; ++column)
      if (std::ranges::equal(name, std::string(RowNames[row]) + ColumnNames[column], {}, lower, lower))
        return Vec2{float(column) / 2, 1 - float(row) / 2};
  return std::nullopt;
}

// ---- texts

std::string RiiCustomizationUtils::GetLocalizedStringOrDefault(std::string_view key,
                                                               std::string_view fallback) const {
  // An answer that is empty or merely repeats the key counts as no translation.
  const std::string text = _mirvex->getLocalizedString(key);
  return text.empty() || text == key ? std::string(fallback) : text;
}

std::string RiiCustomizationUtils::ApplyPatternLocalizations(const std::string& text) const {
  // Copies the text between tags and puts a translation in place of each "{$key}", or the bare key
  // if there is none. "{$}" and a tag without a closing brace stay as they are.
  std::string result;
  size_t done = 0;
  for (size_t start, end;
       (start = text.find("{$", done)) != text.npos && (end = text.find('}', start)) != text.npos;
       done = end + 1) {
    const std::string key = text.substr(start + 2, end - start - 2);
    result += text.substr(done, start - done) + (key.empty() ? "{$}" : GetLocalizedStringOrDefault(key, key));
  }
  return result + text.substr(done);
}

std::string RiiCustomizationUtils::OwnText(const RCRiiRewardItemDTO& reward) const {
  return ApplyPatternLocalizations(_mirvex->getLocalizedString(reward.localization_code));
}

std::string RiiCustomizationUtils::ApplyRewardPlaceholders(std::string pattern,
                                                           const RCRiiRewardItemDTO& reward) const {
  // Whole units, rounded down: 5400 seconds are 90 minutes or 1 hour. Without a duration the
  // placeholder becomes empty.
  auto duration = [&](int unit) { return reward.duration > 0 ? std::to_string(reward.duration / unit) : ""; };
  const std::pair<std::string_view, std::string> values[] = {{"{amount}", std::to_string(reward.amount)},
                                                             {"{localization}", OwnText(reward)},
                                                             {"{duration}", duration(1)},
                                                             {"{duration_s}", duration(1)},
                                                             {"{duration_m}", duration(60)},
                                                             {"{duration_h}", duration(3600)}};
  // Going on behind the inserted value prevents an endless loop if it contains its own
  // placeholder. The order counts too: durations inside the reward's own text are filled after it
  // has been inserted.
  for (auto& [placeholder, value] : values)
    for (size_t at = 0; (at = pattern.find(placeholder, at)) != pattern.npos; at += value.size())
      pattern.replace(at, placeholder.size(), value);
  return pattern;
}

std::string RiiCustomizationUtils::GetRewardTextPattern(const RCRiiRewardItemDTO& reward,
                                                        const RCRiiTextConfigDTO& settings) const {
  // The first row for the type wins, then the general pattern; in both, a translation goes before
  // the written pattern. An empty result makes FormatRewardText turn to the defaults.
  auto own = std::ranges::find(settings.patterns, reward.type, &RCRiiRewardTextPatternDTO::type);
  const std::string pattern = own == settings.patterns.end()
                                  ? ""
                                  : GetLocalizedStringOrDefault(own->localization_code, own->text_pattern);
  return pattern.empty() ? GetLocalizedStringOrDefault(settings.localization_code, settings.text_pattern)
                         : pattern;
}

std::string RiiCustomizationUtils::FormatRewardText(const RCRiiRewardItemDTO& reward,
                                                    const std::string& pattern) const {
  if (pattern.empty()) return OwnText(reward).empty() ? std::to_string(reward.amount) : OwnText(reward);
  // Translations may bring in placeholders and further tags, hence two passes: "{$bonus}" may
  // become "+{amount} {$coins}", then "+50 {$coins}", and at last "+50 gold".
  return ApplyPatternLocalizations(ApplyRewardPlaceholders(ApplyPatternLocalizations(pattern), reward));
}

std::string RiiCustomizationUtils::FormatRewardText(const RCRiiRewardItemDTO& reward,
                                                    const RCRiiTextConfigDTO& settings,
                                                    const RCRiiTextConfigDTO& defaults) const {
  const std::string pattern = GetRewardTextPattern(reward, settings);
  return FormatRewardText(reward, pattern.empty() ? GetRewardTextPattern(reward, defaults) : pattern);
}

// ---- export

ImageReference RiiCustomizationUtils::ExportImage(const UIPicture* picture) {
  // Nullopt means that there is no picture element, an empty name that it shows nothing;
  // ApplyImage reads them the same way.
  if (!picture) return std::nullopt;
  return picture->Shown() ? picture->Shown()->name : "";
}

std::optional<RCRiiTextConfigDTO> RiiCustomizationUtils::ExportText(const UIText* text,
                                                                    std::string_view key) {
  if (!text) return std::nullopt;
  const TextStyle& style = text->Style();
  return RCRiiTextConfigDTO{.text = text->Text(),
                            .localization_code = std::string(key),
                            .font_size = int(style.size),
                            .font_color = style.color,
                            .align = std::string(RowNames[int(style.place)]) + ColumnNames[int(style.align)],
                            .font = std::string(style.family),
                            .border = style.outlineColor,
                            .border_size = style.outline};
}

RCRiiTransformConfigDTO RiiCustomizationUtils::ExportTransform(const SceneObject& element) {
  const auto& rect = element.Get<UIRect>();
  return {rect.SizeDelta(), rect.AnchoredPosition(), rect.AnchorMin(), rect.AnchorMax(), rect.Pivot()};
}

std::optional<RCRiiBackgroundConfigDTO> RiiCustomizationUtils::ExportBackground(const SceneObject& element) {
  const auto* picture = element.Find<UIPicture>();
  if (!picture) return std::nullopt;
  return RCRiiBackgroundConfigDTO{.image = ExportImage(picture), .color = picture->Tint};
}

}  // namespace Game::inline MirvexExtensions
