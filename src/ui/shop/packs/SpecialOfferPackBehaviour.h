#pragma once
#include "model/definitions/OfferSpecialPackDefinition.h"
#include "model/shop/SpecialOffer.h"
#include "ui/shop2019/ISpecialOffer.h"
#include "ui/shop2019/rewards/ShopOfferPackBadgeBehaviour.h"
#include "utils/scene/ObjectPool.h"

/// Shows or handles one aspect of the pack on a card.
class SpecialOfferPackModuleBehaviour : public VornethBehavior<PresentationContext> {
 public:
  Shared<SpecialOffer> Offer;  ///< none while the card is pooled

  void Init(const Shared<SpecialOffer>& offer);
  virtual void OnReturnToPool();

 protected:
  /// Again once the offer has ended.
  virtual void Show() = 0;
  const OfferSpecialPackDefinition& PackDefinition() const { return *Offer->Definition; }
  const ShopSpecialOfferGroupData& OfferGroupData() const { return *Offer->GroupData; }
  /// After a purchase: containers are opened in the roulette, which leads back to the special offers.
  static void OpenContainersOf(const SpecialOffer& offer);

  BOOST_DESCRIBE_CLASS(SpecialOfferPackModuleBehaviour, (), (), (), ())
};

/// The card of one pack of a special offer. What it shows and does follows from the modules that its template carries.
class SpecialOfferPackBehaviour : public VornethBehavior<PresentationContext>, public IPoolable, public ISpecialOffer {
 public:
  static constexpr const char* Folder = "UI/OffersHorizontal/";

  /// May be none.
  static engine::Ref<SpecialOfferPackBehaviour> LoadPrefab(const std::string& shopElement);

  void Init(const Shared<SpecialOffer>& offer) override;
  void OnRetrieveFromPool() override {}
  void OnReturnToPool() override;

 private:
  static std::string Description(const SpecialOffer& offer);

  engine::Ref<engine::Text> _description;           ///< may be none
  engine::Ref<ShopOfferPackBadgeBehaviour> _badge;  ///< may be none
  std::vector<engine::Ref<SpecialOfferPackModuleBehaviour>> _modules;

  BOOST_DESCRIBE_CLASS(SpecialOfferPackBehaviour, (), (), (), (_description, _badge))
};
