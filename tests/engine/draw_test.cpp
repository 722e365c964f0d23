/*
 * Checks drawing by its result: a scene built from text is drawn into a window of 200 by 400 in
 * memory, Shoot reads the screenshot back, and At gives the colour at a place. Other tests ask the
 * renderer instead: HasNewPicture tells whether the last frame was drawn anew, WaitsForPictures
 * whether a picture is still missing. Pass moves the clock, which decides when hidden textures are
 * dropped and when the pace slows. Line breaking, tags and the SheetGrid are tested without a
 * window.
 */
#include <unistd.h>

#include <array>
#include <filesystem>
#include <fstream>
#include <random>

#include "engine/core/format.h"
#include "engine/draw/canvas_group.h"
#include "engine/draw/graphic.h"
#include "engine/draw/image.h"
#include "engine/draw/kept_textures.h"
#include "engine/draw/painter.h"
#include "engine/draw/picture_file.h"
#include "engine/draw/renderer.h"
#include "engine/draw/rich_text.h"
#include "engine/draw/sheet_grid.h"
#include "engine/draw/text.h"
#include "engine/draw/text_lines.h"
#include "engine/draw/texture_data.h"
#include "engine/draw/texture_sheets.h"
#include "engine/files/built_in.h"
#include "engine/files/files.h"
#include "engine/input/input.h"
#include "engine/run/loop.h"
#include "engine/run/window.h"
#include "engine/scene/scenes.h"
#include "engine/scene/screen.h"
#include "engine/ui/first_view.h"
#include "tests/support/engine_fixture.h"
#include "tests/support/short_of_memory.h"

namespace {

// Without fonts a Chinese letter is as wide as its size, any other half as wide.
std::vector<std::string> Lines(std::string_view text, float room) {
    // At size 10 a Chinese letter takes 10 and any other 5, so a room of 30 holds three of one
    // kind or six of the other. What isn't ASCII comes back as #, to keep the expected lines
    // short.
    const std::vector<Letter> letters = ReadRichText(text, 10);
    const TextLines set = TextLines::Set(letters, Font::Named("none"), 1.3f, room);
    std::vector<std::string> lines;
    for (const TextLines::Line& line : set.lines) {
        std::string& words = lines.emplace_back();
        for (size_t i = line.first; i < line.end; i++)
            words += letters[i].code < 0x80 ? static_cast<char>(letters[i].code) : '#';
    }
    return lines;
}

using Words = std::vector<std::string>;

class DrawTest : public StageTest {
protected:
    // A window in memory, and one picture in the built-in folder: red on the left, green on the right.
    void SetUp() override {
        StageTest::SetUp();
        Pixels halves{40, 20, 4, {}, {}};
        for (int i = 0; i < 40 * 20; i++)
            for (const int channel : {i % 40 < 20 ? 255 : 0, i % 40 < 20 ? 0 : 255, 0, 255})
                halves.bytes.push_back(static_cast<unsigned char>(channel));
        ASSERT_TRUE(PictureFile::SavePng(folder + "/halves.png", halves));
        builtContent = BuiltIn::Folder();
        BuiltIn::SetFolder(folder);
        ASSERT_TRUE(Window::Open({200, 400, true, "test"}));
        // The canvas is as large as the window, so one canvas unit is one pixel and At needs no
        // scaling.
        Screen::SetReference({200, 400}, 0);
        Input::Wheel({}, 0);  // the player is there: every frame is drawn
        MainLoop::RunFrame();
    }
    void TearDown() override {
        StageTest::TearDown();
        Window::Close();
    }

