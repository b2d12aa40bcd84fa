/*
 * Gives an event region's card a header with a text, a colour and a countdown for the event's
 * current phase. Init switches between the event parts and the regular holder, and UpdateHeader
 * picks the phase and notes in `_headerChangesAt` when the next one is due. Update redraws the
 * header just when that time has come.
 */
#include "ui/popups/dispatch/globalmap/GlobalMapCardEventExtensionBehaviour.h"

#include "app/presentation/PresentationContext.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/RegionDefinition.h"
#include "model/events/EventsModel.h"
#include "model/regions/RegionModel.h"
#include "ui/framework/texts/CountdownBehaviour.h"
#include "ui/popups/dispatch/globalmap/GlobalMapUtils.h"
#include "utils/time/UpdateState.h"

void GlobalMapCardEventExtensionBehaviour::Init(const RegionDefinition& region,
                                                Shared<RegionProgressionData> progression) {
  _progression = std::move(progression);
  _event = Context()->GetModel<IEventsModel>()->GetByRegionId(region.Id);
  // The card may have shown another kind of region before.
  const bool isEvent = _event && region.RegionType == RegionType::Event;
  for (engine::SceneObject* part : {Ribbon.get(), &SubtitleText->Object(), &Countdown->Object()})
    part->SetActive(isEvent);
  RegionHolder->SetActive(!isEvent);
  // Keeps Update from reaching UpdateHeader on a card without an event, where `_event` may be
  // null.
  _headerChangesAt = DateTime::MaxValue();
  if (isEvent) UpdateHeader();
}

void GlobalMapCardEventExtensionBehaviour::Update() {
  // By the server's clock, which goes on while the game is in the background.
  if (UpdateState::LowPriorityPrimeUpdate() && Context()->ServerTime() >= _headerChangesAt) UpdateHeader();
}

void GlobalMapCardEventExtensionBehaviour::UpdateHeader() {
  const DateTime now = Context()->ServerTime();
  const Availability times = _event->Availability();
  // The end is tested before the start, so the middle branch is left with a running event. For one
  // from 10:00 to 12:00, a card at 9:00 counts down to 10:00, at 11:00 it shows progress and
  // counts to 12:00, and at 13:00 it counts to `ExpiresAt` with no further change planned.
  if (times.HasEnded(now)) {
    _headerChangesAt = DateTime::MaxValue();
    SetHeader(LocalizationProvider::Translate("GUI1017"), EndedColor, times.ExpiresAt);
  } else if (times.HasStarted(now)) {
    _headerChangesAt = times.EndsAt;
    SetHeader(GlobalMapUtils::ProgressText(_progression), DefaultColor, times.EndsAt);
  } else {
    _headerChangesAt = times.StartsAt;
    SetHeader(LocalizationProvider::Translate("GUI773"), NotStartedColor, times.StartsAt);
  }
}

void GlobalMapCardEventExtensionBehaviour::SetHeader(const std::string& text, engine::Color color, DateTime until) {
  SubtitleText->Value = text;
  SubtitleText->Color = color;
  Countdown->Init(until, "");
  Countdown->SetColor(color);
}
