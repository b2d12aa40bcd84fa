#pragma once
#include <set>
#include <string>
#include <vector>

#include "model/core/GameModelContext.h"

/// Opens a market to the player.
struct VoucherData {
  std::int32_t DefinitionId = 0;
  std::string MarketId;
};
BOOST_DESCRIBE_STRUCT(VoucherData, (), (DefinitionId, MarketId))

struct VouchersSessionData {
  std::vector<Shared<VoucherData>> Vouchers;
};
BOOST_DESCRIBE_STRUCT(VouchersSessionData, (), (Vouchers))

class IVoucherModel : public IReadOnlyModel {
 public:
  virtual Shared<VoucherData> Get(std::int32_t voucherId) const = 0;
  /// Paid for, and on its way from the server.
  virtual bool IsAwaited(std::int32_t voucherId) const = 0;
};

class VoucherModel : public ModelOf<VouchersSessionData>, public IVoucherModel {
 public:
  /// Comes with the next frame.
  struct OnVoucherReceived : IEvent {
    std::int32_t VoucherId = 0;
    std::string MarketId;
  };

  void Init() override;
  /// In place of an earlier one of the same kind.
  void Add(std::int32_t voucherId, const std::string& marketId);
  void Await(std::int32_t voucherId) { _awaited.insert(voucherId); }
  Shared<VoucherData> Get(std::int32_t voucherId) const override;
  bool IsAwaited(std::int32_t voucherId) const override { return _awaited.contains(voucherId); }

 private:
  std::set<std::int32_t> _awaited;
};

struct PurchaseVoucherInput {
  std::int32_t DefinitionId = 0;
};
BOOST_DESCRIBE_STRUCT(PurchaseVoucherInput, (), (DefinitionId))
