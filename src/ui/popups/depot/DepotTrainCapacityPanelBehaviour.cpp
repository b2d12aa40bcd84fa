/*
 * Fills the upgrade panel for one train. Init decides whether the top level is reached, then has
 * ShowPower write the figures and sliders and ShowPrice lay out the cost, and finally sets up the
 * button. Nothing is kept between calls except in the scene objects, so a change to the train
 * needs another Init.
 */
#include "ui/popups/depot/DepotTrainCapacityPanelBehaviour.h"

#include "app/effects/SharedMaterialManager.h"
#include "app/presentation/PresentationContext.h"
#include "engine/graphics/Material.h"
#include "model/definitions/TrainDefinition.h"
#include "model/trains/TrainModel.h"
#include "model/warehouse/WarehouseModel.h"
#include "ui/framework/game/rewards/ArticleItemBehaviour.h"
#include "ui/hud/containers/TrainLooks.h"
#include "utils/colors/ColorUtils.h"
#include "utils/scene/ObjectPool.h"

void DepotTrainCapacityPanelBehaviour::Init(const TrainData& train, engine::Delegate<> onUpgrade) {
  const bool isMaxed = train.InstanceLevel() >= train.Definition->MaxLevel;
  ShowPower(train, isMaxed);
  ShowPrice(train);
  LevelMaximumReachedText->Object().SetActive(isMaxed);
  UpgradeButton->Object().SetActive(!isMaxed);
  UpgradeButton->OnClick.Set(std::move(onUpgrade));
  // Grey, it still takes taps: they tell what is missing.
  const bool canPay = Context()->GetModel<ITrainModel>()->IsUpgradeable(train);
  // Written in both cases, because the panel is filled again for other trains: without the null,
  // the grey of a train that could not be upgraded would stay.
  UpgradeButton->GetComponent<engine::Graphic>()->Material =
      canPay ? nullptr : Context()->SharedMaterialManager->GrayScaleUiMaterial();
}

void DepotTrainCapacityPanelBehaviour::ShowPower(const TrainData& train, bool isMaxed) {
  using ColorUtils::ToRichTextTag;
  const TrainDefinition& kind = *train.Definition;
  const std::int32_t level = train.InstanceLevel();
  const std::int32_t power = TrainLooks::PowerAt(kind, level, *Context());
  // The top level has no next one to ask about, so the present power stands in for all three
  // figures.
  const std::int32_t next = isMaxed ? power : TrainLooks::PowerAt(kind, level + 1, *Context());
  const std::int32_t most = isMaxed ? power : TrainLooks::PowerAt(kind, kind.MaxLevel, *Context());

  if (isMaxed) {
    LevelValueRichText->Value = fmt::format("{}{}", ToRichTextTag(ColorFullyUpgraded), level);
    CapacityValueRichText->Value = fmt::format("{}{}/{}", ToRichTextTag(ColorFullyUpgraded), power, most);
  } else {
    // At level 4 with power 20, 24 after the upgrade and 50 at the top, this reads "4 +1" and "20
    // +4 /50", and the sliders stand at 0.4 and 0.48.
    LevelValueRichText->Value = fmt::format("{} {}+1", level, ToRichTextTag(ColorUpgradable));
    CapacityValueRichText->Value = fmt::format("{} {}+{} {}/{}", power, ToRichTextTag(ColorUpgradable), next - power,
                                               ToRichTextTag(ColorMaxCapacity), most);
  }
  // At least 1, so that a top power of 0 does not lead to a division by zero.
  const auto whole = static_cast<float>(std::max(most, 1));
  CurrentCapacitySlider->Value = static_cast<float>(power) / whole;
  PostUpgradeCapacitySlider->Value = static_cast<float>(next) / whole;
  ColoredSliderImage->Color = TrainLooks::RarityOf(kind, *Context())->UiBackgroundColor();
}

void DepotTrainCapacityPanelBehaviour::ShowPrice(const TrainData& train) {
  // The old rows go back before the price is checked; otherwise a train without a next price would
  // keep those of the train before it.
  ObjectPool::ReturnChildrenInstancesToPool(*RequiredUpgradePartsParent, ArticleItemPrefab);
  const auto price = Context()->GetModel<ITrainModel>()->StatCalculator().GetNextLevelUpgradePrice(train);
  if (!price) return;
  for (const ArticleVO& article : *price) {
    // Asked for each article by itself, so a shortage colours the missing rows and leaves the
    // others as they are.
    const bool hasEnough = Context()->GetModel<IWarehouseModel>()->HasEnough(article);
    ObjectPool::RetrieveInstanceFromPool(*RequiredUpgradePartsParent, ArticleItemPrefab)
        .Init(article, hasEnough ? ColorArticle : ColorMissingArticle);
  }
}
