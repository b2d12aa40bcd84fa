/*
 * Packs the fields of a component into named attributes and sends them with an event to its
 * OstrelController, which has to be assigned first. The names are plain strings, so the compiler
 * will not notice when one no longer matches the graph.
 */
#include "ui/framework/graphs/AnimComponents.h"

#include "graph/runtime/OstrelController.h"

using Ostrel::NodeFlowData;

void BaseSourceTargetAnimComponent::Play() {
  NodeFlowData data{{"sourceObject", _sourceObject},
                    {"targetObject", _targetObject},
                    {"spawnReferenceObject", _spawnReferenceObject},
                    {"parentSpawnedObjects", _parentSpawnedObjects},
                    {"countSpawnedObjects", _countSpawnedObjects},
                    {"delaySpawnObject", _delaySpawnObject},
                    {"spawnReferenceSprite", _spawnReferenceSprite}};
  // Has to run before the event is sent, so that a derived class can still add its own attributes.
  AddSettings(data);
  _ostrelController->SendEvent(OstrelEventNames::PLAY_VFX_ANIMATION, data);
}

void AdjustableSourceTargetAnimComponent::AddSettings(NodeFlowData& data) const {
  // The index is always sent, the values only for the mode that uses them. NoRotation sends 0 and
  // nothing else about rotation.
  data.SetAttribute("indexRotationConfig", static_cast<int>(_rotationConfig));
  if (_rotationConfig == RotationConfig::Rotation) data.SetAttribute("rotationValue", _rotationValue);
  if (_rotationConfig == RotationConfig::RandomRotation) {
    data.SetAttribute("minRotationValue", _minRotationValue);
    data.SetAttribute("maxRotationValue", _maxRotationValue);
  }

  // Works like the rotation: Scale sends 1 and one value, RandomScale sends 2 and both limits.
  data.SetAttribute("indexScaleConfig", static_cast<int>(_scaleConfig));
  if (_scaleConfig == ScaleConfig::Scale) data.SetAttribute("scaleValue", _scaleValue);
  if (_scaleConfig == ScaleConfig::RandomScale) {
    data.SetAttribute("minScaleValue", _minScaleValue);
    data.SetAttribute("maxScaleValue", _maxScaleValue);
  }
}

void GroupOfItemsAnimComponent::Play() {
  // An empty list still sends the event, with a count of 0.
  NodeFlowData data{{"countItems", static_cast<int>(_itemContentHolders.size())}};
  for (int index = 0; const auto& holder : _itemContentHolders) {
    // Numbered from 0: two holders become itemContentHolders0 and itemContentHolders1, with
    // countItems at 2.
    data.SetAttribute("itemContentHolders" + std::to_string(index++), holder);
  }
  _ostrelController->SendEvent(OstrelEventNames::PLAY_VFX_ANIMATION, data);
}

// The three public calls differ in the event name alone and send the same two attributes.
void GroupOfItemsAnimController::Send(std::string_view eventName) const {
  _ostrelController->SendEvent(eventName, {{"groupHolder", _groupHolder}, {"delayCascade", _delayCascade}});
}
