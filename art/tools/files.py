"""Finds the game's content. Its files are known by their names; the sub-folders that they are sorted into don't count."""
import os


def _content():
    """The folder "content" beside or above this file."""
    folder = os.path.dirname(os.path.abspath(__file__))
    while not os.path.isdir(os.path.join(folder, 'content', 'sprites')):
        if folder == os.path.dirname(folder):
            raise SystemExit('no folder "content/sprites" above %s' % __file__)
        folder = os.path.dirname(folder)
    return os.path.join(folder, 'content')


CONTENT = _content()


def files_below(folder, ending):
    """Name without the ending -> path, for all such files in a folder of the content and in those below it, by name."""
    found = {}
    for place, _, files in os.walk(os.path.join(CONTENT, folder)):
        for name in (file[:-len(ending)] for file in files if file.endswith(ending)):
            path = os.path.join(place, name + ending)
            if name in found:
                raise SystemExit('two files have one name: %s and %s' % (found[name], path))
            found[name] = path
    return dict(sorted(found.items()))


def files_by_folder(kind, ending):
    """Atlas -> sprite -> path, or world -> model -> path: a name counts only within such a folder."""
    return {folder: files_below(os.path.join(kind, folder), ending) for folder in sorted(os.listdir(os.path.join(CONTENT, kind)))}
