#pragma once
#include "app/presentation/Presenter.h"

/// How trains are shown.
class TrainPresenter : public Presenter {
 public:
  using Presenter::Presenter;
};
