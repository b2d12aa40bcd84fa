/*
 * Declares the panel for one train's picture, with a button for a preview and another for
 * dismantling. Init takes the train and the dismantle callback, while the preview action comes in
 * separately through SetPreviewButtonListener, so an owner that wants both has to make two calls.
 */
#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"
#include "model/trains/TrainData.h"

class ArticleColorItemBehaviour;
class DisabledButtonCallback;
class PresentationContext;

/// The picture of a train, and what dismantling it gives or why it cannot be done.
class DepotTrainPreviewPanelBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::Image> BackgroundImage;
  engine::Ref<engine::Button> PreviewTrainButton;
  engine::Ref<engine::Image> TrainImage;
  engine::Ref<engine::Transform> DismantleRewardPartsParent;
  engine::Ref<engine::Button> DismantleButton;
  engine::Ref<engine::Text> DismantleObjectionText;
  engine::Ref<DisabledButtonCallback> DismantleObjectionFloatingText;
  engine::Ref<ArticleColorItemBehaviour> ArticleItemPrefab;
  engine::Color ColorArticle{1, 1, 1, 1};

  void Init(const TrainData& train, engine::Delegate<> onDismantle);
  void SetPreviewButtonListener(engine::Delegate<> action) { PreviewTrainButton->OnClick.Set(std::move(action)); }

  // The empty first list leaves the base class out of the description, and the second names the
  // public fields. A field added above stays invisible to Boost.Describe until it is named here
  // too.
  BOOST_DESCRIBE_CLASS(DepotTrainPreviewPanelBehaviour, (),
                       (BackgroundImage, PreviewTrainButton, TrainImage, DismantleRewardPartsParent, DismantleButton,
                        DismantleObjectionText, DismantleObjectionFloatingText, ArticleItemPrefab, ColorArticle),
                       (), ())
};
