#pragma once
#include "engine/core/Shared.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"
#include "model/shop/IOffer.h"
#include "utils/scene/ObjectPool.h"

class PresentationContext;

/// Shows or handles one aspect of the offer on a card. One that does not apply to an offer hides what it shows.
class OfferModuleBehaviour : public VornethBehavior<PresentationContext> {
 public:
  Shared<IOffer> Offer;

  virtual void Init(const Shared<IOffer>& offer) { Offer = offer; }
  virtual void OnReturnToPool() {}

 protected:
  /// A single container for a price in articles.
  static bool IsBoughtInRoulette(const IOffer& offer);
  /// The player has its level, and it is not sold out.
  static bool IsAvailable(const IOffer& offer);

  BOOST_DESCRIBE_CLASS(OfferModuleBehaviour, (), (), (), ())
};

/// The card of any offer. What it shows and does follows from the modules that its template carries.
class ShopOfferBehaviour : public VornethBehavior<PresentationContext>, public IPoolable {
 public:
  void Init(const Shared<IOffer>& offer);
  /// What others point at.
  engine::SceneObject& GetReferencableObject() const { return _referencableObject ? *_referencableObject : Object(); }
  void OnRetrieveFromPool() override {}
  void OnReturnToPool() override;

 private:
  void InitModules();
  void ReleaseOffer();

  // Each may be none.
  engine::Ref<engine::Text> _debugText;
  engine::Ref<engine::Image> _backgroundColorImage;
  engine::Ref<engine::Image> _backgroundImage;
  engine::Ref<engine::Image> _offerImage;
  engine::Ref<engine::SceneObject> _referencableObject;
  std::vector<engine::Ref<OfferModuleBehaviour>> _modules;  ///< empty: all on the card, in the order of the tree
  Shared<IOffer> _offer;

  BOOST_DESCRIBE_CLASS(ShopOfferBehaviour, (), (), (),
                       (_debugText, _backgroundColorImage, _backgroundImage, _offerImage, _modules,
                        _referencableObject))
};
