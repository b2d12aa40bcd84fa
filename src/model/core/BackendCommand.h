#pragma once
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "reflect/Type.h"

/// What the class of a pushed command is registered with.
struct BackendCommandAttribute {
  std::string CommandName;  ///< on the wire: "Map:NewJob"
  /// Where two commands share a name: this one takes the data that has this member.
  std::string DataMember = {};
};

template <class TModuleContext>
class IBackendCommand {
 public:
  virtual ~IBackendCommand() = default;
  virtual void Run(TModuleContext& context, const void* data) = 0;
};

/// Base of every command that the server pushes, over its data record:
///
///   struct NewJobReceivedData {
///     Shared<JobSessionData> Job;
///   };
///   BOOST_DESCRIBE_STRUCT(NewJobReceivedData, (), (Job))
///
///   class NewJobReceivedCommand : public BackendCommandBase<GameModelContext, NewJobReceivedData> {
///     void Execute(const NewJobReceivedData& data) override { Context().Get<JobModel>()->AddJob(data.Job); }
///   };
///
/// The record belongs to the command: a model may keep the shared records in it. What a command throws is logged, and
/// the next one runs. One instance serves every push: no state of its own.
template <class TModuleContext, class TData>
class BackendCommandBase : public IBackendCommand<TModuleContext> {
 public:
  using Data = TData;

  void Run(TModuleContext& context, const void* data) final {
    _context = &context;
    Execute(*static_cast<const TData*>(data));
  }

 protected:
  virtual void Execute(const TData& data) = 0;
  TModuleContext& Context() const { return *_context; }

 private:
  TModuleContext* _context = nullptr;
};

/// The pushed commands by wire name, for whoever receives them.
class BackendCommandRegistry {
 public:
  struct Entry {
    const reflect::Type* DataType;
    std::string ClassName;
    BackendCommandAttribute Attribute;
  };

  virtual ~BackendCommandRegistry() = default;

  /// The command that takes such data, or none.
  const Entry* Find(std::string_view commandName, const boost::json::value& data) const;
  /// Reads the data and applies it. Throws reflect::JsonError for data of a wrong form, and what the command throws.
  /// `complete` may add to the record what does not come with the data.
  void Execute(
      const Entry& entry, const boost::json::value& data,
      reflect::FunctionRef<void(void* record)> complete = [](void*) {});
  const std::vector<Entry>& Entries() const { return _entries; }

 protected:
  /// False, with an error line, when another command takes this data record already.
  bool TryAdd(const reflect::Type& dataType, std::string className, BackendCommandAttribute attribute);
  virtual void Run(std::size_t index, const void* data) = 0;

 private:
  std::vector<Entry> _entries;
};

/// The pushed commands over one context. Each subject lists its own in a function that the build finds:
///
///   void RegisterJobBackendCommands(BackendCommands& commands) {
///     commands.Add<NewJobReceivedCommand>({.CommandName = "Map:NewJob"});
///   }
template <class TModuleContext>
class ContextBackendCommands final : public BackendCommandRegistry {
 public:
  explicit ContextBackendCommands(TModuleContext& context) : _context(context) {}

  /// A later command of the same name replaces the earlier one.
  template <class Command>
  void Add(BackendCommandAttribute attribute) {
    if (TryAdd(reflect::TypeOf<typename Command::Data>(), reflect::NameOf(typeid(Command)), std::move(attribute))) {
      _commands.push_back(std::make_unique<Command>());
    }
  }

 private:
  void Run(std::size_t index, const void* data) override { _commands[index]->Run(_context, data); }

  TModuleContext& _context;
  std::vector<std::unique_ptr<IBackendCommand<TModuleContext>>> _commands;  ///< by the entry's index
};

class GameModelContext;
using BackendCommands = ContextBackendCommands<GameModelContext>;
