#pragma once
#include "app/presentation/Presenter.h"

/// What the turntable shows.
class TurntablePresenter : public Presenter {
 public:
  using Presenter::Presenter;
};
