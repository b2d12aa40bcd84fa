#pragma once
#include <optional>
#include <vector>

#include "model/definitions/DefinitionBase.h"

class PresentationContext;
struct OfferTemporaryDispatcherDefinition;
struct TemporaryDispatcherDefinition;

/// Which dispatchers the shop shows, and where.
namespace DispatcherOffers {

struct Temporary {
  Row<TemporaryDispatcherDefinition> Definition;
  std::vector<Row<OfferTemporaryDispatcherDefinition>> Offers;
  /// The one who must be at work before this one can be hired.
  std::optional<std::int32_t> UnlockedById;
};

/// Those who are for hire or at work, in the order of the shop.
std::vector<Temporary> GetTemporaryDispatchers(const PresentationContext& context);

/// Their badges go out.
void MarkVisited(const PresentationContext& context);

}  // namespace DispatcherOffers
