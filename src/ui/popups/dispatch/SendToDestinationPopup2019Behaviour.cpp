#include "ui/popups/dispatch/SendToDestinationPopup2019Behaviour.h"

#include "app/managers/AssetManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/DestinationDefinition.h"
#include "model/destinations/DestinationData.h"
#include "utils/text/FormatExtensions.h"

void DestinationConversionBehaviour::Init(const DestinationData& destination) {
  Object().SetActive(destination.PowerMultiplier() != 1);
  if (!Object().IsActiveSelf()) return;
  const bool isBoosted = destination.PowerMultiplier() != destination.Definition->Multiplier;
  ArticleImage->Sprite = Context()->AssetManager->GetArticleSprite(destination.ArticleId());
  ArticleCountText->Value = std::to_string(destination.PowerMultiplier());
  ArticleCountText->Color = isBoosted ? engine::Color{0.6f, 0.9f, 0.72f, 1} : engine::Color{1, 1, 1, 1};
}

void TimeToDestinationBehaviour::Init(const DestinationData& destination) {
  TimeToDestination->Value = FormatExtensions::FormatTime(destination.TravelTime());
}

void SendToDestinationPopup2019Behaviour::Init(Shared<DestinationData> destination) {
  _initialDestinationData = std::move(destination);
  Refresh();
}

void SendToDestinationPopup2019Behaviour::Refresh() {
  const DestinationData& destination = *_initialDestinationData;
  _isLimitReached = destination.IsTrainLimitReached(Context()->ServerTime());
  LocationTitleText->Value = LocalizationProvider::Translate(destination.LocaKey());
  LocationImage->Sprite = Context()->AssetManager->GetSprite(destination.Definition->SpriteId, "missing");
  TimeToDestination->Init(destination);
  DestinationConversion->Init(destination);
  ShowTarget(_initialDestinationData, destination.Definition->Requirements());
}

void SendToDestinationPopup2019Behaviour::Update() {
  // By the server's clock, which goes on while the game is in the background.
  if (_isLimitReached && !IsClosing() && !_initialDestinationData->IsTrainLimitReached(Context()->ServerTime()))
    Refresh();
}
