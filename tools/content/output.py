"""What a recipe can make, and the forms in which it is stored."""
import io
import lzma
import pathlib
import struct
import zipfile

ROOT = pathlib.Path(__file__).resolve().parents[2]
CONTENT = ROOT / 'content'
SERVER = 'server/resource/iorbisk'

# Raise it with every release that changes a package: devices keep what they have unpacked of a version.
PACKAGE_VERSION = 1

# Kept without loss, like all that is stretched between borders: the skin's flat colours and crisp edges, and what is too
# small to gain anything.
SKIN = ('UI/', 'Texture/')
SMALL = 100 * 100  # pixels


class Output:
    """Where a recipe leaves its results."""

    def __init__(self, folder):
        self.folder = folder
        self.files = []     # paths below the folder
        self.packages = []  # names
        self.entries = []   # [section, list, record] of the level catalogue
        self.tables = {}    # file name -> data
        self.words = {}     # key -> text

    def write(self, path, data):
        target = self.folder / path
        target.parent.mkdir(parents=True, exist_ok=True)
        data = data.encode() if isinstance(data, str) else data
        if not target.is_file() or target.read_bytes() != data:
            target.unlink(missing_ok=True)  # it may be a link into the cache
            target.write_bytes(data)
        self.files.append(str(path))

    def sprite(self, path, image, border=None, pivot=None, scale=None, margin=None):
        """A built-in picture. Border (left, bottom, right, top): what stays when it is stretched. Margin: how far its
        shadow reaches beyond the rectangle of the node that shows it. Both in pixels of the picture."""
        if border or path.startswith(SKIN) or image.width * image.height < SMALL:
            self.write(f'builtin/{path}.png', encoded(image, 'PNG'))
        else:
            self.write(f'builtin/{path}.webp', compact(image))
        hints = [('border', border), ('margin', margin), ('pivot', pivot), ('scale', None if scale is None else [scale])]
        text = ''.join(f'{name} {" ".join(map(str, values))}\n' for name, values in hints if values)
        if text:
            self.write(f'builtin/{path}.sprite', text)

    def served(self, path, image):
        """A picture that the game asks the resource server for, like "UI/room1/bed1.png". The app ships a copy."""
        self.write(f'{SERVER}/{path}', encoded(image, 'PNG'))
        self.write(f'builtin/served/{path}', compact(image))

    def table(self, name, data):
        """A table of the "json" package, by its file name. Several recipes may each give some keys of one object."""
        self.tables[name] = data

    def texts(self, words):
        """Lines for the table of texts: key -> text."""
        self.words.update(words)

    def package(self, name, entries):
        """A versioned package: entry path -> bytes."""
        data = packed(entries)
        self.write(f'files/Pkg/{name}.data', data)
        self.write(f'{SERVER}/res/Android/res/data/{PACKAGE_VERSION}/{name}.data', data)
        self.packages.append(name)

    def bundle(self, name, entries):
        """A bundle that scenes open by name: file name -> bytes."""
        data = zipped(entries)
        for folder in ('files/Android', f'{SERVER}/test_level/Android', f'{SERVER}/newtest/Android'):
            self.write(f'{folder}/{name}', data)

    def entry(self, section, level_list, record):
        """Adds a level to a list of the catalogue; the lists are in the order of the levels' names, or of their "place"."""
        self.entries.append([section, level_list, record])

    def summary(self, inputs=None):
        return {'inputs': inputs or {}, 'files': self.files, 'packages': self.packages, 'entries': self.entries,
                'tables': self.tables, 'texts': self.words}


def encoded(image, kind, **options):
    data = io.BytesIO()
    image.save(data, kind, **options)
    return data.getvalue()


def compact(image):
    """A sixth of a PNG's size. It may bear a PNG's name: the game tells a picture by its first bytes."""
    return encoded(image, 'WEBP', quality=92, method=3)


def jpeg(image, quality, **options):
    return encoded(image, 'JPEG', quality=quality, optimize=True, **options)


def zipped(entries):
    data = io.BytesIO()
    with zipfile.ZipFile(data, 'w') as archive:
        for path, content in entries.items():
            is_packed_already = path.endswith(('.png', '.jpg', '.ogg'))
            archive.writestr(zipfile.ZipInfo(path), content, zipfile.ZIP_STORED if is_packed_already else zipfile.ZIP_DEFLATED)
    return data.getvalue()


def packed(entries):
    """Version, count, lengths, then names and data, as one LZMA stream that states its size."""
    entries = [(name.encode(), data) for name, data in entries.items()]
    content = b''.join([struct.pack('<2i', PACKAGE_VERSION, len(entries)),
                        *(struct.pack('<2i', len(name), len(data)) for name, data in entries),
                        *(name + data for name, data in entries)])
    stream = lzma.compress(content, lzma.FORMAT_ALONE, preset=1)
    return stream[:5] + struct.pack('<q', len(content)) + stream[13:]
