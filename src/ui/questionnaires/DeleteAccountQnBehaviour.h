/*
 * Defines the steps of the account deletion questionnaire and the parameters they share. The
 * questionnaire holds the one parameter object: the popup puts texts, clock and callbacks in, and
 * a step writes the chosen reason back for the popup to read. Steps refer to each other by StepId
 * and hold no references to one another.
 */
#pragma once
#include "engine/time/DateTime.h"
#include "engine/ui/Text.h"
#include "ui/framework/graphs/ToggleGroupUIManager.h"
#include "ui/questionnaires/BaseQnBehaviour.h"

struct DeleteAccountQnParameters {
  /// When the account will be deleted; none while nobody has asked for that.
  DateTime ValidUntil = DateTime::MinValue();
  /// The server's clock: a device that runs ahead must not take away the choice to keep the account.
  std::function<DateTime()> Now;
  // Used for exactly 1 day; the text below serves the other numbers, 0 included.
  std::string LocalizationTextDay;  ///< with "{0}"
  std::string LocalizationTextDays;
  // The steps hand these callbacks to their buttons in Init, so they have to be filled in by then.
  engine::Delegate<> BackToGameCallback;
  engine::Delegate<> OpenPrivacyPolicyCallback;
  engine::Delegate<> DeleteConfirmationCallback;
  engine::Delegate<> KeepAccountCallback;
  engine::Delegate<> RestartGameCallback;

  std::int32_t OutputWhyDeleteOption = 0;  ///< counted from 1
};

using DeleteAccountQnPart = BaseQnPartBehaviour<DeleteAccountQnParameters>;

/// Information, reason and confirmation; or the days that are left, when the deletion is decided already.
class DeleteAccountQnBehaviour : public BaseQnBehaviour<DeleteAccountQnParameters> {
  // Goes to the countdown if ValidUntil is set, otherwise to the step marked as initial.
  void ActivateInitialQnPart() override;

  BOOST_DESCRIBE_CLASS(DeleteAccountQnBehaviour, (), (), (), ())
};

// Leads back to the game, out to the privacy policy or on to the reasons.
class DeleteInfoBehaviour : public DeleteAccountQnPart {
 public:
  // A view of a literal, which lives as long as the program, as the buttons that keep the id need
  // it to.
  static constexpr std::string_view StepId = "delete-info-holder";
  std::string_view Id() const override { return StepId; }
  void Init(BaseQnBehaviour<DeleteAccountQnParameters>& parent) override;

 private:
  engine::Ref<engine::Button> _backButton, _privacyPolicyLinkButton, _continueButton;

  BOOST_DESCRIBE_CLASS(DeleteInfoBehaviour, (DeleteAccountQnPart), (), (),
                       (_backButton, _privacyPolicyLinkButton, _continueButton))
};

// Nothing is reset when the player comes back to this step, so an earlier choice still stands.
class WhyDeleteOptionsBehaviour : public DeleteAccountQnPart {
 public:
  static constexpr std::string_view StepId = "why-delete-options-holder";
  std::string_view Id() const override { return StepId; }
  void Init(BaseQnBehaviour<DeleteAccountQnParameters>& parent) override;

 private:
  void OnChosen(int index);

  ToggleGroupUIManager _toggleGroupUIManager;
  engine::Ref<engine::Button> _backButton, _continueButton;

  BOOST_DESCRIBE_CLASS(WhyDeleteOptionsBehaviour, (DeleteAccountQnPart), (), (),
                       (_toggleGroupUIManager, _backButton, _continueButton))
};

// Its continue button does not change the step: it calls the popup, which sends the request.
class DeleteConfirmationBehaviour : public DeleteAccountQnPart {
 public:
  static constexpr std::string_view StepId = "delete-confirmation-holder";
  std::string_view Id() const override { return StepId; }
  void Init(BaseQnBehaviour<DeleteAccountQnParameters>& parent) override;

 private:
  engine::Ref<engine::Button> _backButton, _continueButton;

  BOOST_DESCRIBE_CLASS(DeleteConfirmationBehaviour, (DeleteAccountQnPart), (), (), (_backButton, _continueButton))
};

// No other step leads here. The account can be kept while days remain; at 0 only a restart is
// offered.
class CountdownDeleteBehaviour : public DeleteAccountQnPart {
 public:
  static constexpr std::string_view StepId = "countdown-delete-holder";
  std::string_view Id() const override { return StepId; }
  void Init(BaseQnBehaviour<DeleteAccountQnParameters>& parent) override;
  void Update() override;

 private:
  /// Rounded up; 0 once the time has passed.
  std::int32_t DaysLeft() const;
  // Also stores the number, which Update compares with the clock.
  void Show(std::int32_t days);

  engine::Ref<engine::Button> _keepAccountButton, _restartGameButton;
  engine::Ref<engine::Text> _remainingDaysText;
  // The number on the screen, not the exact time left.
  std::int32_t _currentRoundedTotalDays = 0;

  BOOST_DESCRIBE_CLASS(CountdownDeleteBehaviour, (DeleteAccountQnPart), (), (),
                       (_keepAccountButton, _restartGameButton, _remainingDaysText))
};
