/*
 * Declares the guild chat page and the entries of its log. A common base lets the page search
 * messages and the marker line alike, by age or by key. The page holds the joined room and a few
 * flags that its callbacks set and Update uses up, so that scrolling and fetching happen in the
 * frame loop.
 */
#pragma once
#include <string>

#include "engine/ui/ScrollView.h"
#include "engine/ui/TextInput.h"
#include "ui/social/GuildPopupBehaviour.h"

class ChatRoom;
struct ChatMessageData;

/// An entry of the chat log. The line above the unread messages is a plain one.
class GuildChatPopupLogBaseBehaviour : public VornethBehavior<PresentationContext> {
 public:
  // False for both questions, so a plain entry such as the marker is passed over in searches.
  virtual bool IsOlder(std::int64_t /*timestamp*/, const std::string& /*key*/) const { return false; }
  virtual bool IsKeyEqual(const std::string& /*key*/) const { return false; }

  BOOST_DESCRIBE_CLASS(GuildChatPopupLogBaseBehaviour, (), (), (), ())
};

class GuildChatPopupLogMessageBehaviour : public GuildChatPopupLogBaseBehaviour {
 public:
  engine::Ref<engine::Text> TextFromMe;
  engine::Ref<engine::Text> TextFromOthers;
  engine::Ref<engine::Text> TimeFromMe;
  engine::Ref<engine::Text> TimeFromOthers;
  engine::Ref<StateMachineComponent> StateMachine;
  std::string MessageFromMeState = "MessageFromMe";
  std::string MessageFromOthersState = "MessageFromOthers";
  // Together with the key this gives the entry its place in the log, so both are set on each Init.
  std::int64_t Timestamp = 0;
  std::string MessageKey;

  void Init(const ChatMessageData& message);
  // Compares times first and keys only on a tie: at time 5, key "a" is older than "b". An entry is
  // not older than itself.
  bool IsOlder(std::int64_t timestamp, const std::string& key) const override {
    return std::tie(Timestamp, MessageKey) < std::tie(timestamp, key);
  }
  bool IsKeyEqual(const std::string& key) const override { return MessageKey == key; }

  BOOST_DESCRIBE_CLASS(GuildChatPopupLogMessageBehaviour, (GuildChatPopupLogBaseBehaviour),
                       (TextFromMe, TextFromOthers, TimeFromMe, TimeFromOthers, StateMachine, MessageFromMeState,
                        MessageFromOthersState),
                       (), ())
};

/// The guild's chat, the oldest message on top. Who gets there by finger, wheel or bar is brought older ones.
class GuildPopupChatTabBehaviour : public GuildPopupTabBehaviour {
 public:
  engine::Ref<engine::ScrollView> ChatScrollRect;
  engine::Ref<engine::RectTransform> ChatLog;
  engine::Ref<GuildChatPopupLogBaseBehaviour> LogNewMessageMarkerPrefab;
  engine::Ref<GuildChatPopupLogMessageBehaviour> LogMessagePrefab;
  engine::Ref<engine::SceneObject> EmptyLogHint;
  engine::Ref<engine::TextInput> InputField;
  engine::Ref<engine::Button> SendButton;

  void Init() override;
  void Update() override;
  void OnDisable() override;

 private:
  // The least pause between two fetches, in the unit of engine::Time::Now.
  static constexpr double _nextFetchAfter = 1;

  /// The sibling index of the last entry that matches, or -1.
  int FindLast(const std::function<bool(const GuildChatPopupLogBaseBehaviour&)>& matches) const;
  void OnNewMessage(const ChatMessageData& message);
  void OnUpdatedMessage(const ChatMessageData& message);
  void UpdateNewMessageMarker();
  void OnSendClicked();
  void BringIntoView(const engine::RectTransform& entry) const;
  void OnScrolled(engine::Vector2 position);

  // Empty while no room is joined; sending and fetching check this first.
  engine::Ref<ChatRoom> _room;
  // Taken from the pool when first needed, then hidden and moved rather than returned.
  engine::Ref<GuildChatPopupLogBaseBehaviour> _logNewMessageMarkerInstance;
  double _lastFetchGameTime = 0;
  bool _wantsOlder = false;
  // True from sending until the next message of the player arrives.
  bool _awaitsOwnLine = false;
  engine::Ref<GuildChatPopupLogMessageBehaviour> _ownLine;  ///< has just come

  BOOST_DESCRIBE_CLASS(GuildPopupChatTabBehaviour, (GuildPopupTabBehaviour),
                       (ChatScrollRect, ChatLog, LogNewMessageMarkerPrefab, LogMessagePrefab, EmptyLogHint, InputField,
                        SendButton),
                       (), ())
};
