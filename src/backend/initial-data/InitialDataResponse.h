#pragma once
#include <string>
#include <vector>

#include "backend/requests/ResponseData.h"
#include "model/core/InitialData.h"

/// The record that a section is read into, by data name: the models' own, unless another has been added.
class InitialDataConverter {
 public:
  static void Add(const std::string& dataName, const reflect::Type& type);
  /// None for a name that nobody knows.
  static const reflect::Type* Find(const std::string& dataName);
};

/// One section of the player's state, read into the record of its data name; empty for an unknown name.
struct InitialDataEnvelope {
  std::string Type;
  reflect::Value InitialData;

  void ReadJson(const boost::json::value& json);
  void WriteJson(boost::json::value& json) const;
};

struct InitialDataResponse : ResponseData {
  std::vector<InitialDataEnvelope> Data;
};
BOOST_DESCRIBE_STRUCT(InitialDataResponse, (ResponseData), (Data))

/// Takes the answers that make up the player's state.
class IDataParser {
 public:
  virtual ~IDataParser() = default;
  virtual void ParseData(const InitialDataResponse& response) = 0;
};

/// Collects them for the models. A later section replaces an earlier one of its name.
class InitialDataCollector final : public IDataParser {
 public:
  void ParseData(const InitialDataResponse& response) override;
  InitialData Collected;
};
