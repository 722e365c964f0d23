/*
 * Checks how messages reach handlers registered under a name: in which order, with which
 * arguments, and what happens when a handler fails or is taken away. A Panel writes down what it
 * hears, so its list shows the number and the order of the calls. Registrations last from one
 * message to the next, so the steps within a test build on each other.
 */
#include "game/story/clues/event_dispatcher.h"
#include "tests/support/core_fixture.h"

namespace {

struct Panel : Object {
    std::vector<std::string> heard;
    void Progress(float value) { heard.push_back("progress " + std::to_string(static_cast<int>(value))); }
    void Other(float) { heard.push_back("other"); }
    void Fail(float) { throw std::runtime_error("a handler failed"); }
    void Done() { heard.push_back("done"); }
};

}  // namespace

TEST_F(CoreTest, MessagesReachWhoListens) {
    const std::string name = EventName::UpdateProgressValue;
    Panel panel;
    const Handler<float> progress(&panel, &Panel::Progress), other(&panel, &Panel::Other),
        fail(&panel, &Panel::Fail);
    EventDispatcher::Register(name, progress);
    EventDispatcher::Register(name, fail);
    EventDispatcher::Register(name, other);
    EventDispatcher::Register(name, progress);
    {
        // This panel dies at the end of the block while its handler is still registered, so later
        // messages meet a listener that is gone.
        Panel gone;
        EventDispatcher::Register(name, Handler<float>(&gone, &Panel::Progress));
    }
    EventDispatcher::Send(name, 5.f);
    EXPECT_EQ(panel.heard, (std::vector<std::string>{"progress 5", "other", "progress 5"}));

    panel.heard.clear();
    EXPECT_EQ(TakeFaults().size(), 1u);
    log.clear();
    EventDispatcher::Send(name, 5);  // a whole number is another kind of message
    // Five are registered: progress twice, fail, other, and the one whose panel is gone.
    EXPECT_EQ(Errors(), 5) << "a line for each handler";
    EXPECT_THROW(EventDispatcher::Send(name), std::invalid_argument);
    EXPECT_THROW(EventDispatcher::Register(name, Handler<>(&panel, &Panel::Done)), std::invalid_argument);
    EXPECT_TRUE(panel.heard.empty());

    // Of two equal handlers the later goes. Had the first gone, "other" would be heard before
    // "progress 1".
    EventDispatcher::UnRegister(name, progress);
    EventDispatcher::Send(name, 1.f);
    TakeFaults();
    EXPECT_EQ(panel.heard, (std::vector<std::string>{"progress 1", "other"})) << "the last one went";

    EventDispatcher::UnRegister(name);
    EventDispatcher::Register(name, Handler<>(&panel, &Panel::Done));
    // A handler made anew from the same object and method counts as the same one. With it the name
    // loses its last listener and may take another kind of message.
    EventDispatcher::UnRegister(name, Handler<>(&panel, &Panel::Done));
    EventDispatcher::Register(name, progress);  // the name was free again
    EventDispatcher::CleanUp();
    EventDispatcher::Send(name, 1.f);
    EXPECT_EQ(panel.heard.size(), 2u);
}

TEST_F(CoreTest, AMessageGoesToThoseWhoListenedWhenItWasSent) {
    const std::string name = EventName::Complete_One;
    Panel panel;
    // It removes everyone and then fails, yet Done still hears the first message, because the
    // listeners were settled when it was sent. The second message finds nobody, hence one "done"
    // and one fault.
    EventDispatcher::Register(name, Handler<>(&panel, [&] {
                                  EventDispatcher::UnRegister(name);
                                  throw std::runtime_error("a handler failed");
                              }));
    EventDispatcher::Register(name, Handler<>(&panel, &Panel::Done));
    EventDispatcher::Send(name);
    EventDispatcher::Send(name);
    EXPECT_EQ(panel.heard, std::vector<std::string>{"done"});
    EXPECT_EQ(log.back(), "Complete_One: a handler failed");
    EXPECT_EQ(TakeFaults().size(), 1u);
}

TEST_F(CoreTest, ATextIsATextHoweverItIsWritten) {
    const std::string name = EventName::PlayAudioAction;
    Panel panel;
    const Handler<const std::string&> byReference(
        &panel, [&](const std::string& text) { panel.heard.push_back(text); });
    EventDispatcher::Register(name, byReference);
    EventDispatcher::Register(
        name, Handler<std::string>(&panel, [&](std::string text) { panel.heard.push_back(text + "!"); }));
    EventDispatcher::Send(name, "literal");
    EventDispatcher::UnRegister(name, byReference);
    EventDispatcher::Send(name, std::string("string"));
    EXPECT_EQ(panel.heard, (std::vector<std::string>{"literal", "literal!", "string!"}));
}
