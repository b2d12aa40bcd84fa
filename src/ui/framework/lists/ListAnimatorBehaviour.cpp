/*
 * Run stops the graph, hands it the timings, gives the items their starting alpha, queues them and
 * sends the first. Each signal that a fade has ended sends the next one through FadeNext, until
 * the queue is empty.
 */
#include "ui/framework/lists/ListAnimatorBehaviour.h"

#include "engine/ui/Canvas.h"
#include "ui/framework/animation/OstrelExtensions.h"

using OstrelExtensions::SetVariable;

void ListAnimatorBehaviour::Awake() {
  // Both signals share a handler, since _fadeAnimation already holds the direction of the run.
  for (const char* signal : {"OnFadedIn", "OnFadedOut"}) {
    _ostrel->SetListener(signal, engine::Bind<&ListAnimatorBehaviour::OnFaded>(this));
  }
}

void ListAnimatorBehaviour::Run(std::string animation, float startAlpha) {
  if (Ostrel::OstrelGraph* graph = _ostrel->Graph()) graph->Stop();
  SetVariable(*_ostrel, "fade_in_color_time", _fadeInColorDuration);
  SetVariable(*_ostrel, "fade_in_scale_time", _fadeInScaleDuration);
  SetVariable(*_ostrel, "fade_in_child_delay", _fadeInChildDelay);
  SetVariable(*_ostrel, "fade_in_init_scale", _fadeInInitScale);
  SetVariable(*_ostrel, "fade_out_color_time", _fadeOutColorDuration);
  SetVariable(*_ostrel, "fade_out_child_delay", _fadeOutChildDelay);

  for (const ListAnimatorItem& item : _items) {
    engine::SceneObject& object = item.Transform->Object();
    for (engine::SceneObject* faded : item.RetargetToChildren ? object.Children() : std::vector{&object}) {
      // This happens for the whole list before the first event, so items that still wait are
      // already invisible when fading in and visible when fading out.
      faded->GetOrAddComponent<engine::CanvasGroup>().Alpha = startAlpha;
    }
  }
  // Replaces whatever an earlier run had left in the queue.
  _fadeQueue.assign(_items.begin(), _items.end());
  _fadeAnimation = std::move(animation);
  FadeNext();
}

void ListAnimatorBehaviour::FadeNext() {
  if (_fadeQueue.empty()) return;
  const ListAnimatorItem item = _fadeQueue.front();
  _fadeQueue.pop_front();
  // Items differ in this, so it is set anew before each event.
  SetVariable(*_ostrel, "retarget_to_children", item.RetargetToChildren);
  _ostrel->SendEvent(_fadeAnimation, Ostrel::NodeFlowDataFactory::Create(item.Transform));
}
