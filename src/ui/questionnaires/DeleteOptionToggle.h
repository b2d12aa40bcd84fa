/*
 * Both states of the toggle go through Show, which takes on or off as its argument, so one routine
 * covers the two looks.
 */
#pragma once
#include "engine/ui/Text.h"
#include "ui/framework/graphs/ToggleGroupUIManager.h"

/// One reason to leave.
class DeleteOptionToggle : public BaseToggleUIController {
 public:
  void SetSelectedState() override { Show(true); }
  void SetUnselectedState() override { Show(false); }

 private:
  void Show(bool isOn) const;

  // Both pairs start as black text on white, so on and off differ in colour only once other values
  // are set.
  engine::Color _onBackgroundColor{1, 1, 1, 1}, _onTextColor{0, 0, 0, 1};
  engine::Color _offBackgroundColor{1, 1, 1, 1}, _offTextColor{0, 0, 0, 1};
  engine::Ref<engine::Graphic> _backgroundImage, _tickImage;
  engine::Ref<engine::Text> _text;

  BOOST_DESCRIBE_CLASS(DeleteOptionToggle, (BaseToggleUIController), (), (),
                       (_onBackgroundColor, _onTextColor, _offBackgroundColor, _offTextColor, _backgroundImage,
                        _tickImage, _text))
};
