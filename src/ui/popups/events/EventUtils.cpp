/*
 * Answers questions that the event pages share: which offer fits, whether a team must be joined,
 * which track matches and what a reward holds. It also leads to other screens and back. The
 * functions keep no state; models and managers are reached through the context passed in. Both
 * offer searches go through FindAvailableOffer and differ only in their test, and
 * FindTrainContainer decides whether a reward has a train that PreviewTrain can show.
 */
#include "ui/popups/events/EventUtils.h"

#include <algorithm>

#include "app/screens/ScreenNavigatorManager.h"
#include "engine/tweens/Tween.h"
#include "engine/ui/ScrollView.h"
#include "model/communities/CommunityModel.h"
#include "model/definitions/ContainerDefinition.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/OfferSpecialPackDefinition.h"
#include "model/definitions/TrainDefinition.h"
#include "model/events/EventData.h"
#include "model/events/MilestoneModel.h"
#include "model/shop/ShopModel.h"
#include "ui/popups/events/EventPopupBehaviour.h"

namespace EventUtils {
namespace {

// Goes through the groups in the shop's order and returns the first match, so an earlier group
// wins when several offers fit. Offers without a definition are skipped before the test sees them.
template <class Test>
Shared<SpecialOffer> FindAvailableOffer(PresentationContext& context, Test matches) {
  for (const auto& group : context.GetModel<IShopModel>()->GetAvailableSpecialOfferGroups(context.ServerTime())) {
    for (const Shared<SpecialOffer>& offer : group->SpecialOffers) {
      if (offer->Definition && matches(*offer->Definition)) return offer;
    }
  }
  return {};
}

const OfferSpecialPackDefinition::MilestoneFilter* MilestoneFilterOf(const OfferSpecialPackDefinition& pack) {
  if (pack.FilterType != OfferSpecialPackDefinition::MilestoneFilter::Type) return nullptr;
  // A filter that cannot be read counts as no filter, so one bad pack costs a warning and not the
  // whole search.
  try {
    return pack.GetFilterValue<OfferSpecialPackDefinition::MilestoneFilter>();
  } catch (const std::exception& error) {
    Log::Warning(fmt::format("The filter of pack {} cannot be read: {}", pack.Id, error.what()));
    return nullptr;
  }
}

/// What was hidden has heard of nothing, and what moved on it has stopped. Its lists stay where the player left them.
void ShowPagesAnew(const engine::SceneObject& popup) {
  // The positions are noted before Show, which may move the lists, and put back after all pages
  // have been shown.
  std::vector<std::pair<engine::Ref<engine::RectTransform>, engine::Vector2>> places;
  for (const auto& list : popup.GetComponentsInChildren<engine::ScrollView>()) {
    if (list->Content) places.emplace_back(list->Content, list->Content->AnchoredPosition());
  }
  for (const auto& page : popup.GetComponentsInChildren<PopupTab>()) page->Show();
  for (const auto& [content, place] : places) {
    // A running tween would carry the list away again after its place is restored, so it is
    // stopped first.
    engine::KillTweens(*content);
    content->SetAnchoredPosition(place);
  }
}

}  // namespace

Shared<SpecialOffer> GetEPOfferForMilestone(std::int32_t milestoneId, std::int32_t remainingProgress,
                                            PresentationContext& context) {
  // With nothing left to buy there is no offer. Otherwise both bounds count: a filter from 10 to
  // 50 fits a remainder of 10 or 50, but not 51.
  if (remainingProgress < 1) return {};
  return FindAvailableOffer(context, [&](const OfferSpecialPackDefinition& pack) {
    const auto* filter = MilestoneFilterOf(pack);
    return filter != nullptr && filter->Id == milestoneId && filter->From <= remainingProgress &&
           remainingProgress <= filter->To;
  });
}

Shared<SpecialOffer> GetSpecialOfferForEventPass(std::int32_t unlockedBy, PresentationContext& context) {
  return FindAvailableOffer(context, [&](const OfferSpecialPackDefinition& pack) {
    return std::ranges::any_of(pack.Reward(), [&](const ItemVO& item) {
      return item.Id == ItemType::UnlockedContent && item.Value == unlockedBy;
    });
  });
}

bool JoinRequired(const EventData& event, PresentationContext& context) {
  // The community model is only asked for global events; for others the answer is false at once.
  return event.IsGlobal() && !context.GetModel<ICommunityModel>()->HasPlayerJoinedTeam(event.Definition->CommunityId);
}

// The popup must still be there, since its close action is read from it and handed on to the new
// opening.
void Reopen(const Shared<EventData>& event, const std::string& tab, PresentationContext& context) {
  context.ScreenNavigatorManager->NavigateToEvent(event, tab,
                                                  context.PopupManager->Get<EventPopupBehaviour>()->OnCloseAction());
}

Shared<MilestoneData> FindTrack(const EventData& event, PresentationContext& context,
                                bool (*matches)(const MilestoneDefinition&)) {
  for (const auto& track : context.GetModel<IMilestoneModel>()->GetMilestonesByIds(event.Milestones())) {
    if (matches(*track->Definition)) return track;
  }
  return {};
}

RewardVO Scaled(const RewardVO& reward, PresentationContext& context) {
  return context.GetModel<IShopModel>()->ScaleRewardArticlesByPlayerRegion(reward);
}

std::optional<ArticleVO> FirstArticle(const RewardVO& reward) {
  const std::optional<ItemVO> item = reward.First(ItemType::Article);
  return item ? std::optional(item->ToArticle()) : std::nullopt;
}

// Entries keep their order and are not merged: article 5 listed with 10 and again with 20 gives
// two entries.
std::vector<ArticleVO> Articles(const RewardVO& reward) {
  std::vector<ArticleVO> articles;
  for (const ItemVO& item : reward) {
    if (item.Id == ItemType::Article) articles.push_back(item.ToArticle());
  }
  return articles;
}

Row<ContainerDefinition> FindTrainContainer(const RewardVO& reward, PresentationContext& context) {
  // Two containers give none, even if just one of them is a train. The count also ensures that
  // First finds something to dereference.
  if (std::ranges::count(reward, ItemType::Container, &ItemVO::Id) != 1) return {};
  const auto container = context.Definitions().Find<ContainerDefinition>(reward.First(ItemType::Container)->Value);
  return container && context.Definitions().Find<TrainDefinition>(container->TrainId) ? container : nullptr;
}

void PreviewTrain(const ContainerDefinition& container, const engine::SceneObject& source,
                  PresentationContext& context) {
  const Row<TrainDefinition> train = context.Definitions().Get<TrainDefinition>(container.TrainId);
  ScreenNavigatorManager& navigator = *context.ScreenNavigatorManager;
  const auto popup = source.GetComponentInParent<PopupBehaviour>();
  // The way back is prepared while the popup is still in place, before the train view opens. On
  // return it runs first, so that the pages are shown anew in a popup that is back. Without a
  // popup around the source, only the way back runs.
  navigator.NavigateToTrainView(train, container.Power, [wayBack = navigator.WayBackTo({popup}), popup] {
    wayBack();
    if (popup) ShowPagesAnew(popup->Object());
  });
}

}  // namespace EventUtils
