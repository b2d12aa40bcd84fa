/*
 * Shows a player's identity and company, and follows changes when the profile is the local
 * player's own. There are two spans of subscription: the avatar events for the tab's notification
 * run from Init to Close, the others from Show to Hide. The handlers re-read the shared session
 * data, so no separate copies need updating.
 */
#include "ui/popups/profile/ProfileInfoTabBehaviour.h"

#include "app/presentation/AssetManager.h"
#include "model/definitions/AvatarDefinition.h"
#include "model/definitions/CompanyRankDefinition.h"
#include "ui/social/ProfileEditPopupBehaviour.h"

void ProfileInfoTabBehaviour::Init(const PlayerData& player, bool isLocalPlayer) {
  _player = player.SessionData;
  _isLocalPlayer = isLocalPlayer;
  // Subscribed here rather than in Show, so the tab's notification stays current while another tab
  // is open.
  RegisterEvent<&ProfileInfoTabBehaviour::OnAvatarEvent>();
  DispatchNotification();
}

void ProfileInfoTabBehaviour::Show() {
  UpdatePlayerData();
  UpdateCompanyData(_player->Company);
  EditButton->Object().SetActive(_isLocalPlayer);
  EditButton->OnClick.Set(engine::Bind<&ProfileInfoTabBehaviour::OnEditClicked>(this));
  // Another player's profile stays as drawn; the three events below concern the local player.
  if (!_isLocalPlayer) return;
  RegisterEvent<&ProfileInfoTabBehaviour::OnPlayerNameChanged>();
  RegisterEvent<&ProfileInfoTabBehaviour::OnPlayerAvatarChanged>();
  RegisterEvent<&ProfileInfoTabBehaviour::OnCompanyValueChanged>();
}

void ProfileInfoTabBehaviour::Hide() {
  UnregisterEvent<&ProfileInfoTabBehaviour::OnPlayerNameChanged>();
  UnregisterEvent<&ProfileInfoTabBehaviour::OnPlayerAvatarChanged>();
  UnregisterEvent<&ProfileInfoTabBehaviour::OnCompanyValueChanged>();
}

void ProfileInfoTabBehaviour::Close() { UnregisterEvent<&ProfileInfoTabBehaviour::OnAvatarEvent>(); }

int ProfileInfoTabBehaviour::EvaluateNotification() const {
  return Context()->PlayerPresenter->AnyRecentlyUnlockedAvatars() ? 1 : 0;
}

void ProfileInfoTabBehaviour::UpdatePlayerData() const {
  const auto avatar = Context()->Definitions().Find<AvatarDefinition>(_player->AvatarId);
  PlayerAvatarImage->Object().SetActive(static_cast<bool>(avatar));  // it may show that of another player
  if (avatar) PlayerAvatarImage->Sprite = Context()->AssetManager->GetSprite(avatar->SpriteName);
  // Names are chosen by players, so markup is off and tag-like characters appear as plain text.
  PlayerNameText->Markup = false;
  PlayerNameText->Value = _player->PlayerName;
  PlayerLevelText->Value = std::to_string(_player->PlayerLevel);
}

void ProfileInfoTabBehaviour::UpdateCompanyData(const Shared<CompanySessionData>& company) const {
  // The popup may have shown another company before.
  for (engine::SceneObject* part :
       {&CompanyRank->Object(), &CompanyRankLabel->Object(), &CompanyRankText->Object(), &CompanyValueText->Object()})
    part->SetActive(static_cast<bool>(company));
  // The parts are already hidden at this point, so a missing company needs nothing more.
  if (!company) return;
  CompanyValueText->Value = std::to_string(company->Value);
  const Row<CompanyRankDefinition> rank = Context()->Definitions().Find<CompanyRankDefinition>(company->Rank);
  // Must precede CompanyRank->Init, which looks up the same id and uses the row unchecked.
  if (!rank) return;
  CompanyRank->Init(company->Rank);
  CompanyRankLabel->Value = CompanyRankTexts::Label(company->Rank, *Context()->GetModel<IPlayerModel>());
  CompanyRankText->Value = CompanyRankTexts::Name(*rank);
}

void ProfileInfoTabBehaviour::OnEditClicked() { Context()->PopupManager->Open<ProfileEditPopupBehaviour>(); }
