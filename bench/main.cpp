/*
 * Registers each comparison as two benchmarks, runs everything in mixed order and prints the ratio
 * of the best times. The name with its suffix ties the steps together: the constructor registers
 * under it, the reporter stores the best time under it, and main looks it up again. The program
 * returns 0 when all limits hold, 1 when one is exceeded and 2 for an unknown argument.
 */
#include <algorithm>
#include <cstdio>
#include <map>
#include <vector>

#include "Compare.h"

namespace {

// Comparisons are made before main, in an order between files that C++ leaves open. A static
// inside a function is made at its first use, so the list is there for whichever comes first.
std::vector<Comparison>& Comparisons() {
  static std::vector<Comparison> all;
  return all;
}

/// Keeps the best times beside what it prints: other programs can only slow a measure down.
class Reporter : public benchmark::ConsoleReporter {
 public:
  void ReportRuns(const std::vector<Run>& runs) override {
    ConsoleReporter::ReportRuns(runs);
    for (const Run& run : runs) {
      if (run.aggregate_name != "best") continue;
      // The library puts a time type in the name only for other clocks than processor time, here
      // for Clock::Reported.
      const bool isReported = !run.run_name.time_type.empty();
      Best[run.run_name.function_name] = isReported ? run.GetAdjustedRealTime() : run.GetAdjustedCPUTime();
    }
  }
  std::map<std::string, double> Best;
};

}  // namespace

Comparison::Comparison(std::string name, Measure ours, Measure yardstick, double most, Clock clock)
    : Name(std::move(name)), Most(most) {
  for (const auto& [suffix, measure] : {std::pair(": ours", ours), std::pair(": yardstick", yardstick)}) {
    auto* const registered = benchmark::RegisterBenchmark((Name + suffix).c_str(), measure);
    // A fixed count, because such runs are long: 3 iterations in 9 repetitions are 27 timed runs
    // for each side.
    if (clock == Clock::Reported) registered->UseManualTime()->Iterations(3)->Unit(benchmark::kMillisecond);
    registered->Repetitions(9)->ReportAggregatesOnly()->ComputeStatistics(
        "best", [](const std::vector<double>& times) { return *std::min_element(times.begin(), times.end()); });
  }
  Comparisons().push_back(*this);
}

int main(int count, char** arguments) {
  std::vector<char*> all(arguments, arguments + count);
  std::string interleaved = "--benchmark_enable_random_interleaving=true";
  // Goes in right behind the program's name, so the same flag on the command line comes later and
  // wins.
  all.insert(all.begin() + 1, interleaved.data());
  count = static_cast<int>(all.size());
  benchmark::Initialize(&count, all.data());
  if (benchmark::ReportUnrecognizedArguments(count, all.data())) return 2;
  Reporter reporter;
  benchmark::RunSpecifiedBenchmarks(&reporter);

  int missed = 0;
  for (const Comparison& comparison : Comparisons()) {
    const auto ours = reporter.Best.find(comparison.Name + ": ours");
    const auto yardstick = reporter.Best.find(comparison.Name + ": yardstick");
    // A filter on the command line can leave out a side; then there is nothing to compare, and it
    // is no miss.
    if (ours == reporter.Best.end() || yardstick == reporter.Best.end()) continue;
    const double ratio = ours->second / yardstick->second;
    std::printf("%-60s %6.2f times, at most %.2f%s\n", comparison.Name.c_str(), ratio, comparison.Most,
                ratio > comparison.Most ? "   MISSED" : "");
    missed += ratio > comparison.Most ? 1 : 0;
  }
  return missed == 0 ? 0 : 1;
}
