#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "model/trains/TrainModel.h"
#include "ui/framework/markers/MarkerBehaviour.h"

class CountdownBehaviour;
class StateMachineComponent;

/// The load of a train that waits at the platform.
class TrainUnloadMarkerBehaviour : public MarkerBehaviour {
 public:
  using MarkerBehaviour::Init;
  void Init(Shared<TrainData> trainData, engine::Delegate<> onClickAction);
  void OnEnable() override;
  void OnDisable() override;

 private:
  void Refresh();
  void OnTrainUnload(const TrainModel::OnTrainUnloadEvent& event);

  engine::Ref<engine::Text> ArticleAmount;
  Shared<TrainData> _trainData;
  BOOST_DESCRIBE_CLASS(TrainUnloadMarkerBehaviour, (MarkerBehaviour), (), (), (ArticleAmount))
};

/// Over a train that brings an offer.
class TrainOfferMarkerBehaviour : public MarkerBehaviour {
 public:
  using MarkerBehaviour::Init;
  void Init(const engine::Ref<engine::Sprite>& sprite, DateTime expiresAt, engine::Delegate<> onClick);

 private:
  engine::Ref<CountdownBehaviour> _countdown;
  BOOST_DESCRIBE_CLASS(TrainOfferMarkerBehaviour, (MarkerBehaviour), (), (), (_countdown))
};

class WhistleMarkerBehaviour : public MarkerBehaviour {
 public:
  enum class WhistleType { Whistle, Video };

  using MarkerBehaviour::Init;
  void Init(WhistleType type, engine::Delegate<> clickAction, engine::Delegate<> animationFinishedAction);
  /// Its reward does not fit the warehouse.
  void ShakeOffAnimation();
  /// It has been collected. The finished action runs at the end, or when the marker is hidden before.
  void WhistleAnimation();

  void OnDisable() override { Finish(); }
  void OnPointerClick(engine::PointerEventData& pointer) override;

 private:
  engine::Color EnabledColor() const { return _type == WhistleType::Video ? EnabledVideoColor : EnabledWhistleColor; }
  engine::Routine WaitForFinalState();
  void Finish();

  engine::Ref<engine::Animator> MainAnimator;
  std::string WhistleStateName, FinalStateName;
  engine::Ref<StateMachineComponent> WhistleVideoStateMachine;
  std::string WhistleState = "Whistle";
  std::string VideoState = "Video";
  engine::Color EnabledWhistleColor, EnabledVideoColor, DisabledColor;

  WhistleType _type = WhistleType::Whistle;
  engine::Delegate<> _animationFinishedAction;
  bool _whistleFinished = false;

  BOOST_DESCRIBE_CLASS(WhistleMarkerBehaviour, (MarkerBehaviour), (), (),
                       (MainAnimator, WhistleStateName, FinalStateName, WhistleVideoStateMachine, WhistleState,
                        VideoState, EnabledWhistleColor, EnabledVideoColor, DisabledColor))
};

/// A picture with a text. Without a click action taps go through it.
class GenericImageTextMarkerBehaviour : public MarkerBehaviour {
 public:
  /// The picture's edge.
  enum class Size { Micro = 120, Small = 150, Medium = 200, Large = 250 };

  using MarkerBehaviour::Init;
  void Init(const engine::Ref<engine::Sprite>& image, const std::string& text, Size imageSize,
            engine::Delegate<> onClick = {});

 private:
  engine::Ref<engine::Text> MainText;
  engine::Ref<engine::Button> MainButton;
  BOOST_DESCRIBE_CLASS(GenericImageTextMarkerBehaviour, (MarkerBehaviour), (), (), (MainText, MainButton))
};

/// Arguments: a sprite or its id, the amount.
class TurntableArticleMarkerBehaviour : public MarkerBehaviour {
 public:
  void Init(const MarkerArgs& args) override;

 private:
  engine::Ref<engine::Text> AmountText;
  BOOST_DESCRIBE_CLASS(TurntableArticleMarkerBehaviour, (MarkerBehaviour), (), (), (AmountText))
};
