#include "data/definitions/named_content.h"

#include "base/text/format.h"
#include "data/definitions/record_visit.h"
#include "engine/assets.h"
#include "engine/text/texts.h"

#include <algorithm>

namespace Vantor {

namespace {

std::string FaultOfMember(const IDbEntity& record, std::string_view member, std::string_view fault) {
    const RecordPlace whole;
    return DescribeFault(record, {.Above = &whole, .Name = member}, fault);
}

} // namespace

void CheckTerm(
    const IDbEntity& record, std::string_view member, std::string_view term, std::vector<std::string>& faults) {
    for (const std::string& language : Engine::Texts::Languages()) {
        if (!Engine::Texts::Find(term, language))
            faults.push_back(FaultOfMember(record, member, Text::Format("There is no '{0}' in {1}", term, language)));
    }
}

void CheckAsset(const IDbEntity& record, std::string_view member, std::string_view folders, std::string_view address,
    std::vector<std::string>& faults) {
    if (!std::ranges::binary_search(Engine::Assets::Addresses(folders), address))
        faults.push_back(FaultOfMember(record, member, Text::Format("There is no '{0}' in {1}", address, folders)));
}

} // namespace Vantor
