/*
 * Turns the team's progress in a community event into a mesh stage. The first enabling, or one
 * that finds an empty board, shows stage 0 and, if the event is running, requests the board, whose
 * arrival calls ShowProgress. Later enablings with a filled board show the progress at once and
 * request nothing.
 */
#include "world/effects/GlobalEventMeshSwitcherBehaviour.h"

#include "app/presentation/PresentationContext.h"
#include "framework/application/VornethBehavior.h"
#include "model/communities/CommunityModel.h"
#include "model/events/EventsModel.h"

void GlobalEventMeshSwitcherBehaviour::OnEnable() {
  const PresentationContext& context = *VornethBehavior<PresentationContext>::Context();
  // The board may not have come yet, or was never asked for, the event being over.
  const bool hasBoard =
      !context.GetModel<ICommunityModel>()->TeamLeaderBoard()->GetActualPlayerProgressListUnsorted(CommunityId).empty();
  // The exchange stands left of && so that the flag is set even when the board is empty.
  if (std::exchange(_initialized, true) && hasBoard) return ShowProgress();
  SelectMesh(0);
  const Shared<EventData> event = context.GetModel<IEventsModel>()->GetByCommunityId(CommunityId);
  if (!event || !event->Availability().IsValid(context.ServerTime())) return;
  context.GetModel<ICommunityModel>()->TeamLeaderBoard()->RequestLeaderBoardUpdate(
      event->Definition->CommunityId, engine::Bind<&GlobalEventMeshSwitcherBehaviour::ShowProgress>(this));
}

void GlobalEventMeshSwitcherBehaviour::ShowProgress() {
  const auto communities = VornethBehavior<PresentationContext>::Context()->GetModel<ICommunityModel>();
  const float share = communities->TryGetPlayerTeamProgress(CommunityId) / 100;
  // Progress 60 with 5 meshes gives 0.6 * 4 = 2.4, so stage 2. Rounding down keeps the last mesh
  // for a progress of 100.
  SelectMesh(static_cast<int>(std::floor(share * static_cast<float>(std::ssize(Meshes) - 1))));
}
