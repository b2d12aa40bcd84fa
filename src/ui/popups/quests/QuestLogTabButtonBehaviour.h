#pragma once
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "model/regions/RegionModel.h"
#include "ui/framework/tabs/TabButtonBehaviour.h"

/// Its badge counts the milestones of its quest that can be claimed.
class QuestLogTabButtonBehaviour : public TabButtonBehaviour<QuestId> {
 public:
  engine::Ref<engine::Text> ButtonText;
  engine::Ref<engine::Text> SelectedButtonText;  ///< none when one label serves both looks
  engine::Ref<engine::Text> NotificationCounterText;
  engine::Ref<engine::Image> NotificationImage;

  void Init(const QuestId& index, const engine::Ref<engine::Sprite>& icon, const std::string& text) {
    Init(index, icon, text, text);
  }
  void Init(const QuestId& index, const engine::Ref<engine::Sprite>& icon, const std::string& text,
            const std::string& selectedText);
  void OnDisable() override;

 private:
  /// Again when the last milestone opens.
  void UpdateNotificationCount();
  void OnRegionQuestUpdated(const RegionModel::OnRegionQuestUpdated& event);

  BOOST_DESCRIBE_CLASS(QuestLogTabButtonBehaviour, (TabButtonBehaviour<QuestId>),
                       (ButtonText, SelectedButtonText, NotificationCounterText, NotificationImage), (), ())
};
