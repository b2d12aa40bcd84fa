#pragma once
#include "model/definitions/ContractorDefinition.h"
#include "model/definitions/Definitions.h"
#include "ui/framework/animation/ContractorSkeletonBehaviour.h"
#include "ui/framework/pictures/BackgroundImageBehaviour.h"
#include "ui/framework/tabs/TabbedPopup.h"

/// A tabbed popup in the colours of a contest, with its host beside the pages.
class PresentedPopup : public TabbedPopup {
 public:
  engine::Ref<ContractorSkeletonBehaviour> ContractorSkeleton;
  /// For a host without an animated figure.
  engine::Ref<engine::Image> ContractorImage;

 protected:
  void InitVisuals(const PresentationDefinition& look) const {
    Background->Color = look.BackgroundColor();
    BackgroundImage->Set(look);
    const Row<ContractorDefinition> host = Context()->Definitions().Get<ContractorDefinition>(look.ContractorId);
    ContractorSkeleton->Init(*host);
    ContractorImage->Sprite = Context()->AssetManager->GetContractorSprite(host->Id);
    ContractorImage->SetEnabled(host->Skeleton.empty());
  }

  BOOST_DESCRIBE_CLASS(PresentedPopup, (TabbedPopup), (ContractorSkeleton, ContractorImage), (), ())
};
