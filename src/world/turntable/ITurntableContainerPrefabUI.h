#pragma once
#include <vector>

#include "engine/core/Delegate.h"
#include "engine/core/Ref.h"
#include "model/values/ArticleVO.h"

class TurntableInfoPanelBehaviour;

/// The popup that lies over the turntable, as the stage and its containers see it while one drops and opens.
class ITurntableContainerPrefabUI {
 public:
  virtual ~ITurntableContainerPrefabUI() = default;

  virtual void SetFullscreenTapToOpenOnClickListener(engine::Delegate<> action) = 0;
  virtual void HideCloseButton() = 0;
  virtual engine::Ref<TurntableInfoPanelBehaviour> GetTrainInfoPanel() = 0;
  virtual void HideLoadingPanel() = 0;
  virtual void ActivateFullscreenTapToOpenButton() = 0;
  virtual void HideContainerList() = 0;
  virtual void ShowTapToOpenText() = 0;
  virtual void HideTapToOpenText() = 0;
  virtual void DeactivateFullscreenTapToOpenButton() = 0;
  virtual void ShowTrainInfoPanel() = 0;
  virtual void ShowCloseButton() = 0;
  /// `animate`: they may fly to their counters when they are collected.
  virtual void ShowArticles(const std::vector<ArticleVO>& articles, bool animate) = 0;
  virtual void ShowContainerList() = 0;
  virtual void ShowOpenNextContainerButton() = 0;
  /// The opening has played to its end.
  virtual void OnContainerOpened() = 0;
  virtual void RefreshOpenNextContainerButton() = 0;
  /// Whether a container with a train opens without a tap.
  virtual bool IsAutoOpen() = 0;
  virtual void ShowRoulettePanel() = 0;
  virtual void HideRoulettePanel() = 0;
};
