#pragma once
#include "engine/ui/Button.h"
#include "framework/application/VornethBehavior.h"

class PresentationContext;
struct PresentationDefinition;

enum class InfoWindowPlacementType { Default, Event };
BOOST_DESCRIBE_ENUM(InfoWindowPlacementType, Default, Event)

/// Opens the info window of one slide or of a group of them.
class ModularInfoButtonBehaviour : public VornethBehavior<PresentationContext> {
 public:
  std::int32_t PlacementId = 0;
  bool isGroup = false;
  /// That of an event waits for Init with its presentation.
  InfoWindowPlacementType Type = InfoWindowPlacementType::Default;
  engine::Ref<engine::Button> MainButton;
  /// When it has nothing to show.
  bool CanHideButton = true;

  void OnEnable() override;

  void Init();
  void Init(const PresentationDefinition& definition);

 private:
  void InitGroup();
  void OfferNothing();

  BOOST_DESCRIBE_CLASS(ModularInfoButtonBehaviour, (), (PlacementId, isGroup, Type, MainButton, CanHideButton), (), ())
};
