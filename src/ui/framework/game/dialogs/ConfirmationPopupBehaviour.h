#pragma once
#include "engine/ui/Text.h"
#include "ui/framework/popups/GamePopupBehaviour.h"

// All texts are translated already.

/// Header and button have the usual texts.
struct ConfirmationPopupProperties {
  std::string DescriptionText;
  engine::Delegate<> Action;
};

struct ConfirmationCustomPopupProperties {
  std::string DescriptionText;
  std::string ButtonText;
  std::string HeaderText;
  engine::Delegate<> Action;
};

struct ConfirmationGemsPopupProperties {
  std::string DescriptionText;
  std::int32_t GemsAmount = 0;
  engine::Delegate<> ConfirmAction;
  engine::Delegate<> CancelAction = {};
};

/// Its price follows the time that is left; at the end it closes by itself.
struct ConfirmationSpeedUpPopupProperties {
  std::string DescriptionText;
  DateTime FinishTime;
  std::int32_t PriceCoefficient = 1;
  engine::Delegate<> Action;
};

/// A question that is confirmed, or dismissed by closing it in any way. It lets go of both actions then.
class QuestionPopupBehaviour : public GamePopupBehaviour {
 public:
  virtual void OnConfirm();
  /// Hides it at once: the answer may open it again.
  void OnClose() override;

 protected:
  engine::Delegate<> _confirmAction;
  engine::Delegate<> _cancelAction;

  BOOST_DESCRIBE_CLASS(QuestionPopupBehaviour, (GamePopupBehaviour), (), (), ())
};

/// Asks before something is done, with a plain button or with a price in gems.
class ConfirmationPopupBehaviour : public QuestionPopupBehaviour {
 public:
  engine::Ref<engine::Text> DescriptionText;
  engine::Ref<engine::Text> HeaderText;
  engine::Ref<engine::Text> ConfirmationButtonText;
  engine::Ref<engine::Text> GemText;
  engine::Ref<engine::Button> ConfirmationButton;
  engine::Ref<engine::Button> ConfirmationGemButton;

  void Awake() override;
  /// Each opening starts with the usual header and button, whatever was asked last.
  void OnEnable() override;
  void Update() override { UpdateGemText(); }

  void Show(const ConfirmationPopupProperties& properties);
  void Show(const ConfirmationCustomPopupProperties& properties);
  void Show(const ConfirmationGemsPopupProperties& properties);
  void Show(const ConfirmationSpeedUpPopupProperties& properties);
  void Clear();

 private:
  void Ask(const std::string& description, bool costsGems, engine::Delegate<> action);
  void UpdateGemText();

  std::optional<DateTime> _finishTime;
  std::int32_t _priceCoefficient = 1;

  BOOST_DESCRIBE_CLASS(ConfirmationPopupBehaviour, (QuestionPopupBehaviour),
                       (DescriptionText, HeaderText, ConfirmationButtonText, GemText, ConfirmationButton,
                        ConfirmationGemButton),
                       (), ())
};
