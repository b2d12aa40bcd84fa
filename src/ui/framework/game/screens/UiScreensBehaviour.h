#pragma once
#include "app/screens/ScreensBaseBehaviour.h"
#include "model/player/PlayerModel.h"
#include "model/shop/ShopModel.h"

struct OnPopupOpenedEvent;

/// Holds the screens of the interface, and opens what the game shows by itself: a new level, a gift, an offer.
class UiScreensBehaviour : public ScreensBaseBehaviour {
 public:
  void Awake() override;
  void Start() override;

 private:
  engine::Routine OpenStartPopups();
  void ExecuteOrRegisterToTutorial(const engine::Delegate<>& action);

  void OnPlayerNeedsLevelUp(const PlayerModel::OnPlayerNeedLevelUpEvent&);
  void OpenLevelUpPopup();
  void OpenLevelUpPopupInternal();
  static bool IsLevelUpDue();

  void CheckAndShowStartPopups();
  void CheckAndShowGiftPopup();

  bool HasUnseenOffer() const;
  void OnPopupOpened(const OnPopupOpenedEvent& event);
  void OnSpecialOfferReceived(const ShopModel::OnSpecialOfferReceivedEvent& event);
  void ShowNewSpecialOffer();
  void CheckAndShowSpecialOfferShopPopup();
  void ShowSpecialOfferShopPopup();
  void ShowSpecialOfferShopPopupInternal();

  /// Those that have come since the shop was last open.
  SpecialOfferGroupList _unseenOffers;

  BOOST_DESCRIBE_CLASS(UiScreensBehaviour, (), (), (), ())
};
