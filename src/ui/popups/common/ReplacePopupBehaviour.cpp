/*
 * Runs the popup that replaces a job, a city building's upgrade task, a task of a list or a ship
 * contract, either free or for a video or gems. Each Init wraps its subject in a strategy and
 * hands it to Show, which fills the texts and binds the three buttons to that strategy. Update
 * then asks the current strategy for the time left, and UpdateTimeDependentElements turns the
 * answer into one of three states. The buttons ask IsStillThere before a command is sent, because
 * the subject can change while the popup is open.
 */
#include "ui/popups/common/ReplacePopupBehaviour.h"

#include "app/payment/PaymentConfirmationManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/city/CityBuildingCommands.h"
#include "model/city/CityBuildingModel.h"
#include "model/city/CityLoopModel.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/ReplacementDefinition.h"
#include "model/definitions/ShipContractSlotDefinition.h"
#include "model/definitions/VideoRewardDefinition.h"
#include "model/goals/TaskListModel.h"
#include "model/jobs/JobCommands.h"
#include "model/jobs/JobModel.h"
#include "model/ships/ShipContractCommands.h"
#include "model/ships/ShipContractModel.h"
#include "model/values/SpecialArticles.h"
#include "ui/framework/game/buttons/BuyButtonPrefabBehaviour.h"
#include "ui/framework/game/buttons/VideoRewardButtonBehaviour.h"
#include "ui/framework/states/StateMachineComponent.h"
#include "utils/text/FormatExtensions.h"
#include "utils/time/UpdateState.h"

/// What is replaced, which model knows its cool-down, and which commands do it.
class ReplacePopupStrategy {
 public:
  // The fixed part of a strategy: two text keys, the kind of video, and the kind of replacement
  // whose definition holds the gem price.
  struct Kind {
    const char* HeaderKey;
    const char* QuestionKey;
    VideoRewardType Video;
    ReplacementType Price;
  };

  ReplacePopupStrategy(PresentationContext& context, const Kind& kind) : Of(kind), Context(context) {}
  virtual ~ReplacePopupStrategy() = default;

  const Kind Of;

  // Gives the popup none when the subject cannot be replaced at all, zero when it is free now, and
  // otherwise the wait. One reading of the server time serves both questions.
  void RefreshValues(ReplacePopupBehaviour& popup) const {
    const DateTime now = Context.ServerTime();
    popup.UpdateTimeDependentElements(IsReplaceable(now) ? std::optional(TimeUntilFree(now)) : std::nullopt);
  }
  virtual DateTime NextVideoAt() const = 0;
  /// The player still has this very piece of work: not one that has come in its place.
  virtual bool IsStillThere() const = 0;
  virtual void Replace() const = 0;
  // `paidWith` is the id of the special article that pays: Show passes VideoReward or Gems.
  virtual void ReplaceInstantly(std::int32_t paidWith) const = 0;

 protected:
  virtual bool IsReplaceable(DateTime now) const = 0;
  virtual TimeSpan TimeUntilFree(DateTime now) const = 0;
  // The strategies call this in their constructors, so a missing subject throws before Show has
  // changed anything in the popup.
  static void Require(bool isGiven, const char* strategy, const char* argument) {
    if (!isGiven) throw std::logic_error(fmt::format("Can not initialize {} with null {}", strategy, argument));
  }

  // Held by reference, so the context must outlive the strategy and the button actions that share
  // it.
  PresentationContext& Context;
};

namespace {

class ReplacePopupJobStrategy : public ReplacePopupStrategy {
 public:
  ReplacePopupJobStrategy(PresentationContext& context, Shared<JobData> job)
      : ReplacePopupStrategy(context, {"GUI242", "GUI218", VideoRewardType::JobReplacement, ReplacementType::Job}),
        _jobModel(context.GetModel<IJobModel>()),
        _initializedJobData(std::move(job)) {
    // Checks the member, because the parameter has been moved from by now.
    Require(static_cast<bool>(_initializedJobData), "ReplacePopupJobStrategy", "jobData");
  }

