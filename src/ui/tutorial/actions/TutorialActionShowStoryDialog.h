#pragma once
#include "ui/framework/game/story/StoryPopupBehaviour.h"
#include "ui/tutorial/TutorialActionBehaviourBase.h"
#include "utils/scene/ReferencableGameObject.h"

class TutorialActionShowStoryDialog : public TutorialActionBehaviourBase {
 public:
  std::vector<std::string> LocaCodes;
  StoryPositionTypeEnum PositionType = StoryPositionTypeEnum::MIDDLE_RIGHT;
  ::StoryPopupCharacter StoryPopupCharacter = ::StoryPopupCharacter::NONE;
  std::int32_t ContractorId = 0;  ///< 0: that of the character
  bool DisplayContractor = true;
  bool DesaturateBackground = true;
  ReferencableGameObject MaskedArea;

  void Activate() override;

  BOOST_DESCRIBE_CLASS(TutorialActionShowStoryDialog, (TutorialActionBehaviourBase),
                       (LocaCodes, PositionType, StoryPopupCharacter, ContractorId, DisplayContractor,
                        DesaturateBackground, MaskedArea),
                       (), ())
};
