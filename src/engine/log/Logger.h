#pragma once
#include <cstdint>
#include <exception>
#include <functional>
#include <string>
#include <string_view>

namespace engine {

enum class LogType : std::int32_t { Error = 0, Assert = 1, Warning = 2, Log = 3, Exception = 4 };

/// The engine's log. Any thread may write; listeners are called on the thread that wrote.
class Logger {
 public:
  using Listener = std::function<void(const std::string& message, const std::string& stack, LogType type)>;

  static void Write(LogType type, std::string_view message, std::string_view stack = {});
  /// Reports a callback that failed: what it was, and the exception's kind and message.
  static void WriteException(std::string_view where, const std::exception_ptr& exception);

  /// With `false` only errors, asserts and exceptions pass: nothing else reaches output or listeners.
  static void SetVerbose(bool verbose);
  /// The same for what this thread writes, whatever the others do.
  static void SetVerboseHere(bool verbose);
  /// Whether messages are also written to the terminal's error stream (on by default).
  static void SetOutput(bool on);

  /// From now on this text is masked wherever a message or stack holds it, whole or cut short: tokens, passwords,
  /// login identities. Texts below 4 characters are left alone.
  static void Hide(const std::string& secret);

  static int AddListener(Listener listener);
  /// After its return the listener is not called any more. Not to be called by a listener.
  static void RemoveListener(int id);
};

/// The kind and message of an exception, as logs show it.
std::string Describe(const std::exception_ptr& exception);

/// Runs one callback; what it throws is logged with `where()` and goes no further.
template <class Callback, class Where>
void Guard(const Where& where, Callback&& callback) {
  try {
    callback();
  } catch (...) {
    if constexpr (std::is_invocable_v<const Where&>) {
      Logger::WriteException(where(), std::current_exception());
    } else {
      Logger::WriteException(where, std::current_exception());
    }
  }
}

}  // namespace engine
