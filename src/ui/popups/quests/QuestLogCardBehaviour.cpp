/*
 * Fills one quest's card from shared quest data that the card keeps for as long as it shows the
 * quest. Init works out once where each milestone sits on the bar, and the bar's fill, the
 * milestone elements and the claim bubble all take their positions from that list. When the model
 * reports a change to this quest, only the progress part is drawn again; header, places and scroll
 * position stay as Init left them. A click on the bubble sends a command, and the card changes
 * further only through such a report.
 */
#include "ui/popups/quests/QuestLogCardBehaviour.h"

#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/RegionDefinition.h"
#include "ui/framework/game/milestones/RewardProgressStatusBubbleBehaviour.h"
#include "ui/framework/texts/Score.h"
#include "ui/popups/quests/QuestExtensions.h"
#include "utils/scene/ObjectPool.h"

// The order matters: UpdateProgression and ShowNextMilestone both read _places, which
// PlaceMilestones fills.
void QuestLogCardBehaviour::Init(Shared<RegionQuestData> quest) {
  _questData = std::move(quest);
  UpdateHeader();
  PlaceMilestones();
  UpdateProgression();
  ShowNextMilestone();
  RegisterEvent<&QuestLogCardBehaviour::OnRegionQuestUpdated>();
}

void QuestLogCardBehaviour::UpdateHeader() const {
  const std::int32_t regionId = _questData->Definition->RegionId;
  HeaderElement->Init(
      QuestExtensions::RegionNumber(*Context()->Definitions().Get<RegionDefinition>(regionId), *Context()),
      LocalizationProvider::Translate(_questData->Definition->TitleLoca), Description());
  QuestExtensions::ShowIcons(_questData->QuestId(), *QuestIconsParent, QuestIconPrefab, *Context());
}

// The text depends on the quest type: a Job names its region, a StoryJob names the reward of its
// last milestone, and a FactoryJob takes no argument. Any other type, None included, throws.
std::string QuestLogCardBehaviour::Description() const {
  const RegionQuestDefinition& quest = *_questData->Definition;
  switch (quest.QuestType) {
    case RegionQuestType::Job: {
      const Row<RegionDefinition> region = Context()->Definitions().Get<RegionDefinition>(quest.RegionId);
      return LocalizationProvider::Translate(quest.DescriptionLoca, LocalizationProvider::Translate(region->LocaKey));
    }
    case RegionQuestType::StoryJob: {
      // A quest without a last milestone passes an empty reward on, so the null row is never
      // dereferenced.
      const Row<RegionQuestMilestoneDefinition> last = _questData->LastMilestone();
      return LocalizationProvider::Translate(
          quest.DescriptionLoca, QuestExtensions::RewardName(last ? last->Reward() : RewardVO(), *Context()));
    }
    case RegionQuestType::FactoryJob: return LocalizationProvider::Translate(quest.DescriptionLoca);
    default: throw std::out_of_range("Unknown quest type " + std::to_string(static_cast<int>(quest.QuestType)));
  }
}

// Searches upwards from the milestones' parent and dereferences the result, so that parent has to
// stay beneath a ScrollView.
engine::ScrollView& QuestLogCardBehaviour::Scroll() const {
  return *QuestMilestonesParent->Object().GetComponentInParent<engine::ScrollView>();
}

void QuestLogCardBehaviour::PlaceMilestones() {
  const auto& milestones = _questData->MilestoneDefinitions;
  const engine::RectTransform& bar = QuestProgressBar->GetRect();
  engine::RectTransform& line = *bar.ParentRect();
  const float width = QuestMilestonePrefab->GetTransform().AsRect()->Width();
  const float usable = 1 - 2 * ProgressbarEndOffset;
  // Only the part between the two end offsets holds milestones, so their total width is divided by
  // that part. Four milestones 90 wide with an offset of 0.05 need a bar of 360 / 0.9 = 400. What
  // the line has beyond the bar is added on top.
  const float needed = width * static_cast<float>(milestones.size()) / usable + line.Width() - bar.Width();
  line.SetSize(engine::Horizontal, std::max(needed, Scroll().GetTransform().AsRect()->Width()));

  // Read after the line has its new size, as the minimum distance is a share of the bar's present
  // width.
  const float apart = width / bar.Width();
  _places.clear();
  // First pass, left to right: each milestone goes where its progress puts it, or one width after
  // its neighbour if that is further. This can push the last ones past the end.
  for (const auto& milestone : milestones) {
    const float place = ProgressbarEndOffset + usable * Score::Share(milestone->Progress, _questData->MaxProgress());
    _places.push_back(_places.empty() ? place : std::max(place, _places.back() + apart));
  }
  float most = 1 - ProgressbarEndOffset;
  // Second pass, right to left, pulls them back inside and keeps the distance. With a distance of
  // 0.1, places of 0.14, 0.905 and 1.005 become 0.14, 0.85 and 0.95.
  for (auto place = _places.rbegin(); place != _places.rend(); ++place) {
    *place = std::min(*place, most);
    most = *place - apart;
  }
}

