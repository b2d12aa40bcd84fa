#pragma once
#include "engine/ui/Text.h"
#include "ui/framework/popups/GamePopupBehaviour.h"

/// Says which game data is loaded, and holds the developers' controls.
class DebugPopupBehaviour : public GamePopupBehaviour {
 public:
  engine::Ref<engine::Text> DefinitionsVersionText;
  engine::Ref<engine::Text> ApplicationAbsoluteUrl;

  /// In place of all other popups.
  static void Open();
  /// "data-7.sqlite" of "https://host/files/data-7.sqlite?key=1".
  static std::string LastPathSegment(const std::string& url);
  void Start() override;

  BOOST_DESCRIBE_CLASS(DebugPopupBehaviour, (GamePopupBehaviour), (DefinitionsVersionText, ApplicationAbsoluteUrl), (),
                       ())
};
