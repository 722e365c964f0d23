"""The art library: everything that the picture, skin and skeleton recipes draw with.

shapes  what to paint: masks with a place
paint   how to paint it: gradients, shadows, the clay look, text
icons   ready-made art: icons and fonts from node_modules
place   a level picture in the making: things put down by depth
grounds sky, hills, meadows, paths, water, weather
props   what stands outdoors: bushes, crates, benches, stalls, ...
rooms   what makes a room: walls, floors, windows, shelves, tables

Coordinates are pixels, x to the right and y down. Light comes from the upper right.
"""
