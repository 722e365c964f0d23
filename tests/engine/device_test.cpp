/*
 * Checks the exchange with the device: Device::Call returns a result at once, while a message sent
 * with Device::Send waits until Device::Run hands it to a method of a named node. AdvertListener
 * writes what reaches it into heard, which SetUp empties for each test.
 */
#include "engine/device/device.h"

#include <filesystem>

#include "engine/files/files.h"
#include "tests/support/engine_fixture.h"

namespace {

std::string heard;

class AdvertListener : public Component {
public:
    void Callback(std::string text) { heard += text + " "; }
    void ClickBack() { heard += "back "; }
    void Broken() { Ref<Node>()->Destroy(); }
    CALLS(Callback, ClickBack, Broken)
};

class DeviceTest : public StageTest {
protected:
    void SetUp() override {
        Components::Add<AdvertListener>();
        StageTest::SetUp();
        heard.clear();
    }
};

}  // namespace

TEST_F(DeviceTest, AnswersComeInALaterFrame) {
    Device::SetResponder([](std::string_view, std::string_view method, const auto& arguments) {
        Device::Send("Adverts", "Callback", std::string(method) + ":" + arguments.at(0));
        return std::string("1");
    });
    EXPECT_EQ(Device::Call("adverts", "showRewardVideo", {"hint"}), "1");
    EXPECT_EQ(heard, "");
    Device::Run();
    EXPECT_EQ(heard, "") << "the listener may still be made in this frame";
    Build("Other\n  + AdvertListener\nAdverts active=no\n  + AdvertListener\n");
    // The message was kept while no Adverts existed, and it reaches the node though that is
    // inactive.
    Device::Run();
    EXPECT_EQ(heard, "showRewardVideo:hint ");
    Device::Run();
    EXPECT_EQ(heard, "showRewardVideo:hint ");
}

TEST_F(DeviceTest, StrangeMessagesDoNoHarm) {
    Build("Adverts\n  + AdvertListener\n");
    Device::Send("Nobody", "Callback", "a");
    Device::Send("Adverts", "callback", "b");
    Device::Send("Adverts", "Broken", "");
    Device::Send("Adverts", "ClickBack", "ignored");
    Device::Run();
    // A message without a listener is first kept for a later frame, so its fault needs a second
    // run. The three faults are the missing node, the method in the wrong case and the call on an
    // empty Ref.
    Device::Run();
    EXPECT_EQ(heard, "back ");
    EXPECT_EQ(TakeFaults().size(), 3u);
}

TEST_F(DeviceTest, RecordsEachCallAsALine) {
    const std::string path = testing::TempDir() + "calls.jsonl";
    Device::RecordTo(path);
    Device::Call("utilities", "showToast", {"金币 \"+5\""});
    Device::Call("activity", "ShowNative");
    // Only the method and its arguments are written, not the target, and quotes are escaped.
    EXPECT_EQ(
        Files::Read(path),
        "{\"call\":\"showToast\",\"args\":[\"金币 \\\"+5\\\"\"]}\n{\"call\":\"ShowNative\",\"args\":[]}\n");
    std::filesystem::remove(path);
}
