/*
 * Stands in for the SDK and leaves its timing to the test. Start and ShowAd keep the functions
 * they are given, and the test calls step and close when it wants progress or the end of an ad.
 * The other fields set the answers or record what was asked.
 */
#pragma once
#include "MirvexExtensions/MirvexBackend.hpp"

namespace Game {

// The SDK's other side as a test wants it. Bind it before the installers do:
//
//   container.BindExisting<FakeBackend, MirvexBackend>(backend);
//   backend.document.game_settings.ab_config = R"({"flags":[]})";
struct FakeBackend : MirvexBackend {
  void Start(std::function<void(int)> report) override { step = report; }
  const RemoteConfig* Document() const override { return hasDocument ? &document : nullptr; }

  bool IsAdAvailable(AdKind, const std::string& place) override {
    // Counts the questions that get through to the backend, which shows whether a caller kept an
    // earlier answer.
    ++questions;
    return place != "none";
  }
  bool ShowAd(AdKind, const std::string&, std::function<void(bool)> onClosed) override {
    // A refused ad leaves close as it was, so it may still belong to an earlier one.
    if (!refuses) close = onClosed;
    return !refuses;
  }
  MirvexStore& Store() override { return store ? *store : throw std::logic_error("this test has no store"); }
  void TrackEvent(const MirvexEvent& event) override {
    // Just the first number is kept: name "a", tag "b" and 3 become "a b 3".
    events.push_back(event.name + " " + event.tag + " " + std::to_string(event.numbers[0]));
  }

  const std::string* FindText(std::string_view key) const override { return texts.Find(key); }
  std::string Language() const override { return language; }
  bool OverrideLanguage(const std::string&) override { return false; }

  std::function<void(int)> step;
  bool hasDocument = true;
  RemoteConfig document;

  MirvexStore* store = nullptr;
  bool refuses = false;
  int questions = 0;  // about ads
  std::function<void(bool)> close;

  std::vector<std::string> events;
  OrderedMap<std::string, std::string> texts;
  std::string language = "en";
};

}  // namespace Game
