#pragma once
#include "app/presentation/Presenter.h"

/// How players are shown.
class PlayerPresenter : public Presenter {
 public:
  using Presenter::Presenter;
};
