#pragma once
#include "model/definitions/OfferTemporaryDispatcherDefinition.h"
#include "model/definitions/TemporaryDispatcherDefinition.h"
#include "model/dispatchers/DispatcherModel.h"
#include "model/shop/ShopModel.h"
#include "ui/framework/game/buttons/BuyButtonBehaviour.h"
#include "ui/framework/texts/CountdownBehaviour.h"
#include "ui/shop/cards/TimedDispatcherOfferBehaviour.h"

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
  static void InitVideo(BuyButtonBehaviour& button, engine::Delegate<> onVideoClaimed);
  void InitUnavailableText();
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
