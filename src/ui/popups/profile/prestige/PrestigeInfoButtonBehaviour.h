#pragma once
#include <string>

#include "app/presentation/PresentationContext.h"
#include "engine/ui/Button.h"
#include "framework/application/VornethBehavior.h"
#include "model/goals/PrestigeModel.h"

/// Explains a season's track, or says that nothing is left on it.
class PrestigeInfoButtonBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::Button> MainButton;
  std::string TitleLoca;
  std::string AllClaimedDescriptionKey;

  void Init(Shared<PrestigeData> data);
  /// The key of the season's help, until all its rewards are claimed.
  static std::string DescriptionKey(const PrestigeData& season, const std::string& allClaimedKey);

 private:
  void OnButtonClicked() const;

  Shared<PrestigeData> _data;

  BOOST_DESCRIBE_CLASS(PrestigeInfoButtonBehaviour, (), (MainButton, TitleLoca, AllClaimedDescriptionKey), (), ())
};
