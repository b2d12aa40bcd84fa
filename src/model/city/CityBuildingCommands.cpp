/*
 * Carries out what the player does with the buildings and parcels of two cities, CityBuildingModel
 * and CityLoopModel, and takes in what the server pushes about them. Most steps are templates over
 * the model and the input, which small classes further down tie to one city. A player command
 * first looks up its building, parcel or offer and checks its state, then pays where there is a
 * price, and only then changes the model; it returns CommandOutput::Server() when it was carried
 * out and null when it was refused. Buying only announces a building, which a backend command adds
 * later.
 */
#include "model/city/CityBuildingCommands.h"

#include "model/articles/ArticleUtils.h"
#include "model/city/CityBuildingModel.h"
#include "model/city/CityLoopModel.h"
#include "model/city/PopulationModel.h"
#include "model/core/BackendCommand.h"
#include "model/core/CommandOutput.h"
#include "model/core/GameModelContext.h"
#include "model/definitions/Definitions.h"
#include "model/rewards/RewardUtils.h"
#include "model/warehouse/WarehouseModel.h"

/// A command on one building of a city.
template <class TModel, class TInput>
class BuildingCommand : public CommandBase<GameModelContext, TInput> {
 protected:
  // The base class depends on template parameters, so its members need `this->` here, and `Get`
  // needs the word `template` to be read as a template.
  engine::Ref<TModel> City() const { return this->Context().template Get<TModel>(); }
  engine::Ref<WarehouseModel> Warehouse() const { return this->Context().template Get<WarehouseModel>(); }
  // Null stands for an unknown id, so callers test the result before they use it.
  Shared<typename TModel::Building> Find(std::int32_t buildingId) const { return City()->FindBuilding(buildingId); }
  /// The building, when its task can be carried out now.
  Shared<typename TModel::Building> FindWithTask(std::int32_t buildingId) const {
    // Null means either that there is no such building or that its task is not available at the
    // server's present time. The upgrade commands go on to dereference UpgradeTask() without a
    // test of their own, so a task must exist whenever IsUpgradeTaskAvailable says yes.
    const auto building = Find(buildingId);
    return building && building->IsUpgradeTaskAvailable(this->Context().ServerTime()) ? building : nullptr;
  }
  bool IsHeldByAnother(std::int32_t parcel, std::int32_t buildingId) const {
    // A holder of -1 means that the parcel is empty. The building itself is no obstacle: with
    // building 7 on parcel 3, the answer is false for building 7 and true for building 8.
    const std::int32_t holder = City()->FindBuildingOnParcel(parcel);
    return holder != -1 && holder != buildingId;
  }
  // Logs the reason and gives the null that refuses the command, so that a check fits in one
  // return. Commands that return a bare nullptr refuse without a word in the log.
  static const CommandOutput* Reject(const char* reason) {
    Log::Error(reason);
    return nullptr;
  }
};

// Needs no more than a known building, whether it stands on a parcel or lies in the inventory.
template <class TModel, class TInput>
class ChangeRotationCommand : public BuildingCommand<TModel, TInput> {
  const CommandOutput* Execute(const TInput& input) override {
    const auto building = this->Find(input.BuildingId);
    if (!building) return nullptr;
    this->City()->ChangeBuildingRotation(*building, input.Rotation);
    return CommandOutput::Server();
  }
};

template <class TModel, class TInput>
class MoveFromStashCommand : public BuildingCommand<TModel, TInput> {
  const CommandOutput* Execute(const TInput& input) override {
    const auto building = this->Find(input.BuildingId);
    // This test has to come first, as the next one already dereferences the building.
    if (!building) return this->Reject("Trying to move non-existing building from inventory!");
    if (!building->IsInInventory()) return this->Reject("Trying to move already built building from inventory.");
    if (this->IsHeldByAnother(input.Parcel, input.BuildingId)) {
      return this->Reject("Trying to move building to full parcel.");
    }
    this->City()->MoveBuildingFromInventoryToParcel(*building, input.Parcel);
    // Called after the move, so that whatever it works out sees the building on its parcel.
    this->City()->OnCityChanged();
    return CommandOutput::Server();
  }
};