    // A failed ASSERT in here ends Shoot but not the test that called it, which would go on with
    // an old or empty shot.
    void Shoot() {
        Frame();
        const std::string path = folder + "/shot.png";
        ASSERT_TRUE(Window::SaveScreenshot(path));
        std::ifstream file(path, std::ios::binary);
        shot = PictureFile::Decode(std::string(std::istreambuf_iterator<char>(file), {}), 4096);
        ASSERT_EQ(shot.width, 200);
        ASSERT_EQ(shot.height, 400);
    }
    // "r9 g0 b0": tenths of each channel, at a place in canvas units from the lower left corner.
    std::string At(int x, int y) const {
        // Rows of the picture run from the top, so y is turned round: 350 is row 49, and At(60,
        // 350) starts at byte (49 * 200 + 60) * 4 = 39440. Each channel becomes one digit, 255 a 9
        // and 127 a 4, which lets tests pick a digit by its index.
        const unsigned char* const p = &shot.bytes[static_cast<size_t>((399 - y) * 200 + x) * 4];
        return Format("r{} g{} b{}", p[0] * 9 / 255, p[1] * 9 / 255, p[2] * 9 / 255);
    }

    Pixels shot;
    std::string builtContent;
};

// A blue sheet with a round hole, and one with a soft edge.
class Sheet : public Graphic {
    void Draw(Painter& painter) override {
        // On a sheet of 200 by 100 around 100,300 the holes are centred at 50,300 and 140,300. A
        // radius of 30 makes a circle of a side of 60. Beyond the other hole the sheet gains its
        // full colour over 40 units.
        const Painter::Hole holes[] = {{Rect::Around({-50, 0}, {60, 60}), 30, 0, {}},
                                       {Rect::Around({40, 0}, {20, 20}), 0, 40, {}}};
        painter.FillAround(node->LocalRect(), holes, {0, 0, 1, 1});
    }
};

}  // namespace

TEST(TextTest, BreaksLinesByTheRulesOfChinese) {
    BuiltIn::SetFolder("/nowhere");  // without fonts, all letters of a kind are equally wide
    EXPECT_EQ(Lines("中中中中中", 30), (Words{"###", "##"}));
    EXPECT_EQ(Lines("中中中，中", 30), (Words{"##", "###"})) << "no comma at a line's start";
    EXPECT_EQ(Lines("中中（中）", 30), (Words{"##", "###"})) << "no opening bracket at a line's end";
    EXPECT_EQ(Lines("find the cat", 45), (Words{"find the ", "cat"})) << "the space hangs over the edge";
    // The first letter and cat together need 10 + 15 = 25, more than 20, so the word moves on
    // whole. elephant needs 40 by itself and is cut after four letters.
    EXPECT_EQ(Lines("中cat中", 20), (Words{"#", "cat", "#"}));
    EXPECT_EQ(Lines("elephant", 20), (Words{"elep", "hant"})) << "a word longer than the line";
    EXPECT_EQ(Lines("a\r\n\nb\n", 99), (Words{"a", "", "b", ""}));
    EXPECT_EQ(Lines("", 99), (Words{""}));
}

TEST(TextTest, ReadsTagsAndLeavesTheRest) {
    const auto letters = ReadRichText("<color=#FF0000>a<size=20>b</size></color><b>c</b>", 10);
    ASSERT_EQ(letters.size(), 3u);
    EXPECT_TRUE(letters[0].hasColour && letters[1].hasColour && !letters[2].hasColour);
    EXPECT_EQ(letters[0].colour, (Colour{1, 0, 0, 1}));
    EXPECT_EQ((std::vector{letters[0].size, letters[1].size, letters[2].size}),
              (std::vector{10.f, 20.f, 10.f}));
    EXPECT_TRUE(letters[2].bold);
    // Each of these is ASCII, so as many letters as bytes means that nothing was taken for a tag.
    for (const char* plain : {"a < b > c", "<3", "<unknown>", "</b>", "<size=x>", "<color=#12>"})
        EXPECT_EQ(ReadRichText(plain, 10).size(), std::string_view(plain).size()) << plain;
    // 0xFF never occurs in UTF-8, and E4 B8 is a letter of three bytes cut short; each byte
    // becomes a letter of its own.
    EXPECT_EQ(ReadRichText("\xff\xe4\xb8", 10).size(), 3u) << "broken bytes are shown as such";
}

