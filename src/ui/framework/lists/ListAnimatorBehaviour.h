#pragma once
#include <deque>
#include <string>
#include <vector>

#include "engine/ui/RectTransform.h"

namespace Ostrel {
class NodeFlowData;
class OstrelController;
}  // namespace Ostrel

/// Fades a fixed list of items in or out, one after another. A graph does the fading: it gets "FadeIn" or "FadeOut" for
/// each item and answers with "OnFadedIn" or "OnFadedOut".
class ListAnimatorBehaviour : public engine::Component {
 public:
  struct ListAnimatorItem {
    engine::Ref<engine::RectTransform> Transform;
    bool RetargetToChildren = false;  ///< its children fade instead of itself

    BOOST_DESCRIBE_CLASS(ListAnimatorItem, (), (Transform, RetargetToChildren), (), ())
  };

  void FadeIn() { Run("FadeIn", 0); }
  void FadeOut() { Run("FadeOut", 1); }

  void Awake() override;

 private:
  void Run(std::string animation, float startAlpha);
  void OnFaded(const Ostrel::NodeFlowData&) { FadeNext(); }
  void FadeNext();

  engine::Ref<Ostrel::OstrelController> _ostrel;
  float _fadeInColorDuration = 4;
  float _fadeInScaleDuration = 4.3f;
  float _fadeInChildDelay = 0.13f;
  engine::Vector3 _fadeInInitScale{1.65f};
  float _fadeOutColorDuration = 3;
  float _fadeOutChildDelay = 0.1f;
  std::vector<ListAnimatorItem> _items;

  std::deque<ListAnimatorItem> _fadeQueue;
  std::string _fadeAnimation;

  BOOST_DESCRIBE_CLASS(ListAnimatorBehaviour, (), (FadeIn, FadeOut), (),
                       (_ostrel, _fadeInColorDuration, _fadeInScaleDuration, _fadeInChildDelay, _fadeInInitScale,
                        _fadeOutColorDuration, _fadeOutChildDelay, _items))
};
