/*
 * Handles founding, joining and leaving a guild. Both buttons for a written name go through
 * SendWritten, and leaving asks first and then leaves the chat room; all three end in Send. Send
 * locks the controls until the answer comes, then either applies it or shows the error text.
 */
#include "ui/social/GuildPopupManageTabBehaviour.h"

#include <fmt/format.h>

#include "app/cloud/CloudServicesManager.h"
#include "app/presentation/ServerRequest.h"
#include "backend/localization/LocalizationProvider.h"
#include "engine/text/TextLayout.h"
#include "graph/utils/StringExtensions.h"
#include "ui/framework/game/dialogs/ConfirmationPopupBehaviour.h"
#include "utils/text/TextPattern.h"

// A blank name sends nothing and shows no error.
template <class Input>
void GuildPopupManageTabBehaviour::SendWritten() {
  const std::string& written = *GuildNameInputField->Text;
  if (!Ostrel::StringExtensions::IsBlank(written)) Send(Input{written});
}

template <class Input>
void GuildPopupManageTabBehaviour::Send(Input input) {
  // Locked until the answer, so that no second command can start from these buttons meanwhile.
  SetInteractable(false);
  ErrorText->Object().SetActive(false);
  engine::Delegate<const CommandResponseData&> onAnswer = [this](const CommandResponseData& answer) {
    SetInteractable(true);
    if (answer.Success) {
      GuildNameInputField->Text = "";  // it was meant for one guild
      return ServerRequest::Apply(*Context(), answer);
    }
    Log::Error(
        fmt::format("Guild command {}  returned error: {}", reflect::NameOf(typeid(Input)), answer.Error.ToString()));
    ErrorText->Object().SetActive(true);
  };
  // The handler captures this tab, hence the tie to its owner.
  ServerRequest::Send(*Context(), std::move(input), std::move(onAnswer).OwnedBy(this)).Forget();
}

void GuildPopupManageTabBehaviour::Init() {
  CreateGuildButton->OnClick.Set(engine::Bind<&GuildPopupManageTabBehaviour::SendWritten<GuildCreateAsyncInput>>(this));
  JoinGuildButton->OnClick.Set(engine::Bind<&GuildPopupManageTabBehaviour::SendWritten<GuildJoinAsyncInput>>(this));
  LeaveGuildButton->OnClick.Set(engine::Bind<&GuildPopupManageTabBehaviour::AskToLeave>(this));
  // Init runs each time the tab is selected, so an error from an earlier visit goes away.
  ErrorText->Object().SetActive(false);

  const engine::Ref<IGuildModel> guild = Context()->GetModel<IGuildModel>();
  Membership->SetState(guild->IsPlayerInGuild() ? "Member" : "Outsider");
  if (!guild->IsPlayerInGuild()) {
    GuildNameInputField->Select();
    // With the old text selected, typing replaces it.
    GuildNameInputField->SelectAll();
  }
  // The id is shown as it is, with no tags read from it.
  GuildIdText->Markup = false;
  GuildIdText->Value = guild->GuildId();
}

void GuildPopupManageTabBehaviour::AskToLeave() {
  const engine::Ref<IGuildModel> guild = Context()->GetModel<IGuildModel>();
  if (!guild->IsPlayerInGuild()) return;
  const std::string question =
      FillPattern(LocalizationProvider::Translate("GUILD_LEAVE_QUESTION"),
                  {engine::ShowLiterally(guild->GuildName()), engine::ShowLiterally(guild->GuildId())});
  // The id is copied when the question is asked, so the answer concerns that guild even if the
  // model changes while the popup is open.
  const auto leave = engine::Delegate<>([this, id = guild->GuildId()] { Leave(id); }).OwnedBy(this);
  Context()->PopupManager->Open<ConfirmationPopupBehaviour>()->Show(ConfirmationPopupProperties{question, leave});
}

void GuildPopupManageTabBehaviour::Leave(const std::string& guildId) {
  // The player may have left or changed guilds since the question; then nothing is sent.
  if (Context()->GetModel<IGuildModel>()->GuildId() != guildId) return;
  // The room is left before the command goes out, and only if one exists for this guild.
  if (const engine::Ref<ChatRoom> room = Context()->CloudServicesManager().GetGuildChatRoom(guildId)) {
    room->StopListeningToNewMessage();
    room->Leave();
  }
  Send(GuildLeaveAsyncInput{guildId});
}

// Field and buttons change together, as each of the commands uses the same request path.
void GuildPopupManageTabBehaviour::SetInteractable(bool isInteractable) const {
  GuildNameInputField->Interactable = isInteractable;
  for (const auto& button : {CreateGuildButton, JoinGuildButton, LeaveGuildButton})
    button->Interactable = isInteractable;
}
