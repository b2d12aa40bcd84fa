/*
 * Sells vouchers and takes them in when the server sends them. A purchase takes the price from the
 * warehouse and marks the voucher as awaited; the voucher itself arrives later through a backend
 * command, which stores it and clears the mark. The marks are kept in the model, apart from the
 * session data.
 */
#include "model/shop/VoucherModel.h"

#include "model/core/BackendCommand.h"
#include "model/core/CommandOutput.h"
#include "model/core/Records.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/VoucherDefinition.h"
#include "model/warehouse/WarehouseModel.h"

void VoucherModel::Init() {
  // Data that is already there stays. Add and Get use Data unchecked, so this has to run before
  // them.
  if (!Data) Data = MakeShared<VouchersSessionData>();
}

void VoucherModel::Add(std::int32_t voucherId, const std::string& marketId) {
  // Ends the wait, so that the same voucher can be ordered again.
  _awaited.erase(voucherId);
  std::erase_if(Data->Vouchers, [&](const auto& voucher) { return voucher->DefinitionId == voucherId; });
  Data->Vouchers.push_back(MakeShared<VoucherData>(VoucherData{voucherId, marketId}));
}

Shared<VoucherData> VoucherModel::Get(std::int32_t voucherId) const {
  return FindFirst(Data->Vouchers, [&](const VoucherData& voucher) { return voucher.DefinitionId == voucherId; });
}

/// The server sends the voucher and its market. A second one would replace the first, and its market be lost.
class PurchaseVoucherCommand : public CommandBase<GameModelContext, PurchaseVoucherInput> {
  const CommandOutput* Execute(const PurchaseVoucherInput& input) override {
    const auto vouchers = Context().Get<VoucherModel>();
    if (input.DefinitionId <= 0 || vouchers->IsAwaited(input.DefinitionId)) return nullptr;
    const auto warehouse = Context().Get<WarehouseModel>();
    const ArticleVO price = Context().Definitions().Get<VoucherDefinition>(input.DefinitionId)->Price();
    if (!warehouse->HasEnough(price)) return nullptr;
    // Marked only after the price check, so a refused purchase does not block the next one; a free
    // voucher is awaited in the same way.
    vouchers->Await(input.DefinitionId);
    if (!price.IsEmpty()) warehouse->Remove(price);
    return CommandOutput::Server();
  }
};

void RegisterVoucherCommands(Commands& commands) {
  commands.Add<PurchaseVoucherCommand>({.CommandName = "Voucher:Purchase", .SendImmediately = true});
}

struct VoucherReceivedData {
  VoucherData Voucher;
};
BOOST_DESCRIBE_STRUCT(VoucherReceivedData, (), (Voucher))

class VoucherReceivedCommand : public BackendCommandBase<GameModelContext, VoucherReceivedData> {
  void Execute(const VoucherReceivedData& data) override {
    const auto& [id, marketId] = data.Voucher;
    // Stored before the event goes out, so that its receivers find the voucher in the model.
    Context().Get<VoucherModel>()->Add(id, marketId);
    Context().EventAggregator()->TriggerAsync(VoucherModel::OnVoucherReceived{.VoucherId = id, .MarketId = marketId});
  }
};

void RegisterVoucherBackendCommands(BackendCommands& commands) {
  commands.Add<VoucherReceivedCommand>({.CommandName = "Voucher:New"});
}
