#pragma once
#include <atomic>
#include <cstdint>
#include <filesystem>
#include <fstream>
#include <mutex>
#include <string>

#include "engine/log/Logger.h"

enum class LogLevel : std::int32_t { None = 0, Fatal = 1, Error = 2, Warning = 3, Debug = 4 };
BOOST_DESCRIBE_ENUM(LogLevel, None, Fatal, Error, Warning, Debug)

/// A log sink: takes the messages of the engine's log that its level admits, but none that begin with "nolog".
/// Records come on the thread that logged, possibly several at once.
class Writer {
 public:
  virtual ~Writer();
  Writer(const Writer&) = delete;
  Writer& operator=(const Writer&) = delete;

  /// After it no record comes any more. Derived classes call it in their destructor.
  void Dispose();

  std::atomic<LogLevel> Level;

 protected:
  explicit Writer(LogLevel logLevel);
  /// Begins to receive; derived classes call it at the end of their constructor.
  void Listen();
  virtual void WriteLogMessage(const std::string& tag, const std::string& description, const std::string& stacktrace,
                               engine::LogType type) = 0;

 private:
  void OnLogMessageReceived(const std::string& condition, const std::string& stacktrace, engine::LogType type);
  bool IsLogTypeAllowed(engine::LogType type) const;

  int _listener = 0;
};

/// Takes the tag off again: "[Tag] text" gives "Tag" and "text"; a text without one stays whole.
void SplitCondition(const std::string& condition, std::string& tag, std::string& description);

/// Writes each record to "log.txt" in the data folder.
class FileWriter final : public Writer {
 public:
  FileWriter(LogLevel logLevel, const std::filesystem::path& dataFolder);
  ~FileWriter() override { Dispose(); }

 private:
  void WriteLogMessage(const std::string& tag, const std::string& description, const std::string& stacktrace,
                       engine::LogType type) override;

  std::mutex _mutex;
  std::ofstream _file;
};
