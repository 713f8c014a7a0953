#include <gtest/gtest.h>
#include "foundation/text/guid.h"
#include "persistence/cloud/protocol.h"

namespace Mirk {
namespace {

// Game and server work it out apart, and players' copies lie under it for good.
TEST(Cloud, WhoSomebodyIsFollowsFromHisKey) {
    EXPECT_EQ(Cloud::playerID("3f2504e0-4f89-41d3-9a0c-0305e82c3301"), "w16362f566387b3cf5a6e92fb0a986c76");
    EXPECT_TRUE(Cloud::isKey(NewGuid()));
    for (const char* wrong : {"", "3F2504E0-4F89-41D3-9A0C-0305E82C3301", "3f2504e04f8941d39a0c0305e82c3301", "3f2504e0-4f89-41d3-9a0c-0305e82c330g"}) EXPECT_FALSE(Cloud::isKey(wrong)) << wrong;
}

}  // namespace
}  // namespace Mirk
