/*
 * Fills the panels that describe a single train in the depot, and starts the flight of articles
 * after an upgrade. Each panel's Init reads the train, its definition and the models afresh and
 * writes the result straight into the widgets, so it has to run again when the train changes.
 * Lists of articles are rebuilt from pooled items. The animation part works apart from the panels:
 * it listens for the upgrade event while it is enabled.
 */
#include "ui/popups/depot/DepotTrainPanels.h"

#include "app/managers/ArticleAnimatorManager.h"
#include "app/managers/AssetManager.h"
#include "app/managers/SharedMaterialManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "engine/graphics/Material.h"
#include "model/definitions/EraDefinition.h"
#include "model/definitions/RegionDefinition.h"
#include "model/definitions/TrainDefinition.h"
#include "model/definitions/TrainUpgradeDefinition.h"
#include "model/regions/RegionModel.h"
#include "model/warehouse/WarehouseModel.h"
#include "ui/framework/modules/DisabledButtonCallback.h"
#include "ui/framework/rewards/ArticleItemBehaviour.h"
#include "ui/framework/story/StoryPopupBehaviour.h"
#include "ui/framework/widgets/StateMachineComponent.h"
#include "ui/hud/articles/ArticleAnimatorTargetBehaviour.h"
#include "ui/hud/containers/TrainLooks.h"
#include "ui/hud/containers/TurntableInfoPanelBehaviour.h"
#include "utils/colors/ColorUtils.h"
#include "utils/scene/ObjectPool.h"

namespace {

// Opaque white, for amounts that the player can pay and for the yield of dismantling.
constexpr engine::Color PlainAmountColor{1, 1, 1, 1};

// Gives the localization key of the reason against dismantling; an empty key means that there is
// none. A state without a case here counts as no objection and leaves the button enabled, so a new
// reason needs a case of its own.
std::string ObjectionKey(ITrainModel::DismantleErrorState state) {
  switch (state) {
    case ITrainModel::DismantleErrorState::EventTrain: return "GUI799";
    case ITrainModel::DismantleErrorState::LastOfKind: return "GUI188";
    case ITrainModel::DismantleErrorState::TrainEnRoute: return "GUI187";
    default: return "";
  }
}

}  // namespace

void DepotTrainHeaderBehaviour::Init(const TrainDefinition& definition, const Shared<TrainData>& train) {
  const PresentationContext& context = *Context();
  const auto rarity = TrainLooks::RarityOf(definition, context);
  const auto era = context.Definitions().Get<EraDefinition>(definition.Era);
  // A train that is in another region than its definition names shows that region; in the other
  // cases, also without a train, the default region of the kind is shown.
  const auto region = train && train->Region() != definition.Region
                          ? context.GetModel<IRegionModel>()->GetRegionByOrdering(train->Region())
                          : TurntableInfoPanelBehaviour::GetDefaultRegion(definition, context);

  // Reads the mark and clears it on the shared train in one step, so the indicator appears at the
  // first Init and is gone at the next. Without a train the exchange is not reached.
  NewIndicator->SetActive(train && std::exchange(train->IsNew, false));
  TrainNameText->Value = LocalizationProvider::Translate(definition.LocaKey);
  RarityPair.Set(context.AssetManager->GetSprite(rarity->SpriteId), LocalizationProvider::Translate(rarity->LocaKey));
  EraPair.Set(context.AssetManager->GetSprite(era->SpriteId), LocalizationProvider::Translate(era->LocaKey));
  RegionIdText->Value = std::to_string(region->Ordering);
  RegionNameText->Value = LocalizationProvider::Translate(region->LocaKey);

  // These two widgets are optional. If one is missing, the other is left alone too, which is why
  // they come last.
  if (!EventShipIndicator || !EventLogo) return;
  EventShipIndicator->SetActive(definition.EventId > 0);
  if (definition.EventId > 0) EventLogo->Sprite = TrainLooks::EventSprite(definition, context);
}

