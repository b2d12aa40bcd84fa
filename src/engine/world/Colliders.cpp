/*
 * Finds out in the update stage which colliders have entered or left a trigger, and tells the
 * handlers on the trigger's object. Step refreshes the places of what has moved, gathers
 * differences from _inside through Compare, and only then applies them and calls Tell. Remove ends
 * the pairs of a collider at once, so their exits do not wait for the next step.
 */
#include "engine/world/Colliders.h"

#include <algorithm>

#include "engine/frame/Engine.h"
#include "engine/log/Logger.h"

namespace engine {
namespace {

void Tell(const Collider& trigger, Collider& other, void (ITriggerHandler::*hook)(Collider&)) {
  const std::vector<Component*>& components = trigger.Object().Components();
  // A copy, since a handler may add or remove components of this very object during the loop.
  const std::vector<Ref<Component>> listening(components.begin(), components.end());
  for (const Ref<Component>& component : listening) {
    auto* handler = dynamic_cast<ITriggerHandler*>(component.get());
    if (handler != nullptr) Guard([&] { return component->Describe(); }, [&] { (handler->*hook)(other); });
  }
}

}  // namespace

Colliders& Colliders::Get() { return Engine::Get().Service<Colliders>(); }
Colliders::Colliders() { Engine::Get().OnStage(FrameStage::Update, Bind<&Colliders::Step>(this)); }

void Colliders::Add(Collider& collider) { _places.push_back({.Collider = &collider}); }

void Colliders::Remove(Collider& collider) {
  std::erase_if(_places, [&](const Place& place) { return place.Collider == &collider; });
  const auto left = std::stable_partition(_inside.begin(), _inside.end(), [&](const Pair& pair) {
    return pair.Trigger != &collider && pair.Other != &collider;
  });
  // The pairs leave _inside before anyone is told: a handler may switch off another collider and
  // so come back into Remove, which must neither find them again nor disturb this loop.
  const std::vector<Pair> leaving(left, _inside.end());
  _inside.erase(left, _inside.end());
  for (const Pair& pair : leaving) Tell(*pair.Trigger, *pair.Other, &ITriggerHandler::OnTriggerExit);
}

void Colliders::Compare(const Place& trigger, const Place& other, std::vector<Change>& changes) const {
  if (&trigger == &other) return;
  const Pair pair{trigger.Collider, other.Collider};
  const bool isInside = trigger.Room.Meets(other.Room) && trigger.Collider->Meets(*other.Collider);
  const bool wasInside = std::find(_inside.begin(), _inside.end(), pair) != _inside.end();
  if (isInside != wasInside) changes.push_back({pair, isInside});
}

void Colliders::Step() {
  // These point into _places, which must not grow or shrink while they are in use; that is why no
  // handler runs before the comparisons are done.
  std::vector<const Place*> moved;
  std::vector<const Place*> triggers;
  for (Place& place : _places) {
    if (place.Collider->IsTrigger) triggers.push_back(&place);
    const std::uint64_t version = place.Collider->GetTransform().Version();
    // A newly added collider is not known yet, so it is compared in its first step even if it
    // never moves.
    if (place.IsKnown && place.Version == version) continue;
    place = {place.Collider, version, place.Collider->Room(), true};
    moved.push_back(&place);
  }
  std::vector<Change> changes;
  for (const Place* place : moved) {
    for (const Place* trigger : triggers) Compare(*trigger, *place, changes);
    if (!place->Collider->IsTrigger) continue;
    for (const Place& other : _places) Compare(*place, other, changes);
  }

  // Handlers may switch colliders on and off.
  for (const Change& change : changes) {
    const Pair& pair = change.Pair;
    const auto found = std::find(_inside.begin(), _inside.end(), pair);
    // When a trigger and the other collider have both moved, their pair is gathered twice; the
    // second time it is already applied. The same holds for an exit that Remove has told
    // meanwhile.
    const bool isOld = (found != _inside.end()) == change.Enters;
    if (isOld) continue;
    if (!change.Enters) {
      _inside.erase(found);
      Tell(*pair.Trigger, *pair.Other, &ITriggerHandler::OnTriggerExit);
    } else if (pair.Trigger->IsActiveAndEnabled() && pair.Other->IsActiveAndEnabled()) {
      // Entered before the call, so that a handler which switches either one off gets its exit
      // through Remove.
      _inside.push_back(pair);
      Tell(*pair.Trigger, *pair.Other, &ITriggerHandler::OnTriggerEnter);
    }
  }
}

}  // namespace engine
