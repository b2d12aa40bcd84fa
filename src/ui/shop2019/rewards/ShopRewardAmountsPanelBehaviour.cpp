/*
 * Fills the reward lines of a shop offer. The panel groups a reward by kind and takes one pooled
 * element for each group, and the element switches its state machine to show either an article
 * with its amount or a count with a name. The train variant looks up a container's train and, if
 * there is one, swaps the visible objects and shows the train's picture and base power.
 */
#include "ui/shop2019/rewards/ShopRewardAmountsPanelBehaviour.h"

#include <fmt/format.h>

#include "app/presentation/AssetManager.h"
#include "app/screens/ScreenNavigatorManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/ContainerDefinition.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/ItemTypeDefinition.h"
#include "model/definitions/TrainDefinition.h"
#include "model/trains/TrainModel.h"
#include "model/values/SpecialArticles.h"
#include "ui/shop/offers/OfferContents.h"
#include "ui/shop2019/ShopDetailPopup2019Behaviour.h"
#include "ui/shop2019/ShopPopup2019Behaviour.h"

void ShopRewardAmountsElementBehaviour::Init(ArticleVO article) {
  switch (article.Id) {
    case SpecialArticles::Gems: TypeStateMachine->SetState(GemState); break;
    case SpecialArticles::Gold: TypeStateMachine->SetState(GoldState); break;
    default: TypeStateMachine->SetState(OtherArticleState);
  }
  ArticleImageText.Set(Context()->AssetManager->GetArticleSprite(article), std::to_string(article.Amount));
}

void ShopRewardAmountsElementBehaviour::Init(const ItemVO& item, std::int32_t count) {
  // An article carries its own amount, so count plays no part for it.
  if (item.Id == ItemType::Article) return Init(item.ToArticle());
  TypeStateMachine->SetState(ItemState);
  ItemCountText->Value = fmt::format("{}x", count);
  if (item.Id == ItemType::Container) {
    // For a container, Value is the id of its definition, not an amount.
    const auto type = Context()->Definitions().Get<ContainerDefinition>(item.Value)->ContainerTypeId();
    ItemCountText->Color = type->UiTextColor();
    ItemNameText->Value = LocalizationProvider::Translate(type->LocaKey);
  } else {
    const auto type = Context()->Definitions().Find<ItemTypeDefinition>(item.Id);
    // Elements are reused, so the white has to be set again, or the color of an earlier container
    // would stay.
    ItemCountText->Color = engine::Color{1, 1, 1, 1};
    ItemNameText->Value = type ? LocalizationProvider::Translate(type->LocaKey) : "N/A";
  }
}

void ShopRewardAmountsPanelBehaviour::Init(const RewardVO& reward) {
  // Without this a second call would add its lines to those of the first.
  _elements.ReturnAll();
  for (const auto& [item, count] : OfferContents::GroupByKind(reward)) {
    _elements.Take(AmountElementsRoot, AmountsElementPrefab).Init(item, count);
  }
}

void ShopRewardAmountsPanelTrainBehaviour::Init(const ItemVO& item) {
  const Definitions& definitions = Context()->Definitions();
  // 0 stands for no train, and an item that is no container gets it without a lookup.
  const std::int32_t trainId =
      item.Id == ItemType::Container ? definitions.Get<ContainerDefinition>(item.Value)->TrainId : 0;
  // Both lists are set on each call, so the panel can go from a train back to the lines.
  for (const auto& object : ToHide) object->SetActive(trainId == 0);
  for (const auto& object : ToShow) object->SetActive(trainId != 0);
  if (trainId == 0) return;

  const auto train = definitions.Get<TrainDefinition>(trainId);
  TrainImage->Sprite = Context()->AssetManager->GetTrainSprite(*train);
  CapacityText->Value = fmt::format("{}  <size=150%>{}", LocalizationProvider::Translate("GUI013"),
                                    Context()->GetModel<ITrainModel>()->StatCalculator().GetBasePower(*train));
}

// Expects a container item, as Value is looked up as a container id without a check of the kind.
void ShopRewardAmountsPanelTrainBehaviour::OnInfoButtonOpenContainer(const ItemVO& item) {
  const auto container = Context()->Definitions().Get<ContainerDefinition>(item.Value);
  if (container->TrainId == 0) return Context()->PopupManager->Open<ShopDetailPopup2019Behaviour>()->Init(container);

  const auto train = Context()->Definitions().Get<TrainDefinition>(container->TrainId);
  ShopPopup2019Behaviour& shop = *Context()->PopupManager->Get<ShopPopup2019Behaviour>();
  Context()->ScreenNavigatorManager->NavigateToTrainView(train, container->Power,
                                                         shop.StepAside(shop.GetSelectedCategory()));
}