TEST_F(DrawTest, ShowsPicturesWhereTheyAre) {
    // pos counts from the centre and At from the lower left corner, so 0,150 is 100,350 there, and
    // Whole reaches from 50 to 150 across. Dark and Hidden share a place: if Hidden were drawn,
    // its colours would show over the black.
    Build(R"(
Whole pos=0,150 size=100,40
  + Image sprite=halves
Mirrored pos=0,100 size=100,40 scale=-1,1
  + Image sprite=halves
Half pos=0,50 size=100,40
  + Image sprite=halves kind=bar fill=0.25
Faded pos=0,0 size=100,40
  + CanvasGroup alpha=0.5
  Inner size=100,40
    + RawImage colour=#0000FF
Masked pos=0,-50 size=40,40
  + Mask
  Inner size=100,100
    + RawImage colour=#0000FF
Dark pos=0,-150 size=20,20
  + Image sprite=halves colour=#000000
Hidden pos=0,-150 size=20,20 active=no
  + Image sprite=halves
)");
    Shoot();
    EXPECT_EQ(At(60, 350), "r9 g0 b0");
    EXPECT_EQ(At(140, 350), "r0 g9 b0");
    EXPECT_EQ(At(60, 300), "r0 g9 b0");
    // A quarter of the bar ends at 75, so 80 is empty although it lies in the red half.
    EXPECT_EQ(At(60, 250), "r9 g0 b0");
    EXPECT_EQ(At(80, 250), "r0 g0 b0");
    // Blue at half strength is 127, and 127 * 9 / 255 is cut to 4. The mask checked next ends at
    // 120, so 125 is black though Inner reaches 150.
    EXPECT_EQ(At(100, 200), "r0 g0 b4");
    EXPECT_EQ(At(100, 150), "r0 g0 b9");
    EXPECT_EQ(At(125, 150), "r0 g0 b0");
    EXPECT_EQ(At(100, 50), "r0 g0 b0");
    EXPECT_EQ(Errors(), 0);

    Renderer::DrawFrame();
    EXPECT_FALSE(Renderer::HasNewPicture()) << "a still screen is not drawn again";
    Stage::Find("Whole")->SetActive(false);
    Renderer::DrawFrame();
    EXPECT_TRUE(Renderer::HasNewPicture());
}

TEST_F(DrawTest, GreyedWordsHaveNoColouredRim) {
    BuiltIn::SetFolder(builtContent);  // with fonts
    Build(
        "Words\n  + Text text=一 size=150 outline=12 outlineColour=#2C8238 shadow=0,-9 shadowColour=#2C8238 "
        "grey=0.85\n");
    Shoot();
    int green = 0, brown = 0;
    for (size_t i = 0; i < shot.bytes.size(); i += 4) {
        // The rim's #2C8238 has 86 more green than red, so a rim left in its colour would be
        // counted. The count of brown shows that the words were drawn at all, as an empty picture
        // has no green either.
        const int red = shot.bytes[i], more = shot.bytes[i + 1] - red;
        green += more > 5;
        brown += more < -5;
    }
    EXPECT_EQ(green, 0);
    EXPECT_GT(brown, 1000);
}

