/*
 * Fills reward elements from the visuals of an item. The base Init writes picture, name and
 * description where the template has them, and the derived classes call it first and then adjust
 * the result: a colour for articles, another name or picture for containers, a later text fit for
 * long names. Elements are reused, so what one item changes has to be set again for the next.
 */
#include "ui/framework/game/rewards/ItemElements.h"

#include "app/presentation/AssetManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/articles/ArticleUtils.h"
#include "model/definitions/ContainerDefinition.h"
#include "model/definitions/Definitions.h"
#include "ui/framework/game/rewards/ItemExtensions.h"
#include "ui/framework/layout/TextFitterBehaviour.h"
#include "utils/text/RichTextUtils.h"

void ItemElementBehaviour::Init(const ItemVO& item) {
  const ItemVisualData visuals = ItemExtensions::GetVisuals(item, *Context());
  if (_itemImage) _itemImage->Sprite = visuals.Sprite;
  if (_nameText) _nameText->Value = NameOf(item, visuals.Name);
  if (_descriptionText) _descriptionText->Value = visuals.Description;
  // Undoes a scale left on a reused element, or one it took on when placed under its parent.
  GetTransform().SetLocalScale({1, 1, 1});
}

// An amount of 3 and the name "Box" give a coloured "3x", a space and "Box", but only for
// containers and with _includeAmount set. An empty key is not looked up and gives an empty name.
std::string ItemElementBehaviour::NameOf(const ItemVO& item, const std::string& key) const {
  const std::string name = key.empty() ? "" : LocalizationProvider::Translate(key);
  if (!_includeAmount || item.Id != ItemType::Container) return name;
  const auto type = Context()->Definitions().Get<ContainerDefinition>(item.Value)->ContainerTypeId();
  return RichTextUtils::Colorize(std::to_string(item.Amount) + "x", type->UiTextColor()) + " " + name;
}

void ArticleItemElementBehaviour::Init(const ItemVO& item) {
  ItemElementBehaviour::Init(item);
  if (item.Id != ItemType::Article || !DescriptionText()) return;
  engine::Color color;
  if (_useArticleColor && item.Value == SpecialArticles::Gems) color = ArticleColor::Gem;
  if (_useArticleColor && item.Value == SpecialArticles::Gold) color = ArticleColor::Gold;
  // Assigned for other articles too, with the default colour, so that a reused element does not
  // keep the colour of gems or gold.
  DescriptionText()->Color = color;
}

void ContainerItemElementBehaviour::Init(const ItemVO& item) {
  ItemElementBehaviour::Init(item);
  if (item.Id != ItemType::Container) return;
  const auto container = Context()->Definitions().Get<ContainerDefinition>(item.Value);

  if (_forceContainer) {
    const auto type = container->ContainerTypeId();
    if (ItemImage()) ItemImage()->Sprite = Context()->AssetManager->GetSprite(type->SpriteId);
    // Without a key of its own, the type leaves the name that the base Init wrote.
    if (NameText() && !type->LocaKey.empty()) NameText()->Value = LocalizationProvider::Translate(type->LocaKey);
  }
  // A container with a train follows _showTrainName, one with a TrainId of 0 follows
  // _showContainerName. With _forceContainer the latter decides for both.
  const bool showsTrain = !_forceContainer && container->TrainId != 0;
  if (NameText()) NameText()->Object().SetActive(showsTrain ? _showTrainName : _showContainerName);
}

void ItemElementNameBehaviour::Init(const ItemVO& item) {
  ItemElementBehaviour::Init(item);
  if (!Object().IsActive()) return;
  // Ends a fit still waiting from an earlier Init, so that repeated calls within a frame do not
  // pile up.
  StopAllRoutines();
  StartRoutine(FitTexts());
}

engine::Routine ItemElementNameBehaviour::FitTexts() {
  co_await engine::NextFrame();  // the layout gives the texts their widths first
  for (const auto& fitter : Object().GetComponentsInChildren<TextFitterBehaviour>(true)) fitter->Recalculate();
}
