#pragma once
#include <map>

#include "Engine/Graphics/LoosePicture.hpp"
#include "Engine/Net/Http.hpp"
#include "Engine/UI/Build.hpp"
#include "MirvexExtensions/Mirvex.hpp"
#include "MirvexExtensions/Rii/RiiLayout.hpp"

namespace Game::inline MirvexExtensions {

// Finds the pictures that a layout names. A reference never becomes a path: it is a name in Pictures, or an
// address.
class RIIPopupUtils {
 public:
  // Calls back with the picture or with nothing: at once, or after the download if the runner is still there.
  void LoadSprite(Component& runner, const std::string& reference,
                  std::function<void(const Picture*)> onLoaded);

 private:
  Task<> Download(Ref<Component> runner, std::string address, std::function<void(const Picture*)> onLoaded);

  Inject<Http> _http;
  std::map<std::string, std::unique_ptr<LoosePicture>> _downloaded;
};

// Applies the records of a layout to elements, and writes elements back as records. What is absent changes
// nothing.
class RiiCustomizationUtils {
 public:
  // A picture that isn't found leaves the old one, unless `assignNothing`.
  void ApplyImage(UIPicture* target, const ImageReference& reference, bool assignNothing = false);
  void ApplyText(UIText* target, const std::optional<RCRiiTextConfigDTO>& settings,
                 std::string_view defaultKey = "");
  static void ApplyTextStyle(UIText* target, const std::optional<RCRiiTextConfigDTO>& settings);
  static void ApplyTransform(SceneObject& element, const std::optional<RCRiiTransformConfigDTO>& transform);
  void ApplyBackground(SceneObject& element, const std::optional<RCRiiBackgroundConfigDTO>& background);
  static void ApplyEnabled(SceneObject& element, std::optional<bool> isEnabled);
  // These three, from a block or an element.
  template <class Record>
  void ApplyCommon(SceneObject& element, const Record& record) {
    ApplyEnabled(element, record.is_enabled);
    ApplyTransform(element, record.transform);
    ApplyBackground(element, record.background);
  }
  // "UpperLeft" is (0, 1). Nothing for any other name than those nine.
  static std::optional<Vec2> ParseAlign(std::string_view name);

  // ---- texts
  std::string GetLocalizedStringOrDefault(std::string_view key, std::string_view fallback) const;
  std::string ApplyPatternLocalizations(const std::string& text) const;  // replaces each "{$key}"
  std::string ApplyRewardPlaceholders(std::string pattern, const RCRiiRewardItemDTO& reward) const;
  std::string GetRewardTextPattern(const RCRiiRewardItemDTO& reward,
                                   const RCRiiTextConfigDTO& settings) const;
  std::string FormatRewardText(const RCRiiRewardItemDTO& reward, const std::string& pattern) const;
  std::string FormatRewardText(const RCRiiRewardItemDTO& reward, const RCRiiTextConfigDTO& settings,
                               const RCRiiTextConfigDTO& defaults = {}) const;

  // ---- export
  static ImageReference ExportImage(const UIPicture* picture);
  static std::optional<RCRiiTextConfigDTO> ExportText(const UIText* text, std::string_view key = "");
  static RCRiiTransformConfigDTO ExportTransform(const SceneObject& element);
  static std::optional<RCRiiBackgroundConfigDTO> ExportBackground(const SceneObject& element);
  template <class Record>
  static Record ExportCommon(const SceneObject& element) {
    Record record;
    record.is_enabled = element.IsActive();
    record.transform = ExportTransform(element);
    record.background = ExportBackground(element);
    return record;
  }

 private:
  std::string OwnText(const RCRiiRewardItemDTO& reward) const;

  Inject<Mirvex> _mirvex;
  Inject<RIIPopupUtils> _popupUtils;
};

}  // namespace Game::inline MirvexExtensions