TEST_F(DrawTest, CutsHolesAndBlursWhatIsBehind) {
    Build(R"(
Left anchor=0,0,0.5,1 size=0,0
  + RawImage colour=#FF0000
Dim anchor=stretch
  + BackdropBlur colour=#00000000 blur=10
Sheet pos=0,100 size=200,100
)");
    Stage::Find("Sheet")->Add<Sheet>();
    Frame();
    Renderer::DrawFrame();  // takes the picture that is shown from now on
    Stage::Find("Left")->SetActive(false);
    Shoot();
    EXPECT_EQ(At(20, 100), "r9 g0 b0") << "as it was when the blur began to show";
    EXPECT_EQ(At(180, 100), "r0 g0 b0");
    // The edge between red and black lies at 100, where the blur mixes them to about half, a 4.
    const int middle = At(100, 100)[1] - '0';
    EXPECT_TRUE(middle >= 3 && middle <= 5) << At(100, 100);

    // The corner at 25,325 is inside the hole's square of 60 but about 35 from its centre, more
    // than the radius of 30.
    EXPECT_EQ(At(50, 300), "r9 g0 b0") << "inside the round hole";
    EXPECT_EQ(At(25, 325), "r0 g0 b9") << "the corner beside it";
    EXPECT_EQ(At(140, 300), "r0 g0 b0");
    EXPECT_EQ(At(195, 300), "r0 g0 b9");
    // The hole ends at 150 and the soft edge at 190: 170 is halfway and so about half blue, while
    // 195 has the full colour.
    const int soft = At(170, 300).back() - '0';
    EXPECT_TRUE(soft >= 3 && soft <= 6) << At(170, 300);
    EXPECT_EQ(Errors(), 0);
}

TEST_F(DrawTest, OnlyWhatIsOpaqueAndFillsTheScreenHidesWhatIsBehind) {
    // Level fills the screen once. A cover that hides it leaves an overdraw of 1, and one that
    // doesn't makes it 2; the one line left open by the inset costs at most 1/200, within the
    // tolerance of 0.01.
    const std::pair<const char*, float> covers[] = {
        {"Cover anchor=stretch\n  + Image\n", 1},
        {"Cover anchor=stretch\n  + RawImage texture=halves\n", 1},
        {"Cover anchor=stretch\n  + Image colour=#FFFFFF80\n", 2},
        {"Cover anchor=stretch\n  + Image\n  + CanvasGroup alpha=0.9\n", 2},
        {"Cover anchor=stretch inset=0,1,0,0\n  + Image\n", 2},
        {"Cover anchor=stretch\n  + Image sprite=glass\n", 2},
        {"Cover anchor=stretch\n  + Image sprite=air\n", 1},  // it isn't drawn itself
    };
    // glass lacks one step of alpha to be opaque and must not hide Level. air has no alpha, so
    // only Level is drawn and the result is 1 again.
    PictureFile::SavePng(folder + "/glass.png", {1, 1, 4, {9, 9, 9, 254}, {}});
    PictureFile::SavePng(folder + "/air.png", {1, 1, 4, {0, 0, 0, 0}, {}});
    for (const auto& [cover, overdraw] : covers) {
        Build(std::string("Level anchor=stretch\n  + Image colour=#0000FF\n") + cover);
        Shoot();
        EXPECT_NEAR(Renderer::LastCost().overdraw, overdraw, 0.01) << cover;
    }
}

TEST_F(DrawTest, ALargePictureGoesToTheCardOverSeveralFramesAndShowsWhole) {
    constexpr int side = 1600;  // 10 MB: red above, green below
    std::vector<unsigned char> pixels(side * side * 4, 255);
    // In the upper half the comparison adds 1, so green and blue become 0 and red stays; in the
    // lower half it adds 0, and green stays.
    for (size_t i = 0; i < pixels.size(); i += 4) pixels[i + (i < pixels.size() / 2)] = pixels[i + 2] = 0;
    Build("A anchor=stretch\n  + RawImage\n")
        ->GetInChildren<RawImage>()
        ->SetTexture(Texture::FromPixels(side, side, pixels.data()));
    int frames = 0;
    // frames counts the draws: the first shows nothing new yet, the second shows the whole
    // picture. The limit of 10 ends the loop if it never comes.
    do Renderer::DrawFrame();
    while (++frames < 10 && !Renderer::HasNewPicture());
    EXPECT_EQ(frames, 2);
    Shoot();
    EXPECT_EQ(At(100, 395) + " " + At(100, 5), "r9 g0 b0 r0 g9 b0");
}

