#pragma once
#include "engine/ui/Text.h"
#include "model/jobs/JobModel.h"
#include "ui/popups/dispatch/SendToTripPopupBehaviour.h"

struct ContractorDefinition;

/// Base of the popups of a job: they close when it is collected or goes away. Open one, then Init.
class SendToJobPopupBase : public SendToTripPopupBehaviour {
 public:
  /// `initSkeleton` loads the contractor's figure too.
  void Init(Shared<JobData> job, bool initSkeleton = true);
  void OnOpenPopup(const PopupArgs& args) override;
  void OnClose() override;

 protected:
  virtual void InitContractor() {}
  void Refresh() override;
  /// Whether the popup closes when this job is collected.
  virtual bool EndsWith(const JobData& collected) const;
  Row<ContractorDefinition> Contractor() const;
  /// Says whether the model took it.
  static bool Collect(const JobData& job);

  Shared<JobData> _initialJobData;

 private:
  template <class E>
  void OnJobGone(const E& event) {
    if (event.Job == _initialJobData) OnClosePopup();
  }
  void OnJobRewardCollected(const JobModel::OnJobRewardCollectedEvent& event);

  engine::Ref<engine::Text> TripTimeText;
  BOOST_DESCRIBE_CLASS(SendToJobPopupBase, (SendToTripPopupBehaviour), (), (), (TripTimeText))
};
