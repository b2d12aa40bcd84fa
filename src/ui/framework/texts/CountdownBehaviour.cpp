/*
 * Writes the time left until a stored instant, or a replacement text once that is reached, into a
 * text. Init stores both and writes at once; after that Update rewrites it on low-priority updates
 * only.
 */
#include "ui/framework/texts/CountdownBehaviour.h"

#include "app/presentation/PresentationContext.h"
#include "utils/text/FormatExtensions.h"
#include "utils/time/UpdateState.h"

void CountdownBehaviour::Init(DateTime expiresAt, std::optional<std::string> textAfterExpiration) {
  _expiresAt = expiresAt;
  _textAfterExpiration = std::move(textAfterExpiration).value_or("0");
  RefreshTimeText();
}

void CountdownBehaviour::RefreshTimeText() {
  const TimeSpan remaining = _expiresAt - Context()->ServerTime();
  _text->Value = remaining > TimeSpan::Zero() ? FormatExtensions::FormatTime(remaining) : _textAfterExpiration;
}

void CountdownBehaviour::Update() {
  if (UpdateState::LowPriorityPrimeUpdate()) RefreshTimeText();
}
