#pragma once
#include <string>

#include "app/presentation/PresentationContext.h"
#include "engine/tasks/LatestRequest.h"
#include "engine/ui/PointerEvents.h"
#include "framework/application/VornethBehavior.h"

/// A plot for one building, which the player can tap.
class ParcelBehaviour : public VornethBehavior<PresentationContext>, public engine::IPointerClickHandler {
 public:
  /// Stands there while a model loads.
  engine::Ref<engine::SceneObject> PlaceholderPrefab;

  void OnPointerClick(engine::PointerEventData& pointer) override;
  virtual void OnParcelClick() = 0;

 protected:
  virtual void OnBuildingInstantiated(engine::SceneObject& building);
  /// A model that is still on its way will not be shown either.
  void ReleaseExistingBuilding();
  void InitPlaceholderBuilding();
  /// A downloadable one. The placeholder stays when it does not come.
  void InitBuilding(const std::string& assetKey);
  /// A built-in one; an empty name leaves the plot bare.
  void MakeInstance(const std::string& assetName);

 private:
  engine::Ref<engine::SceneObject> _currentInstance;
  engine::LatestRequest _request;

  BOOST_DESCRIBE_CLASS(ParcelBehaviour, (), (PlaceholderPrefab), (), ())
};
