#pragma once
#include "engine/ui/Text.h"
#include "model/definitions/PresentationDefinition.h"
#include "ui/framework/tabs/TabbedPopup.h"

/// The story of a season that has no leaderboard.
class PrestigeInfoTabBehaviour : public PopupTab {
 public:
  engine::Ref<engine::Text> TitleText;
  engine::Ref<engine::Text> DescriptionText;

  using PopupTab::Init;
  /// Without one it has no content.
  void Init(Row<PresentationDefinition> presentation) { _presentationData = std::move(presentation); }
  void Show() override;
  bool HasContent() const override { return static_cast<bool>(_presentationData); }

 private:
  Row<PresentationDefinition> _presentationData;

  BOOST_DESCRIBE_CLASS(PrestigeInfoTabBehaviour, (PopupTab), (TitleText, DescriptionText), (), ())
};
