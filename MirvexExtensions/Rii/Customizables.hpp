#pragma once
#include "MirvexExtensions/Rii/RiiCustomizationUtils.hpp"
#include "Scripts/Modules/ViewSystem/BaseButton.hpp"

namespace Game::inline MirvexExtensions {

// An element of a template that a block of the layout can restyle. Public members are set by the template.
class CustomizableComponent : public Component {
 public:
  void Apply(const RCRiiBlockConfigDTO& block) {
    ApplyCommon(block);
    ApplyInternal(block);
  }
  void ApplyCommon(const RCRiiBlockConfigDTO& block) { _utils->ApplyCommon(Object(), block); }
  virtual void SetReward(const RCRiiRewardItemDTO&) {}
  // The block that gives its present look.
  RCRiiBlockConfigDTO Export() const;

 protected:
  virtual void ApplyInternal(const RCRiiBlockConfigDTO& block) = 0;
  virtual void ExportInternal(RCRiiBlockConfigDTO& block) const = 0;

  Inject<RiiCustomizationUtils> _utils;
};

class CustomizableText : public CustomizableComponent {
 public:
  Ref<UIText> target;
  std::string defaultKey;

  void SetText(std::string_view text) { target->SetText(text); }

 protected:
  void Created() override { SetText(_utils->GetLocalizedStringOrDefault(defaultKey, target->Text())); }
  void ApplyInternal(const RCRiiBlockConfigDTO& block) override {
    _utils->ApplyText(target.Get(), block.text, defaultKey);
  }
  void ExportInternal(RCRiiBlockConfigDTO& block) const override {
    block.text = _utils->ExportText(target.Get());
  }
};

// The patterns for each kind of reward that an ad button has, and that the shipped templates use for their
// texts too.
RCRiiTextConfigDTO DefaultRewardPatterns();

class CustomizableRewardText final : public CustomizableText {
 public:
  RCRiiTextConfigDTO defaults{.text_pattern = "{localization}"};

  void SetReward(const RCRiiRewardItemDTO& reward) override;

 protected:
  void ApplyInternal(const RCRiiBlockConfigDTO& block) override;
  void ExportInternal(RCRiiBlockConfigDTO& block) const override;

 private:
  std::optional<RCRiiRewardItemDTO> _reward;
  RCRiiTextConfigDTO _settings;
};

// Stands on its picture.
class CustomizableImage final : public CustomizableComponent {
 protected:
  void ApplyInternal(const RCRiiBlockConfigDTO& block) override;
  void ExportInternal(RCRiiBlockConfigDTO& block) const override;

 private:
  bool _preservesAspect = false;
};

// Stands on its picture.
class CustomizableRewardIcon final : public CustomizableComponent {
 public:
  RCRiiRewardIconConfigDTO defaults{"icons/coin",   "icons/gem",  "icons/skip-ad",    "icons/no-banner",
                                    "icons/no-ads", "icons/gift", "icons/chest-rare", "icons/ad"};

  void SetReward(const RCRiiRewardItemDTO& reward) override { SetRewardType(reward.type); }
  void SetRewardType(MVRiiRewardType type);
  MVRiiRewardType GetCurrentRewardType() const { return _type; }

 protected:
  void ApplyInternal(const RCRiiBlockConfigDTO& block) override;
  void ExportInternal(RCRiiBlockConfigDTO& block) const override {
    block.reward_icon = _settings.value_or(defaults);
  }

 private:
  MVRiiRewardType _type = MVRiiRewardType::Empty;
  std::optional<RCRiiRewardIconConfigDTO> _settings;
};

class CustomizableTimer final : public CustomizableComponent {
 public:
  Ref<UIText> text;
  Ref<UIPicture> background, line, border;
  std::string defaultKey, defaultPattern = "{0} {1}";  // the label, and the seconds

  void SetRemainingTime(float remaining, float duration = 0);

 protected:
  void ApplyInternal(const RCRiiBlockConfigDTO& block) override;
  void ExportInternal(RCRiiBlockConfigDTO& block) const override;

 private:
  const std::string& Key() const { return _key.empty() ? defaultKey : _key; }
  const std::string& Pattern() const { return _pattern.empty() ? defaultPattern : _pattern; }

  std::string _key, _pattern;
};

// Stands on its button. It need not have all its parts.
class CustomizableAdButton final : public CustomizableComponent {
 public:
  using Callback = std::function<void(AdButtonAction, AdType)>;

  Event<AdButtonAction, AdType> clicked;
  AdButtonAction action = AdButtonAction::None;
  AdType adType = AdType::None;
  Ref<UIPicture> iconTop, iconMiddle, iconBottom;
  Ref<UIText> title, text, textReward;
  Ref<CustomizableRewardIcon> rewardIcon;
  std::vector<MVRiiRewardType> middleIconVisibleFor;  // empty: the reward doesn't matter

  // In place of all listeners.
  void SetCallback(Callback callback);
  void SetReward(const RCRiiRewardItemDTO& reward) override;

 protected:
  void Created() override;
  void ApplyInternal(const RCRiiBlockConfigDTO& block) override;
  void ExportInternal(RCRiiBlockConfigDTO& block) const override;

 private:
  void Refresh();

  std::optional<RCRiiRewardItemDTO> _reward;
  RCRiiTextConfigDTO _rewardText;
  RCRiiButtonElementConfigDTO _middleIcon;
};

// Applies a layout to one screen: its content root is a column of rows, and each row holds blocks. A layout
// names an element by its name and its present place among its siblings: "Buttons[6]".
class RiiDynamicLayoutBuilder final : public Component {
 public:
  Ref<BaseButton> clickArea;
  Ref<SceneObject> ContentRoot;  // its picture is the screen's background

  void Build(const RCRiiUiCustomizationDTO& customization, const RCRiiRewardItemDTO& reward,
             const CustomizableAdButton::Callback& onButton = {});
  void BindDefaults(const RCRiiRewardItemDTO& reward, const CustomizableAdButton::Callback& onButton = {});
  // A layout without rows is none: the template stays as it is.
  void BuildOrBind(const RCRiiUiCustomizationDTO& customization, const RCRiiRewardItemDTO& reward,
                   const CustomizableAdButton::Callback& onButton = {});
  void SetClickAreaCallback(std::function<void()> onClick);
  RCRiiUiCustomizationDTO Export() const;

 private:
  void BuildRow(const RCRiiRowConfigDTO& row, const RCRiiBlockConfigDTO& common);

  Inject<RiiCustomizationUtils> _utils;
};

// Tells the author of a layout whether the offer's box is large enough.
class RiiBoxResizer final : public Component {
 public:
  static constexpr Vec2 MinSize{270, 445};

  bool keepAspectRatio = true;
  float currentAspect = 0;
  std::string status;

  void Recalculate();
  Vec2 GetTargetSize(Vec2 size) const;
};

}  // namespace Game::inline MirvexExtensions
