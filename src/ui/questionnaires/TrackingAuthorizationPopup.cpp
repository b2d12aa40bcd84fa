/*
 * Fills the tracking popup with the texts of the player's variant, reports that it was shown and
 * wires its answers. Accepting starts the authorization check, while any other button postpones
 * the question; both then close the popup.
 */
#include "ui/questionnaires/TrackingAuthorizationPopup.h"

#include "app/settings/TrackingAuthorizationManager.h"
#include "backend/localization/LocalizationBehaviour.h"
#include "backend/tracking/EventTracking.h"
#include "engine/device/Device.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/TrackingAuthorizationDefinition.h"
#include "model/player/TrackingAuthorizationModel.h"

void TrackingAuthorizationPopup::OnOpenPopup(const PopupArgs& args) {
  GamePopupBehaviour::OnOpenPopup(args);
  const std::int32_t variant = Context()->GetModel<ITrackingAuthorizationModel>()->Variant();
  // Without a definition for the variant the labels keep the text they have, and the popup still
  // works.
  if (const auto texts = Context()->Definitions().Find<TrackingAuthorizationDefinition>(variant)) {
    LocalizationBehaviour::Handle(TitleText, texts->TitleLocaKey);
    LocalizationBehaviour::Handle(InfoText, texts->LocaKey);
  }
  // Sent on each opening, before any answer, and with the variant even if no texts were found for
  // it.
  Context()->EventTracking().SendTrackingAuthorizationEvent(
      {TrackingAuthorizationEvent::PresentedAction, variant, engine::Engine::Get().GetDevice().Id()});
  YesButton->OnClick.Set(engine::Bind<&TrackingAuthorizationPopup::Accept>(this));
  NoButton->OnClick.Set(engine::Bind<&TrackingAuthorizationPopup::Postpone>(this));
  // Closing counts as "no", so the postponement is recorded either way.
  CloseButton->OnClick.Set(engine::Bind<&TrackingAuthorizationPopup::Postpone>(this));
}

void TrackingAuthorizationPopup::Accept() {
  Context()->TrackingAuthorizationManager->CheckTrackingAuthorization();
  OnClosePopup();
}

void TrackingAuthorizationPopup::Postpone() {
  Context()->ProcessCommand(TrackingAuthorizationPostponeInput{});
  OnClosePopup();
}