void DepotTrainCapacityPanelBehaviour::Init(const TrainData& train, engine::Delegate<> onUpgrade) {
  // A level above the maximum also counts as maxed, which keeps ShowPower from asking for a level
  // beyond the last.
  const bool isMaxed = train.InstanceLevel() >= train.Definition->MaxLevel;
  ShowPower(train, isMaxed);
  ShowPrice(train);
  LevelMaximumReachedText->Object().SetActive(isMaxed);
  UpgradeButton->Object().SetActive(!isMaxed);
  UpgradeButton->OnClick.Set(std::move(onUpgrade));
  // Grey, it still takes taps: they tell what is missing.
  const bool canPay = Context()->GetModel<ITrainModel>()->IsUpgradeable(train);
  // Set in both cases, so that the grey of a train shown before does not stay on the button.
  UpgradeButton->GetComponent<engine::Graphic>()->Material =
      canPay ? nullptr : Context()->SharedMaterialManager->GrayScaleUiMaterial();
}

void DepotTrainCapacityPanelBehaviour::ShowPower(const TrainData& train, bool isMaxed) {
  using ColorUtils::ToRichTextTag;
  const TrainDefinition& kind = *train.Definition;
  const std::int32_t level = train.InstanceLevel();
  const std::int32_t power = TrainLooks::PowerAt(kind, level, *Context());
  // At the last level there is no next one to look up; next and most then equal the present power,
  // and both sliders stand at the same value.
  const std::int32_t next = isMaxed ? power : TrainLooks::PowerAt(kind, level + 1, *Context());
  const std::int32_t most = isMaxed ? power : TrainLooks::PowerAt(kind, kind.MaxLevel, *Context());

  if (isMaxed) {
    LevelValueRichText->Value = fmt::format("{}{}", ToRichTextTag(ColorFullyUpgraded), level);
    CapacityValueRichText->Value = fmt::format("{}{}/{}", ToRichTextTag(ColorFullyUpgraded), power, most);
  } else {
    LevelValueRichText->Value = fmt::format("{} {}+1", level, ToRichTextTag(ColorUpgradable));
    // With a power of 100, 120 at the next level and 200 at the last, this reads "100 +20 /200"
    // with colour tags before the plus and the slash. The sliders below then stand at 0.5 and 0.6.
    CapacityValueRichText->Value = fmt::format("{} {}+{} {}/{}", power, ToRichTextTag(ColorUpgradable), next - power,
                                               ToRichTextTag(ColorMaxCapacity), most);
  }
  // At least 1, so that a power of zero does not lead to a division by zero.
  const auto whole = static_cast<float>(std::max(most, 1));
  CurrentCapacitySlider->Value = static_cast<float>(power) / whole;
  PostUpgradeCapacitySlider->Value = static_cast<float>(next) / whole;
  ColoredSliderImage->Color = TrainLooks::RarityOf(kind, *Context())->UiBackgroundColor();
}

void DepotTrainCapacityPanelBehaviour::ShowPrice(const TrainData& train) {
  // The old items go back first, as the new ones would otherwise be added to them. It also
  // precedes the return below, so a train without a next price shows an empty list.
  ObjectPool::ReturnChildrenInstancesToPool(*RequiredUpgradePartsParent, ArticleItemPrefab);
  const auto price = Context()->GetModel<ITrainModel>()->StatCalculator().GetNextLevelUpgradePrice(train);
  if (!price) return;
  for (const ArticleVO& article : *price) {
    // Checked for each article by itself, so just the missing ones take the warning colour.
    const bool hasEnough = Context()->GetModel<IWarehouseModel>()->HasEnough(article);
    ObjectPool::RetrieveInstanceFromPool(*RequiredUpgradePartsParent, ArticleItemPrefab)
        .Init(article, hasEnough ? PlainAmountColor : ColorMissingArticle);
  }
}

