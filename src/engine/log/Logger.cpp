/*
 * Writes messages to the error stream and passes them on to listeners, with hidden texts masked
 * first. Write holds a shared lock until the last listener has returned, so threads can log side
 * by side, while Hide, AddListener and RemoveListener need the lock for themselves and wait for
 * running writes. Two flags belong to each thread: one marks that it is telling listeners, the
 * other can silence its lesser messages.
 */
#include "engine/log/Logger.h"

#include <algorithm>
#include <atomic>
#include <cstdio>
#include <map>
#include <memory>
#include <mutex>
#include <set>
#include <shared_mutex>

#include "reflect/Type.h"

namespace engine {
namespace {

struct State {
  // Guards the listeners, the next id and the secrets. The two atomic switches are read without
  // it.
  std::shared_mutex Mutex;
  std::map<int, std::shared_ptr<Logger::Listener>> Listeners;
  int NextId = 1;
  std::set<std::string> Secrets;
  std::atomic<bool> Verbose = true;
  std::atomic<bool> Output = true;
};

State& TheState() {
  // Made at first use, so that constructors of static objects can log too.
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
  // Reached by a number outside the enum, cast to LogType.
  return "log";
}

/// The caller holds the lock.
std::string WithoutSecrets(const State& state, std::string_view message) {
  std::string text(message);
  // The first 12 characters are enough to recognise a secret; a shorter one has to appear whole.
  for (const std::string& secret : state.Secrets) {
    // Messages may show only the beginning of a long text.
    const std::string_view start = std::string_view(secret).substr(0, 12);
    for (std::size_t at = text.find(start); at != std::string::npos; at = text.find(start, at)) {
      // Masks as far as the text follows the secret. With "abcdefghijklmnop" hidden, "id
      // abcdefghijklmn." agrees for 14 letters and becomes "id ***.".
      const auto end =
          std::mismatch(secret.begin(), secret.end(), text.begin() + static_cast<std::ptrdiff_t>(at), text.end());
      text.replace(at, static_cast<std::size_t>(end.first - secret.begin()), "***");
    }
  }
  return text;
}

/// A terminal would obey what others put into their texts.
std::string WithoutControls(std::string text) {
  for (std::size_t i = 0; i < text.size(); ++i) {
    const auto letter = static_cast<unsigned char>(text[i]);
    if ((letter < ' ' && letter != '\n' && letter != '\t') || letter == 0x7f) text[i] = '?';
    // In UTF-8 the control characters U+0080 to U+009F are the byte C2 followed by 80 to 9F. After
    // another first byte the same second byte is part of an ordinary letter and stays.
    const bool isSecondHalf = letter >= 0x80 && letter < 0xa0 && i > 0 && text[i - 1] == '\xc2';
    if (isSecondHalf) text[i - 1] = text[i] = '?';
  }
  return text;
}

/// Set while this thread tells the listeners: what a listener logs itself is written, but told to nobody.
thread_local bool telling = false;
thread_local bool verboseHere = true;

}  // namespace

void Logger::Write(LogType type, std::string_view message, std::string_view stack) {
  State& state = TheState();
  // Faults pass whatever the switches say.
  if (!(state.Verbose && verboseHere) && !IsFault(type)) return;
  // A listener that logs holds the lock already.
  std::shared_lock lock(state.Mutex, std::defer_lock);
  // Taking a shared_mutex twice in one thread is undefined and may block for good when a writer
  // waits in between.
  if (!telling) lock.lock();
  const std::string text = WithoutSecrets(state, message);
  // Control characters are replaced for the terminal alone; listeners get the text with them.
  if (state.Output) std::fprintf(stderr, "%s: %s\n", NameOf(type), WithoutControls(text).c_str());
  // Without this, a listener that logs would be called again by its own message, without end.
  if (telling) return;
  telling = true;
  const std::string trace = WithoutSecrets(state, stack);
  for (const auto& [id, listener] : state.Listeners) {
    try {
      (*listener)(text, trace, type);
    } catch (const std::exception& failure) {
      // Written directly, past Write; the remaining listeners still get their turn.
      std::fprintf(stderr, "error: a log listener failed: %s\n", failure.what());
    }
  }
  telling = false;
}

void Logger::WriteException(std::string_view where, const std::exception_ptr& exception) {
  Write(LogType::Exception, std::string(where) + ": " + Describe(exception));
}

void Logger::SetVerbose(bool verbose) { TheState().Verbose = verbose; }
void Logger::SetVerboseHere(bool verbose) { verboseHere = verbose; }
void Logger::SetOutput(bool on) { TheState().Output = on; }

void Logger::Hide(const std::string& secret) {
  // Masking a very short text would blot out ordinary words.
  if (secret.size() < 4) return;
  State& state = TheState();
  const std::unique_lock lock(state.Mutex);
  state.Secrets.insert(secret);
}

int Logger::AddListener(Listener listener) {
  State& state = TheState();
  const std::unique_lock lock(state.Mutex);
  state.Listeners.emplace(state.NextId, std::make_shared<Listener>(std::move(listener)));
  // Ids count up and the map is sorted by them, so listeners are told in the order they were
  // added.
  return state.NextId++;
}

void Logger::RemoveListener(int id) {
  State& state = TheState();
  // Granted only when no thread is telling listeners, so none is inside this one when it goes. A
  // listener calling this would wait for itself.
  const std::unique_lock lock(state.Mutex);
  state.Listeners.erase(id);
}

std::string Describe(const std::exception_ptr& exception) {
  if (!exception) return "no exception";
  try {
    // An exception_ptr can be looked into only by throwing it again. The typeid of the caught
    // reference then gives the actual class, not std::exception.
    std::rethrow_exception(exception);
  } catch (const std::exception& failure) {
    return reflect::NameOf(typeid(failure)) + ": " + failure.what();
  } catch (...) {
    return "an unknown exception";
  }
}

}  // namespace engine
