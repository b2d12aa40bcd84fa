/*
 * Shows info slides one at a time, each made of several illustrations with text and an optional
 * badge. Init stores the slides and shows the first; the paging buttons then call ShowSlide, which
 * sets their targets anew, fills the instances and tells the graph controller what has changed.
 * The slide list and the cycling flag are shared by these steps.
 */
#include "ui/framework/game/info/ModularInfoPopupBehaviour.h"

#include "app/presentation/AssetManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "graph/runtime/OstrelController.h"
#include "model/definitions/ModularInfoDefinition.h"
#include "ui/framework/tabs/SlideIndicatorBehaviour.h"

namespace {

// Texts and badges may be fewer than the sprites; a missing one counts as empty.
std::string At(const std::vector<std::string>& texts, std::size_t index) {
  return index < texts.size() ? texts[index] : std::string();
}

std::string TextOf(const std::string& key) { return key.empty() ? key : LocalizationProvider::Translate(key); }

}  // namespace

void ModularInfoInstanceBehaviour::Init(const std::string& contentKey, const std::string& spritePath,
                                        const std::string& badgePath) {
  DescriptionText->Value = TextOf(contentKey);
  IllustrationImage->Sprite = Context()->AssetManager->GetSprite(spritePath);
  // An empty path hides the badge, which may still be visible from an earlier slide.
  BadgeImage->Object().SetActive(!badgePath.empty());
  if (!badgePath.empty()) BadgeImage->Sprite = Context()->AssetManager->GetSprite(badgePath);
}

void ModularInfoPopupBehaviour::OnOpenPopup(const PopupArgs& args) {
  _ostrelController->SendEvent("OnInitModularInfoPopup");
  GamePopupBehaviour::OnOpenPopup(args);
}

void ModularInfoPopupBehaviour::Init(const ModularInfoManager::Slides& slides, bool cycleSlides) {
  _slidesDefinitions = slides;
  _canCycleSlides = cycleSlides;
  // Everything below needs at least one slide: front() here, and the division by the count in
  // InitPagingButton.
  if (slides.empty()) return;
  HeaderText->Value = TextOf(slides.front()->HeaderLocaKey);
  SlideIndicatorBehaviour->Object().SetActive(slides.size() > 1);
  if (slides.size() > 1) SlideIndicatorBehaviour->Init(static_cast<int>(slides.size()));
  ShowSlide(0, "OnShowModularInfoPopup", true);
}

// The index must lie within the slide list.
void ModularInfoPopupBehaviour::ShowSlide(int index, const char* graphEvent, bool isForwards) {
  const bool isSingle = _slidesDefinitions.size() == 1;
  // Init sets up the indicator for more than one slide, so a single one leaves it alone.
  if (!isSingle) SlideIndicatorBehaviour->SelectIndicator(index);
  InitPagingButton(*NextSlideButton, index + 1, true);
  InitPagingButton(*PrevSlideButton, index - 1, false);
  const int count = InitInstances(*_slidesDefinitions[static_cast<std::size_t>(index)]);
  _ostrelController->SendEvent(graphEvent, {{"isSingleSlide", isSingle},
                                            {"cycleSlide", _canCycleSlides},
                                            {"countModularInstances", count},
                                            {"isNextButtonOnClick", isForwards}});
}

void ModularInfoPopupBehaviour::InitPagingButton(engine::Button& button, int target, bool isForwards) {
  const auto count = static_cast<int>(_slidesDefinitions.size());
  // Wraps around at both ends: with three slides, target 3 becomes 0 and target -1 becomes 2. A
  // wrapped index differs from its target, and then the button shows just when cycling is allowed.
  const int index = (target + count) % count;
  button.Object().SetActive(count > 1 && (index == target || _canCycleSlides));
  button.OnClick.Set([this, index, isForwards] { ShowSlide(index, "OnUpdateModularInfoPopup", isForwards); });
}

int ModularInfoPopupBehaviour::InitInstances(const ModularInfoDefinition& slide) {
  // The sprites set the number, up to the instances there are: four sprites with three instances
  // show three. Instances left over are hidden.
  const std::size_t count = std::min(slide.BodySprites().size(), Instances.size());
  for (std::size_t i = 0; i < Instances.size(); ++i) {
    Instances[i]->Object().SetActive(i < count);
    if (i < count) Instances[i]->Init(At(slide.BodyLocaKey(), i), slide.BodySprites()[i], At(slide.BadgeSprites(), i));
  }
  return static_cast<int>(count);
}
