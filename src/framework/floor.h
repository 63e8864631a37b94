#pragma once

#include <string>
#include <vector>

namespace Vantor {

class IDbContext;
class TypeRegistry;

void DescribeFramework(TypeRegistry& types);

// Every language has the terms of English and no others, each with the same placeholders.
void CheckTexts(const IDbContext& configs, std::vector<std::string>& faults);

// Every track of the music exists, and lasts longer than it takes to fade away.
void CheckMusic(const IDbContext& configs, std::vector<std::string>& faults);

} // namespace Vantor
