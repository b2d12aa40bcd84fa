/*
 * Keeps the tickets of each category by article id and lets them come back with time. Nothing
 * ticks: a stored count stands as of its last change, and Recalculate works out on a copy what has
 * come since. Add and Remove write that copy back before they change the count, while GetCount and
 * NextIn only read it. Init fills the article lookup that Create needs, then passes the saved
 * tickets through Update as if the server had sent them.
 */
#include "model/ships/TicketModel.h"

#include "model/definitions/Definitions.h"
#include "model/definitions/GameSettingConst.h"
#include "model/definitions/TicketDefinition.h"
#include "utils/maths/Wrapping.h"

using namespace GameSettingConst;

namespace {

constexpr double LockSeconds = 30;

// UsableAt keeps its default, so a ticket built here carries no lock.
TicketData FromSession(const TicketSessionData& session, const Row<TicketDefinition>& definition) {
  return {.Category = session.Category,
          .Count = session.CurrentCount,
          .NextFreeAt = session.NextAvailableAt,
          .Definition = definition};
}

}  // namespace

void TicketModel::Init() {
  const Definitions& definitions = Context().Definitions();
  _isActive = definitions.GetGameSettingIntOrDefault(MODULE_SHIP_LOOP, SHIP_LOOP_TRAIN_TICKET, 0) == 1;
  for (const auto& category : definitions.Get<TicketDefinition>()) _articleIdToCategory[category->ArticleId] = category;
  if (!Data) Data = MakeShared<TicketsSessionData>();
  for (const TicketSessionData& ticket : Data->Tickets) Update(ticket);
}

// UsableAt is left out, so a lock does not outlast a restart.
void TicketModel::StoreData() {
  Data->Tickets.clear();
  for (const auto& [id, ticket] : _tickets) Data->Tickets.push_back({ticket.Category, ticket.Count, ticket.NextFreeAt});
}

void TicketModel::Update(const TicketSessionData& ticket) {
  const auto definition = Context().Definitions().Find<TicketDefinition>(ticket.Category);
  if (!definition) return;
  _tickets[definition->ArticleId] = FromSession(ticket, definition);
  Context().EventAggregator()->TriggerAsync(
      OnTicketAdded{.ArticleId = definition->ArticleId, .Amount = ticket.CurrentCount});
}

void TicketModel::Add(const ArticleVO& tickets, DateTime time) {
  if (Exists(tickets.Id)) {
    TicketData& ticket = _tickets.at(tickets.Id) = Recalculate(tickets.Id, time);
    ticket.Count = WrappingAdd(ticket.Count, tickets.Amount);
  } else if (const std::optional<TicketData> created = Create(tickets.Id, tickets.Amount, time)) {
    _tickets[tickets.Id] = *created;
  }
  Context().EventAggregator()->TriggerAsync(OnTicketAdded{.ArticleId = tickets.Id, .Amount = tickets.Amount});
}

std::optional<TicketData> TicketModel::Create(std::int32_t articleId, std::int32_t amount, DateTime time) const {
  const auto known = _articleIdToCategory.find(articleId);
  if (known == _articleIdToCategory.end()) return {};
  const Row<TicketDefinition>& definition = known->second;
  const DateTime next = amount > definition->MaxCount ? DateTime::MaxValue() : time + definition->GeneratesIn();
  return FromSession({definition->Category, amount, next}, definition);
}

void TicketModel::Remove(const ArticleVO& tickets, DateTime time) {
  if (!Exists(tickets.Id)) return;
  TicketData& ticket = _tickets.at(tickets.Id) = Recalculate(tickets.Id, time);
  ticket.UsableAt = time.AddSeconds(LockSeconds);
  // Taking 5 from 2 gives -3 and is stored as 0; the event still carries the 5 asked for.
  ticket.Count = std::max(0, WrappingSubtract(ticket.Count, tickets.Amount));
  Context().EventAggregator()->TriggerAsync(OnTicketRemoved{.ArticleId = tickets.Id, .Amount = tickets.Amount});
}

TicketData TicketModel::Recalculate(std::int32_t articleId, DateTime time) const {
  TicketData ticket = _tickets.at(articleId);
  if (ticket.NextFreeAt > time) return ticket;
  // With a maximum of 5, 3 tickets, one every 10 minutes and the next at minute 0, minute 25 gives
  // the fourth at 0 and the fifth at 10; the loop then stops at the maximum. Adding the interval
  // to the due time, not to the current one, keeps the part of a wait that has already passed.
  for (; ticket.NextFreeAt <= time && ticket.Count < ticket.Definition->MaxCount; ++ticket.Count) {
    ticket.NextFreeAt += ticket.Definition->GeneratesIn();
  }
  if (ticket.Count >= ticket.Definition->MaxCount) ticket.NextFreeAt = DateTime::MaxValue();
  return ticket;
}

std::int32_t TicketModel::GetCount(std::int32_t articleId, DateTime time) const {
  return Exists(articleId) ? Recalculate(articleId, time).Count : 0;
}

std::optional<TimeSpan> TicketModel::NextIn(std::int32_t articleId, DateTime time) const {
  if (!Exists(articleId)) return {};
  const TicketData ticket = Recalculate(articleId, time);
  const TimeSpan next = ticket.NextFreeAt - time;
  // A full category has the largest instant as its next, so the difference exceeds one interval
  // and gives none.
  return next <= ticket.Definition->GeneratesIn() ? std::optional(next) : std::nullopt;
}

bool TicketModel::CanUse(std::int32_t articleId, DateTime time) const {
  return Exists(articleId) && _tickets.at(articleId).UsableAt <= time;
}
