#pragma once
#include "app/presentation/TrainPresenter.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"

class PresentationContext;
struct RegionDefinition;

/// Tells of the train that stands on the turntable.
class TurntableInfoPanelBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::Image> RarityBackground;
  engine::Ref<engine::Text> TrainNameText;
  engine::Ref<engine::Image> TrainEraIcon;
  engine::Ref<engine::Text> TrainEraText;
  engine::Ref<engine::Text> RegionIconText;
  engine::Ref<engine::Text> RegionText;
  engine::Ref<engine::Text> PowerText;
  engine::Ref<engine::Text> NewNotifyText;
  engine::Ref<engine::SceneObject> NewNotifySubpanel;
  /// Says that the player has more of the same.
  engine::Ref<engine::SceneObject> CountSubpanel;
  engine::Ref<engine::Text> EventName;
  engine::Ref<engine::Image> EventLogo;
  engine::Ref<engine::Image> EventRarityBackground;
  engine::Ref<engine::SceneObject> EventShipPanel;

  struct BadgeOptions {
    bool AllowNewTrainBadge = false;
    bool AllowCountBadge = false;
  };

  /// One of the player's trains.
  void Init(std::int32_t trainId, BadgeOptions options);
  /// A kind of train; a power of 0 is that of its first level.
  void Init(const Row<TrainDefinition>& trainDefinition, std::int32_t power);
  /// Without any badge. The region is an ordering, 0 for the train's own.
  void Init(const Row<TrainDefinition>& trainDefinition, std::int32_t power, std::int32_t region);

  /// An event's train belongs to the region where the player is.
  static Row<RegionDefinition> GetDefaultRegion(const TrainDefinition& train, const PresentationContext& context);

 private:
  void UpdateNewText(TrainState state);
  void HandleEventShipPanel(const TrainDefinition& train);

  BOOST_DESCRIBE_CLASS(TurntableInfoPanelBehaviour, (),
                       (RarityBackground, TrainNameText, TrainEraIcon, TrainEraText, RegionIconText, RegionText,
                        PowerText, NewNotifyText, NewNotifySubpanel, CountSubpanel, EventName, EventLogo,
                        EventRarityBackground, EventShipPanel),
                       (), ())
};
