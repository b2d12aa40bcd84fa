#include "engine/log/Logger.h"

#include <atomic>
#include <cstdio>
#include <map>
#include <memory>
#include <mutex>
#include <shared_mutex>

#include "reflect/Type.h"

namespace engine {
namespace {

struct State {
  std::shared_mutex Mutex;
  std::map<int, std::shared_ptr<Logger::Listener>> Listeners;
  int NextId = 1;
  std::atomic<bool> Verbose = true;
  std::atomic<bool> Output = true;
};

State& TheState() {
  static State state;
  return state;
}

bool IsFault(LogType type) { return type != LogType::Warning && type != LogType::Log; }

const char* NameOf(LogType type) {
  switch (type) {
    case LogType::Error: return "error";
    case LogType::Assert: return "assert";
    case LogType::Warning: return "warning";
    case LogType::Log: return "log";
    case LogType::Exception: return "exception";
  }
  return "log";
}

/// Set while this thread tells the listeners: what a listener logs itself is written, but told to nobody.
thread_local bool telling = false;

}  // namespace

void Logger::Write(LogType type, std::string_view message, std::string_view stack) {
  State& state = TheState();
  if (!state.Verbose && !IsFault(type)) return;
  if (state.Output) {
    std::fprintf(stderr, "%s: %.*s\n", NameOf(type), static_cast<int>(message.size()), message.data());
  }
  if (telling) return;
  const std::shared_lock lock(state.Mutex);
  telling = true;
  const std::string text(message);
  const std::string trace(stack);
  for (const auto& [id, listener] : state.Listeners) {
    try {
      (*listener)(text, trace, type);
    } catch (const std::exception& failure) {
      std::fprintf(stderr, "error: a log listener failed: %s\n", failure.what());
    }
  }
  telling = false;
}

void Logger::WriteException(std::string_view where, const std::exception_ptr& exception) {
  Write(LogType::Exception, std::string(where) + ": " + Describe(exception));
}

void Logger::SetVerbose(bool verbose) { TheState().Verbose = verbose; }
void Logger::SetOutput(bool on) { TheState().Output = on; }

int Logger::AddListener(Listener listener) {
  State& state = TheState();
  const std::unique_lock lock(state.Mutex);
  state.Listeners.emplace(state.NextId, std::make_shared<Listener>(std::move(listener)));
  return state.NextId++;
}

void Logger::RemoveListener(int id) {
  State& state = TheState();
  const std::unique_lock lock(state.Mutex);
  state.Listeners.erase(id);
}

std::string Describe(const std::exception_ptr& exception) {
  if (!exception) return "no exception";
  try {
    std::rethrow_exception(exception);
  } catch (const std::exception& failure) {
    return reflect::NameOf(typeid(failure)) + ": " + failure.what();
  } catch (...) {
    return "an unknown exception";
  }
}

}  // namespace engine
