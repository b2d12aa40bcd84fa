/*
 * Holds the settings of animations that are played by graphs, and the calls that start them. The
 * source and target components share one Play, which a derived class extends through AddSettings.
 * The group classes either list their items one by one or hand over a single holder. No method
 * here writes the fields: the descriptions at the end of each class open them to code outside.
 */
#pragma once
#include <vector>

#include "engine/graphics/Sprite.h"
#include "ui/framework/graphs/BaseUIComponent.h"

/// Has a graph send copies of an object from one place to another.
class BaseSourceTargetAnimComponent : public engine::Component {
 public:
  void Play();

 protected:
  // Called by Play after the common attributes are in and before the event goes out. Nothing to
  // add by default.
  virtual void AddSettings(Ostrel::NodeFlowData&) const {}

 private:
  engine::Ref<engine::Transform> _sourceObject;
  engine::Ref<engine::Transform> _targetObject;
  engine::Ref<engine::RectTransform> _spawnReferenceObject;
  engine::Ref<engine::Sprite> _spawnReferenceSprite;
  engine::Ref<engine::RectTransform> _parentSpawnedObjects;
  engine::Ref<Ostrel::OstrelController> _ostrelController;
  int _countSpawnedObjects = 1;
  float _delaySpawnObject = 0;

  // A new field has to be listed here too, or code that relies on the description will not see it.
  BOOST_DESCRIBE_CLASS(BaseSourceTargetAnimComponent, (), (Play), (),
                       (_sourceObject, _targetObject, _spawnReferenceObject, _spawnReferenceSprite,
                        _parentSpawnedObjects, _ostrelController, _countSpawnedObjects, _delaySpawnObject))
};

// Sent to the graph as a number, so the order counts: a mode inserted before RandomRotation would
// change its 2 to 3.
enum class RotationConfig { NoRotation, Rotation, RandomRotation };
BOOST_DESCRIBE_ENUM(RotationConfig, NoRotation, Rotation, RandomRotation)

enum class ScaleConfig { NoScale, Scale, RandomScale };
// Has to repeat the enumerators above, as the macro cannot find them by itself.
BOOST_DESCRIBE_ENUM(ScaleConfig, NoScale, Scale, RandomScale)

/// Its copies may be turned and scaled.
class AdjustableSourceTargetAnimComponent : public BaseSourceTargetAnimComponent {
  void AddSettings(Ostrel::NodeFlowData& data) const override;

  RotationConfig _rotationConfig = RotationConfig::NoRotation;
  // Read only in the mode Rotation; the two limits below only in RandomRotation.
  int _rotationValue = 0;
  int _minRotationValue = 0;
  int _maxRotationValue = 0;
  ScaleConfig _scaleConfig = ScaleConfig::NoScale;
  // Read only in the mode Scale; the two limits below only in RandomScale.
  float _scaleValue = 1;
  float _minScaleValue = 1;
  float _maxScaleValue = 1;

  BOOST_DESCRIBE_CLASS(AdjustableSourceTargetAnimComponent, (BaseSourceTargetAnimComponent), (), (),
                       (_rotationConfig, _rotationValue, _minRotationValue, _maxRotationValue, _scaleConfig,
                        _scaleValue, _minScaleValue, _maxScaleValue))
};

/// Has a graph show the listed holders.
class GroupOfItemsAnimComponent : public engine::Component {
 public:
  void Play();

 private:
  // The order of the list decides the number in each attribute name.
  std::vector<engine::Ref<engine::RectTransform>> _itemContentHolders;
  engine::Ref<Ostrel::OstrelController> _ostrelController;

  BOOST_DESCRIBE_CLASS(GroupOfItemsAnimComponent, (), (Play), (), (_itemContentHolders, _ostrelController))
};

/// Has a graph show and hide the children of a holder; a field of a component.
class GroupOfItemsAnimController {
 public:
  // These are const because the object records nothing about what is playing; each call just sends
  // its event.
  void Initialize() const { Send(OstrelEventNames::INITIALIZE); }
  void Play() const { Send(OstrelEventNames::PLAY_VFX_ANIMATION); }
  void Hide() const { Send(OstrelEventNames::PLAY_VFX_HIDE_ANIMATION); }

 private:
  void Send(std::string_view eventName) const;

  engine::Ref<engine::RectTransform> _groupHolder;
  float _delayCascade = 0;
  engine::Ref<Ostrel::OstrelController> _ostrelController;

  BOOST_DESCRIBE_CLASS(GroupOfItemsAnimController, (), (), (), (_groupHolder, _delayCascade, _ostrelController))
};
