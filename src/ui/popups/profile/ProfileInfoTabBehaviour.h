/*
 * Declares a tab that holds the session data of one player, local or not, and draws it on Show.
 * Changes come in through small handlers that redraw either the player part or the company part,
 * so a new name doesn't touch the rank widgets.
 */
#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "model/player/PlayerModel.h"
#include "ui/framework/tabs/TabbedPopup.h"
#include "ui/popups/profile/CompanyRankElements.h"

/// Avatar, name, level and company.
class ProfileInfoTabBehaviour : public PopupTab {
 public:
  engine::Ref<engine::Image> PlayerAvatarImage;
  engine::Ref<engine::Text> PlayerNameText;
  engine::Ref<engine::Text> PlayerLevelText;
  engine::Ref<engine::Button> EditButton;
  engine::Ref<CompanyRankElementBehaviour> CompanyRank;
  engine::Ref<engine::Text> CompanyRankLabel;
  engine::Ref<engine::Text> CompanyRankText;
  engine::Ref<engine::Text> CompanyValueText;

  using PopupTab::Init;
  void Init(const PlayerData& player, bool isLocalPlayer);
  void Show() override;
  void Hide() override;
  void Close() override;
  // Before Init there is no session data, and the tab counts as empty.
  bool HasContent() const override { return static_cast<bool>(_player); }
  int EvaluateNotification() const override;

 private:
  void UpdatePlayerData() const;
  // Accepts null for a player without a company, in which case the company widgets are hidden.
  void UpdateCompanyData(const Shared<CompanySessionData>& company) const;
  void OnPlayerAvatarChanged(const PlayerModel::OnPlayerAvatarChanged&) { UpdatePlayerData(); }
  void OnPlayerNameChanged(const PlayerModel::OnPlayerChangeNameEvent&) { UpdatePlayerData(); }
  void OnCompanyValueChanged(const PlayerModel::OnCompanyValueChanged&) { UpdateCompanyData(_player->Company); }
  void OnAvatarEvent(const PlayerPresenter::IAvatarEvent&) { DispatchNotification(); }
  void OnEditClicked();

  // Shared with the player data given to Init, so handlers see later changes to it.
  Shared<PlayerSessionData> _player;
  bool _isLocalPlayer = false;

  BOOST_DESCRIBE_CLASS(ProfileInfoTabBehaviour, (PopupTab),
                       (PlayerAvatarImage, PlayerNameText, PlayerLevelText, EditButton, CompanyRank, CompanyRankLabel,
                        CompanyRankText, CompanyValueText),
                       (), ())
};
