#pragma once

#include "base/log.h"

#include <string>
#include <vector>

// Everything of a level that is logged while this lives.
class LogLines {
public:
    explicit LogLines(Vantor::LogLevel level = Vantor::LogLevel::Error)
        : _subscription(Vantor::Log::Written().Subscribe([this, level](const Vantor::LogLine& line) {
              if (line.Level == level) Lines.push_back(line.Text);
          })) {}

    std::vector<std::string> Lines;

private:
    Vantor::Subscription _subscription;
};
