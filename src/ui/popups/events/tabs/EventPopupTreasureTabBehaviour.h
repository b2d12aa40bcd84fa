#pragma once
#include "model/shop/MarketModel.h"
#include "model/shop/VoucherModel.h"
#include "ui/popups/events/EventPopupTab.h"

class BuyButtonBehaviour;
class ContractorSkeletonBehaviour;
struct VoucherDefinition;

/// Sells the voucher that opens the event's market, and leads there while it has goods.
class EventPopupTreasureTabBehaviour : public EventPopupTab {
 public:
  const char* Identifier() const override { return EventPopupTabs::Treasure; }
  void Show() override;
  void Hide() override;
  bool HasContent() const override { return static_cast<bool>(_voucherDef); }

  /// False when there is no such market, or it is sold out.
  bool OpenMarket(const std::string& marketId);

 protected:
  void PostInit() override;

 private:
  Shared<MarketData> FindOpenMarket(const std::string& marketId) const;
  /// Empty without a voucher.
  std::string OwnMarketId() const;
  void InitButton();
  void ReopenTreasureTab() const;
  void OnVoucherReceived(const VoucherModel::OnVoucherReceived& event);
  void OnMarketSoldOut(const MarketModel::OnMarketSoldOut&) { Show(); }

  engine::Ref<ContractorSkeletonBehaviour> _skeleton;
  engine::Ref<engine::Image> _chestImage;  ///< may be none
  engine::Ref<BuyButtonBehaviour> _purchaseButton;

  Row<VoucherDefinition> _voucherDef;
  Row<MarketDefinition> _marketDefinition;
  std::int32_t _contractorId = 0;

  BOOST_DESCRIBE_CLASS(EventPopupTreasureTabBehaviour, (EventPopupTab), (), (),
                       (_skeleton, _chestImage, _purchaseButton))
};
