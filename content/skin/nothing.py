"""A picture of nothing, for what is there only while it is chosen."""
from PIL import Image


def build(out):
    out.sprite('UI/nothing', Image.new('RGBA', (8, 8)))
