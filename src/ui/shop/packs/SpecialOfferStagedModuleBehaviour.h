/*
 * Declares a card module whose look depends on a state that is computed when needed and never
 * stored. Show hands that state to the visuals and the button, and runs again after a purchase in
 * the group. The fields are references, sprites and colours, listed in the class description at
 * the end; one left out of that list is invisible to reflection.
 */
#pragma once
#include "engine/graphics/Material.h"
#include "model/shop/ShopModel.h"
#include "ui/framework/game/buttons/BuyButtonBehaviour.h"
#include "ui/framework/game/rewards/RewardBehaviour.h"
#include "ui/shop/packs/SpecialOfferPackBehaviour.h"

/// A pack as one stage of a chain: each can be bought once the one before it has been.
class SpecialOfferStagedModuleBehaviour : public SpecialOfferPackModuleBehaviour {
 public:
  // Purchased also covers an offer that is unavailable for another reason; Locked means that a
  // pack before it is still outstanding.
  enum class State { Available, Purchased, Locked };

  // Needs Offer to be set, so it must not be called while the card is pooled.
  State GetState() const;

 private:
  void Show() override;
  void OnReturnToPool() override;
  void InitVisuals(State state);
  /// The main colour and the highlight.
  std::pair<engine::Color, engine::Color> ColorsOf(State state) const;
  void InitButton(State state);
  // Static and given its offer, so that a late confirmation cannot pick up the pack the card shows
  // by then.
  static void OnPaymentConfirmed(const SpecialOffer& offer);
  void OnSpecialOfferPurchased(const ShopModel::OnSpecialOfferPurchasedEvent& event);

  engine::Ref<engine::Text> _stageText;
  engine::Ref<engine::RectTransform> _purchasedPanel;
  engine::Ref<engine::RectTransform> _lockedPanel;
  engine::Ref<RewardBehaviour> _rewards;  ///< another module fills it
  // Visible only in the Available state.
  engine::Ref<engine::Image> _shineImage;
  engine::Ref<engine::Image> _gradientImage;
  engine::Ref<engine::Image> _backgroundColorImage;
  // Goes with the locked panel, as the right shadow goes with the purchased one.
  engine::Ref<engine::Image> _leftShadowImage;
  engine::Ref<engine::Image> _rightShadowImage;
  // May be none; stage 1 then keeps what the rule for the last stage gave it.
  engine::Ref<engine::Sprite> _firstElementBackgroundSprite;
  engine::Ref<engine::Sprite> _lastElementBackgroundSprite;
  // They carry _grayscaleMaterial while the stage is purchased, and no material of their own
  // otherwise.
  std::vector<engine::Ref<engine::Graphic>> _grayscaleGraphics;
  engine::Ref<BuyButtonBehaviour> _buyButton;
  // In each pair the plain colour goes to _backgroundColorImage and the highlight to
  // _gradientImage.
  engine::Color _availableColor;
  engine::Color _availableHighlightColor;
  engine::Color _purchasedColor;
  engine::Color _purchasedHighlightColor;
  // Used for the Locked state.
  engine::Color _unavailableColor;
  engine::Color _unavailableHighlightColor;
  engine::Ref<engine::Material> _grayscaleMaterial;

  BOOST_DESCRIBE_CLASS(SpecialOfferStagedModuleBehaviour, (), (), (),
                       (_stageText, _purchasedPanel, _lockedPanel, _rewards, _shineImage, _gradientImage,
                        _backgroundColorImage, _leftShadowImage, _rightShadowImage, _firstElementBackgroundSprite,
                        _lastElementBackgroundSprite, _grayscaleGraphics, _buyButton, _availableColor,
                        _availableHighlightColor, _purchasedColor, _purchasedHighlightColor, _unavailableColor,
                        _unavailableHighlightColor, _grayscaleMaterial))
};
