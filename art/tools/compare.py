"""Holds the screens as the game draws them against those that layout.py draws, in every view.

  python3 compare.py [NAME ...]      lists the views that differ visibly; the exit status is 1 if there is one
  python3 compare.py --keep FOLDER   keeps the pictures of these: the game's, the tool's

A view passes when no square of 16 x 16 pixels differs by more than LIMIT in its mean colour. Needs the built game.
"""
import argparse, concurrent.futures, os, re, subprocess, sys, tempfile

import layout

LIMIT = .08
GAME = os.path.join(os.path.dirname(layout.CONTENT), 'build', 'pictures')
SEA = '#47D6D9'  # behind everything while there is no port


def views():
    for name in layout.names():
        if name[0].isupper() and '.' not in name and layout.is_screen(name):
            yield from ((name, view) for view in ['', *layout.parse(layout.FILES[name]).get('views', {})])


def difference(name, view, folder):
    """The largest difference of a square, 0 to 1."""
    ours, theirs = (os.path.join(folder, re.sub(r'\W', '_', '%s %s' % (name, view)) + end) for end in ('.game.png', '.tool.png'))
    subprocess.run([GAME, '%s/%s' % (name, view), ours], check=True, stderr=subprocess.DEVNULL,
                   env={**os.environ, 'SDL_VIDEODRIVER': 'offscreen'})
    subprocess.run([sys.executable, layout.__file__, 'draw', name, theirs, '--view', view, '--ground', SEA], check=True)
    squares = [['(', path, '-alpha', 'off', '-scale', '6.25%', ')'] for path in (ours, theirs)]
    most = subprocess.run(['convert', *squares[0], *squares[1], '-compose', 'difference', '-composite', '-format', '%[fx:maxima]', 'info:'],
                          check=True, capture_output=True, text=True).stdout
    if float(most) <= LIMIT:
        os.remove(ours), os.remove(theirs)
    return float(most)


def main():
    options = argparse.ArgumentParser(description=__doc__, formatter_class=argparse.RawDescriptionHelpFormatter)
    options.add_argument('names', nargs='*')
    options.add_argument('--keep')
    given = options.parse_args()
    wanted = [pair for pair in views() if not given.names or pair[0] in given.names]
    with tempfile.TemporaryDirectory() as scratch, concurrent.futures.ThreadPoolExecutor(os.cpu_count()) as pool:
        folder = given.keep or scratch
        os.makedirs(folder, exist_ok=True)
        found = sorted(zip(pool.map(lambda pair: difference(*pair, folder), wanted), wanted), reverse=True)
    worse = [one for one in found if one[0] > LIMIT]
    for most, (name, view) in worse:
        print('%s%s: %.0f %%' % (name, view and ', view "%s"' % view, 100 * most))
    print('%d of %d views look alike' % (len(found) - len(worse), len(found)))
    sys.exit(1 if worse else 0)


if __name__ == '__main__':
    main()
