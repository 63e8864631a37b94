#pragma once

#include "guides/base_action.h"
#include "guides/tooltips/tutorial_tooltip_character.h"

// Words over the game. A tooltip that is open already takes the new lines and keeps its speaker.
namespace Client {

// One line, which stays.
class ShowTooltipAction : public BaseAction {
public:
    ShowTooltipAction(TutorialTooltipCharacter character, std::string term)
        : _character(character), _term(std::move(term)) {}

    const std::string& Term() const { return _term; }

private:
    Task<> ExecuteAsync(Container& mission, CancellationToken token) const override;

    const TutorialTooltipCharacter _character;
    const std::string _term;
};

// Lines to tap through. It ends when the tooltip has closed after the last.
class ShowTooltipDialogAction : public BaseAction {
public:
    ShowTooltipDialogAction(TutorialTooltipCharacter character, std::vector<std::string> terms)
        : _character(character), _terms(std::move(terms)) {}

    const std::vector<std::string>& Terms() const { return _terms; }

private:
    Task<> ExecuteAsync(Container& mission, CancellationToken token) const override;

    const TutorialTooltipCharacter _character;
    const std::vector<std::string> _terms;
};

// A text without a speaker, which stays.
class ShowTooltipInfoAction : public BaseAction {
public:
    explicit ShowTooltipInfoAction(std::string term) : _term(std::move(term)) {}

    const std::string& Term() const { return _term; }

private:
    Task<> ExecuteAsync(Container& mission, CancellationToken token) const override;

    const std::string _term;
};

// Lets both go, and does not wait for it.
class HideTooltipAction : public BaseAction {
private:
    Task<> ExecuteAsync(Container& mission, CancellationToken token) const override;
};

} // namespace Client
