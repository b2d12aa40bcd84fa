#pragma once
#include "ui/popups/events/EventPopupTab.h"

/// What the event is about, the way to a team, and after the end the time that is left to collect.
class EventPopupInfoTabBehaviour : public EventPopupTab {
 public:
  engine::Ref<engine::Text> DescriptionTitleText;
  engine::Ref<engine::Text> DescriptionBodyText;
  engine::Ref<engine::Text> ExpirationTimerText;
  engine::Ref<engine::Button> SelectCommunityButton;
  engine::Ref<engine::SceneObject> BubbleFooter;

  const char* Identifier() const override { return EventPopupTabs::Info; }
  void Show() override;
  void Update() override;
  bool HasContent() const override { return _eventData && _eventData->CommonDefinition(); }
  bool CanSelectCommunity() const;

 private:
  void UpdateFooter() const;
  void OnSelectCommunityButtonClicked() const;

  BOOST_DESCRIBE_CLASS(EventPopupInfoTabBehaviour, (EventPopupTab),
                       (DescriptionTitleText, DescriptionBodyText, ExpirationTimerText, SelectCommunityButton,
                        BubbleFooter),
                       (), ())
};
