/*
 * Shortens the compiler's spelling of a type for messages. The name comes from type_info or from
 * the signature of a function template, and either way ends in WithoutNamespaces, which copies it
 * and, at each "::", drops the qualifier it has just written.
 */
#include "base/text/type_name.h"

#include <cxxabi.h>

#include <cstdlib>
#include <memory>

namespace Vantor {

namespace {

// Takes the "Client::Finance" or "(anonymous namespace)" off the end of a text.
void RemoveQualifier(std::string& text) {
    // Counts brackets while walking backwards, so a qualifier with arguments goes as a whole:
    // "Foo<A::B>::C" is first cut to "Foo<B>" and then to "C".
    int depth = 0;
    for (; !text.empty(); text.pop_back()) {
        const char last = text.back();
        if (last == '>' || last == ')') ++depth;
        if (depth == 0 && (last == '<' || last == '(' || last == ' ' || last == ',')) return;
        if (last == '<' || last == '(') --depth;
    }
}

std::string WithoutNamespaces(std::string_view fullName) {
    std::string name;
    for (std::size_t i = 0; i < fullName.size(); ++i) {
        if (fullName.substr(i).starts_with("::")) {
            RemoveQualifier(name);
            ++i;
        } else {
            name += fullName[i];
        }
    }
    return name;
}

} // namespace

std::string TypeName(const std::type_info& type) {
    int status = 0;
    // The demangler allocates with malloc, hence free. It returns null on failure, and then the
    // raw name is used.
    const std::unique_ptr<char, decltype(&std::free)> name(
        abi::__cxa_demangle(type.name(), nullptr, nullptr, &status), &std::free);
    return WithoutNamespaces(name ? name.get() : type.name());
}

std::string Detail::TypeNameIn(std::string_view function) {
    // clang: "std::string Vantor::TypeName() [T = Client::FinanceModel]"
    function.remove_prefix(function.find("[T = ") + 5);
    function.remove_suffix(1);
    return WithoutNamespaces(function);
}

} // namespace Vantor
