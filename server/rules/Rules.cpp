/*
 * Runs the server's own part of a player's command from one list of rules, in two passes: Prepare
 * before the command is carried out, Answer after it. The constructor fills the list and listens
 * to two model events; the containers, trains and buildings that they promise gather in _expected
 * until Answer delivers them. Prepare has to come first, since it also puts the model's expired
 * events in order.
 */
#include "server/rules/Rules.h"

#include "model/city/CityModelEvents.h"
#include "model/events/EventsModel.h"
#include "model/ships/ShipContractModel.h"
#include "model/shop/ContainerModel.h"
#include "model/warehouse/WarehouseModel.h"
#include "server/rules/Containers.h"
#include "server/rules/Turn.h"

namespace server {
namespace {

Turn TurnOf(World& game, const CommandData& command) {
  static const json::object none;
  const json::object* input = command.Parameters.Get().if_object();
  // Parameters that are no JSON object read as an empty one. It is static because the Turn keeps
  // only a reference to its input.
  return {game, command.Command, input == nullptr ? none : *input};
}

}  // namespace

Rules::Rules(World& game, EventAggregator& events) : _game(game), _deeds(events) {
  RegisterRules(*this);
  events.Register<ContainerModel::OnContainerExpected>([this](const ContainerModel::OnContainerExpected& event) {
    for (const ItemVO& item : event.Reward) {
      if (item.Id == ItemType::Container || item.Id == ItemType::Train) _expected.push_back(item);
    }
  });
  events.Register<CityModelEvents::OnCityBuildingExpectedToInventoryEvent>(
      [this](const CityModelEvents::OnCityBuildingExpectedToInventoryEvent& event) {
        for (const ItemVO& item : event.Reward) {
          if (item.Id == ItemType::CityBuilding) _expected.push_back(item);
        }
      });
}

void Rules::Prepare(const CommandData& command) {
  // Clients put the goods and ships of an expired event aside without telling.
  const DateTime now = _game.ServerTime();
  for (const Shared<EventData>& event : _game.Models().Get<EventsModel>()->GetEvents()) {
    if (!event->Availability().HasExpired(now)) continue;
    _game.Models().Get<WarehouseModel>()->DeactivateEvent(event->Id());
    _game.Models().Get<ShipContractModel>()->RemoveShipContracts(event->Definition->ShipContractListId, now);
  }
  for (const Rule& rule : _rules) {
    if (rule.Command == command.Command && rule.Prepare != nullptr) rule.Prepare(TurnOf(_game, command));
  }
}

void Rules::Answer(const CommandData& command) {
  const Turn turn = TurnOf(_game, command);
  // Several rules may name the same command; they run in the order in which they were added.
  for (const Rule& rule : _rules) {
    if (rule.Command == command.Command && rule.Answer != nullptr) rule.Answer(turn);
  }
  // The list is emptied before the first delivery, so a promise made during one neither disturbs
  // this loop nor gets lost: it waits for the next Answer.
  for (const ItemVO& item : std::exchange(_expected, {})) Deliver(_game, item);
  _deeds.Count(_game);
}

}  // namespace server
