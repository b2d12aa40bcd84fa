#pragma once
#include "model/definitions/TemporaryDispatcherDefinition.h"
#include "model/dispatchers/DispatcherModel.h"
#include "ui/framework/game/buttons/BuyButtonBehaviour.h"
#include "ui/framework/texts/CountdownBehaviour.h"
#include "utils/scene/ObjectPool.h"

/// What the cards of dispatchers who work for a while show alike. They follow every change of the dispatchers, and the
/// end of the work.
class TimedDispatcherOfferBehaviour : public VornethBehavior<PresentationContext>, public IPoolable {
 public:
  void OnRetrieveFromPool() override {}
  void OnReturnToPool() override;

 protected:
  void Show(const Row<TemporaryDispatcherDefinition>& definition, const std::string& nameKey);
  virtual void Refresh() = 0;
  static bool IsAtWork(std::int32_t dispatcherId);
  /// Not for one who is only kept on for longer.
  void PlayDispatcherPurchasedAnimation(std::int32_t dispatcherId) const;

  Row<TemporaryDispatcherDefinition> _definition;

 private:
  void OnDispatcherChanged(const DispatcherModel::OnDispatcherChangedEvent&) { Refresh(); }

  engine::Ref<engine::Text> _nameText;
  engine::Ref<engine::Image> _dispatcherImage;
  engine::Ref<engine::SceneObject> _activePanel;  ///< may be none
  engine::Ref<CountdownBehaviour> _countdown;

  BOOST_DESCRIBE_CLASS(TimedDispatcherOfferBehaviour, (), (), (),
                       (_nameText, _dispatcherImage, _activePanel, _countdown))
};
