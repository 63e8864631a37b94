/*
 * Checks a storage in memory whose files are added up front, found without regard to case, and can
 * be read and deleted but not written.
 */
#include "base/error.h"
#include "data/dormant/memory_storage_location.h"

#include <gmock/gmock.h>

using namespace Vantor;

TEST(MemoryStorageLocation, KeepsFilesThatCanOnlyBeRead) {
    MemoryStorageLocation memory;
    memory.AddFile("profile", "in memory");
    EXPECT_THROW(memory.AddFile("Profile", ""), ArgumentError);
    std::string read;
    // The view does not own its text, so the contents are copied out inside the callback.
    EXPECT_TRUE(memory.Read("Profile", [&](std::string_view contents) { read = contents; }));
    EXPECT_EQ(read, "in memory");
    EXPECT_THROW(memory.Write("Profile", "").Forget(), InvalidOperationError);
    memory.DeleteAllVersions("Profile");
    EXPECT_THAT(memory.GetAllVersions("Profile"), testing::IsEmpty());
}
