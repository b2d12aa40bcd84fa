/*
 * Declares a marker that pairs a destination's article and name with a special offer. The offer is
 * held from Init until the tap needs it.
 */
#pragma once
#include "engine/ui/Text.h"
#include "model/definitions/DefinitionBase.h"
#include "ui/framework/game/markers/MarkerBehaviour.h"

// Only named in signatures and fields here, so the headers of both types are left to the source
// file.
struct DestinationDefinition;
struct SpecialOffer;

/// Over a destination that a special offer would open.
class OutsourceFactoryOfferMarkerBehaviour : public MarkerBehaviour {
 public:
  using MarkerBehaviour::Init;
  // The definition is read during the call and not kept, while the offer is shared with the
  // caller.
  void Init(Shared<SpecialOffer> offer, const Row<DestinationDefinition>& destination);
  void OnPointerClick(engine::PointerEventData& pointer) override;

 private:
  engine::Ref<engine::Image> DestinationArticle;
  engine::Ref<engine::Text> DestinationName;
  Shared<SpecialOffer> _offer;
  BOOST_DESCRIBE_CLASS(OutsourceFactoryOfferMarkerBehaviour, (MarkerBehaviour), (), (),
                       (DestinationArticle, DestinationName))
};
