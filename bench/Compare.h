#pragma once
#include <benchmark/benchmark.h>

#include <string>

using Measure = void (*)(benchmark::State&);

enum class Clock {
  Processor,  ///< what our own thread works
  Reported,   ///< what the measure says with SetIterationTime: for other programs
};

/// Measures something of ours beside a yardstick in the same run, so that the machine does not matter. The run ends
/// with a table of the ratios, and fails when one is above its limit. Made by a variable of each subject's file:
///
///   const Comparison events("event with 10 handlers", MeasureEvent, MeasureFunctions, 3);
struct Comparison {
  Comparison(std::string name, Measure ours, Measure yardstick, double most, Clock clock = Clock::Processor);

  std::string Name;
  double Most;
};
