#pragma once
#include <optional>
#include <vector>

#include "app/presentation/PresentationContext.h"
#include "engine/ui/Button.h"
#include "framework/application/VornethBehavior.h"
#include "model/values/ArticleVO.h"
#include "ui/hud/city/BuildingPanelWorldHandler.h"
#include "ui/hud/city/ICityBuildingPanel.h"

/// What the building panels of both cities share.
class CityBuildingPanelBase : public VornethBehavior<PresentationContext>, public ICityBuildingPanel {
 public:
  engine::Ref<engine::Button> CloseButton;

  void Awake() override;
  /// However it is hidden, the world is left as it was found.
  void OnDisable() override;
  /// Brings the station's own panels back.
  void Close() override;
  void GoBack() override { CloseButton->Click(); }

  engine::SceneObject& gameObject() const override { return Object(); }
  bool IsActiveInHierarchy() const override { return IsActiveAndEnabled(); }
  void SetActive(bool value) override;

  BuildingPanelWorldHandler& WorldHandler();
  /// The shop has just asked about what the stock lacks, and the place is still to be chosen. When that has changed by
  /// the call, the player is asked again. The purchase hears whether gems are to be taken.
  static engine::Delegate<> BuyAsAgreed(std::vector<ArticleVO> price, engine::Delegate<bool> buy);

 private:
  std::optional<BuildingPanelWorldHandler> _worldHandler;

  BOOST_DESCRIBE_CLASS(CityBuildingPanelBase, (), (CloseButton), (), ())
};
