/*
 * Shows a value against its maximum, either at once or by handing a graph the numbers, times and
 * end points of a run. The animated path fills one shared set of attributes and sends it with the
 * play event; the graph answers through CONTROL_FULL_PROGRESS, which is where a full bar is reset
 * and reported. The immediate path stops the graph, draws the result and reports a full bar
 * itself. The remembered value is where the next run starts. Derived bars only decide how a part
 * from 0 to 1 becomes an indicator.
 */
#include "ui/framework/graphs/ProgressBars.h"

#include "graph/runtime/OstrelController.h"
#include "ui/framework/graphs/NumberChange.h"

using OstrelEventNames::CONTROL_FULL_PROGRESS;

void BaseProgressBarComponent::OnEnable() {
  if (!Animations()) return;
  _ostrelController->AddListener(CONTROL_FULL_PROGRESS,
                                 engine::Bind<&BaseProgressBarComponent::OnControlFullProgress>(this));
}

void BaseProgressBarComponent::OnDisable() {
  if (!Animations()) return;
  _ostrelController->RemoveListener(CONTROL_FULL_PROGRESS,
                                    engine::Bind<&BaseProgressBarComponent::OnControlFullProgress>(this));
}

void BaseProgressBarComponent::Setup() {
  // The flag is set before the call, so the indicator is prepared once. The width-based bar
  // measures its template here and then changes it, so a second measurement would read the altered
  // rectangle.
  if (!std::exchange(isSetupProgressBar, true)) SetUpIndicator();
}

float BaseProgressBarComponent::PartOf(double current, double max) {
  // Dividing as double keeps the fraction of whole numbers. A maximum of 0 or less gives an empty
  // bar instead of a division by zero.
  return max > 0 ? engine::Clamp01(static_cast<float>(current / max)) : 0;
}

void BaseProgressBarComponent::SetProgress(int current, int max) {
  if (!Animations()) return SetProgressImmediately(current, max);
  Setup();
  const bool isFull = IsMaxValueReached(current, max);
  // After a full bar was reset the value is 0 while the indicator can still be drawn full, so it
  // is emptied before the run.
  if (!isOverflow && internalCurrentValue == 0) SetIndicator(0);

  const int target = std::min(current, max);
  // Index 0 is the ordinary run, index 1 the overflow run before it. With the bar at 7,
  // SetOverflowPreAnimation(10) and then SetProgress(3, 20) prepare 7 to 10 under index 1 and 0 to
  // 3 under index 0.
  SetAnimationData(isOverflow ? 0 : internalCurrentValue, target, max, 0);
  ostrelData.SetAttribute("isOverflow", isOverflow);
  ostrelData.SetAttribute("isMaxValueReached", isFull);
  internalCurrentValue = target;
  _ostrelController->SendEvent(OstrelEventNames::PLAY_CHANGE_ANIMATION, ostrelData);
}

void BaseProgressBarComponent::SetProgressImmediately(int current, int max) {
  const bool isFull = IsMaxValueReached(current, max);
  // With the reset on, a full bar is drawn full but remembered as 0, so the next animation starts
  // from empty.
  internalCurrentValue = !isFull ? current : _resetAfterFullProgress ? 0 : max;
  ShowProgress(std::to_string(std::min(current, max)), std::to_string(max), PartOf(current, max));
  if (isFull) onFullProgress();
}

void BaseProgressBarComponent::SetProgressFromScratch(int max) {
  internalCurrentValue = 0;
  ShowProgress("0", std::to_string(max), 0);
}

void BaseProgressBarComponent::SetProgressToMaximum(int max) {
  _isMaxValueReached = true;
  internalCurrentValue = _resetAfterFullProgress ? 0 : max;
  ShowProgress(std::to_string(max), std::to_string(max), 1);
}

BaseProgressBarComponent& BaseProgressBarComponent::SetOverflowPreAnimation(int overflowMaxValue) {
  if (!Animations()) return *this;
  Setup();
  isOverflow = true;
  // This reads the remembered value, so it has to come before the SetProgress that overwrites it.
  // Nothing is sent yet; the attributes wait for that call.
  SetAnimationData(internalCurrentValue, overflowMaxValue, overflowMaxValue, 1);
  return *this;
}

void BaseProgressBarComponent::ShowProgress(const std::string& current, const std::string& max, float part) {
  Setup();
  if (Animations()) _ostrelController->Stop();  // a change that still runs would have the last word
  SetIndicator(part);
  if (_progressTexts) {
    if (_currentValueText) _currentValueText->Value = current;
    if (_maxValueText) _maxValueText->Value = "/" + max;
  } else if (_currentValueText && _maxValueText) {
    _currentValueText->Object().SetActive(false);
    _maxValueText->Object().SetActive(false);
  }
}

void BaseProgressBarComponent::SetAnimationData(int from, int to, int max, int indexOrder) {
  using namespace AnimationDataUtils;
  const std::string index = std::to_string(indexOrder);
  ostrelData.SetAttribute("setProgressTexts", _progressTexts);
  if (_progressTexts) SetCountingData(ostrelData, from, to, index);
  // The indicator gets the time that the number needs for its steps: 0 to 50 is 10 steps of 5, so
  // 0.2 seconds.
  ostrelData.SetAttribute("animTimeProgressBar" + index,
                          static_cast<float>(CountIterations(from, to)) * OSTREL_INCREMENT_SPEED);
  ostrelData.SetAttribute("maxValue" + index, "/" + std::to_string(max));
  SetObjective(ostrelData, "animObjectiveProgressBar" + index, PartOf(to, max));
}

void BaseProgressBarComponent::OnControlFullProgress(const Ostrel::NodeFlowData&) {
  // With an overflow pending, the first event belongs to the overflow run. The remembered value
  // stays untouched then, because SetProgress has already set it to the target of the run that
  // follows. A later event counts only if that run reached its maximum.
  if (!std::exchange(isOverflow, false)) {
    if (!std::exchange(_isMaxValueReached, false)) return;
    if (_resetAfterFullProgress) internalCurrentValue = 0;
  }
  onFullProgress();
}

void ProgressBarSizeDeltaComponent::SetUpIndicator() {
  // A stretched rectangle gives its size relative to the holder. In a holder of 200 by 20, a size
  // delta of (-8, -4) makes a full size of 192 by 16. Anchored at the left edge, it then starts at
  // x = 4 and grows to the right.
  const engine::Vector2 insets = _progressIndicator->SizeDelta();
  _fullSize = insets + _mainHolder->Size();
  _progressIndicator->SetAnchoring({.AnchorMin = {0, 0.5f},
                                    .AnchorMax = {0, 0.5f},
                                    .Pivot = {0, 0.5f},
                                    .AnchoredPosition = {-insets.x / 2, 0},
                                    .SizeDelta = {0, _fullSize.y}});
}

void ProgressBarSizeDeltaComponent::SetObjective(Ostrel::NodeFlowData& data, const std::string& name,
                                                 float part) const {
  data.SetAttribute(name, engine::Vector2(_fullSize.x * part, _fullSize.y));
  data.SetAttribute("zeroSize", engine::Vector2(0, _fullSize.y));
}
