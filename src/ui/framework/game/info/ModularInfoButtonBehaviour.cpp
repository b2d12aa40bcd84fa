/*
 * Decides what an info button opens: a single slide, a group of slides, or nothing. Buttons of the
 * default type set themselves up when enabled, others when they are given a presentation. The
 * slides are looked up at that moment and kept by the click handler, not fetched again at the
 * click.
 */
#include "ui/framework/game/info/ModularInfoButtonBehaviour.h"

#include "model/definitions/Definitions.h"
#include "model/definitions/ModularInfoDefinition.h"
#include "model/definitions/PresentationDefinition.h"
#include "ui/framework/game/info/ModularInfoPopupBehaviour.h"

void ModularInfoButtonBehaviour::OnEnable() {
  if (Type == InfoWindowPlacementType::Default) Init();
}

void ModularInfoButtonBehaviour::Init() {
  // Zero stands for no placement.
  if (PlacementId == 0) return OfferNothing();
  if (isGroup) return InitGroup();
  const auto slide = Context()->Definitions().Find<ModularInfoDefinition>(PlacementId);
  if (!slide || !MainButton) return OfferNothing();
  MainButton->OnClick.Set([slide] { Context()->PopupManager->Open<ModularInfoPopupBehaviour>()->Init(slide); });
}

void ModularInfoButtonBehaviour::Init(const PresentationDefinition& definition) {
  // Id and group flag are set before SetActive, as OnEnable may read them.
  PlacementId = definition.ModularInfoGroupId;
  isGroup = true;
  Object().SetActive(IsEnabled());
  Init();
}

void ModularInfoButtonBehaviour::InitGroup() {
  const ModularInfoManager::Slides slides = Context()->ModularInfoManager->FetchSlides(PlacementId);
  if (slides.empty()) {
    Log::Warning("Modular info button definitions are wrongly setup! Disabling info button.");
    // An empty group hides the button even when CanHideButton is false.
    return Object().SetActive(false);
  }
  const bool cycles = Context()->ModularInfoManager->CanCycleSlides(PlacementId);
  MainButton->OnClick.Set(
      [slides, cycles] { Context()->PopupManager->Open<ModularInfoPopupBehaviour>()->Init(slides, cycles); });
}

void ModularInfoButtonBehaviour::OfferNothing() {
  // The button may stay visible, and must not open what it was set up for before.
  if (MainButton) MainButton->OnClick.Clear();
  if (CanHideButton) Object().SetActive(false);
}