template <class TModel, class TInput>
class MoveToParcelCommand : public BuildingCommand<TModel, TInput> {
  const CommandOutput* Execute(const TInput& input) override {
    const auto building = this->Find(input.BuildingId);
    if (!building) return nullptr;
    // A building may be dropped on the parcel where it already stands. Unlike the moves to and
    // from the inventory, this command does not call OnCityChanged itself.
    if (this->IsHeldByAnother(input.Parcel, input.BuildingId)) {
      return this->Reject("Trying to move building to full parcel.");
    }
    this->City()->ChangeBuildingPosition(*building, input.Parcel);
    return CommandOutput::Server();
  }
};

template <class TModel, class TInput>
class MoveToStashCommand : public BuildingCommand<TModel, TInput> {
  const CommandOutput* Execute(const TInput& input) override {
    const auto building = this->Find(input.BuildingId);
    if (!building) return this->Reject("Trying to move non-existing building to inventory.");
    // The order decides which message is logged: a building that cannot be stored gets this one,
    // even if it is in the inventory as well.
    if (!building->CanBeStored()) return this->Reject("Trying to move building with upgrade task to inventory.");
    if (building->IsInInventory()) return this->Reject("Trying to move building already in inventory to inventory.");
    this->City()->MoveToInventory(*building);
    this->City()->OnCityChanged();
    return CommandOutput::Server();
  }
};

// Costs nothing, but works only on a task that is available now; one that is still waiting is the
// business of SpeedUpTaskCommand.
template <class TModel, class TInput>
class ReplaceTaskCommand : public BuildingCommand<TModel, TInput> {
  const CommandOutput* Execute(const TInput& input) override {
    const auto building = this->FindWithTask(input.BuildingId);
    if (!building) return nullptr;
    this->City()->ReplaceUpgradeTask(*building);
    return CommandOutput::Server();
  }
};

/// For gems, or after a video.
template <class TModel, class TInput>
class ReplaceTaskInstantlyCommand : public BuildingCommand<TModel, TInput> {
  const CommandOutput* Execute(const TInput& input) override {
    const auto building = this->FindWithTask(input.BuildingId);
    // The building is tested before the payment, so an unknown building or a waiting task costs no
    // gems. The model gets the article too, which tells it whether a video or gems paid for the
    // replacement.
    if (!building || !TryPay(input.ArticleId)) return nullptr;
    this->City()->ReplaceUpgradeTaskInstantly(*building, input.ArticleId);
    return CommandOutput::Server();
  }
  bool TryPay(std::int32_t articleId) const {
    // A video takes nothing from the warehouse; it is limited by time instead, and counts from the
    // very moment that NextVideoReplaceAt names.
    if (articleId == SpecialArticles::VideoReward)
      return this->City()->NextVideoReplaceAt() <= this->Context().ServerTime();
    // The input chooses only the kind of payment, while the amount comes from the city's
    // replacement settings. An article that is neither gems nor the video is refused before the
    // warehouse is asked.
    const ArticleVO price{SpecialArticles::Gems, CityReplacement(this->Context())->ReplaceGemAmount};
    return articleId == SpecialArticles::Gems && this->Warehouse()->TryPay(price);
  }
};

template <class TModel, class TInput>
class SpeedUpTaskCommand : public BuildingCommand<TModel, TInput> {
  const CommandOutput* Execute(const TInput& input) override {
    const auto building = this->Find(input.BuildingId);
    // Read once, so that the availability test, the price and the speed-up itself all use the same
    // moment.
    const DateTime now = this->Context().ServerTime();
    // The opposite condition to FindWithTask: there must be a task, and it must not be available
    // yet. A task that is ready has no wait left to pay for.
    if (!building || !building->UpgradeTask() || building->IsUpgradeTaskAvailable(now)) return nullptr;
    // The coefficient stays at 1. With 1800 seconds left and a free limit below that, the price is
    // 0.5 + 30^0.6, about 8.2, so 9 gems. Within the free limit it is 0 gems, and the payment
    // below is still asked for.
    const ArticleVO price = GameModelExtensions::GetSpeedUpPrice(
        this->Context(), (building->UpgradeTask()->AvailableFrom - now).TotalSeconds());
    if (!this->Warehouse()->TryPay(price)) return nullptr;
    building->SpeedUpUpgradeTask(now);
    return CommandOutput::Server();
  }
};

