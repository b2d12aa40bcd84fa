/*
 * Shows the look named by a running event and returns to the default when that event expires. Init
 * looks for such an event at the start and again on each activation. The end is noticed twice
 * over, by a scheduled call and by a check from Update, and both go through ClearMaterialOverride,
 * which forgets the event so that the check falls silent.
 */
#include "world/effects/MaterialConfigSwitcherBehaviour.h"

#include <algorithm>

#include "utils/time/UpdateState.h"

void MaterialConfig::SetEnabled(bool isEnabled) const {
  if (Light) Light->Object().SetActive(isEnabled);
  if (Water) Water->Object().SetActive(isEnabled);
  if (VertexColor) VertexColor->Object().SetActive(isEnabled);
  for (const auto& object : ObjectsToInheritState) object->SetActive(isEnabled);
}

void MaterialConfigSwitcherBehaviour::Start() {
  Init();
  // Init has already dealt with events running at the start; this catches those activated later.
  RegisterEvent<&MaterialConfigSwitcherBehaviour::OnEventActivated>();
}

void MaterialConfigSwitcherBehaviour::Update() {
  if (UpdateState::LowPriorityPrimeUpdate()) CheckAndDestroy();
}

void MaterialConfigSwitcherBehaviour::Init() {
  const DateTime now = Context()->ServerTime();
  const EventList events = Context()->GetModel<IEventsModel>()->FindEvents([now](const EventData& event) {
    // Events that name no look are left out, so they cannot displace one that does.
    return !event.Definition->MaterialConfigName.empty() && event.Availability().IsValid(now);
  });
  if (events.empty()) return;
  // If several events fit, the first in the list wins.
  _eventData = events.front();
  ChangeMaterialConfig(_eventData->Definition->MaterialConfigName);
  ScheduleOnce<&MaterialConfigSwitcherBehaviour::ClearMaterialOverride>(_eventData->Availability().ExpiresAt);
}

void MaterialConfigSwitcherBehaviour::CheckAndDestroy() {
  if (_eventData && Context()->ServerTime() > _eventData->Availability().ExpiresAt) ClearMaterialOverride();
}

void MaterialConfigSwitcherBehaviour::ClearMaterialOverride() {
  // The default is looked up like the others, so Configs needs an entry of that name; without it
  // the event's look stays.
  ChangeMaterialConfig(MaterialConfig::DefaultName);
  _eventData = nullptr;
}

void MaterialConfigSwitcherBehaviour::ChangeMaterialConfig(std::string_view name) {
  if (name.empty()) return;
  const auto wanted = std::ranges::find(Configs, name, &MaterialConfig::Name);
  // The search comes before anything is switched off, so an unknown name leaves the present look
  // untouched.
  if (wanted == Configs.end()) return Log::Warning("Missing material config '" + std::string(name) + "'!");
  // First all off, then one on: an object listed in two looks would otherwise be hidden again by
  // the look that is not wanted.
  for (const MaterialConfig& config : Configs) config.SetEnabled(false);
  wanted->SetEnabled(true);
}
