/*
 * Fills the parts of a shop card that show what an offer contains: item views chosen by type,
 * lines of counts, a train view and a row of icons. The fills that use pooled elements first give
 * back what the previous fill took, then take an element for each item or kind and call its Init,
 * so filling again does not pile up old views. Grouping by kind goes by type and value, so
 * repeated entries of one kind share a single line or icon.
 */
#include "ui/shop2019/rewards/OfferRewardPanels.h"

#include <fmt/format.h>

#include "app/managers/AssetManager.h"
#include "app/managers/ScreenNavigatorManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/ContainerDefinition.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/ItemTypeDefinition.h"
#include "model/definitions/OfferSpecialPackDefinition.h"
#include "model/definitions/TrainDefinition.h"
#include "model/trains/TrainModel.h"
#include "model/values/SpecialArticles.h"
#include "ui/framework/rewards/ItemExtensions.h"
#include "ui/framework/widgets/NumberExtensions.h"
#include "ui/shop/offers/OfferDisplay.h"
#include "ui/shop2019/ShopDetailPopup2019Behaviour.h"
#include "ui/shop2019/ShopPopup2019Behaviour.h"

void ShopOfferRewardBehaviour::Init(const ItemVO& item) {
  const ItemVisualData visuals = ItemExtensions::GetVisuals(item, *Context());
  const std::string name = LocalizationProvider::Translate(visuals.Name);
  if (Image) Image->Sprite = visuals.Sprite;
  OfferDisplay::SetText(Name, name);
  if (Description) Description->Value = LocalizationProvider::Translate(visuals.Description);
  // With UseNameIfAmountIsOne set, a single item reads as its name instead of "1"; an amount of 5
  // is still shown as a number.
  OfferDisplay::SetText(Amount,
                        item.Amount == 1 && UseNameIfAmountIsOne ? name : NumberExtensions::Humanize(item.Amount, ""));
}

void ShopOfferRewardCustomizer::Init(const RewardVO& reward) {
  CleanUp();
  // Counts the items of each type within this fill, so every Init starts again at the first
  // visualizer.
  std::map<ItemType, std::size_t> shown;
  for (const ItemVO& item : reward) {
    auto pair = std::ranges::find(RewardTypes, item.Id, &TypeVisualiserPair::Type);
    // The None pair steps in for a type that has no pair of its own. A type whose own pair has an
    // empty list does not fall back to it; its item is logged and skipped.
    if (pair == RewardTypes.end()) pair = std::ranges::find(RewardTypes, ItemType::None, &TypeVisualiserPair::Type);
    if (pair == RewardTypes.end() || pair->RewardVisualizers.empty()) {
      Log::Error(fmt::format("There is no reward type defined in the inspector for '{}'",
                             boost::describe::enum_to_string(item.Id, "?")),
                 "ShopOfferRewardCustomizer");
      continue;
    }
    const std::vector<RewardVisualizer>& visualizers = pair->RewardVisualizers;
    // With two visualizers, three items of one type get index 0, 1 and 1. The count goes by item
    // type and not by pair, so two types that share the None pair each begin at index 0. The list
    // is known to be non-empty here, which keeps size() - 1 from wrapping around.
    const RewardVisualizer& visualizer = visualizers[std::min(shown[item.Id]++, visualizers.size() - 1)];
    Elements.Take(visualizer.Parent, visualizer.Prefab).Init(item);
  }
}

void ShopRewardAmountsElementBehaviour::Init(ArticleVO article) {
  TypeStateMachine->SetState(article.Id == SpecialArticles::Gems   ? GemState
                             : article.Id == SpecialArticles::Gold ? GoldState
                                                                   : OtherArticleState);
  ArticleImageText.Set(Context()->AssetManager->GetArticleSprite(article), std::to_string(article.Amount));
}

void ShopRewardAmountsElementBehaviour::Init(const ItemVO& item, std::int32_t count) {
  // Articles show their own amount through the other overload, and the count is not used for them.
  if (item.Id == ItemType::Article) return Init(item.ToArticle());
  TypeStateMachine->SetState(ItemState);
  ItemCountText->Value = fmt::format("{}x", count);
  if (item.Id == ItemType::Container) {
    // A container takes its name and colour from its container type, not from the item type.
    const auto type = Context()->Definitions().Get<ContainerDefinition>(item.Value)->ContainerTypeId();
    ItemCountText->Color = type->UiTextColor();
    ItemNameText->Value = LocalizationProvider::Translate(type->LocaKey);
  } else {
    const auto type = Context()->Definitions().Find<ItemTypeDefinition>(item.Id);
    // Pooled elements are reused, so white has to be set again or the colour of an earlier
    // container would remain.
    ItemCountText->Color = engine::Color{1, 1, 1, 1};
    ItemNameText->Value = type ? LocalizationProvider::Translate(type->LocaKey) : "N/A";
  }
}

