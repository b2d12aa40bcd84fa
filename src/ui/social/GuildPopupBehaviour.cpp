/*
 * Runs the guild popup from the wait for the cloud to the choice of a tab. Opening turns the
 * overlay on, and while it is on, Update calls Init in each frame until the cloud is ready. Init
 * then hides the overlay, shows the tabs that fit the membership and listens for guild changes,
 * which choose the tab anew.
 */
#include "ui/social/GuildPopupBehaviour.h"

#include "app/presentation/ServerRequest.h"
#include "backend/localization/LocalizationProvider.h"
#include "engine/text/TextLayout.h"

void GuildPopupBehaviour::Init(engine::Delegate<> onClose) {
  _onClose = std::move(onClose);
  ShowName();
  const bool isReady = ServerRequest::Main(*Context()).IsCloudReady();
  ConnectingOverlay->SetActive(!isReady);
  if (!isReady) return;
  ShowMembership();
  RegisterEvent<&GuildPopupBehaviour::OnGuildDataChanged>();
}

void GuildPopupBehaviour::SelectTab(Tabs tab) {
  for (const engine::Ref<GuildPopupTabBehaviour>& page : TabBehaviours) {
    page->SetActive(page->TabType == tab);
    // Only the page that is shown is set up, after it has been activated.
    if (page->TabType == tab) page->Init();
  }
  for (const auto& button : TabButtonBehaviours) button->SetSelection(button->TabCategory == tab);
}

void GuildPopupBehaviour::OnOpenPopup(const PopupArgs& args) {
  GamePopupBehaviour::OnOpenPopup(args);
  ConnectingOverlay->SetActive(true);
  MainContext& main = ServerRequest::Main(*Context());
  if (!main.IsCloudReady()) main.CheckAndSignInCloud().Forget();
}

void GuildPopupBehaviour::Update() {
  // Init takes its delegate by value, so _onClose is copied before it is moved back into place.
  if (ConnectingOverlay->IsActiveSelf() && !IsClosing()) Init(_onClose);
}

void GuildPopupBehaviour::OnClose() {
  UnregisterEvent<&GuildPopupBehaviour::OnGuildDataChanged>();
  // The member is emptied before the call, so the action cannot run a second time.
  std::exchange(_onClose, {})();
}

void GuildPopupBehaviour::ShowName() const {
  const std::string name = Context()->GetModel<IGuildModel>()->GuildName();
  Header->Value = name.empty() ? LocalizationProvider::Translate("GUILD") : engine::ShowLiterally(name);
}

void GuildPopupBehaviour::ShowMembership() {
  ShowName();
  const bool isMember = Context()->GetModel<IGuildModel>()->IsPlayerInGuild();
  for (const engine::Ref<GuildPopupTabButtonBehaviour>& button : TabButtonBehaviours) {
    button->SetOnClickHandler(engine::Bind<&GuildPopupBehaviour::SelectTab>(this));
    // Chat is for members only; others land on the management page below.
    if (button->TabCategory == Tabs::Chat) button->Object().SetActive(isMember);
  }
  SelectTab(isMember ? Tabs::Chat : Tabs::Management);
}

void GuildButtonBehaviour::Awake() {
  GetComponent<engine::Button>()->OnClick.Set([] { Context()->PopupManager->Open<GuildPopupBehaviour>(); });
}