TEST_F(DrawTest, WhatNobodyShowsLeavesTheCardAndComesBackTheSame) {
    constexpr int side = 600;
    Pixels large{side, side, 4, {}, {}};
    // Red fills the left half and blue the upper one, so the quarters are magenta, blue, red and
    // black.
    for (int i = 0; i < side * side; i++)
        for (const int channel : {i % side < side / 2 ? 255 : 0, 0, i < side * side / 2 ? 255 : 0, 255})
            large.bytes.push_back(static_cast<unsigned char>(channel));
    for (const char* name : {"/one.png", "/other.png"})
        ASSERT_TRUE(PictureFile::SavePng(folder + name, large));
    Build("Card size=100,40\n  + Image sprite=one\nStays pos=0,100 size=100,40\n  + Image sprite=other\n");
    const Ref<Node> away = Stage::Find("Card");
    const auto look = [&] {
        Shoot();
        return At(60, 200) + " " + At(140, 200) + " " + At(60, 300) + " " + At(140, 300);
    };
    const std::string before = look();
    const TextureData& picture = *away->Get<Image>()->GetSprite().texture.data;
    const TextureData& stays = *Stage::Find("Stays")->Get<Image>()->GetSprite().texture.data;
    const auto pass = [&](int seconds) {
        for (; seconds > 0; seconds--) {
            Pass(1);
            Renderer::DrawFrame();
        }
    };
    pass(20);
    EXPECT_TRUE(picture.IsReady()) << "it shows, though the screen is still";
    away->SetActive(false);
    pass(3);
    EXPECT_TRUE(picture.IsReady()) << "the player may come right back";
    pass(10);
    EXPECT_FALSE(picture.IsReady());
    EXPECT_TRUE(stays.IsReady());

    away->SetActive(true);
    // Stops at the first new picture, or when nothing is waited for. The check after it fails if a
    // picture was shown while part of it was still missing.
    do Renderer::DrawFrame();
    while (Renderer::WaitsForPictures() && !Renderer::HasNewPicture());
    EXPECT_FALSE(Renderer::WaitsForPictures()) << "no picture shows a hole";
    EXPECT_EQ(look(), before);

    away->Get<Image>()->GetSprite().texture.data->isPlain = true;
    away->SetActive(false);
    pass(30);
    EXPECT_TRUE(picture.IsReady()) << "a landscape stays while there is memory";
    // isPlain kept the hidden picture for 30 seconds; FreeMemory lets it go, but not the one on
    // the screen.
    Renderer::FreeMemory();
    EXPECT_FALSE(picture.IsReady());
    EXPECT_TRUE(stays.IsReady());
}

TEST_F(DrawTest, APictureThatFindsNoMemoryHoldsNoFrameAndComesWhenThereIsSome) {
    constexpr int side = 2400;  // 23 MB
    const Pixels large{side, side, 4, Pixels::Bytes(size_t{side} * side * 4, 255), {}};
    ASSERT_TRUE(PictureFile::SavePng(folder + "/large.png", large));
    const Sprite sprite = Sprite::BuiltIn("large");
    TextureData& picture = *sprite.texture.data;
    // The workers do the loading, so the answer counts only once they are idle.
    const auto showsIt = [&] {
        picture.Prepare();
        while (Workers::Busy()) usleep(1000);
        return picture.IsReady();
    };
    {
        const ShortOfMemory meanwhile;
        EXPECT_FALSE(showsIt());
        EXPECT_TRUE(picture.HasFailed());
    }
    // Memory is there again since the block ended, but the failure is remembered, and Prepare
    // doesn't try again until LetUnwantedGo has run.
    EXPECT_FALSE(showsIt()) << "each frame would try it";
    KeptTextures::LetUnwantedGo();
    EXPECT_TRUE(showsIt());
}