 private:
  DateTime NextVideoAt() const override { return _jobModel->NextVideoReplaceAt(); }
  bool IsStillThere() const override {
    // Looks the location up again and compares the result with the job kept since Init, so a new
    // job at the same location does not pass.
    return _jobModel->GetJobByJobLocationId(_initializedJobData->JobLocationId()) == _initializedJobData;
  }
  bool IsReplaceable(DateTime) const override { return _initializedJobData->IsReplaceable(); }
  TimeSpan TimeUntilFree(DateTime now) const override {
    return _jobModel->CanReplaceJob(now) ? TimeSpan::Zero() : _jobModel->RemainingTimeToNextJobReplacement(now);
  }
  void Replace() const override { Context.ProcessCommand(ReplaceJobInput{_initializedJobData->JobLocationId()}); }
  void ReplaceInstantly(std::int32_t paidWith) const override {
    Context.ProcessCommand(ReplaceJobInstantlyInput{_initializedJobData->JobLocationId(), paidWith});
  }

  engine::Ref<IJobModel> _jobModel;
  Shared<JobData> _initializedJobData;
};

/// For one of the two cities, named by its model and its commands.
template <class TModel, class TFreeInput, class TInstantInput>
class ReplacePopupCityBuildingUpgradeTaskStrategy : public ReplacePopupStrategy {
 public:
  ReplacePopupCityBuildingUpgradeTaskStrategy(PresentationContext& context, Shared<IBuildingData> building)
      : ReplacePopupStrategy(context, {"GUI242", "GUI322", VideoRewardType::CityTaskReplacement,
                                       ReplacementType::CityBuildingUpgradeTask}),
        _model(context.GetModel<TModel>()),
        _cityBuildingData(std::move(building)) {
    Require(static_cast<bool>(_cityBuildingData), "ReplacePopupCityBuildingUpgradeTaskStrategy", "cityBuildingData");
    // Read only after the check, since it goes through the building. It is kept so that
    // IsStillThere can tell this task from a later one of the same building.
    _task = _cityBuildingData->UpgradeTask();
  }

 private:
  DateTime NextVideoAt() const override { return _model->GetNextVideoReplaceAt(); }
  bool IsStillThere() const override { return _cityBuildingData->UpgradeTask() == _task; }
  bool IsReplaceable(DateTime now) const override { return _cityBuildingData->IsUpgradeTaskAvailable(now); }
  TimeSpan TimeUntilFree(DateTime now) const override {
    return _model->CanReplaceUpgradeTask(now) ? TimeSpan::Zero()
                                              : _model->RemainingTimeToNextUpgradeTaskReplacement(now);
  }
  // The command names the building but not the task, so only the IsStillThere check beforehand
  // ties it to the task the player saw.
  void Replace() const override { Context.ProcessCommand(TFreeInput{{_cityBuildingData->InstanceId()}}); }
  void ReplaceInstantly(std::int32_t paidWith) const override {
    Context.ProcessCommand(TInstantInput{{_cityBuildingData->InstanceId(), paidWith}});
  }

  engine::Ref<TModel> _model;
  Shared<IBuildingData> _cityBuildingData;
  Shared<CityBuildingUpgradeTask> _task;
};

class ReplacePopupTaskListStrategy : public ReplacePopupStrategy {
 public:
  ReplacePopupTaskListStrategy(PresentationContext& context, const TaskRelationData& task)
      : ReplacePopupStrategy(context,
                             {"GUI242", "GUI218", VideoRewardType::TaskListReplacement, ReplacementType::TaskList}),
        _model(context.GetModel<ITaskListModel>()),
        _initialTaskRelationData(task) {
    // TaskListId and TaskId go through the relation's pointers without a check of their own, so an
    // invalid relation has to stop here.
    Require(task.IsValid(), "ReplacePopupTaskListStrategy", "arguments");
  }

