/*
 * Keeps two lists in step: the session records in Data and the wrappers in _whistles that share
 * them. Init makes the wrappers by passing the stored records through AddWhistle, and look-ups
 * walk the wrappers.
 */
#include "model/whistles/WhistleModel.h"

void WhistleModel::Init() {
  if (!Data) Data = MakeShared<WhistlesSessionData>();
  // Moved out first, because AddWhistle appends to the same list and growing it would invalidate
  // this loop.
  for (const Shared<WhistleSessionData>& session : std::exchange(Data->Whistles, {})) AddWhistle(session);
}

void WhistleModel::AddWhistle(const Shared<WhistleSessionData>& session) {
  if (!session) return;
  Data->Whistles.push_back(session);
  const auto whistle = MakeShared<WhistleData>(WhistleData{.SessionData = session});
  _whistles.push_back(whistle);
  Context().Trigger(OnWhistleAddedEvent{.WhistleData = whistle});
}

void WhistleModel::RemoveWhistle(Shared<WhistleData> whistle) {
  std::erase(_whistles, whistle);
  std::erase(Data->Whistles, whistle->SessionData);
}

Shared<WhistleData> WhistleModel::GetWhistleByCategoryAndPos(const std::string& category, std::int32_t position) const {
  for (const Shared<WhistleData>& whistle : _whistles) {
    if (whistle->PositionId() == position && whistle->Category() == category) return whistle;
  }
  return {};
}

std::vector<Shared<WhistleData>> WhistleModel::GetWhistlesByCategory(std::int32_t category) const {
  std::vector<Shared<WhistleData>> whistles = _whistles;
  // Compared as decimal text: 7 matches "7" but not "07".
  std::erase_if(whistles,
                [name = std::to_string(category)](const auto& whistle) { return whistle->Category() != name; });
  return whistles;
}
