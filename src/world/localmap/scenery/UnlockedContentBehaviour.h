#pragma once
#include <vector>

#include "app/presentation/PresentationContext.h"
#include "framework/application/VornethBehavior.h"
#include "model/goals/UnlockedContentModel.h"

class CinematicPoint;

/// Scenery that changes when content is unlocked.
class UnlockedContentBehaviour : public VornethBehavior<PresentationContext> {
 public:
  /// 0: all of the list.
  std::int32_t UnlockedContentId = 0;
  std::vector<std::int32_t> UnlockedContentIds;
  /// Played with 0 while locked, with 1 after.
  engine::Ref<::CinematicPoint> CinematicPoint;

  void OnEnable() override;
  void OnDisable() override;

 private:
  bool IsUnlocked() const;
  void Show(bool waitForCamera);
  void OnContentUnlocked(const UnlockedContentModel::OnContentUnlocked& event);

  BOOST_DESCRIBE_CLASS(UnlockedContentBehaviour, (), (UnlockedContentId, UnlockedContentIds, CinematicPoint), (), ())
};
