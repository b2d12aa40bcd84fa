#pragma once

#include "model/definitions/ContractorDefinition.h"
#include "ui/framework/tabs/TabbedPopup.h"
#include "ui/framework/widgets/BackgroundImageBehaviour.h"
#include "ui/framework/widgets/ContractorSkeletonBehaviour.h"

/// A tabbed popup in the colours of a contest, with its host beside the pages.
class PresentedPopup : public TabbedPopup {
 public:
  engine::Ref<ContractorSkeletonBehaviour> ContractorSkeleton;

 protected:
  void InitVisuals(const PresentationDefinition& look) const {
    Background->Color = look.BackgroundColor();
    BackgroundImage->Set(look);
    ContractorSkeleton->Init(*Context()->Definitions().Get<ContractorDefinition>(look.ContractorId));
  }

  BOOST_DESCRIBE_CLASS(PresentedPopup, (TabbedPopup), (ContractorSkeleton), (), ())
};