TEST_F(DrawTest, APageWhosePicturesCameWhileTheFingerWasDownHoldsNoFrame) {
    constexpr int side = 1600;  // 10 MB: three frames' worth
    const Pixels large{side, side, 4, Pixels::Bytes(size_t{side} * side * 4, 255), {}};
    ASSERT_TRUE(PictureFile::SavePng(folder + "/large.png", large));
    Files::Write(folder + "/templates/Page.scene", "Page size=200,200\n  + Image sprite=large\n");
    // The page either waits in the scene, switched off, or is made from its template after the
    // touch; the finger on Door must bring in its pictures both ways.
    for (const char* const opens : {"pages=[Page]\nPage : Page active=no\n", "templates=[Page]\n"}) {
        Build(std::string("Door size=60,60\n  + Image\n  + OpensPages ") + opens);
        Shoot();
        Input::TouchDown(0, Screen::ToPixels({0, 0}));
        for (int i = 0; i < 5; i++) MainLoop::RunFrame();
        Input::TouchUp(0);
        const Ref<Node> page = Stage::Find("Page", true);
        (page ? page : Template("Page").Make())->SetActive(true);
        // One frame has to do: the five with the finger down must have sent the 10 MB already.
        MainLoop::RunFrame();
        EXPECT_TRUE(Renderer::HasNewPicture()) << opens;
        EXPECT_FALSE(Renderer::WaitsForPictures()) << opens;
    }
}

TEST_F(DrawTest, APreparedSceneShowsItsFirstPictureAtOnce) {
    Files::Write(folder + "/scenes/Next.scene", R"(
canvas reference=200,400
Screen anchor=stretch
  + FirstView pages=[Card]
  Card active=no anchor=stretch
    + RawImage texture=halves
)");
    Scenes::Prepare("Next");
    FirstView::Prepare();
    // Five frames pass while Next is only prepared. Its texture has to be on the card by then,
    // since Card is first drawn after the change of scene.
    for (int i = 0; i < 5; i++) MainLoop::RunFrame();
    Scenes::ReleasePrepared();
    Frame();
    Stage::Find("Card", true)->SetActive(true);
    Renderer::DrawFrame();
    EXPECT_TRUE(Renderer::HasNewPicture());
    EXPECT_FALSE(Renderer::WaitsForPictures());
}

TEST_F(DrawTest, ASmallPictureLooksTheSameOnASheetAndByItself) {
    constexpr int width = 40, height = 20;  // a quarter of it is red
    Pixels flag{width, height, 4, {}, {}};
    for (int i = 0; i < width * height; i++)
        for (const int channel : {i % width < width / 4 ? 255 : 0, i % width < width / 4 ? 0 : 255, 0, 255})
            flag.bytes.push_back(static_cast<unsigned char>(channel));
    ASSERT_TRUE(PictureFile::SavePng(folder + "/flag.png", flag));
    for (const bool isPlain : {false, true}) {
        const Task<Texture> loading = Texture::FromFile(folder + "/flag.png");
        while (!loading.IsDone()) Frame();
        loading.Result().data->isPlain = isPlain;
        Build("Flag size=200,100\n  + RawImage\n")->GetInChildren<RawImage>()->SetTexture(loading.Result());
        Shoot();
        // The picture is stretched from 40 to 200, so the red quarter ends at 50. 45 and 55 lie on
        // both sides of that edge, and 1 and 198 would show colours leaking in from a neighbour on
        // the sheet.
        EXPECT_EQ(At(1, 200) + " " + At(45, 200), "r9 g0 b0 r9 g0 b0") << isPlain;
        EXPECT_EQ(At(55, 200) + " " + At(198, 200), "r0 g9 b0 r0 g9 b0") << isPlain;
    }
}

