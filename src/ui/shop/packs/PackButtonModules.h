#pragma once
#include "ui/framework/buttons/ButtonBehaviour.h"
#include "ui/shop/packs/SpecialOfferPackBehaviour.h"

/// For packs that are bought in the roulette.
class SpecialOfferNavigateToRouletteModuleBehaviour : public SpecialOfferPackModuleBehaviour {
  void Show() override;
  void OnNavigateButtonClicked();

  engine::Ref<ButtonBehaviour> _navigateButton;

  BOOST_DESCRIBE_CLASS(SpecialOfferNavigateToRouletteModuleBehaviour, (), (), (), (_navigateButton))
};

/// Sells the pack on its card. It asks first when the pack holds dispatchers who are at work already.
class SpecialOfferPaymentModuleBehaviour : public SpecialOfferPackModuleBehaviour {
 public:
  /// Empty when none of the reward's dispatchers is at work.
  static std::string DispatcherWarning(const RewardVO& reward);

 private:
  void Show() override;
  void OnBuyClicked();

  engine::Ref<ButtonBehaviour> _buyButton;

  BOOST_DESCRIBE_CLASS(SpecialOfferPaymentModuleBehaviour, (), (), (), (_buyButton))
};

/// Opens the pack's card in a popup of its own.
class SpecialOfferOpenInEmulatorModuleBehaviour : public SpecialOfferPackModuleBehaviour {
 public:
  engine::Ref<engine::Button> ShowDetailsButton;

  static void OpenInEmulator(const Shared<SpecialOffer>& offer);

 private:
  void Show() override;

  BOOST_DESCRIBE_CLASS(SpecialOfferOpenInEmulatorModuleBehaviour, (), (ShowDetailsButton), (), ())
};

/// Lends the card's content to that popup's frame. It stands on the card's root.
class SpecialOfferEmulationModuleBehaviour : public SpecialOfferPackModuleBehaviour {
 public:
  engine::Ref<engine::RectTransform> ContentTransform;
  std::vector<engine::Ref<engine::SceneObject>> ObjectsToDisable;
  std::vector<engine::Ref<engine::SceneObject>> ObjectsToEnable;

  void SetEmulationActive(engine::Transform& frame, bool isActive);

 private:
  void Show() override {}

  engine::Ref<engine::SceneObject> _ogParent;

  BOOST_DESCRIBE_CLASS(SpecialOfferEmulationModuleBehaviour, (), (ContentTransform, ObjectsToDisable, ObjectsToEnable),
                       (), ())
};
