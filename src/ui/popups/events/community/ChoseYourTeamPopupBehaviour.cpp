/*
 * Lets the player pick a team for a community event and activates the event for it. The popup's
 * Init fills its parent with one pooled banner for each team of the event's community. A click on
 * a banner leads to OnTeamSelected, which updates the banners and the details beside them. The
 * confirm button, active only on the selected banner, leads to OnTeamConfirmed, which sends the
 * command, closes the popup and runs the follow-up action.
 */
#include "ui/popups/events/community/ChoseYourTeamPopupBehaviour.h"

#include "app/effects/SharedMaterialManager.h"
#include "app/main/MainContext.h"
#include "backend/localization/LocalizationProvider.h"
#include "engine/graphics/Material.h"
#include "model/events/EventCommands.h"
#include "model/events/EventsModel.h"
#include "ui/framework/animation/ContractorSkeletonBehaviour.h"
#include "ui/popups/events/EventPopupTab.h"
#include "ui/popups/events/EventUtils.h"
#include "utils/scene/ObjectPool.h"

void ChoseYourTeamChoiceBehaviour::Init(const Row<CommunityTeamDefinition>& team, const TeamAction& onSelect,
                                        const TeamAction& onConfirm) {
  // Kept so that the popup can find the banner of the selected team by comparison.
  TeamDefinition = team;
  Banner->Sprite = Context()->AssetManager->GetSprite(team->BannerSpriteId);
  NameText->Value = LocalizationProvider::Translate(team->TitleLocaKey);
  MainButton->OnClick.Set([onSelect, team] { onSelect(team); });
  ConfirmButton->OnClick.Set([onConfirm, team] { onConfirm(team); });
  // A pooled banner may still be zoomed and confirmable from its last use, so it starts out
  // unselected.
  Select(false);
}

void ChoseYourTeamChoiceBehaviour::Select(bool selected) {
  // A zoom still running would go on writing the scale after the reset to 1 below.
  _scaleTweener.Kill();
  ConfirmButton->Object().SetActive(selected);
  NameText->Object().SetActive(!selected);  // the heading says it
  Banner->Material = selected ? nullptr : Context()->SharedMaterialManager->GrayScaleUiMaterial();
  if (!selected) return Banner->GetTransform().SetLocalScale(engine::Vector3(1));
  _scaleTweener =
      engine::TweenScale(Banner->GetTransform(), engine::Vector3(AnimationZoomScale), AnimationZoomDuration).Start();
}

void ChoseYourTeamPopupBehaviour::Init(const Shared<EventData>& event, engine::Delegate<> onTeamChosen) {
  _onTeamChosen = std::move(onTeamChosen);
  // Done before the check, so that banners of an earlier opening are gone even when the event is
  // refused.
  ObjectPool::ReturnChildrenInstancesToPool(*ChoiceParent, ChoicePrefab);
  if (!event || !event->Availability().IsValid(Context()->ServerTime()))
    return Log::Error("ChoseYourTeamPopupBehaviour has been opened even though there is no active event");

  TeamHeaderText->Value = LocalizationProvider::Translate("GUI594");
  TeamDescriptionText->Value = "";
  // Alpha 0 hides the logo until a team is selected; OnTeamSelected sets it back to 1.
  TeamLogo->Color = engine::Color{0, 0, 0, 0};
  const Row<PresentationDefinition> presentation = event->CommonDefinition();
  Background->Set(*presentation);
  MainCharacter->Init(*Context()->Definitions().Get<ContractorDefinition>(presentation->ContractorId));

  for (const Row<CommunityTeamDefinition>& team : Context()->Definitions().Get<CommunityTeamDefinition>()) {
    if (team->CommunityId != event->Definition->CommunityId) continue;
    ObjectPool::RetrieveInstanceFromPool(*ChoiceParent, ChoicePrefab)
        .Init(team, engine::Bind<&ChoseYourTeamPopupBehaviour::OnTeamSelected>(this),
              engine::Bind<&ChoseYourTeamPopupBehaviour::OnTeamConfirmed>(this));
  }
  // The popup closes by itself when the event ends while it is still open.
  ScheduleOnce<&ChoseYourTeamPopupBehaviour::OnClosePopup>(event->Availability().EndsAt);
  // The event is captured by value, so it stays alive for as long as the action does.
  if (!_onTeamChosen) _onTeamChosen = [event] { EventUtils::Reopen(event, EventPopupTabs::Info, *Context()); };
}

void ChoseYourTeamPopupBehaviour::OnTeamSelected(Row<CommunityTeamDefinition> team) {
  // Runs over all banners, since selecting one must also shrink and grey the one selected before.
  for (const auto& choice : ChoiceParent->Object().GetComponentsInChildren<ChoseYourTeamChoiceBehaviour>())
    choice->Select(choice->TeamDefinition == team);
  TeamHeaderText->Value = LocalizationProvider::Translate(team->TitleLocaKey);
  TeamDescriptionText->Value = LocalizationProvider::Translate(team->DescriptionLocaKey);
  TeamLogo->Sprite = Context()->AssetManager->GetSprite(team->LogoSpriteId);
  TeamLogo->Color = engine::Color{1, 1, 1, 1};
  MainCharacter->SetSkin(team->ContractorSkinId);
}

void ChoseYourTeamPopupBehaviour::OnTeamConfirmed(Row<CommunityTeamDefinition> team) {
  // The event is looked up again by community instead of being kept from Init.
  const Shared<EventData> event = Context()->GetModel<IEventsModel>()->GetByCommunityId(team->CommunityId);
  if (!event) return;
  // The event may have ended while the player was choosing; then neither the command nor the
  // follow-up action runs.
  if (event->Availability().HasEnded(Context()->ServerTime())) return OnClosePopup();
  Context()->ProcessCommand(ActivateEventForTeamCommandInput{event->Id(), event->Definition->CommunityId, team->Id});
  OnClosePopup();
  // Calls a copy, so that the running action survives if it leads to another Init that replaces
  // the member.
  engine::Delegate<>{_onTeamChosen}();
  // What the server has for the team comes with its next answer.
  ScheduleOnce<&ChoseYourTeamPopupBehaviour::ForceHeartbeat>(ForceHeartBeatInterval);
}

void ChoseYourTeamPopupBehaviour::ForceHeartbeat() {
  VornethBehavior<MainContext>::Context()->Backend->ForceHeartbeat();
  Log::Debug("Forced a heartbeat!", "ChoseYourTeamPopupBehaviour");
}