 private:
  const std::string& TaskListId() const { return _initialTaskRelationData.TaskList->Id(); }
  const std::string& TaskId() const { return _initialTaskRelationData.Task->Id; }

  DateTime NextVideoAt() const override { return _model->GetNextVideoReplaceAt(TaskListId()); }
  bool IsStillThere() const override {
    // Finds the task by its id in its list. Another object under the same id counts as a different
    // task.
    return _initialTaskRelationData.TaskList->GetTask(TaskId()) == _initialTaskRelationData.Task;
  }
  bool IsReplaceable(DateTime) const override { return _initialTaskRelationData.Task->IsReplaceable(); }
  TimeSpan TimeUntilFree(DateTime now) const override {
    return _model->CanReplaceTask(TaskListId(), now) ? TimeSpan::Zero()
                                                     : _model->GetRemainingTimeToNextTaskReplacement(TaskListId(), now);
  }
  void Replace() const override { Context.ProcessCommand(ReplaceTaskInput{TaskListId(), TaskId()}); }
  void ReplaceInstantly(std::int32_t paidWith) const override {
    Context.ProcessCommand(ReplaceTaskInstantlyInput{TaskListId(), TaskId(), paidWith});
  }

  engine::Ref<ITaskListModel> _model;
  TaskRelationData _initialTaskRelationData;
};

class ReplacePopupShipContractStrategy : public ReplacePopupStrategy {
 public:
  ReplacePopupShipContractStrategy(PresentationContext& context, Shared<ShipContractSlotData> slot)
      : ReplacePopupStrategy(
            context, {"GUI847", "GUI745", VideoRewardType::ShipContractReplacement, ReplacementType::ShipContract}),
        _model(context.GetModel<IShipContractModel>()),
        _data(std::move(slot)) {
    Require(static_cast<bool>(_data), "ReplacePopupShipContractStrategy", "shipContractData");
  }

 private:
  DateTime NextVideoAt() const override { return _model->NextVideoReplaceAt(); }
  bool IsStillThere() const override {
    // The contract's id must still lead to this very slot, and the slot must not be away.
    return _model->TryGet(_data->Definition->ShipContractId()) == _data && !_data->IsAway();
  }
  // So a ship contract never puts the popup in its info state: it is either free now or waiting.
  bool IsReplaceable(DateTime) const override { return true; }
  TimeSpan TimeUntilFree(DateTime now) const override {
    return _model->CanReplaceContract(now) ? TimeSpan::Zero() : _model->GetTimeUntilNextContractReplacement(now);
  }
  void Replace() const override {
    Context.ProcessCommand(ShipContractReplaceInput{_data->Definition->ShipContractId()});
  }
  void ReplaceInstantly(std::int32_t paidWith) const override {
    Context.ProcessCommand(ShipContractReplaceInstantlyInput{_data->Definition->ShipContractId(), paidWith});
  }

  engine::Ref<IShipContractModel> _model;
  Shared<ShipContractSlotData> _data;
};

}  // namespace

void ReplacePopupBehaviour::Init(const Shared<JobData>& job) {
  Show(std::make_shared<ReplacePopupJobStrategy>(*Context(), job));
}

void ReplacePopupBehaviour::Init(const Shared<IBuildingData>& building) {
  using InCityLoop = ReplacePopupCityBuildingUpgradeTaskStrategy<ICityLoopModel, ReplaceUpgradeTaskData,
                                                                 ReplaceUpgradeTaskInstantlyData>;
  using InCity = ReplacePopupCityBuildingUpgradeTaskStrategy<ICityBuildingModel, UpgradeTaskReplaceCityBuildingInput,
                                                             UpgradeTaskReplaceInstantlyCityBuildingInput>;
  // The runtime type of the building picks the city, and with it the model and commands. A null
  // building fails the cast, goes on to InCity and throws there in Require.
  if (dynamic_cast<CityLoopBuildingData*>(building.get()) != nullptr)
    return Show(std::make_shared<InCityLoop>(*Context(), building));
  Show(std::make_shared<InCity>(*Context(), building));
}

