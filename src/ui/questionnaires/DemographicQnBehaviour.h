/*
 * Declares a questionnaire that is made of parts, each a component with an Id() by which the
 * others reach it. One DemographicQnParameters object carries the settings and callbacks in and
 * the answers out, and the parts share it through their parent. The order of the parts is not
 * fixed in code: each holds the enumerators of its neighbours in its _goTo fields. The parts that
 * keep a visible answer reset it in SetDefaultState.
 */
#pragma once
#include "engine/ui/Text.h"
#include "ui/framework/graphs/ToggleGroupUIManager.h"
#include "ui/questionnaires/BaseQnBehaviour.h"
#include "ui/questionnaires/QnListOptionsStyles.h"

namespace Ostrel {
// A forward declaration is enough for the Ref below; the source that calls SendEvent includes the
// full type.
class OstrelController;
}

/// The names are reported as they stand.
enum class GenderType { undefined, female, male, not_listed };
BOOST_DESCRIBE_ENUM(GenderType, undefined, female, male, not_listed)

enum class DemographicQnPartName {
  Undefined,
  ProcessingConditions,
  GenderSelection,
  AgeSelection,
  GameSourceSelection
};
BOOST_DESCRIBE_ENUM(DemographicQnPartName, Undefined, ProcessingConditions, GenderSelection, AgeSelection,
                    GameSourceSelection)

struct DemographicQnParameters {
  std::int32_t RewardAmount = 0;
  // The four callbacks have to be supplied by whoever opens the questionnaire, because the parts
  // hand them to buttons or call them without a check.
  engine::Delegate<> OpenTermsOfServiceCallback;
  engine::Delegate<> OpenPrivacyPolicyCallback;
  engine::Delegate<> ClosePopupCallback;
  engine::Delegate<> ConfirmFinishCallback;

  std::int32_t OutputSelectedAge = 0;  ///< 0: none yet
  // Stays undefined until an option is pressed, and returns to it when the gender part is reset.
  GenderType OutputSelectedGender = GenderType::undefined;
  std::int32_t OutputFrom = 0;  ///< where the player heard of the game, counted from 1
};

using DemographicQnPart = BaseQnPartBehaviour<DemographicQnParameters>;

/// Asks who plays.
class DemographicQnBehaviour : public BaseQnBehaviour<DemographicQnParameters> {
 public:
  const engine::Ref<engine::Image>& RewardIcon() const { return _rewardIcon; }

 private:
  void InitCommonQnComponents() override;

  engine::Ref<engine::Button> _processingConditionsButton;
  engine::Ref<engine::Image> _rewardIcon;

  BOOST_DESCRIBE_CLASS(DemographicQnBehaviour, (), (), (), (_processingConditionsButton, _rewardIcon))
};

/// What becomes of the answers. Once accepted, it can be read again over any step.
class ProcessingConditionsBehaviour : public DemographicQnPart {
 public:
  std::string_view Id() const override { return "ProcessingConditions"; }
  void Init(BaseQnBehaviour<DemographicQnParameters>& parent) override;
  void ActivateObject() override;

 private:
  void OnConfirm();
  void OnClose();

  engine::Ref<engine::Button> _confirmButton, _termsOfServiceButton, _privacyPolicyButton, _closeButton,
      _backgroundButton;
  // Left at Undefined, this leads to the id "Undefined", which none of the parts here has. The
  // same holds for the other _goTo fields.
  DemographicQnPartName _goToAfterConfirm = DemographicQnPartName::Undefined;
  // Tells the first reading, where closing leaves the questionnaire, from a later one, where
  // closing only hides the part. Init clears it.
  bool _isConfirmationConditions = false;

  BOOST_DESCRIBE_CLASS(ProcessingConditionsBehaviour, (DemographicQnPart), (), (),
                       (_confirmButton, _termsOfServiceButton, _privacyPolicyButton, _closeButton, _backgroundButton,
                        _goToAfterConfirm))
};

class GenderSelectionBehaviour : public DemographicQnPart {
 public:
  std::string_view Id() const override { return "GenderSelection"; }
  void Init(BaseQnBehaviour<DemographicQnParameters>& parent) override;
  // Resets the stored answer along with the look, so the two cannot drift apart.
  void SetDefaultState() override { Select(GenderType::undefined); }

 private:
  void Select(GenderType gender);

  engine::Ref<engine::Text> _titleRewardAmountText;
  engine::Ref<engine::Button> _femaleOptionButton, _maleOptionButton, _notListedOptionButton;
  DemographicQnPartName _goToNext = DemographicQnPartName::Undefined;
  // Must style three options in the order of GenderType: female, male, not_listed.
  engine::Ref<BaseQnListOptionsStyleStrategy> _styleStrategy;

  BOOST_DESCRIBE_CLASS(GenderSelectionBehaviour, (DemographicQnPart), (), (),
                       (_titleRewardAmountText, _femaleOptionButton, _maleOptionButton, _notListedOptionButton,
                        _goToNext, _styleStrategy))
};

/// A pad for an age of up to two digits.
class AgeSelectionBehaviour : public DemographicQnPart {
 public:
  std::string_view Id() const override { return "AgeSelection"; }
  void Init(BaseQnBehaviour<DemographicQnParameters>& parent) override;
  // Also serves the clear key, which wipes both digits at once.
  void SetDefaultState() override { SetAge(0); }

 private:
  void OnDigit(std::int32_t digit);
  // The one place that writes the age, which keeps the stored number and the text in step.
  void SetAge(std::int32_t age);
  void OnConfirm();

  engine::Ref<engine::Text> _selectedAgeText;
  engine::Ref<engine::Button> _backButton, _termsOfServiceButton, _privacyPolicyButton, _confirmButton, _keyClearButton;
  // The position in the list is the digit that a button types, so the order must hold.
  std::vector<engine::Ref<engine::Button>> _keyNumButtons;  ///< from 0 to 9
  DemographicQnPartName _goToPrevious = DemographicQnPartName::Undefined;
  engine::Ref<Ostrel::OstrelController> _ostrelController;

  BOOST_DESCRIBE_CLASS(AgeSelectionBehaviour, (DemographicQnPart), (), (),
                       (_selectedAgeText, _backButton, _termsOfServiceButton, _privacyPolicyButton, _confirmButton,
                        _keyClearButton, _keyNumButtons, _goToPrevious, _ostrelController))
};

class GameSourceSelectionBehaviour : public DemographicQnPart {
 public:
  std::string_view Id() const override { return "GameSourceSelection"; }
  void Init(BaseQnBehaviour<DemographicQnParameters>& parent) override;

 private:
  void OnChosen(int index);

  // Reports the chosen toggle by an index, to which OnChosen adds 1 before storing it.
  ToggleGroupUIManager _toggleGroupUIManager;
  engine::Ref<engine::Button> _backButton, _continueButton;
  DemographicQnPartName _goToNext = DemographicQnPartName::Undefined;
  DemographicQnPartName _goToPrevious = DemographicQnPartName::Undefined;

  BOOST_DESCRIBE_CLASS(GameSourceSelectionBehaviour, (DemographicQnPart), (), (),
                       (_toggleGroupUIManager, _backButton, _continueButton, _goToNext, _goToPrevious))
};
