/*
 * Fills the turntable's panel with a train's name, rarity, era, region and power, then decides on
 * its badges. The overload with a region does the shared work and switches the badges off; the
 * other two call it first and then turn on what applies. The overload with an id starts from a
 * train the player has, the one with only a power from a definition.
 */
#include "ui/hud/containers/TurntableInfoPanelBehaviour.h"

#include "app/presentation/PresentationContext.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/EraDefinition.h"
#include "model/definitions/EventDefinition.h"
#include "model/definitions/RegionDefinition.h"
#include "model/definitions/TrainDefinition.h"
#include "model/player/PlayerModel.h"
#include "model/regions/RegionModel.h"
#include "ui/hud/containers/TrainLooks.h"

Row<RegionDefinition> TurntableInfoPanelBehaviour::GetDefaultRegion(const TrainDefinition& train,
                                                                    const PresentationContext& context) {
  // The event marker is not the ordering of a real region, so it must not reach
  // GetRegionByOrdering.
  if (train.Region == TrainModel::EVENT_TRAIN_REGION) return context.GetModel<IPlayerModel>()->Region();
  return context.GetModel<IRegionModel>()->GetRegionByOrdering(train.Region);
}

void TurntableInfoPanelBehaviour::Init(const Row<TrainDefinition>& trainDefinition, std::int32_t power,
                                       std::int32_t region) {
  if (!trainDefinition) return Log::Error("TrainDefinition argument is null!", "TurntableInfoPanelBehaviour");
  const TrainDefinition& train = *trainDefinition;
  const PresentationContext& context = *Context();
  // Both 0 and the event marker mean that no region was given. A region of 3 is looked up as
  // ordering 3, while 0 falls back to the train's default.
  const bool isAssigned = region != 0 && region != TrainModel::EVENT_TRAIN_REGION;
  const Row<RegionDefinition> home =
      isAssigned ? context.GetModel<IRegionModel>()->GetRegionByOrdering(region) : GetDefaultRegion(train, context);

  RarityBackground->Color = TrainLooks::RarityOf(train, context)->UiBackgroundColor();
  TrainNameText->Value = LocalizationProvider::Translate(train.LocaKey);
  RegionIconText->Value = std::to_string(home->Ordering);
  RegionText->Value = LocalizationProvider::Translate(home->LocaKey);
  TrainEraIcon->Sprite = TrainLooks::EraSprite(train, context);
  TrainEraText->Value = LocalizationProvider::Translate(context.Definitions().Get<EraDefinition>(train.Era)->LocaKey);
  // Current power, then power at the highest level. A train with 10 at level 1 and 90 at its
  // highest reads 10/90 for a power of 0, and 35/90 for a power of 35.
  PowerText->Value = fmt::format("{}  <size=150%><b><color=#ffffff>{}/{}", LocalizationProvider::Translate("GUI013"),
                                 power != 0 ? power : TrainLooks::PowerAt(train, 1, context),
                                 TrainLooks::PowerAt(train, train.MaxLevel, context));
  // The panel is reused, so badges of the train shown before must go. The other overloads set
  // theirs after this call, or they would be lost here.
  for (const auto& badge : {NewNotifySubpanel, CountSubpanel, EventShipPanel}) badge->SetActive(false);
}

void TurntableInfoPanelBehaviour::Init(const Row<TrainDefinition>& trainDefinition, std::int32_t power) {
  Init(trainDefinition, power, 0);
  // The call above has logged the null and returned, but only from itself; the definition is read
  // below.
  if (!trainDefinition) return;
  UpdateNewText(Context()->TrainPresenter->GetTrainState(*trainDefinition, false));
  HandleEventShipPanel(*trainDefinition);
}

void TurntableInfoPanelBehaviour::Init(std::int32_t trainId, BadgeOptions options) {
  const auto trains = Context()->GetModel<ITrainModel>();
  const Shared<TrainData> train = trains->GetById(trainId);
  const TrainDefinition& definition = *train->Definition;
  const std::int32_t power = trains->StatCalculator().GetPower(*train);
  Init(train->Definition, power, train->Region());

  TrainPresenter& presenter = *Context()->TrainPresenter;
  // The groups are rebuilt for this train's region before one of them is read by GetGroup.
  presenter.RecalculateGroups(train->Region());
  // A group holds trains of the same id, rarity and power, this one included, so the badge starts
  // at two.
  CountSubpanel->SetActive(options.AllowCountBadge &&
                           presenter.GetGroup({definition.Id, definition.Rarity, power}).size() > 1);
  UpdateNewText(presenter.GetTrainState(definition, options.AllowNewTrainBadge));
  HandleEventShipPanel(definition);
}

void TurntableInfoPanelBehaviour::UpdateNewText(TrainState state) {
  NewNotifySubpanel->SetActive(state != TrainState::None);
  switch (state) {
    case TrainState::None: NewNotifyText->Value = ""; break;
    case TrainState::New: NewNotifyText->Value = LocalizationProvider::Translate("GUI012"); break;
    case TrainState::NotFound: NewNotifyText->Value = LocalizationProvider::Translate("GUI121"); break;
    case TrainState::Locked: NewNotifyText->Value = LocalizationProvider::Translate("GUI166"); break;
  }
}

void TurntableInfoPanelBehaviour::HandleEventShipPanel(const TrainDefinition& train) {
  // An EventId of 0 or less means no event. An event that Find does not know hides the panel too,
  // and its logo and name then keep their old values unseen.
  const auto event = train.EventId > 0 ? Context()->Definitions().Find<EventDefinition>(train.EventId) : nullptr;
  EventShipPanel->SetActive(static_cast<bool>(event));
  if (!event) return;
  EventLogo->Sprite = TrainLooks::EventSprite(train, *Context());
  EventName->Value = LocalizationProvider::Translate(event->PresentationData()->WindowTitleLoca);
  EventRarityBackground->Color = TrainLooks::RarityOf(train, *Context())->UiBackgroundColor();
}
