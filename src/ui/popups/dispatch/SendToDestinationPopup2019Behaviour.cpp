/*
 * Shows one destination and the trains that can go there. Init keeps the destination and Refresh
 * draws everything from it. Update then waits for a reached train limit to end and draws once
 * more, so the popup need not be reopened.
 */
#include "ui/popups/dispatch/SendToDestinationPopup2019Behaviour.h"

#include "app/presentation/AssetManager.h"
#include "app/presentation/PresentationContext.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/DestinationDefinition.h"
#include "model/destinations/DestinationData.h"
#include "ui/popups/dispatch/DestinationConversionBehaviour.h"
#include "ui/popups/dispatch/TimeToDestinationBehaviour.h"

void SendToDestinationPopup2019Behaviour::Init(Shared<DestinationData> destination) {
  _initialDestinationData = std::move(destination);
  Refresh();
}

void SendToDestinationPopup2019Behaviour::Refresh() {
  const DestinationData& destination = *_initialDestinationData;
  // Remembered for Update, which acts only on the change from reached to free.
  _isLimitReached = destination.IsTrainLimitReached(Context()->ServerTime());
  LocationTitleText->Value = LocalizationProvider::Translate(destination.LocaKey());
  LocationImage->Sprite = Context()->AssetManager->GetSprite(destination.Definition->SpriteId);
  TimeToDestinationBehaviour->Init(destination);
  DestinationConversionBehaviour->Init(destination);
  ShowTarget(_initialDestinationData, destination.Definition->Requirements());
}

// Refresh stores the new answer, so the redraw happens once and not in each frame.
void SendToDestinationPopup2019Behaviour::Update() {
  // By the server's clock, which goes on while the game is in the background.
  if (_isLimitReached && !IsClosing() && !_initialDestinationData->IsTrainLimitReached(Context()->ServerTime()))
    Refresh();
}