void ShopRewardAmountsPanelBehaviour::Init(const RewardVO& reward) {
  _elements.ReturnAll();
  for (const auto& [item, count] : GroupItemsByKind(reward)) {
    _elements.Take(AmountElementsRoot, AmountsElementPrefab).Init(item, count);
  }
}

void ShopRewardAmountsPanelTrainBehaviour::Init(const ItemVO& item) {
  const Definitions& definitions = Context()->Definitions();
  // Zero stands for "no train", both for other items and for containers without one.
  const std::int32_t trainId =
      item.Id == ItemType::Container ? definitions.Get<ContainerDefinition>(item.Value)->TrainId : 0;
  // Both lists are switched on every call, so a panel that showed a train returns to its lines
  // when it gets an item without one.
  for (const auto& object : ToHide) object->SetActive(trainId == 0);
  for (const auto& object : ToShow) object->SetActive(trainId != 0);
  if (trainId == 0) return;

  const auto train = definitions.Get<TrainDefinition>(trainId);
  TrainImage->Sprite = Context()->AssetManager->GetTrainSprite(*train);
  CapacityText->Value = fmt::format("{}  <size=150%>{}", LocalizationProvider::Translate("GUI013"),
                                    Context()->GetModel<ITrainModel>()->StatCalculator().GetBasePower(*train));
}

// Uses the same test as Init, TrainId being zero or not, so the button matches what the panel
// shows.
void ShopRewardAmountsPanelTrainBehaviour::OnInfoButtonOpenContainer(const ItemVO& item) {
  const auto container = Context()->Definitions().Get<ContainerDefinition>(item.Value);
  if (container->TrainId == 0) return Context()->PopupManager->Open<ShopDetailPopup2019Behaviour>()->Init(container);

  const auto train = Context()->Definitions().Get<TrainDefinition>(container->TrainId);
  // Expects the shop popup to be present, as the result is dereferenced. StepAside is an argument,
  // so it runs with the selected category before the navigation starts.
  ShopPopup2019Behaviour& shop = *Context()->PopupManager->Get<ShopPopup2019Behaviour>();
  Context()->ScreenNavigatorManager->NavigateToTrainView(train, container->Power,
                                                         shop.StepAside(shop.GetSelectedCategory()));
}

void ShopRewardItemIconsElementBehaviour::Init(const std::string& customIcon) {
  Icon->Sprite = Context()->AssetManager->GetSprite(customIcon);
}

void ShopRewardItemIconsElementBehaviour::Init(const ItemVO& item) {
  Icon->Sprite = ItemExtensions::GetVisuals(item, *Context()).Sprite;
}

void ShopRewardItemIconsPanelBehaviour::Init(const OfferSpecialPackDefinition& pack) {
  Cleanup();
  auto kinds = GroupItemsByKind(pack.Reward());
  // Articles go before the count is taken, so that the root fits the icons really shown: two
  // containers of different value plus gold make two icons.
  std::erase_if(kinds, [](const auto& kind) { return kind.Item.Id == ItemType::Article; });
  const engine::Ref<engine::Transform> root = ShowRootFor(kinds.size());
  for (const auto& kind : kinds) _elements.Take(root, ItemIconElementPrefab).Init(kind.Item);

  if (pack.UiOfferImage.empty()) {
    Log::Error(fmt::format("Pack id={} has no ui_offer_image set, custom article icon will be blank!", pack.Id));
  } else if (kinds.empty()) {
    // With no kinds left, the call above chose the root for three or more. This one switches to
    // the single-icon root before the picture is placed.
    _elements.Take(ShowRootFor(1), ItemIconElementPrefab).Init(pack.UiOfferImage);
  }
}

// Sets the state and returns the root by the same cases, so the icons land under the root that
// belongs to the state. A count of 0 falls into the last case, like 3 and above.
engine::Ref<engine::Transform> ShopRewardItemIconsPanelBehaviour::ShowRootFor(std::size_t count) {
  IconsCountStateMachine->SetState(count == 1 ? State1Icon : count == 2 ? State2Icons : State3AndMoreIcons);
  return count == 1 ? Root1Item : count == 2 ? Root2Items : Root3andMoreItems;
}
