#pragma once
#include "model/definitions/DefinitionBase.h"
#include "ui/shop2019/ISpecialOffer.h"
#include "ui/shop2019/cards/OfferWideElementBehaviour.h"
#include "ui/shop2019/cards/SpecialOfferWideElementBehaviour.h"

struct ContainerDefinition;

/// A pack around one container, with a subtitle. A tap takes it to the turntable.
class SpecialOfferWideSingleContainerElementBehaviour : public SpecialOfferWideElementBehaviour {
 public:
  engine::Ref<engine::Text> SubtitleText;  ///< may be none
  std::vector<engine::Ref<engine::Graphic>> ColorableTexts;

  void Init(const Shared<SpecialOffer>& offer) override;

 private:
  void OnBuyButtonClicked() override;
  Row<ContainerDefinition> GetFirstContainer() const;

  BOOST_DESCRIBE_CLASS(SpecialOfferWideSingleContainerElementBehaviour, (SpecialOfferWideElementBehaviour),
                       (SubtitleText, ColorableTexts), (), ())
};
