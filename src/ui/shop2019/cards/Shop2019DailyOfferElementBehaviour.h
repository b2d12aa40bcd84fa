/*
 * Declares the card for one daily offer slot, with the references and state names that its
 * template supplies. Init binds it to a slot and its index. The private methods then choose the
 * button, fill in the reward and follow purchases, all of them through the shared _offer.
 */
#pragma once
#include "model/shop/ShopModel.h"
#include "ui/shop2019/cards/OfferWideElementBehaviour.h"

class BuyButtonPrefabBehaviour;
class VideoRewardButtonBehaviour;

/// A slot of the daily offer: locked by level, for a price or a video, or bought.
class Shop2019DailyOfferElementBehaviour : public Shop2019ElementBehaviour {
 public:
  engine::Ref<StateMachineComponent> LockUnlockStateMachine;
  // The names are passed as they are to LockUnlockStateMachine, so a template that changes one has
  // to have a state of that name there.
  std::string UnlockedPriceState = "UnlockedPrice";
  std::string UnlockedVideoState = "UnlockedVideo";
  std::string LockedState = "Locked";
  std::string BoughtState = "Bought";
  engine::Ref<engine::Text> TitleText;
  engine::Ref<engine::Text> OfferCountText;
  engine::Ref<engine::Image> OfferCountImage;
  engine::Ref<engine::Image> OfferImage;
  engine::Ref<BuyButtonPrefabBehaviour> BuyButton;
  engine::Ref<VideoRewardButtonBehaviour> VideoRewardButton;
  engine::Ref<engine::Text> UnlocksAtLevelText;
  engine::Ref<engine::Button> InfoButton;  ///< may be none; hidden, but its template may show it

  void Init(const Shared<ShopDailyOfferItemSessionData>& offer, std::int32_t offerIndex);
  void OnDisable() override;
  // Matches the number of the slot and not the id of the offer definition. It reads _offer, so it
  // needs an earlier Init.
  bool HasId(std::int32_t id) const override { return _offer->Slot == id; }

  /// The chances of the container that the slot sells.
  void OnInfoButtonClicked();
  // Nothing in this class binds this method or OnInfoButtonClicked to a button. Both are public
  // and described below, so a template can reach them by name.
  void OnVideoRewardButtonClicked();

 private:
  void InitBuyButtons();
  void StopVideos();
  void InitReward(const RewardVO& reward);
  void OnBuyButtonClicked();
  void OnBuyContainerButtonClicked();
  bool IsSoldOut() const;
  void SetPurchasedState(bool isPurchased);
  void OnDailyOfferPurchased(const ShopModel::OnDailyOfferPurchasedEvent& event);

  Shared<ShopDailyOfferItemSessionData> _offer;

  BOOST_DESCRIBE_CLASS(Shop2019DailyOfferElementBehaviour, (Shop2019ElementBehaviour),
                       (OnInfoButtonClicked, OnVideoRewardButtonClicked, LockUnlockStateMachine, UnlockedPriceState,
                        UnlockedVideoState, LockedState, BoughtState, TitleText, OfferCountText, OfferCountImage,
                        OfferImage, BuyButton, VideoRewardButton, UnlocksAtLevelText, InfoButton),
                       (), ())
};
