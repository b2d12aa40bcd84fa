/*
 * Declares a tutorial step that shows a story dialog, with its texts, speaker, placement and
 * background as reflected fields.
 */
#pragma once
#include "ui/framework/game/story/StoryPopupBehaviour.h"
#include "ui/tutorial/TutorialActionBehaviourBase.h"
#include "utils/scene/ReferencableGameObject.h"

class TutorialActionShowStoryDialog : public TutorialActionBehaviourBase {
 public:
  // Used whenever GrowingCityLocaCodes is empty or the city loop is not active.
  std::vector<std::string> LocaCodes;
  std::vector<std::string> GrowingCityLocaCodes;  ///< in place of those, where people move in hour by hour
  StoryPositionTypeEnum PositionType = StoryPositionTypeEnum::MIDDLE_RIGHT;
  ::StoryPopupCharacter StoryPopupCharacter = ::StoryPopupCharacter::NONE;
  // A value other than 0 takes precedence over StoryPopupCharacter.
  std::int32_t ContractorId = 0;  ///< 0: that of the character
  bool DisplayContractor = true;
  bool DesaturateBackground = true;
  // Optional: when it resolves to no object, the popup gets a null masked area.
  ReferencableGameObject MaskedArea;

  void Activate() override;

  BOOST_DESCRIBE_CLASS(TutorialActionShowStoryDialog, (TutorialActionBehaviourBase),
                       (LocaCodes, GrowingCityLocaCodes, PositionType, StoryPopupCharacter, ContractorId,
                        DisplayContractor, DesaturateBackground, MaskedArea),
                       (), ())
};