TEST_F(DrawTest, APictureInThePlaceOfOneThatWasNeverSentShowsItself) {
    constexpr int side = 100;
    const auto packed = [](const std::array<unsigned char, 4>& colour) {
        Pixels pixels{side, side, 4, {}, {side, side}};
        for (int i = 0; i < side * side; i++)
            pixels.bytes.insert(pixels.bytes.end(), colour.begin(), colour.end());
        return pixels;
    };
    const auto add = [](const Pixels& pixels) {
        return TextureSheets::Add({side, side}, TextureSheets::Pack(pixels));
    };
    const auto gone = add(packed({255, 0, 0, 255}));
    const auto neighbour = add(packed({255, 0, 0, 255}));  // keeps the sheet alive
    // No frame came between, so the red pixels of gone haven't been sent. If they went out after
    // the green ones that take its place, Card would be red.
    TextureSheets::Free(gone);
    const Texture green(std::make_shared<TextureData>(packed({0, 255, 0, 255})));
    Build("Card size=200,100\n  + RawImage\n")->GetInChildren<RawImage>()->SetTexture(green);
    Shoot();
    EXPECT_EQ(At(100, 200), "r0 g9 b0");
    TextureSheets::Free(neighbour);
}

TEST_F(DrawTest, SmallPicturesMoveTogetherWhenTheyNeedFewerSheets) {
    constexpr int side = 500, count = 9;  // a sheet takes eight
    std::vector<unsigned char> pixels(side * side * 4, 255);
    std::string cards;
    // Card5 stands at 80, which At calls 280, and Card8 at 140, which is 340. Their reds will be
    // 75 and 120, so r2 and r4.
    for (int i = 0; i < count; i++)
        cards += Format("Card{} pos=0,{} size=20,20\n  + RawImage\n", i, i * 20 - 20);
    Build(cards);
    const float others = TextureData::MegabytesOnCard();
    for (int i = 0; i < count; i++) {
        for (size_t k = 0; k < pixels.size(); k += 4) pixels[k] = static_cast<unsigned char>(i * 15);
        const Texture picture = Texture::FromPixels(side, side, pixels.data());
        Stage::Find(Format("Card{}", i))->Get<RawImage>()->SetTexture(picture);
    }
    Shoot();
    const std::string last = At(100, 340);
    const float both = TextureData::MegabytesOnCard() - others;
    // Four of nine go. The five left fit on one sheet, so the second can be given up and the
    // memory halves.
    for (int i = 0; i < count / 2; i++) Stage::Find(Format("Card{}", i))->Destroy();
    for (int i = 0; i < 3; i++) {
        Pass(1);
        Renderer::DrawFrame();
    }
    EXPECT_NEAR(TextureData::MegabytesOnCard() - others, both / 2, 1);
    Shoot();
    EXPECT_EQ(At(100, 340), last);
    EXPECT_EQ(At(100, 280), "r2 g9 b9") << "one that stayed where it was";
}

TEST_F(DrawTest, WithNobodyThereOnlyWhatMovesFastKeepsItsPace) {
    Build("Thing size=20,20\n  + Image sprite=halves\n");
    const Ref<Node> thing = Stage::Find("Thing");
    const auto draws = [] {
        MainLoop::RunFrame();
        return Renderer::HasNewPicture();
    };
    const auto picturesASecond = [&](float speed) {
        int pictures = 0;
        for (int frame = 0; frame < 60; frame++) {
            // A speed of 10 is about 0.17 units in a frame, and 150 is 2.5.
            thing->SetAnchoredPosition({float(frame) * speed / 60 - 90, 0});
            pictures += draws();
        }
        return pictures;
    };
    Input::TouchDown(1, {1, 1});
    Input::TouchUp(1);
    EXPECT_NEAR(picturesASecond(10), 60, 2) << "the player is there";
    Pass(10);
    EXPECT_NEAR(picturesASecond(10), 30, 2);
    EXPECT_NEAR(picturesASecond(150), 60, 2);

    picturesASecond(10);
    while (draws()) thing->SetAnchoredPosition(thing->AnchoredPosition() + Vec2{0.1f, 0});
    // The loop ended on a skipped frame, so the next one is due; the one after that would be
    // skipped again without the touch.
    thing->SetAnchoredPosition({0, 0});
    EXPECT_TRUE(draws());
    thing->SetAnchoredPosition({0.1f, 0});
    Input::TouchDown(1, {1, 1});
    EXPECT_TRUE(draws()) << "in the frame of the touch";
    Input::TouchUp(1);
}

