/*
 * Turns data into JSON and passes it to the backend, then to listeners of OnSetExternalData.
 * Reading goes the other way only for JSON the caller already has, as nothing can be fetched from
 * the backend.
 */
#pragma once
#include "Engine/Data/Json.hpp"
#include "MirvexExtensions/MirvexBackend.hpp"
#include "MirvexExtensions/MirvexDebug.hpp"

namespace Game::inline MirvexExtensions {

// Hands named data to the backend.
class LumoBridge {
 public:
  Event<const std::string&, const std::string&> OnSetExternalData;  // name and JSON

  template <class T>
  void SetExternalData(const std::string& name, const T& data) {
    // Serialized once, so backend and listeners get the same text.
    const std::string json = SerializeData(data);
    _backend->SetExternalData(name, json);
    OnSetExternalData(name, json);
  }
  std::optional<std::string> GetData(const std::string&) const {
    MirvexDebug::Log("[LumoBridge][GetData] Getting native data is not supported yet.");
    return std::nullopt;
  }

  template <class T>
  static std::string SerializeData(const T& data) {
    return ToJson(data);
  }
  // Nothing for an empty text, and for one that doesn't fit.
  template <class T>
  static std::optional<T> DeserializeData(const std::string& name, const std::string& json) try {
    // Only a DataError turns into nothing; other exceptions reach the caller.
    return FromJsonStrictly<std::optional<T>>(json);
  } catch (const DataError& error) {
    MirvexDebug::LogError("[LumoBridge][DeserializeData] name: " + name + ", message: " + error.what());
    return std::nullopt;
  }

 private:
  Inject<MirvexBackend> _backend;
};

}  // namespace Game::inline MirvexExtensions
