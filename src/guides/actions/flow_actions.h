#pragma once

#include "guides/base_action.h"

#include <string>

// Actions that pace the tutorial and tell how far it has come.
namespace Client {

// Waits for seconds of game time.
class DelayAction : public BaseAction {
public:
    explicit DelayAction(float seconds) : _seconds(seconds) {}

private:
    Task<> ExecuteAsync(Container& mission, CancellationToken token) const override;

    const float _seconds;
};

// Writes a line into the log.
class LogAction : public BaseAction {
public:
    explicit LogAction(std::string text) : _text(std::move(text)) {}

private:
    Task<> ExecuteAsync(Container& mission, CancellationToken token) const override;

    const std::string _text;
};

// Reports "tutorial_<step>".
class AnalyticsEventAction : public BaseAction {
public:
    explicit AnalyticsEventAction(std::string stepId) : _stepId(std::move(stepId)) {}

private:
    Task<> ExecuteAsync(Container& mission, CancellationToken token) const override;

    const std::string _stepId;
};

// Reports "tutorial_<name>". The step stands only in the log.
class AnalyticsSoftTutorialEventAction : public BaseAction {
public:
    AnalyticsSoftTutorialEventAction(std::string tutorialName, int step, std::string stepName)
        : _tutorialName(std::move(tutorialName)), _step(step), _stepName(std::move(stepName)) {}

private:
    Task<> ExecuteAsync(Container& mission, CancellationToken token) const override;

    const std::string _tutorialName;
    const int _step;
    const std::string _stepName;
};

// Reports the start and greys all buttons.
class TutorialStartedAction : public BaseAction {
private:
    Task<> ExecuteAsync(Container& mission, CancellationToken token) const override;
};

// Marks the tutorial as done, gives the buttons their colours back and reports the end.
class TutorialCompletedAction : public LastingAction {
public:
    bool IsDone(const GameTagsModel& tags) const override;

private:
    Task<> ExecuteAsync(Container& mission, CancellationToken token) const override;
};

} // namespace Client
