/*
 * Checks that type names come out without namespaces, also inside template arguments, whether the
 * type is a template parameter or comes from typeid.
 */
#include "base/text/type_name.h"

#include <gtest/gtest.h>

#include <utility>

using namespace Vantor;

namespace Client::Shop {
class Price; // declared only
template <class T> struct Shelf {
    struct Label {};
};
namespace {
struct Secret {};
} // namespace
} // namespace Client::Shop

TEST(TypeNames, HaveNoNamespaces) {
    using namespace Client::Shop;
    EXPECT_EQ(TypeName<Price>(), "Price");
    EXPECT_EQ(TypeName<Shelf<Price>>(), "Shelf<Price>");
    EXPECT_EQ(TypeName<Shelf<Price>::Label>(), "Label");
    // The extra parentheses keep the macro from splitting at the comma.
    EXPECT_EQ((TypeName<std::pair<Secret, Shelf<Secret>*>>()), "pair<Secret, Shelf<Secret> *>");
    EXPECT_EQ(TypeName<int>(), "int");
    EXPECT_EQ(TypeName(typeid(Shelf<Secret>)), "Shelf<Secret>");
}
