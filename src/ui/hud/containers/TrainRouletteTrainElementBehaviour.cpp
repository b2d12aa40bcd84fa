/*
 * Fills a roulette card with a train's looks and turns it over for the spin. Init has to come
 * first, since it stores the rarity and the two flags from which Clear paints the front. Hide
 * starts the animation graph, whose event calls back to take the darkening off, and Clear brings
 * the front back.
 */
#include "ui/hud/containers/TrainRouletteTrainElementBehaviour.h"

#include "app/presentation/AssetManager.h"
#include "app/presentation/PresentationContext.h"
#include "model/definitions/TrainDefinition.h"
#include "model/trains/TrainModel.h"
#include "model/values/SpecialArticles.h"
#include "ui/framework/animation/OstrelExtensions.h"
#include "ui/hud/containers/TrainLooks.h"
#include "utils/colors/ColorExtensions.h"

void TrainRouletteTrainElementBehaviour::Init(const ItemVO& reward, bool isCollected, engine::Delegate<> onClick,
                                              std::int32_t guaranteedCapacity) {
  // A reward of another type leaves the card as it was.
  if (reward.Id != ItemType::Train) return;
  const PresentationContext& context = *Context();
  const TrainDefinition& train = *context.Definitions().Get<TrainDefinition>(reward.Value);
  _rarity = TrainLooks::RarityOf(train, context);
  _isOwned = context.GetModel<ITrainModel>()->Contains(train.Id);
  _isCollected = isCollected;
  _ostrel->SetListener(OnFrontInfoHiddenEvent,
                       engine::Bind<&TrainRouletteTrainElementBehaviour::OnFrontInfoHidden>(this));
  // Has to follow the assignments above: Clear paints through _rarity and reads both flags, and
  // would otherwise use those of the previous train.
  Clear();

  // With 120 guaranteed the label reads 120; with 0 it reads the train's power at level 1.
  _capacityLabel->Value =
      std::to_string(guaranteedCapacity != 0 ? guaranteedCapacity : TrainLooks::PowerAt(train, 1, context));
  _previewImage->Sprite = context.AssetManager->GetTrainSprite(train);
  _eraImage->Sprite = TrainLooks::EraSprite(train, context);
  _nameLabel->Value = TrainLooks::NameOf(train, context);
  _mainButton->OnClick.Set(std::move(onClick));
  _shineImage->Object().SetActive(train.Rarity == Rarity::Legendary);
  _ownedImage->Object().SetActive(_isOwned);
  _lockedPanel->SetActive(!_isOwned && TrainLooks::IsLocked(train, context));
  _collectedPanel->SetActive(isCollected);
}

void TrainRouletteTrainElementBehaviour::Clear() {
  // A graph that is still running could go on changing the card after the reset.
  _ostrel->Graph()->Stop();
  _ostrel->GetTarget()->SetLocalScale(engine::Vector3(1));
  _hiddenPanel->SetActive(false);
  _infoPanel->SetActive(true);
  SetColor(_isOwned || _isCollected);
}

void TrainRouletteTrainElementBehaviour::SetColor(bool isDarkened) {
  const float amount = isDarkened ? DarkeningAmount : 0;
  _backgroundImage->Color = ColorExtensions::Darken(_rarity->UiBackgroundColor(), amount);
  _bottomPanelImage->Color = ColorExtensions::Darken(_rarity->UiLighterColor(), amount);
}

void TrainRouletteTrainElementBehaviour::Hide(float delay) {
  _ostrel->Graph()->Stop();
  OstrelExtensions::SetVariable(*_ostrel, "delay", delay);
  // Ownership alone is passed on, because the owned mark is shown for owned trains and not for
  // merely collected ones.
  OstrelExtensions::SetVariable(*_ostrel, WasCheckmarkActive, _isOwned);
  _ostrel->SendEvent("Hide");
}