class CityBuildingUpgradeCommand : public BuildingCommand<CityBuildingModel, CityBuildingUpgradeInput> {
  const CommandOutput* Execute(const CityBuildingUpgradeInput& input) override {
    const auto building = FindWithTask(input.BuildingId);
    if (!building) return nullptr;
    // Holds the task for the steps below: its articles are paid, then its reward is given, and
    // only then does the building complete it. The reward is thus read while the building still
    // has this task.
    const Shared<CityBuildingUpgradeTask> task = building->UpgradeTask();
    if (!Warehouse()->TryPay(task->RequiredArticles)) return nullptr;
    // Items is dereferenced, so the test for an empty reward must stay in front of it. Only the
    // items are added here, whereas the variant for gems hands the whole reward to AddReward.
    if (!task->Reward.IsEmpty()) Warehouse()->Add(std::span(*task->Reward.Items));
    City()->CompleteUpgradeTask(*building);
    return CommandOutput::Server();
  }
};

class CityBuildingUpgradeForGemsCommand : public BuildingCommand<CityBuildingModel, CityBuildingUpgradeForGemsInput> {
  const CommandOutput* Execute(const CityBuildingUpgradeForGemsInput& input) override {
    const auto building = FindWithTask(input.BuildingId);
    // The whole list of required articles is passed, not just the missing ones; the warehouse
    // settles what gems have to cover. The `||` keeps a null building from being dereferenced.
    if (!building || !Warehouse()->TryPayWithGems(building->UpgradeTask()->RequiredArticles)) return nullptr;
    GameModelExtensions::AddReward(Context(), building->UpgradeTask()->Reward);
    City()->CompleteUpgradeTask(*building);
    return CommandOutput::Server();
  }
};

/// The server sends the building.
template <class TInput>
class CityBuildingBuyCommand : public BuildingCommand<CityBuildingModel, TInput> {
  const CommandOutput* Execute(const TInput& input) override {
    // The offers are worked out afresh for the player's present level, so the input can name only
    // a building that is on offer now, and the price is the offer's own.
    const auto offers = this->City()->CalculateBuildingShopOffers(this->Context().template Get<PlayerModel>()->Level());
    const auto offer =
        std::ranges::find(offers, input.BuildingDefinitionId, &CityBuildingShopOffer::BuildingDefinitionId);
    // No match gives end(), which must be ruled out before the offer's price is read.
    if (offer == offers.end() || !TryPay(offer->Price)) return nullptr;
    // Counted only once the price is paid, so a refused purchase leaves the count as it was.
    this->City()->IncrementBoughtCount(input.BuildingDefinitionId);
    // Only the parcel is noted here; CityBuildingReceivedCommand adds the building when the server
    // pushes it.
    this->City()->AwaitBuilding(input.Parcel);
    return CommandOutput::Server();
  }
  // The one step in which the two purchase commands differ: the variant for gems overrides it and
  // shares all the rest.
  virtual bool TryPay(const std::vector<ArticleVO>& price) { return this->Warehouse()->TryPay(price); }
};
class CityBuildingPurchaseCommand : public CityBuildingBuyCommand<CityBuildingPurchaseInput> {};
class CityBuildingPurchaseForGemsCommand : public CityBuildingBuyCommand<CityBuildingPurchaseForGemsInput> {
  bool TryPay(const std::vector<ArticleVO>& price) override { return Warehouse()->TryPayWithGems(price); }
};

// The city that grows by the hour.

/// Pays from the stock, or with gems for what is missing.
template <class TInput, bool ForGems>
class CityLoopPayCommand : public BuildingCommand<CityLoopModel, TInput> {
 protected:
  // ForGems is fixed when the template is instantiated, so each command has one way to pay, and
  // the input cannot switch it.
  bool TryPay(const std::vector<ArticleVO>& price) const {
    return ForGems ? this->Warehouse()->TryPayWithGems(price) : this->Warehouse()->TryPay(price);
  }
};

template <class TInput, bool ForGems>
class UpgradeLoopBuildingCommand : public CityLoopPayCommand<TInput, ForGems> {
  const CommandOutput* Execute(const TInput& input) override {
    const auto building = this->FindWithTask(input.BuildingId);
    // The building is tested first, because its task supplies the price. Unlike the upgrades of
    // the other city, this one hands out no reward here.
    if (!building || !this->TryPay(building->UpgradeTask()->RequiredArticles)) return nullptr;
    this->City()->CompleteUpgradeTask(*building);
    this->City()->OnCityChanged();
    return CommandOutput::Server();
  }
};

