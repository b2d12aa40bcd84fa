/*
 * Declares the popup for choosing a location's skin and the cell that stands for a single skin.
 * The popup takes its cells from a pool and connects them to itself, while each cell sends the
 * choice for its own skin.
 */
#pragma once
#include "engine/ui/Image.h"
#include "model/definitions/LocationDefinition.h"
#include "ui/framework/popups/GamePopupBehaviour.h"

namespace Ostrel {
class OstrelController;
}

/// One look of a location.
class LocationSkinSelectorBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::Image> BuildingSkinImage;
  // The popup sets the handler of MainButton, and the cell's own Init sets that of
  // SelectSkinButton.
  engine::Ref<engine::Button> MainButton, SelectSkinButton;

  void Init(std::int32_t skinId, std::int32_t locationId, engine::Delegate<> afterSkinSelected);
  // Static, so all it needs comes in as arguments and nothing is read from the cell.
  static void ConfirmSkin(std::int32_t skinId, std::int32_t locationId, const engine::Delegate<>& afterSkinSelected);

  BOOST_DESCRIBE_CLASS(LocationSkinSelectorBehaviour, (), (BuildingSkinImage, MainButton, SelectSkinButton), (), ())
};

/// Before the first job at some locations the player chooses how they will look.
class LocationSkinSelectionPopupBehaviour : public GamePopupBehaviour {
 public:
  void Init(const Row<LocationDefinition>& location, engine::Delegate<> afterSkinSelected);
  void AnimatePanels(engine::Transform& selectedCell);
  void OnSkinSelected();

 private:
  engine::Ref<engine::Transform> _skinSelectorsParent;
  engine::Ref<LocationSkinSelectorBehaviour> _selectorPrefab;
  engine::Ref<Ostrel::OstrelController> OstrelController;

  // Set by Init and used up by OnSkinSelected, so it is not among the described members.
  engine::Delegate<> _afterSkinSelected;

  BOOST_DESCRIBE_CLASS(LocationSkinSelectionPopupBehaviour, (GamePopupBehaviour), (), (),
                       (_skinSelectorsParent, _selectorPrefab, OstrelController))
};
