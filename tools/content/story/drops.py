"""Room for a finger around the places where things are dropped."""
HEADROOM = 230  # a dragged thing hangs 128 above the finger, and is often put down on top of its target


def widen(level):
    """A drop counts whether the finger or the thing is on the target."""
    for thing in level.things:
        for number, (target, place) in enumerate(thing.drops):
            if place is not target:
                _raise_top(place, [later for _, later in thing.drops[number + 1:]])
    for place in {place for thing in level.things for target, place in thing.drops if place is target}:
        left, top, right, bottom = place.box
        place.box = left, top - HEADROOM, right, bottom + HEADROOM  # a swapped thing settles in its middle


def _raise_top(place, later):
    """The first drop that fits counts, so it must not grow into a later one."""
    left, top, right, bottom = place.box
    above = [min(other.box[3], top) for other in later if other.box[0] < right and left < other.box[2] and other.box[1] < top]
    place.box = left, max([top - HEADROOM, *above]), right, bottom
