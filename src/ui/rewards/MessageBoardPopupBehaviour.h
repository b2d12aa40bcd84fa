/*
 * Declares an inbox popup in three layers: rows that stand for messages, a panel that shows the
 * message being read with its reward, and the popup that holds the list of rows and the panel.
 * Each layer keeps or receives the same Shared message handle, so a click can travel from a row
 * through its delegate to the popup and from there to the panel. The selection of a row is decided
 * by comparing handles, not positions in the list. The scene references are public and described
 * for reflection, while the messages themselves stay private.
 */
#pragma once
#include "engine/core/Shared.h"
#include "model/values/RewardVO.h"
#include "ui/framework/popups/GamePopupBehaviour.h"
#include "ui/framework/texts/ImageTextPair.h"

class StateMachineComponent;
// The Shared handles below can be declared without the full type; code that reads a message's
// fields has to include its header.
struct MessageBoardMessageVO;

/// One row of the list of messages.
class MessageBoardMessageItemBehaviour : public VornethBehavior<PresentationContext> {
 public:
  using Message = Shared<MessageBoardMessageVO>;

  engine::Ref<engine::Button> MainButton;
  engine::Ref<engine::Text> MessageTitle;
  engine::Ref<engine::Text> MessageDate;
  engine::Ref<engine::Graphic> Background;
  engine::Ref<StateMachineComponent> ButtonState;
  std::string StateSelected = "Selected";
  std::string StateUnread = "Unread";
  std::string StateRead = "Read";

  // The delegate receives the message itself, so the receiver needs no index or row to know what
  // was chosen.
  void Init(const Message& messageVo, engine::Delegate<const Message&> onClick);
  void SetSelected(bool isSelected);
  // Takes the chosen message, not a flag: a row holding it becomes selected and a row holding
  // another one is cleared. Passing the same message to a whole list therefore moves the
  // selection.
  void SetMessageSelected(const Message& message) { SetSelected(message == _message); }

 private:
  Message _message;
  // Empty until a colour is stored, which keeps "not yet known" apart from a real colour.
  std::optional<engine::Color> _plainColor;

  // Boost.Describe finds just the members listed here, so a new field must be added to the list to
  // be visible to reflection. The private fields are left out.
  BOOST_DESCRIBE_CLASS(MessageBoardMessageItemBehaviour, (),
                       (MainButton, MessageTitle, MessageDate, Background, ButtonState, StateSelected, StateUnread,
                        StateRead),
                       (), ())
};

class MessageBoardRewardElementBehaviour : public VornethBehavior<PresentationContext> {
 public:
  ImageTextPair Reward;

  // Both overloads are const: they leave the element's own fields as they are and can fill it only
  // through what Reward refers to.
  void Init(const ItemVO& item, std::int32_t count) const;
  void Init(ArticleVO article) const;

  BOOST_DESCRIBE_CLASS(MessageBoardRewardElementBehaviour, (), (Reward), (), ())
};

/// The message that is being read, with what it gives.
class MessageBoardContentBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::Image> HeaderImage;
  engine::Ref<engine::Sprite> DefaultHeaderSprite;
  engine::Ref<engine::Text> TitleText;
  engine::Ref<engine::Text> DateText;
  engine::Ref<engine::Text> Body;
  /// Holds the reward's elements and the button.
  engine::Ref<engine::SceneObject> RewardPanel;
  engine::Ref<MessageBoardRewardElementBehaviour> RewardElementPrefab;
  engine::Ref<engine::Button> ClaimButton;
  engine::Ref<StateMachineComponent> ClaimStateMachine;
  std::string StateNotClaimed = "NotClaimed";
  std::string StateClaimed = "Claimed";

  void Init(Shared<MessageBoardMessageVO> message);
  void Update() override;

 private:
  void ShowHeader();
  void ShowReward();
  void UpdateCountdown() const;
  void ClaimReward();

  Shared<MessageBoardMessageVO> _message;

  BOOST_DESCRIBE_CLASS(MessageBoardContentBehaviour, (),
                       (HeaderImage, DefaultHeaderSprite, TitleText, DateText, Body, RewardPanel, RewardElementPrefab,
                        ClaimButton, ClaimStateMachine, StateNotClaimed, StateClaimed),
                       (), ())
};

/// The inbox: subjects on the left, the chosen message on the right.
class MessageBoardPopupBehaviour : public GamePopupBehaviour {
 public:
  engine::Ref<MessageBoardContentBehaviour> Content;
  engine::Ref<engine::Transform> MessageItemParent;
  engine::Ref<MessageBoardMessageItemBehaviour> MessageItemPrefab;

  void OnOpenPopup(const PopupArgs& args) override;

 private:
  // Private, unlike the Init of the row and of the content: outsiders come in through OnOpenPopup
  // and its arguments.
  void Init(const std::vector<Shared<MessageBoardMessageVO>>& messages);
  void OnSelectMessage(const Shared<MessageBoardMessageVO>& message);

  std::vector<engine::Ref<MessageBoardMessageItemBehaviour>> _instances;

  BOOST_DESCRIBE_CLASS(MessageBoardPopupBehaviour, (GamePopupBehaviour),
                       (Content, MessageItemParent, MessageItemPrefab), (), ())
};
