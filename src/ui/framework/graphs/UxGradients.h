#pragma once
#include "utils/interface/Gradients.h"

/// Gradients that start out from black to white.
namespace UxLibrary {

class HorizontalGradient : public ::HorizontalGradient {
 public:
  HorizontalGradient() { _leftColor = {0, 0, 0, 1}; }

  BOOST_DESCRIBE_CLASS(HorizontalGradient, (::HorizontalGradient), (), (), ())
};

class VerticalGradient : public ::VerticalGradient {
 public:
  VerticalGradient() { _topColor = {0, 0, 0, 1}; }

  BOOST_DESCRIBE_CLASS(VerticalGradient, (::VerticalGradient), (), (), ())
};

}  // namespace UxLibrary
