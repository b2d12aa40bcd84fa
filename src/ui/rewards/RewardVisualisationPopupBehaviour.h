/*
 * Declares a popup that shows one item: its pictures, name and description, with side elements for
 * rarity and region, era, capacity and population. Init is the way in from outside; behind it
 * stands a private Init method for each kind of content, and the name and sprite setters serve
 * them in common.
 */
#pragma once
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "model/values/ItemVO.h"
#include "ui/framework/popups/GamePopupBehaviour.h"

// These types are named only inside a Ref here, so declaring them is enough. Code that calls into
// one of the elements must include its header.
class CapacityElementBehaviour;
class EraElementBehaviour;
class PopulationElementBehaviour;
class RarityAndRegionElementBehaviour;

/// A closer look at one item that the player has not earned yet.
class RewardVisualisationPopupBehaviour : public GamePopupBehaviour {
 public:
  engine::Ref<engine::Image> Background;
  engine::Color DefaultColor{1, 1, 1, 1};  ///< for everything but trains
  engine::Ref<RarityAndRegionElementBehaviour> RarityAndRegionElement;
  engine::Ref<EraElementBehaviour> EraElement;
  engine::Ref<CapacityElementBehaviour> CapacityElement;
  engine::Ref<PopulationElementBehaviour> PopulationElement;
  engine::Ref<engine::Image> TrainImage;  ///< the small picture
  engine::Ref<engine::Image> MainImage;
  engine::Ref<engine::Text> NameText;
  engine::Ref<engine::Text> DescriptionText;

  // Leaving out customDescription passes an empty optional, which can be told apart from a
  // description that is an empty string.
  void Init(const ItemVO& rewardItem, const std::optional<std::string>& customDescription = {});

 private:
  void Clear();
  void InitItem(const ItemVO& item);
  void InitUnlockedContent(std::int32_t contentId);
  void InitContainer(std::int32_t containerId);
  void InitCityBuilding(std::int32_t cityBuildingId);
  /// A capacity of 0 stands for that of its first level.
  void InitTrain(std::int32_t trainId, std::int32_t capacity);
  void InitDestinationMultiplier(std::int32_t destinationId, std::int32_t multiplier);
  void InitDestination(std::int32_t destinationId);
  void InitJobLocation(std::int32_t jobLocationId);
  void InitAvatar(std::int32_t avatarId);
  // Goes through SetName, so the words are passed as the description and the name is left blank.
  // They are not translated.
  void NotSupported() { SetName("Not supported"); }

  /// A name alone stands where the description would.
  void SetName(const std::string& name) { SetNameAndDescription("", name); }
  void SetNameAndDescription(const std::string& name, const std::string& description);
  void SetSprite(const engine::Ref<engine::Sprite>& bigSprite, const engine::Ref<engine::Sprite>& smallSprite);

  // A public field added above must be named here too, or code that walks the description will not
  // find it. The two empty lists stand for protected and private members.
  BOOST_DESCRIBE_CLASS(RewardVisualisationPopupBehaviour, (GamePopupBehaviour),
                       (Background, DefaultColor, RarityAndRegionElement, EraElement, CapacityElement,
                        PopulationElement, TrainImage, MainImage, NameText, DescriptionText),
                       (), ())
};