template <class TInput, bool ForGems>
class BuyParcelCommand : public CityLoopPayCommand<TInput, ForGems> {
  const CommandOutput* Execute(const TInput& input) override {
    // The definition serves twice: it proves that the parcel exists, and it holds the price.
    const auto parcel = this->Context().Definitions().template Find<CityLoopParcelDefinition>(input.Parcel);
    // All of this is settled before the payment, so neither a parcel that the player already has
    // nor a city that is not active costs anything.
    if (!parcel || !this->City()->IsActive() || this->City()->HasParcel(input.Parcel)) return nullptr;
    if (!this->TryPay(parcel->Price())) return nullptr;
    this->City()->PurchaseParcel(input.Parcel);
    return CommandOutput::Server();
  }
};

template <class TInput, bool ForGems>
class BuyLoopBuildingCommand : public CityLoopPayCommand<TInput, ForGems> {
  const CommandOutput* Execute(const TInput& input) override {
    // The offer comes from the city by its id, so price, count and income are taken from there and
    // not from the input.
    const auto offer = this->City()->GetOfferById(input.OfferId);
    if (!offer) return nullptr;
    if (!this->TryPay(offer->Price())) {
      // Reached only when the payment failed, and the command is refused either way. What is
      // missing decides only about the log, and that only in the variant for gems: the one that
      // pays from the stock fails silently.
      const auto missing = this->Warehouse()->GetMissing(offer->Price());
      if (ForGems && missing && missing->IsValid()) Log::Error("Not enough gems!", "PurchaseBuildingForGemsCommand");
      return nullptr;
    }
    // Raises the count in the offer's own session data, after the payment, so failed attempts do
    // not count.
    ++offer->Session->BoughtCount;
    // The income that the new building will bring goes to the city together with the parcel,
    // before the server has sent the building. OnCityChanged follows, so that it sees the awaited
    // building too.
    this->City()->AwaitBuilding(input.Parcel, offer->PopulationIncome(this->Context().Definitions()));
    this->City()->OnCityChanged();
    return CommandOutput::Server();
  }
};

// From here on each class ties a template to one city and one input type and adds nothing of its
// own. A change in a template therefore reaches both cities where both use it.
class ChangeRotationCityBuildingCommand
    : public ChangeRotationCommand<CityBuildingModel, ChangeRotationCityBuildingInput> {};
class MoveFromStashCityBuildingCommand
    : public MoveFromStashCommand<CityBuildingModel, MoveFromStashCityBuildingInput> {};
class MoveToParcelCityBuildingCommand : public MoveToParcelCommand<CityBuildingModel, MoveToParcelCityBuildingInput> {};
class MoveToStashCityBuildingCommand : public MoveToStashCommand<CityBuildingModel, MoveToStashCityBuildingInput> {};
class UpgradeTaskReplaceCityBuildingCommand
    : public ReplaceTaskCommand<CityBuildingModel, UpgradeTaskReplaceCityBuildingInput> {};
class UpgradeTaskReplaceInstantlyCityBuildingCommand
    : public ReplaceTaskInstantlyCommand<CityBuildingModel, UpgradeTaskReplaceInstantlyCityBuildingInput> {};
class UpgradeTaskSpeedUpCityBuildingCommand
    : public SpeedUpTaskCommand<CityBuildingModel, UpgradeTaskSpeedUpCityBuildingInput> {};
class ChangeBuildingRotationCommand : public ChangeRotationCommand<CityLoopModel, ChangeBuildingRotationData> {};
class MoveBuildingFromStashCommand : public MoveFromStashCommand<CityLoopModel, MoveBuildingFromStashData> {};
class MoveBuildingToParcelCommand : public MoveToParcelCommand<CityLoopModel, MoveBuildingToParcelData> {};
class MoveBuildingToStashCommand : public MoveToStashCommand<CityLoopModel, MoveBuildingToStashData> {};
// The last argument chooses the payment: false pays from the stock, true lets gems make up for
// what is missing.
class ParcelPurchaseCommand : public BuyParcelCommand<ParcelPurchaseData, false> {};
class ParcelPurchaseForGemsCommand : public BuyParcelCommand<ParcelPurchaseForGemsData, true> {};
class PurchaseBuildingCommand : public BuyLoopBuildingCommand<PurchaseBuildingData, false> {};
class PurchaseBuildingForGemsCommand : public BuyLoopBuildingCommand<PurchaseBuildingForGemsData, true> {};
class ReplaceUpgradeTaskCommand : public ReplaceTaskCommand<CityLoopModel, ReplaceUpgradeTaskData> {};
class ReplaceUpgradeTaskInstantlyCommand
    : public ReplaceTaskInstantlyCommand<CityLoopModel, ReplaceUpgradeTaskInstantlyData> {};
