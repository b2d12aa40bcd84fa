/*
 * A card with two faces, an info panel in front and a hidden panel behind, switched by an
 * animation graph. Init binds it to a reward, Hide lets the graph turn it after a delay, and Clear
 * resets it without needing the reward again, because rarity and flags are kept in fields.
 */
#pragma once
#include "engine/core/Shared.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"
#include "model/values/ItemVO.h"

namespace Ostrel {
class NodeFlowData;
class OstrelController;
}  // namespace Ostrel
class NodeFlowData;
class OstrelController;
class PresentationContext;
struct RarityDefinition;

/// A train on a roulette's strip. For the spin it turns its back, which tells only the rarity.
class TrainRouletteTrainElementBehaviour : public VornethBehavior<PresentationContext> {
 public:
  static constexpr float HideAnimationLenght = 0.5f;

  /// A guaranteed capacity other than 0 is shown in place of the train's own.
  void Init(const ItemVO& reward, bool isCollected, engine::Delegate<> onClick, std::int32_t guaranteedCapacity);
  void Hide(float delay);
  /// Shows its front again.
  void Clear();

 private:
  // Passed to the colour helper for owned or collected trains; the others get 0 and keep the plain
  // rarity colours.
  static constexpr float DarkeningAmount = 0.55f;
  static constexpr const char* OnFrontInfoHiddenEvent = "OnFrontInfoHidden";
  static constexpr const char* WasCheckmarkActive = "was_checkmark_active";

  void SetColor(bool isDarkened);
  // Called by the graph once the front is out of sight. The back is painted undarkened, so that it
  // does not give away whether the train is owned or collected.
  void OnFrontInfoHidden(const Ostrel::NodeFlowData&) { SetColor(false); }

  engine::Ref<engine::SceneObject> _collectedPanel;
  engine::Ref<engine::SceneObject> _lockedPanel;
  engine::Ref<engine::Text> _capacityLabel;
  engine::Ref<engine::Text> _nameLabel;
  engine::Ref<engine::Image> _previewImage;
  engine::Ref<engine::Image> _eraImage;
  engine::Ref<engine::Image> _backgroundImage;
  engine::Ref<engine::Image> _bottomPanelImage;
  engine::Ref<engine::Image> _shineImage;
  engine::Ref<engine::Image> _ownedImage;
  engine::Ref<engine::SceneObject> _infoPanel;
  engine::Ref<engine::SceneObject> _hiddenPanel;
  engine::Ref<engine::Button> _mainButton;
  engine::Ref<Ostrel::OstrelController> _ostrel;

  // Empty until Init has received a train. SetColor reads through it, so neither Clear nor the
  // graph's event may come earlier.
  Shared<const RarityDefinition> _rarity;
  bool _isOwned = false;
  bool _isCollected = false;

  BOOST_DESCRIBE_CLASS(TrainRouletteTrainElementBehaviour, (), (), (),
                       (_collectedPanel, _lockedPanel, _capacityLabel, _nameLabel, _previewImage, _eraImage,
                        _backgroundImage, _bottomPanelImage, _shineImage, _ownedImage, _infoPanel, _hiddenPanel,
                        _mainButton, _ostrel))
};
