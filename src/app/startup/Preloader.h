#pragma once
#include <span>

#include "engine/scene/Component.h"
#include "engine/tweens/Tween.h"

namespace engine {
class Slider;
}

/// The progress bar of the start. The start feeds it whether or not the bar is there yet.
class Preloader : public engine::Component {
 public:
  static constexpr float PRELOAD_STATE_WEIGHT_1_START_SCENE_LOADED = 5.0f;
  static constexpr float PRELOAD_STATE_WEIGHT_2_INITIAL_DATA_LOADED = 4.0f;
  static constexpr float PRELOAD_STATE_WEIGHT_3_GAME_SCENE = 1.0f;
  static constexpr float PRELOAD_STATE_WEIGHT_3_LOAD_IN_GAME = 0.5f;

  static void SetMaxPreloadWeight(std::span<const float> weights);
  static void IncreasePreloadWeight(float weight);
  /// What the bar shows, 0 to 1.
  static float Progress() { return PreloaderProgress; }

  engine::Ref<engine::Slider> Slider;

  void Start() override { PreloaderInstance = this; }
  void Update() override;

 private:
  static void Refresh();

  static inline engine::Ref<Preloader> PreloaderInstance;
  static inline float PreloaderWeightMax = 0;
  static inline float PreloaderWeightActual = 0;
  static inline float PreloaderProgress = 0;
  static inline engine::TweenHandle Tween;

  BOOST_DESCRIBE_CLASS(Preloader, (), (Slider), (), ())
};
