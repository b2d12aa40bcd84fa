#pragma once
#include <string>

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "graph/runtime/NodeFlowData.h"
#include "ui/framework/graphs/BaseUIComponent.h"

/// A bar with "5" and "/10" beside it, which a graph may animate. Each animation starts where the last one ended.
class BaseProgressBarComponent : public BaseUIComponent {
 public:
  engine::Delegate<> onFullProgress;

  /// Animated where the template has a graph for it.
  void SetProgress(int current, int max);
  void SetProgressImmediately(int current, int max);
  void SetProgressFromScratch(int max);
  /// Tells nobody.
  void SetProgressToMaximum(int max);
  /// The next SetProgress first runs up to this maximum, then starts from 0.
  BaseProgressBarComponent& SetOverflowPreAnimation(int overflowMaxValue);
  bool Animations() const { return _animations && _ostrelController; }
  /// Remembers the answer until the bar has been shown full.
  bool IsMaxValueReached(int current, int max) { return _isMaxValueReached = current >= max; }

  void OnEnable() override;
  void OnDisable() override;

 protected:
  /// Once, before the first use.
  virtual void SetUpIndicator() {}
  /// From 0 to 1.
  virtual void SetIndicator(float part) = 0;
  /// Says where the graph is to take the indicator.
  virtual void SetObjective(Ostrel::NodeFlowData& data, const std::string& name, float part) const = 0;

  void ShowProgress(const std::string& current, const std::string& max, float part);
  static float PartOf(double current, double max);

 private:
  void Setup();
  void SetAnimationData(int from, int to, int max, int indexOrder);
  void OnControlFullProgress(const Ostrel::NodeFlowData&);

  bool _resetAfterFullProgress = true;
  bool _progressTexts = true;
  engine::Ref<engine::Text> _currentValueText;  ///< may be none
  engine::Ref<engine::Text> _maxValueText;      ///< likewise
  bool _animations = false;
  engine::Ref<Ostrel::OstrelController> _ostrelController;

  bool isSetupProgressBar = false;
  bool _isMaxValueReached = false;
  bool isOverflow = false;
  int internalCurrentValue = 0;
  Ostrel::NodeFlowData ostrelData;

  BOOST_DESCRIBE_CLASS(BaseProgressBarComponent, (BaseUIComponent), (), (),
                       (_resetAfterFullProgress, _progressTexts, _currentValueText, _maxValueText, _animations,
                        _ostrelController))
};

/// Its indicator is an image of the filled kind.
class ProgressBarFillAmountComponent : public BaseProgressBarComponent {
  void SetIndicator(float part) override { _progressIndicator->FillAmount = part; }
  void SetObjective(Ostrel::NodeFlowData& data, const std::string& name, float part) const override {
    data.SetAttribute(name, part);
  }

  engine::Ref<engine::Image> _progressIndicator;

  BOOST_DESCRIBE_CLASS(ProgressBarFillAmountComponent, (BaseProgressBarComponent), (), (), (_progressIndicator))
};

/// Its indicator grows in width. The template stretches it inside the holder: that is how it looks when it is full.
class ProgressBarSizeDeltaComponent : public BaseProgressBarComponent {
  void SetUpIndicator() override;
  void SetIndicator(float part) override { _progressIndicator->SetSizeDelta({_fullSize.x * part, _fullSize.y}); }
  void SetObjective(Ostrel::NodeFlowData& data, const std::string& name, float part) const override;

  engine::Ref<engine::RectTransform> _progressIndicator;
  engine::Vector2 _fullSize{0};

  BOOST_DESCRIBE_CLASS(ProgressBarSizeDeltaComponent, (BaseProgressBarComponent), (), (), (_progressIndicator))
};

/// For values that the caller writes out itself, such as "1.2K". Those are not animated.
class ProgressBarFormattedComponent : public ProgressBarSizeDeltaComponent {
 public:
  using BaseProgressBarComponent::SetProgress;
  void SetProgress(const std::string& formattedCurrentValue, const std::string& formattedMaxValue, double currentValue,
                   double maxValue) {
    ShowProgress(formattedCurrentValue, formattedMaxValue, PartOf(currentValue, maxValue));
  }

  BOOST_DESCRIBE_CLASS(ProgressBarFormattedComponent, (ProgressBarSizeDeltaComponent), (), (), ())
};