void QuestLogCardBehaviour::ShowNextMilestone() const {
  // The number of the last claimed milestone serves as the index of the one after it, and a
  // negative number counts as 0. Once all are claimed the index equals the size, and the scroll
  // position is left alone.
  const auto next = static_cast<std::size_t>(std::max(_questData->CurrentMilestone(), 0));
  if (next < _places.size()) Scroll().SetNormalizedPosition(engine::Horizontal, _places[next]);
}

void QuestLogCardBehaviour::UpdateProgression() {
  UpdateProgressBar();
  ObjectPool::ReturnAllChildrenInstancesToPool(*QuestMilestonesParent, QuestMilestonePrefab);
  // Hidden on each pass, so it stays hidden unless the loop finds a milestone to claim.
  ClaimBubble->Object().SetActive(false);
  const engine::RectTransform& bar = QuestProgressBar->GetRect();
  for (std::size_t i = 0; i < _places.size(); ++i) {
    const Row<RegionQuestMilestoneDefinition>& milestone = _questData->MilestoneDefinitions[i];
    QuestMilestoneBehaviour& element =
        ObjectPool::RetrieveInstanceFromPool(*QuestMilestonesParent, QuestMilestonePrefab);
    element.Init(milestone, IsClaimed(*milestone));
    // Places count from the bar's left end but positions from its middle, hence the 0.5. On a bar
    // 400 wide at x = 0, place 0.05 lies at -180.
    const float x = bar.AnchoredPosition().x + (_places[i] - 0.5f) * bar.Width();
    element.GetTransform().AsRect()->SetAnchoredPosition({x, bar.AnchoredPosition().y});
    if (IsNextMilestoneToClaim(*milestone)) UpdateClaimButton(milestone, x);
  }
}

void QuestLogCardBehaviour::UpdateProgressBar() const {
  const RegionQuestData& quest = *_questData;
  const std::int32_t progress = quest.CurrentProgress();
  // Without progress the bar is empty, whereas PlaceOnBar(0) would already fill the end offset. A
  // finished quest fills it to 1, beyond the last milestone's place.
  const float place = progress > 0 ? PlaceOnBar(progress) : 0;
  QuestProgressBar->Value = quest.IsFinished() ? 1 : place;
  ProgressbarFill->Color = quest.IsFinished() ? ProgressbarFinishedColor : ProgressbarRegularColor;
  QuestProgressText->Value =
      quest.IsFinished() ? LocalizationProvider::Translate("GUI182") : Score::OutOf(progress, quest.MaxProgress());
}

bool QuestLogCardBehaviour::IsClaimed(const RegionQuestMilestoneDefinition& milestone) const {
  return _questData->CurrentMilestone() >= milestone.Milestone;
}

// Milestones are claimed in order: one that is reached still waits until the one before it has
// been claimed.
bool QuestLogCardBehaviour::IsNextMilestoneToClaim(const RegionQuestMilestoneDefinition& milestone) const {
  return _questData->CurrentMilestone() + 1 == milestone.Milestone &&
         _questData->CurrentProgress() >= milestone.Progress;
}

ClaimButtonType QuestLogCardBehaviour::GetClaimButtonTypeForMilestone(
    const Row<RegionQuestMilestoneDefinition>& milestone) const {
  return QuestExtensions::ClaimTypeOf(milestone->Reward(), milestone == _questData->LastMilestone());
}

// Interpolates between neighbouring milestones, because PlaceMilestones may have moved them away
// from their true share. With goals 10 and 20 at 0.3 and 0.8, a progress of 15 gives 0.55. Beyond
// the last goal it stays at the last place. For a progress above 0 the divisor is above 0 too,
// even where two goals are equal.
float QuestLogCardBehaviour::PlaceOnBar(std::int32_t progress) const {
  float from = ProgressbarEndOffset;
  std::int32_t reached = 0;
  for (std::size_t i = 0; i < _places.size(); ++i) {
    const std::int32_t goal = _questData->MilestoneDefinitions[i]->Progress;
    if (progress <= goal) return from + (_places[i] - from) * Score::Share(progress - reached, goal - reached);
    from = _places[i];
    reached = goal;
  }
  return from;
}

void QuestLogCardBehaviour::UpdateClaimButton(const Row<RegionQuestMilestoneDefinition>& milestone, float x) {
  engine::RectTransform& bubble = *ClaimBubble->GetTransform().AsRect();
  bubble.SetAnchoredPosition({x, bubble.AnchoredPosition().y});
  ClaimBubble->InitClaimable(GetClaimButtonTypeForMilestone(milestone), false,
                             RewardProgressStatusBubbleBehaviour::ArrowSide::Bottom, _questData->Session->CompleteTime,
                             engine::Bind<&QuestLogCardBehaviour::OnClaimButtonClick>(this));
  ClaimBubble->Object().SetActive(true);
}

void QuestLogCardBehaviour::OnClaimButtonClick(DateTime) {
  // Hidden before the command goes out: an update told during the command may show the bubble for
  // the next milestone, and hiding it afterwards would undo that.
  ClaimBubble->Object().SetActive(false);
  Context()->ProcessCommand(CollectRegionQuestInput(_questData->QuestId()));
}

void QuestLogCardBehaviour::OnRegionQuestUpdated(const RegionModel::OnRegionQuestUpdated& event) {
  if (event.QuestId == _questData->QuestId()) UpdateProgression();
}