class SpeedUpUpgradeTaskCommand : public SpeedUpTaskCommand<CityLoopModel, SpeedUpUpgradeTaskData> {};
class UpgradeBuildingCommand : public UpgradeLoopBuildingCommand<UpgradeBuildingData, false> {};
class UpgradeBuildingForGemsCommand : public UpgradeLoopBuildingCommand<UpgradeBuildingForGemsData, true> {};

// Gives each command class the name it goes by. Names that begin with "CityBuilding:" belong to
// CityBuildingModel, those with "CityLoop:" to CityLoopModel, so the same action appears once for
// each city.
void RegisterCityCommands(Commands& commands) {
  commands.Add<ChangeRotationCityBuildingCommand>({.CommandName = "CityBuilding:ChangeRotation"});
  commands.Add<CityBuildingPurchaseCommand>({.CommandName = "CityBuilding:Purchase"});
  commands.Add<CityBuildingPurchaseForGemsCommand>({.CommandName = "CityBuilding:PurchaseForGems"});
  commands.Add<CityBuildingUpgradeCommand>({.CommandName = "CityBuilding:Upgrade"});
  commands.Add<CityBuildingUpgradeForGemsCommand>({.CommandName = "CityBuilding:UpgradeForGems"});
  commands.Add<MoveFromStashCityBuildingCommand>({.CommandName = "CityBuilding:Move:FromStash"});
  commands.Add<MoveToParcelCityBuildingCommand>({.CommandName = "CityBuilding:Move:ToParcel"});
  commands.Add<MoveToStashCityBuildingCommand>({.CommandName = "CityBuilding:Move:ToStash"});
  commands.Add<UpgradeTaskReplaceCityBuildingCommand>({.CommandName = "CityBuilding:UpgradeTask:Replace"});
  commands.Add<UpgradeTaskReplaceInstantlyCityBuildingCommand>(
      {.CommandName = "CityBuilding:UpgradeTask:ReplaceInstantly"});
  commands.Add<UpgradeTaskSpeedUpCityBuildingCommand>({.CommandName = "CityBuilding:UpgradeTask:SpeedUp"});

  // Parcels are bought only in this city, and its buildings are bought by offer, not by
  // definition.
  commands.Add<ChangeBuildingRotationCommand>({.CommandName = "CityLoop:Building:ChangeRotation"});
  commands.Add<MoveBuildingFromStashCommand>({.CommandName = "CityLoop:Building:Move:FromStash"});
  commands.Add<MoveBuildingToParcelCommand>({.CommandName = "CityLoop:Building:Move:ToParcel"});
  commands.Add<MoveBuildingToStashCommand>({.CommandName = "CityLoop:Building:Move:ToStash"});
  commands.Add<ParcelPurchaseCommand>({.CommandName = "CityLoop:Parcel:Purchase"});
  commands.Add<ParcelPurchaseForGemsCommand>({.CommandName = "CityLoop:Parcel:PurchaseForGems"});
  commands.Add<PurchaseBuildingCommand>({.CommandName = "CityLoop:BuildingOffer:Purchase"});
  commands.Add<PurchaseBuildingForGemsCommand>({.CommandName = "CityLoop:BuildingOffer:PurchaseForGems"});
  commands.Add<ReplaceUpgradeTaskCommand>({.CommandName = "CityLoop:Building:UpgradeTask:Replace"});
  commands.Add<ReplaceUpgradeTaskInstantlyCommand>({.CommandName = "CityLoop:Building:UpgradeTask:ReplaceInstantly"});
  commands.Add<SpeedUpUpgradeTaskCommand>({.CommandName = "CityLoop:Building:UpgradeTask:SpeedUp"});
  commands.Add<UpgradeBuildingCommand>({.CommandName = "CityLoop:Building:Upgrade"});
  commands.Add<UpgradeBuildingForGemsCommand>({.CommandName = "CityLoop:Building:UpgradeForGems"});
}

