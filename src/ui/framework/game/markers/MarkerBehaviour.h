#pragma once
#include "app/presentation/PresentationContext.h"
#include "engine/animation/Animator.h"
#include "engine/ui/Image.h"
#include "engine/ui/PointerEvents.h"
#include "framework/application/VornethBehavior.h"
#include "ui/framework/game/markers/MarkerArgs.h"

struct JobLocationDefinition;

/// A badge that floats over something in the world. By itself it only shows a picture.
class MarkerBehaviour : public VornethBehavior<PresentationContext>,
                        public engine::IPointerDownHandler,
                        public engine::IPointerUpHandler,
                        public engine::IPointerClickHandler {
 public:
  /// Set in each frame by the manager.
  bool IsTargetVisibleOnScreen = false;

  /// The first argument, a sprite or its id, becomes the main image.
  virtual void Init(const MarkerArgs& args);
  virtual void SetMainImage(const engine::Ref<engine::Sprite>& sprite);

  /// It waits at the edge of the screen, with an arrow, while its object is out of view.
  bool KeepOnScreen() const { return _keepOnScreen; }
  void SetKeepOnScreen(bool value) { _keepOnScreen = value; }
  void ToggleFloatingState(bool value);
  void UpdateScreenDirectionImage(float zRot);

  /// Who is hidden hears of no release.
  void Disconnect() override { SetInteractionColor(DefaultColor); }
  void OnPointerDown(engine::PointerEventData&) override { SetInteractionColor(InteractionColor); }
  void OnPointerUp(engine::PointerEventData&) override { SetInteractionColor(DefaultColor); }
  /// Runs the click action when the tap counts.
  void OnPointerClick(engine::PointerEventData& pointer) override;

 protected:
  /// Seconds in which parts come and go when it reaches or leaves the edge.
  static constexpr float FloatingFadeDuration = 0.4f;

  virtual void OnFloatingStateChanged(bool) {}

  /// Throws std::invalid_argument when there are none.
  void RequireArguments(const MarkerArgs& args) const;
  /// No drag, no cinematic, no popup.
  static bool IsSelectable(const engine::PointerEventData& pointer);
  void PlayAnim(const std::string& animName) { PlayAnim(DefaultAnimator, animName); }
  static void PlayAnim(const engine::Ref<engine::Animator>& animator, const std::string& animName);
  static engine::Ref<engine::Sprite> GetArticleSprite(std::int32_t articleId);
  static engine::Ref<engine::Sprite> GetContractorSprite(const JobLocationDefinition& location);
  static engine::Ref<engine::Sprite> GetSprite(const std::string& path);
  static std::int32_t PlayerLevel();
  /// As a countdown shows it.
  static std::string TimeUntil(DateTime time);

  engine::Ref<engine::Image> MainMarkerImage;
  engine::Delegate<> _clickAction;

 private:
  void SetInteractionColor(engine::Color color);

  std::vector<engine::Ref<engine::Image>> InteractionReactiveImages;
  engine::Color DefaultColor{1, 1, 1, 1};
  engine::Color InteractionColor{0.8f, 0.8f, 0.8f, 1};
  float InteractionColorFadeDuration = 0.1f;
  engine::Ref<engine::Animator> DefaultAnimator;
  engine::Ref<engine::Image> ScreenDirectionImage;
  float DirectionImageRotationOffset = 0;

  bool _keepOnScreen = false;
  bool _isFloatingStateActive = false;

  BOOST_DESCRIBE_CLASS(MarkerBehaviour, (), (), (MainMarkerImage),
                       (InteractionReactiveImages, DefaultColor, InteractionColor, InteractionColorFadeDuration,
                        DefaultAnimator, ScreenDirectionImage, DirectionImageRotationOffset))
};
