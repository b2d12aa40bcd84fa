/*
 * Sums the weights of finished start steps in static state and eases the progress towards their
 * share of the maximum within a second; a Preloader in a scene merely copies it to its slider.
 */
#include "app/startup/Preloader.h"

#include "engine/tweens/TweenList.h"
#include "engine/ui/Slider.h"

void Preloader::SetMaxPreloadWeight(std::span<const float> weights) {
  PreloaderWeightMax = PreloaderWeightActual = PreloaderProgress = 0;
  for (const float weight : weights) PreloaderWeightMax += weight;
  Refresh();
}

void Preloader::IncreasePreloadWeight(float weight) {
  PreloaderWeightActual += weight;
  Refresh();
}

void Preloader::Refresh() {
  // The old tween must stop first, or two would write PreloaderProgress in turn.
  Tween.Kill();
  Tween = engine::TweenNumber(engine::Tweens(), PreloaderProgress, PreloaderWeightActual / PreloaderWeightMax, 1.0f,
                              [](float progress) { PreloaderProgress = progress; })
              .Start();
}

// The bar shows at least a tenth, even at zero progress.
void Preloader::Update() { Slider->Value = std::max(PreloaderProgress, 0.1f); }
