/*
 * Checks how a picture of 9 by 9 cells is cut into pieces, how pieces are written as text and read
 * back, and at how many cells a star is earned, all without opening a level. Cuts start from fixed
 * seeds, so a failure can be repeated with the same pieces.
 */
#include <gtest/gtest.h>

#include <map>

#include "engine/core/random.h"
#include "game/core/tools/conversions.h"
#include "game/modes/jigsaw/game2_controller.h"
#include "game/modes/jigsaw/pieces/piece_cut.h"
#include "game/modes/jigsaw/pieces/piece_file.h"

namespace {

// Seeding comes first because the cut draws from the shared generator. Only the shape is set, so
// the pieces start as not placed.
std::vector<SavedPiece> Cut(uint64_t seed, const Cells& first = {}) {
    Random::Seed(seed);
    std::vector<SavedPiece> pieces;
    for (const PieceShape& shape : PieceCut::GroupAllMaskTextureUnits(first)) pieces.push_back({shape});
    return pieces;
}

}  // namespace

TEST(JigsawCut, EveryCellIsInOneSmallPieceThatHangsTogether) {
    for (uint64_t seed = 0; seed < 200; seed++) {
        const Cells first = seed % 2 ? Game2Controller::tutorialFirstGroupIndexList : Cells{};
        const std::vector<SavedPiece> pieces = Cut(seed, first);
        if (!first.empty()) ASSERT_EQ(pieces[0].shape.rightGridNodeIndexList, first);
        std::map<Cell, int> covered;
        for (const auto& [shape, placed, right] : pieces) {
            ASSERT_LE(std::max(shape.GetHorizontalSize(), shape.GetVerticalSize()), 3);
            // A bent piece of five cells gives 3 + 3 = 5 + 1. A two by two block gives 4 against 5
            // and fails.
            ASSERT_EQ(shape.GetHorizontalSize() + shape.GetVerticalSize(), shape.Count() + 1)
                << "a block, or a gap";
            // A cell off the board adds 0 and a cell used twice reaches 2, so either one fails the
            // comparison with 1.
            for (const Cell cell : shape.rightGridNodeIndexList)
                ASSERT_EQ(covered[cell] += cell.IsOnBoard(), 1);
        }
        ASSERT_EQ(covered.size(), 81u);
    }
}

TEST(JigsawCut, APieceGrowsFromItsFirstCellUpwardsThenSidewaysToTheDrawnLength) {
    // Shorter pieces must be the beginning of this list, so the order matters as well as the
    // cells.
    const Cells longest{{0, 0}, {1, 0}, {0, 1}, {2, 0}, {0, 2}};
    std::map<int, int> lengths;
    for (uint64_t seed = 0; seed < 1000; seed++) {
        const PieceShape first = Cut(seed)[0].shape;
        ASSERT_EQ(first.rightGridNodeIndexList, Cells(longest.begin(), longest.begin() + first.Count()));
        lengths[first.Count()]++;
    }
    // Length n has weight n - 1. The weights add up to 10, so 1000 seeds should give about 100,
    // 200, 300 and 400 pieces.
    for (const int length : {2, 3, 4, 5}) EXPECT_NEAR(lengths[length], 100 * (length - 1), 45) << length;
}

TEST(JigsawFile, KeepsThePiecesAndWhichLieRight) {
    std::vector<SavedPiece> pieces = Cut(1, Game2Controller::tutorialFirstGroupIndexList);
    pieces[0].placedState = pieces[0].placedResult = pieces[1].placedState = true;
    const std::string text = PieceFile::Write(pieces);
    // A line holds the index, placedState and placedResult, then row and column of each cell: here
    // 4,6 then 5,5 then 5,6 then 6,5.
    EXPECT_TRUE(text.starts_with("0,1,1,4,6,5,5,5,6,6,5\n1,1,0,0,0,1,0")) << text;

    pieces[1].placedState = false;  // it lay wrong
    EXPECT_EQ(PieceFile::Write(PieceFile::Read(text)), PieceFile::Write(pieces));
}

TEST(JigsawFile, OneThatIsNotTheWholePictureCountsAsNone) {
    const std::string text = PieceFile::Write(Cut(1, Game2Controller::tutorialFirstGroupIndexList));
    const auto with = [&](const char* firstLine) {
        return CFunc::Replaced(text, "0,0,0,4,6,5,5,5,6,6,5\n", firstLine);
    };
    // Splitting the first piece in two, with index 9 on both lines, still covers the picture, so
    // it is accepted.
    ASSERT_FALSE(PieceFile::Read(with("9,0,0,4,6,5,5\n9,0,0,5,6,6,5\n")).empty());
    for (const std::string& damaged :
         {std::string(), text.substr(0, text.size() / 2), with("0\n"), with("0,0,0,4,6,5,5,5,6,0,0\n"),
          with("0,0,0,4,6,5,5,5,6,6,-5\n"), with("0,0,0,4,6,5,5,5,6,six\n"), text + text})
        EXPECT_TRUE(PieceFile::Read(damaged).empty()) << damaged;
}

TEST(JigsawStars, StandAtHalfAtThreeQuartersAndAtTheEnd) {
    // Half of 81 is 40.5 and three quarters are 60.75, so the first whole counts that reach them
    // are 41 and 61.
    for (const auto& [cells, stars] : {std::pair{0, 0}, {40, 0}, {41, 1}, {60, 1}, {61, 2}, {80, 2}, {81, 3}})
        EXPECT_EQ(Game2Controller::StarsFor(cells), stars) << cells;
}
