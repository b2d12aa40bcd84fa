#pragma once
#include "app/presentation/PresentationContext.h"
#include "engine/core/Shared.h"
#include "framework/application/VornethBehavior.h"
#include "model/factories/FactoryProductsInfo.h"

struct CompetitionData;

/// A building with a FactoryAnimationHandler, which is told now and then whether there is work.
class AnimatedBuildingBase : public VornethBehavior<PresentationContext> {
 public:
  void Update() override;

 protected:
  virtual void Refresh() = 0;
  void ShowWork(bool isWorking) const;
};

/// Moves and smokes while the factory produces.
class AnimatedFactoryBehaviour : public AnimatedBuildingBase {
 public:
  AnimatedFactoryBehaviour& Init(Shared<FactoryData> data);
  void Start() override;

 private:
  void Refresh() override;

  Shared<FactoryData> _factoryData;
  FactoryProductsInfo _factoryInfo;

  BOOST_DESCRIBE_CLASS(AnimatedFactoryBehaviour, (), (), (), ())
};

/// Moves once its competition has started.
class AnimatedEventBuildingBehaviour : public AnimatedBuildingBase {
 public:
  AnimatedEventBuildingBehaviour& Init(Shared<CompetitionData> competitionData);

 private:
  void Refresh() override;

  Shared<CompetitionData> _competitionData;

  BOOST_DESCRIBE_CLASS(AnimatedEventBuildingBehaviour, (), (), (), ())
};