// What the server sends when a building joins the city, such as one that a purchase has announced.
struct CityBuildingReceivedData {
  Shared<CityBuildingSessionData> CityBuilding;
};
// Lists the members for reflection: a new field has to be added here too, or code that goes by the
// description will not see it.
BOOST_DESCRIBE_STRUCT(CityBuildingReceivedData, (), (CityBuilding))

class CityBuildingReceivedCommand : public BackendCommandBase<GameModelContext, CityBuildingReceivedData> {
  void Execute(const CityBuildingReceivedData& data) override {
    // The building is passed on as it came, and OnCityChanged is not called here, unlike in the
    // spawn command of the other city.
    Context().Get<CityBuildingModel>()->AddBuilding(data.CityBuilding);
  }
};

struct CityLoopBuildingSpawnData {
  Shared<CityLoopBuildingSessionData> CityBuilding;
};
BOOST_DESCRIBE_STRUCT(CityLoopBuildingSpawnData, (), (CityBuilding))

class CityLoopBuildingSpawnCommand : public BackendCommandBase<GameModelContext, CityLoopBuildingSpawnData> {
  void Execute(const CityLoopBuildingSpawnData& data) override {
    // Added first, so that OnCityChanged already finds the new building in the city.
    Context().Get<CityLoopModel>()->AddBuilding(data.CityBuilding);
    Context().Get<CityLoopModel>()->OnCityChanged();
  }
};

// The new task for one building, which is named by its id.
struct UpgradeTaskReceivedData {
  std::int32_t BuildingId = 0;
  Shared<CityBuildingUpgradeTask> UpgradeTask;
};
BOOST_DESCRIBE_STRUCT(UpgradeTaskReceivedData, (), (BuildingId, UpgradeTask))
struct CityLoopBuildingUpgradeTaskData : UpgradeTaskReceivedData {};
// The members are inherited, so the base stands in the list of bases and the list of own members
// stays empty. Without the base, the description would not lead to BuildingId and UpgradeTask.
BOOST_DESCRIBE_STRUCT(CityLoopBuildingUpgradeTaskData, (UpgradeTaskReceivedData), ())

template <class TModel, class TData>
class BuildingTaskCommand : public BackendCommandBase<GameModelContext, TData> {
  void Execute(const TData& data) override {
    const auto city = this->Context().template Get<TModel>();
    // The result of FindBuilding is dereferenced at once, so the building must already be in the
    // city: the push that spawns it has to come before the one that brings its task.
    city->SetUpgradeTask(*city->FindBuilding(data.BuildingId), data.UpgradeTask);
  }
};

// Holds the population's data by value, as one whole, and not as a change to be added.
struct PopulationUpdateData {
  PopulationSessionData Population;
};
BOOST_DESCRIBE_STRUCT(PopulationUpdateData, (), (Population))

class PopulationUpdateCommand : public BackendCommandBase<GameModelContext, PopulationUpdateData> {
  void Execute(const PopulationUpdateData& data) override {
    // Hands the data to the population's own model; neither of the two city models is called here.
    Context().Get<PopulationModel>()->UpdateData(data.Population);
  }
};

// The two cities share the code but need separate data types and classes, as each push has its own
// name below.
class UpgradeTaskReceivedCommand : public BuildingTaskCommand<CityBuildingModel, UpgradeTaskReceivedData> {};
class CityLoopBuildingUpgradeTaskCommand : public BuildingTaskCommand<CityLoopModel, CityLoopBuildingUpgradeTaskData> {
};

// The counterpart for what the server pushes. These commands return nothing, so they have no way
// to refuse as the player's commands do. The population's name has no city in front, since it
// belongs to a model of its own.
void RegisterCityBackendCommands(BackendCommands& commands) {
  commands.Add<CityBuildingReceivedCommand>({.CommandName = "CityBuilding:Spawn"});
  commands.Add<UpgradeTaskReceivedCommand>({.CommandName = "CityBuilding:UpgradeTask"});
  commands.Add<CityLoopBuildingSpawnCommand>({.CommandName = "CityLoop:Building:Spawn"});
  commands.Add<CityLoopBuildingUpgradeTaskCommand>({.CommandName = "CityLoop:Building:UpgradeTask"});
  commands.Add<PopulationUpdateCommand>({.CommandName = "Population:Update"});
}
