#pragma once
#include "engine/ui/TextInput.h"
#include "ui/social/GuildPopupBehaviour.h"

/// Founds, joins and leaves a guild. Its controls rest until the server has answered.
class GuildPopupManageTabBehaviour : public GuildPopupTabBehaviour {
 public:
  /// The name of a new guild, or the id of one to join.
  engine::Ref<engine::TextInput> GuildNameInputField;
  engine::Ref<engine::Button> CreateGuildButton;
  engine::Ref<engine::Button> JoinGuildButton;
  engine::Ref<engine::Button> LeaveGuildButton;
  engine::Ref<engine::Text> ErrorText;
  /// With the states "Member" and "Outsider".
  engine::Ref<StateMachineComponent> Membership;
  /// What friends need to join.
  engine::Ref<engine::Text> GuildIdText;

  void Init() override;

 private:
  /// With what is written, unless that is blank.
  template <class Input>
  void SendWritten();
  template <class Input>
  void Send(Input input);
  void AskToLeave();
  void Leave(const std::string& guildId);
  void SetInteractable(bool isInteractable) const;

  BOOST_DESCRIBE_CLASS(GuildPopupManageTabBehaviour, (GuildPopupTabBehaviour),
                       (GuildNameInputField, CreateGuildButton, JoinGuildButton, LeaveGuildButton, ErrorText,
                        Membership, GuildIdText),
                       (), ())
};
