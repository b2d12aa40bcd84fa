/*
 * Holds a position in a list of region ids, which two buttons move back and forth. Init has to run
 * first, since it fills the list and binds the buttons.
 */
#pragma once
#include <vector>

#include "app/presentation/PresentationContext.h"
#include "engine/ui/Button.h"
#include "framework/application/VornethBehavior.h"

/// Steps the open quest log through the regions, round and round.
class QuestRegionNavigationBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::Button> PreviousButton;
  engine::Ref<engine::Button> NextButton;

  void Init(std::int32_t regionId);
  void SetActive(bool active) { Object().SetActive(active); }
  void PreviousRegion();
  void NextRegion();

 private:
  void OpenQuestLogAtCurrentIndex() const;

  std::vector<std::int32_t> _availableRegions;
  // Signed, so that -1 can stand for a region that is not in the list.
  std::ptrdiff_t _index = -1;

  BOOST_DESCRIBE_CLASS(QuestRegionNavigationBehaviour, (), (PreviousButton, NextButton), (), ())
};
