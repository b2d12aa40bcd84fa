#pragma once
#include <functional>
#include <string>
#include <vector>

#include "engine/events/SceneEvent.h"
#include "engine/ui/PointerEvents.h"
#include "engine/ui/Text.h"

/// Acts on a tapped link of the text beside it.
class ProcessLinksBehaviour : public engine::Component, public engine::IPointerClickHandler {
 public:
  enum class ProcessLinkAction { Custom = -1, OpenURL = 0, CopyToClipboard = 1 };

  ProcessLinkAction LinkAction = ProcessLinkAction::OpenURL;
  /// With the link's id.
  engine::SceneEvent<std::string> CustomAction;

  void ProcessLink(const std::string& link);
  void OnPointerClick(engine::PointerEventData& pointer) override;
  BOOST_DESCRIBE_CLASS(ProcessLinksBehaviour, (), (LinkAction, CustomAction), (), ())
};
BOOST_DESCRIBE_ENUM(ProcessLinksBehaviour::ProcessLinkAction, Custom, OpenURL, CopyToClipboard)

/// Opens a tapped link of the text beside it as a web address.
class OpenHyperlinks : public engine::Component, public engine::IPointerClickHandler {
 public:
  /// Colours a link's letters, each by its number in the text and its first corner's; gives the colours that each
  /// letter's whole mesh had before.
  std::vector<std::vector<engine::Color32>> SetLinkToColor(int linkIndex,
                                                           const std::function<engine::Color32(int, int)>& colorFor);
  void OnPointerClick(engine::PointerEventData& pointer) override;
  BOOST_DESCRIBE_CLASS(OpenHyperlinks, (), (), (), ())
};
