/*
 * Sets the colours and the tick of an option to match its state.
 */
#include "ui/questionnaires/DeleteOptionToggle.h"

void DeleteOptionToggle::Show(bool isOn) const {
  _backgroundImage->Color = isOn ? _onBackgroundColor : _offBackgroundColor;
  _text->Color = isOn ? _onTextColor : _offTextColor;
  _tickImage->Object().SetActive(isOn);
}
