#pragma once
#include "model/definitions/OfferTemporaryDispatcherDefinition.h"
#include "model/definitions/TemporaryDispatcherDefinition.h"
#include "model/dispatchers/DispatcherModel.h"
#include "model/shop/ShopModel.h"
#include "ui/framework/buttons/BuyButtonBehaviour.h"
#include "ui/framework/widgets/CountdownBehaviour.h"
#include "utils/scene/ObjectPool.h"

/// Sells the next level of the permanent dispatcher, for gems or for another article, each from its own player level.
class PermanentDispatcherOfferBehaviour : public VornethBehavior<PresentationContext> {
 public:
  void Init();

 private:
  void InitBuyButton(ArticleVO price, std::int32_t unlockLevel);
  void Buy(ArticleVO price);
  void OnDispatcherChanged(const DispatcherModel::OnDispatcherChangedEvent& event);

  engine::Ref<engine::SceneObject> _notificationBubble;
  engine::Ref<engine::SceneObject> _buyButtonsPanel;
  engine::Ref<engine::SceneObject> _maxCountPanel;
  engine::Ref<engine::Text> _unlockLevelForGemsText;
  engine::Ref<engine::Text> _unlockLevelForArticlesText;
  engine::Ref<BuyButtonBehaviour> _buyForGemsButton;
  engine::Ref<BuyButtonBehaviour> _buyForArticlesButton;

  BOOST_DESCRIBE_CLASS(PermanentDispatcherOfferBehaviour, (), (), (),
                       (_notificationBubble, _buyButtonsPanel, _maxCountPanel, _unlockLevelForGemsText,
                        _unlockLevelForArticlesText, _buyForGemsButton, _buyForArticlesButton))
};

/// What the cards of dispatchers who work for a while show alike. They follow every change of the dispatchers.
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

/// Hires for a short or a long time, or for a video.
class TemporaryDispatcherOfferBehaviour : public TimedDispatcherOfferBehaviour {
 public:
  /// The previous one must be at work before this one can be hired.
  void Init(const Row<TemporaryDispatcherDefinition>& definition, std::optional<std::int32_t> previousId);

 private:
  using HireOffer = Row<OfferTemporaryDispatcherDefinition>;

  void Refresh() override;
  /// No offer hides the button and its text.
  void InitHire(BuyButtonBehaviour& button, engine::Text& durationText, const HireOffer& offer);
  void Hire(const OfferTemporaryDispatcherDefinition& offer);
  bool IsPreviousDispatcherActive() const { return !_previousId || IsAtWork(*_previousId); }

  engine::Ref<engine::Text> _unavailableText;
  engine::Ref<engine::Text> _longDurationText;
  engine::Ref<engine::Text> _shortDurationText;
  engine::Ref<BuyButtonBehaviour> _buyLongButton;
  engine::Ref<BuyButtonBehaviour> _buyShortButton;
  std::optional<std::int32_t> _previousId;

  BOOST_DESCRIBE_CLASS(TemporaryDispatcherOfferBehaviour, (TimedDispatcherOfferBehaviour), (), (),
                       (_unavailableText, _longDurationText, _shortDurationText, _buyLongButton, _buyShortButton))
};

/// One who only comes with a special offer; the card leads to that.
class EventDispatcherOfferBehaviour : public TimedDispatcherOfferBehaviour {
 public:
  void Init(const Row<TemporaryDispatcherDefinition>& definition);
  void OnReturnToPool() override;

 private:
  void Refresh() override;
  Shared<SpecialOffer> FindOffer() const;
  void OnEventPassClicked();
  void OnSpecialOfferPurchased(const ShopModel::OnSpecialOfferPurchasedEvent& event);

  // Each may be none.
  engine::Ref<engine::SceneObject> _buyButtonsPanel;
  engine::Ref<CountdownBehaviour> _timeLeft;
  engine::Ref<ButtonBehaviour> _eventPassButton;
  Shared<SpecialOffer> _soData;

  BOOST_DESCRIBE_CLASS(EventDispatcherOfferBehaviour, (TimedDispatcherOfferBehaviour), (), (),
                       (_buyButtonsPanel, _timeLeft, _eventPassButton))
};