void ReplacePopupBehaviour::Init(const TaskRelationData& task) {
  Show(std::make_shared<ReplacePopupTaskListStrategy>(*Context(), task));
}

void ReplacePopupBehaviour::Init(const Shared<ShipContractSlotData>& slot) {
  Show(std::make_shared<ReplacePopupShipContractStrategy>(*Context(), slot));
}

void ReplacePopupBehaviour::Show(std::shared_ptr<ReplacePopupStrategy> strategy) {
  // Marks which subject the popup shows now. The refreshes use it, and replaceFor compares with it
  // when a payment ends.
  _strategy = strategy;
  HeaderText->Value = LocalizationProvider::Translate(strategy->Of.HeaderKey);
  AreYouSureText->Value = LocalizationProvider::Translate(strategy->Of.QuestionKey);

  // The action shares ownership of its strategy. If the subject is gone by the time of the click,
  // no command is sent and the popup still closes.
  ReplaceButton->OnClick.Set([this, strategy] {
    if (strategy->IsStillThere()) strategy->Replace();
    OnClosePopup();
  });
  // A payment is for what it was begun for, whatever the popup shows by its end.
  const auto replaceFor = [this, strategy](std::int32_t articleId) {
    if (strategy->IsStillThere()) strategy->ReplaceInstantly(articleId);
    // Suppose a gem payment began for one job and the popup was then set up for another. The first
    // job is replaced if it is still there, but the strategies differ, so the popup stays open for
    // the second.
    if (_strategy == strategy) OnClosePopup();
  };
  // The time of the next video is read once here; the later refreshes do not pass it on again.
  VideoRewardButton->Init(
      VideoRewardButtonBehaviour::Type::Claim, strategy->Of.Video, strategy->NextVideoAt(),
      engine::Delegate<DateTime>([replaceFor](DateTime) { replaceFor(SpecialArticles::VideoReward); }).OwnedBy(this));
  // Read once for both the button and the payment, so the amount charged is the amount shown.
  const std::int32_t gems = Context()->Definitions().GetReplacementDefinition(strategy->Of.Price)->ReplaceGemAmount;
  const auto replaceForGems = engine::Delegate<>([replaceFor] { replaceFor(SpecialArticles::Gems); }).OwnedBy(this);
  // A click only starts the payment. The replacement is in the callback handed to PayWithGems.
  SpeedUpButton->InitBuyWithArticles({SpecialArticles::Gems, gems}, [gems, replaceForGems] {
    Context()->PaymentConfirmationManager->PayWithGems(gems, replaceForGems);
  });
  // Sets the state at once; without this the popup would keep its former state until Update lets a
  // refresh through.
  strategy->RefreshValues(*this);
}

void ReplacePopupBehaviour::UpdateTimeDependentElements(std::optional<TimeSpan> remainingTime) {
  // None means there is no wait to show, so the time text is left as it was.
  if (!remainingTime) return MainStateMachine->SetState(StateInfo);
  // Only exactly zero counts as free, which is why the strategies answer TimeSpan::Zero() as soon
  // as their model allows the replacement. With 90 seconds left the state is StateWaiting.
  MainStateMachine->SetState(*remainingTime == TimeSpan::Zero() ? StateReplace : StateWaiting);
  RemainingTimeText->Value = FormatExtensions::FormatTime(*remainingTime);
}

void ReplacePopupBehaviour::Update() {
  // Before the first Init there is no strategy to ask, and a popup that is closing keeps its last
  // state. LowPriorityPrimeUpdate decides which of the remaining updates do a refresh.
  if (_strategy && !IsClosing() && UpdateState::LowPriorityPrimeUpdate()) _strategy->RefreshValues(*this);
}