TEST_F(DrawTest, AScreenAtRestNoticesEveryChange) {
    BuiltIn::SetFolder(builtContent);  // with fonts
    const auto text = [] { return Stage::Find("Words")->Get<Text>(); };
    // The changes run in this order on the same scene and add up: two letters are set before one
    // of them is hidden, and the picture is changed last, with the words gone.
    const std::pair<const char*, std::function<void()>> changes[] = {
        {"words", [&] { text()->SetText("两个"); }},
        {"colour", [&] { text()->SetColour({1, 0, 0, 1}); }},
        {"typing", [&] { text()->SetVisibleLetters(1); }},
        {"grey", [&] { text()->SetGrey(1); }},
        {"place", [&] { text()->node->SetAnchoredPosition({9, 0}); }},
        {"order", [&] { text()->node->SetAsFirstSibling(); }},
        {"fading", [&] { text()->node->Get<CanvasGroup>()->alpha = 0.5f; }},
        {"hiding", [&] { text()->SetEnabled(false); }},
        {"picture", [] { Stage::Find("Card")->Get<Image>()->SetAlpha(0.5f); }},
    };
    Build("Card\n  + Image colour=#0000FF\nWords\n  + Text text=一个 size=30\n  + CanvasGroup\n");
    for (const auto& [what, change] : changes) {
        for (int frame = 0; frame < 20; frame++) Renderer::DrawFrame();
        EXPECT_FALSE(Renderer::HasNewPicture()) << "before " << what;
        change();
        Renderer::DrawFrame();
        EXPECT_TRUE(Renderer::HasNewPicture()) << what;
    }
}

TEST(SheetGridTest, WhatIsHandedOutNeverOverlapsAndComesBack) {
    SheetGrid grid;
    // A fixed seed, so a failure comes back in every run. About a third of the lengths are drawn
    // from 8 to 487, the others from 8 to 207.
    std::mt19937 random(1);
    const auto length = [&] { return int(8 + random() % (random() % 3 == 0 ? 480 : 200)); };
    std::vector<Rect> taken;
    const auto giveBack = [&](size_t i) {
        grid.Free({int(taken[i].x), int(taken[i].y)}, int(taken[i].width), int(taken[i].height));
        taken.erase(taken.begin() + std::ptrdiff_t(i));
    };
    for (int turn = 0; turn < 2000; turn++) {
        const int width = length(), height = length();
        const auto spot = grid.Take(width, height);
        if (!spot) {
            float used = 0;
            for (const Rect& rect : taken) used += rect.width * rect.height;
            // With nothing taken this fails too, before the remainder below could divide by 0.
            ASSERT_GT(used, SheetGrid::width * SheetGrid::height * 0.55f) << "it is full too soon";
            giveBack(random() % taken.size());
            continue;
        }
        const Rect rect{float(spot->x), float(spot->y), float(width), float(height)};
        ASSERT_TRUE(rect.Right() <= SheetGrid::width && rect.Top() <= SheetGrid::height);
        for (const Rect& other : taken) ASSERT_FALSE(rect.Overlaps(other));
        taken.push_back(rect);
    }
    while (!taken.empty()) giveBack(0);
    // With all spots given back the whole grid fits as one piece, so free neighbours must have
    // been joined.
    EXPECT_TRUE(grid.Take(SheetGrid::width, SheetGrid::height));
}