void DepotTrainPreviewPanelBehaviour::Init(const TrainData& train, engine::Delegate<> onDismantle) {
  const auto trains = Context()->GetModel<ITrainModel>();
  BackgroundImage->Color = TrainLooks::RarityOf(*train.Definition, *Context())->UiBackgroundColor();
  TrainImage->Sprite = Context()->AssetManager->GetTrainSprite(*train.Definition);

  // Clears the items of the train shown before; Init may run many times on the same panel.
  ObjectPool::ReturnChildrenInstancesToPool(*DismantleRewardPartsParent, ArticleItemPrefab);
  for (const ArticleVO& parts : trains->StatCalculator().GetArticlesFromDismantle(train)) {
    ObjectPool::RetrieveInstanceFromPool(*DismantleRewardPartsParent, ArticleItemPrefab).Init(parts, PlainAmountColor);
  }

  // One key decides all that follows: empty enables the button and hides the text, while a reason
  // disables the button and shows the text.
  const std::string objection = ObjectionKey(trains->CanBeDismantled(train));
  DismantleButton->Interactable = objection.empty();
  DismantleButton->OnClick.Set(std::move(onDismantle));
  DismantleObjectionText->Object().SetActive(!objection.empty());
  DismantleObjectionText->Value = objection.empty() ? "" : LocalizationProvider::Translate(objection);
  // Takes the key itself, unlike the text above, which gets the translation.
  DismantleObjectionFloatingText->FloatingTextLocaToShow = objection;
}

void DepotTrainNotOwnedPanelBehaviour::Init(const TrainDefinition& definition, engine::Delegate<> onPreview) {
  BackgroundImage->Color = TrainLooks::RarityOf(definition, *Context())->UiBackgroundColor();
  TrainImage->Sprite = Context()->AssetManager->GetTrainSprite(definition);
  TrainCapacityText->Value = std::to_string(TrainLooks::PowerAt(definition, 1, *Context()));
  // The names are literals here and must match the states of the machine.
  StoryJobRewardMachine->SetState(TrainLooks::IsLocked(definition, *Context()) ? "UnlockableTrain" : "CommonTrain");
  NotOwnedPreviewButton->OnClick.Set(std::move(onPreview));

  // From here on only rewards with a contractor are handled; for them each Init opens the story
  // popup.
  if (!definition.IsReward() || definition.ContractorId == 0) return;
  Context()->PopupManager->Open<StoryPopupBehaviour>()->Init({.LocaKeys = {"GUI712"},
                                                              .ContractorId = definition.ContractorId,
                                                              .Position = StoryPositionTypeEnum::MIDDLE_RIGHT,
                                                              .DesaturateBackground = true});
}

// Paired with OnDisable, so upgrades are heard only while the component is enabled.
void DepotArticleAnimatorSourceBehaviour::OnEnable() {
  RegisterEvent<&DepotArticleAnimatorSourceBehaviour::OnTrainUpgraded>();
}

void DepotArticleAnimatorSourceBehaviour::OnDisable() {
  UnregisterEvent<&DepotArticleAnimatorSourceBehaviour::OnTrainUpgraded>();
}

// The event carries an id, so the train is fetched first; if it or its upgrade row cannot be
// found, nothing flies.
void DepotArticleAnimatorSourceBehaviour::OnTrainUpgraded(const TrainModel::OnTrainUpgraded& event) {
  const Shared<TrainData> train = Context()->GetModel<ITrainModel>()->GetById(event.TrainId);
  if (!train) return;
  const Definitions& definitions = Context()->Definitions();
  Row<TrainUpgradeDefinition> upgrade = train->GetValidUpgradeDefinition(definitions);
  // Second try: the row is looked up directly by the train's present level, its region and its
  // rarity.
  if (!upgrade)
    upgrade = definitions.GetTrainUpgradeDefinition(train->InstanceLevel(), train->Region(), train->Definition->Rarity);
  if (!upgrade) return;

  for (const ArticleVO& article : upgrade->Price()) {
    const auto pair = std::ranges::find(ArticleSources, article.Id, &ArticleSourcePair::Article);
    // An article without a source in the list is passed over, and the rest of the price still
    // flies.
    if (pair == ArticleSources.end()) continue;
    Context()->ArticleAnimatorManager->AnimateCollect(article, pair->Source->Position(), 0, false, false, Target);
  }
}
