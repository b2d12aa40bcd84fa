/*
 * Ties the widgets of a summary row to the quest they show. The widgets and colours are listed in
 * the class description at the end, while Init supplies the quest and the click action and has to
 * run before the row can be drawn.
 */
#pragma once
#include "app/presentation/PresentationContext.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"
#include "model/regions/RegionModel.h"
#include "ui/popups/quests/QuestElements.h"

/// One quest in the summary; it leads to the quest's own tab.
class QuestSummaryItemBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::RectTransform> QuestIconsParent;
  engine::Ref<QuestIconElementBehaviour> QuestIconPrefab;
  engine::Ref<engine::Text> QuestTypeText;
  engine::Ref<engine::Slider> QuestProgressSlider;
  // Gives way to QuestClaimedImage once the quest is claimed.
  engine::Ref<engine::Text> QuestProgressText;
  engine::Ref<engine::Image> QuestClaimedImage;
  engine::Ref<engine::Image> ProgressbarFill;
  engine::Color ProgressbarRegularColor;
  // Chosen by IsFinished, not by whether the quest has been claimed.
  engine::Color ProgressbarFinishedColor;
  engine::Ref<engine::Button> GoToTabButton;

  // The caller decides what a click does, since nothing here knows the tabs.
  void Init(Shared<RegionQuestData> quest, engine::Delegate<> onClick);

 private:
  void UpdateVisuals() const;
  void OnRegionQuestUpdated(const RegionModel::OnRegionQuestUpdated& event);

  // Shared with others, so the row still has its data when a later event makes it redraw.
  Shared<RegionQuestData> _questData;

  BOOST_DESCRIBE_CLASS(QuestSummaryItemBehaviour, (),
                       (QuestIconsParent, QuestIconPrefab, QuestTypeText, QuestProgressSlider, QuestProgressText,
                        QuestClaimedImage, ProgressbarFill, ProgressbarRegularColor, ProgressbarFinishedColor,
                        GoToTabButton),
                       (), ())
};
