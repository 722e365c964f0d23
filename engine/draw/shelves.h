#pragma once
#include <map>
#include <optional>

// Hands out rectangles of a square and takes them back. Those of about one height stand side by side on a
// shelf; an empty shelf goes.
class Shelves {
public:
    struct Spot {
        int x = 0, y = 0;
    };

    explicit Shelves(int side) : side(side) {}
    std::optional<Spot> Take(int width, int height);
    void Free(Spot spot);
    bool IsEmpty() const { return shelves.empty(); }

private:
    struct Item {
        int length;
    };
    struct Shelf {
        int length;                 // its height
        std::map<int, Item> items;  // by x
    };
    std::optional<Spot> TakeOnShelf(int width, int height, int highestShelf);

    int side;
    std::map<int, Shelf> shelves;  // by y
};
