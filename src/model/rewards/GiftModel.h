#pragma once
#include <string>
#include <vector>

#include "model/core/GameModelContext.h"
#include "model/values/RewardVO.h"

enum class GiftType : std::int32_t { Default = 1, Prestige = 2, Event = 3 };
BOOST_DESCRIBE_ENUM(GiftType, Default, Prestige, Event)

struct GiftSessionData {
  std::string Id;
  RewardVO Reward;
  GiftType Type = GiftType::Default;
};
BOOST_DESCRIBE_STRUCT(GiftSessionData, (), (Id, Reward, Type))

class IGiftModel : public IReadOnlyModel {
 public:
  /// In the order in which they came.
  virtual const std::vector<Shared<GiftSessionData>>& GetGifts() const = 0;
  virtual Shared<GiftSessionData> GetGift(const std::string& id) const = 0;
};

/// Rewards that the server has handed to the player and that wait to be claimed.
class GiftModel : public ModelOf<std::vector<Shared<GiftSessionData>>>, public IGiftModel {
 public:
  void Init() override;
  void AddGift(const Shared<GiftSessionData>& gift) { Data->push_back(gift); }
  /// The gift goes; the command grants it.
  void Claim(const std::string& id);

  const std::vector<Shared<GiftSessionData>>& GetGifts() const override { return *Data; }
  Shared<GiftSessionData> GetGift(const std::string& id) const override;
};

struct GiftClaimInput {
  std::string Id;
};
BOOST_DESCRIBE_STRUCT(GiftClaimInput, (), (Id))

/// Sent alone and awaited; the gift comes with the answer.
struct GiftCodeRedeemInput {
  static constexpr const char* AsyncCommandName = "GiftCode:Redeem";
  std::string Code;
};
BOOST_DESCRIBE_STRUCT(GiftCodeRedeemInput, (), (Code))
