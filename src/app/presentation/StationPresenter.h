#pragma once
#include "app/presentation/Presenter.h"

/// How the station is shown.
class StationPresenter : public Presenter {
 public:
  using Presenter::Presenter;
};
