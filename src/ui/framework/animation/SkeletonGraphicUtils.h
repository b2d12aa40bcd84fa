#pragma once
#include "engine/animation/SkeletonGraphic.h"

namespace SkeletonGraphicUtils {

/// Without a figure the graphic is hidden.
inline void SetSkeletonDataAsset(engine::SkeletonGraphic& graphic,
                                 const engine::Ref<engine::SkeletonDataAsset>& dataAsset) {
  graphic.Object().SetActive(static_cast<bool>(dataAsset));
  if (graphic.SkeletonData == dataAsset) return;
  graphic.SkeletonData = dataAsset;
  graphic.Initialize();
}

}  // namespace SkeletonGraphicUtils
