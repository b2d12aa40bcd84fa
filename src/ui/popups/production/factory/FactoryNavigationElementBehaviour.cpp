/*
 * Builds the list of factories the player can step through, sorted by id, and gives it to the
 * general navigation element. A selection initialises the factory popup anew with the chosen
 * factory.
 */
#include "ui/popups/production/factory/FactoryNavigationElementBehaviour.h"

#include "app/presentation/PresentationContext.h"
#include "model/definitions/FactoryDefinition.h"
#include "model/events/EventsModel.h"
#include "model/factories/FactoryModel.h"
#include "ui/popups/production/factory/FactoryPopupBehaviour.h"

void FactoryNavigationElementBehaviour::Init(const Shared<FactoryData>& shown) {
  std::vector<Shared<FactoryData>> factories = Context()->GetModel<IFactoryModel>()->GetFactories();
  std::ranges::sort(factories, {}, [](const Shared<FactoryData>& factory) { return factory->Id(); });
  std::erase_if(factories, [](const Shared<FactoryData>& factory) {
    // Has to come first, because the next check reads the definition.
    if (!factory->Definition) return true;
    if (factory->Definition->FactoryType != FactoryType::Event) return false;
    // An event factory stays in the list only if its event exists and is available at the server's
    // time.
    const auto event = Context()->GetModel<IEventsModel>()->GetByFactoryId(factory->Id());
    return !event || !event->Availability().IsValid(Context()->ServerTime());
  });
  const bool hasArrows = factories.size() > 2;
  NavigationElementBehaviour::Init(std::move(factories), shown);
  PreviousButton->Object().SetActive(hasArrows);
  NextButton->Object().SetActive(hasArrows);
}

void FactoryNavigationElementBehaviour::Select(int index) {
  // The base goes first, so that Selection() below already gives the new factory.
  NavigationElementBehaviour::Select(index);
  Context()->PopupManager->Get<FactoryPopupBehaviour>()->Init(Selection());
}
