"""Runs every test of the built game side by side: unit tests, play scripts and the checks of the content."""
import concurrent.futures, glob, os, re, subprocess, sys, tempfile, time

os.chdir(os.path.join(os.path.dirname(os.path.abspath(__file__)), '..'))
LIMIT = 600  # s for one of them
NO_SCREEN = {'SDL_VIDEODRIVER': 'offscreen', 'SDL_AUDIODRIVER': 'dummy'}
SANITIZED = {'ASAN_OPTIONS': 'detect_leaks=0',  # graphics drivers leak
             'UBSAN_OPTIONS': 'print_stacktrace=1'}

home = tempfile.TemporaryDirectory()


def unit_tests(name, build, parts):
    return {'%s, part %d' % (name, i + 1): ['env', 'GTEST_TOTAL_SHARDS=%d' % parts, 'GTEST_SHARD_INDEX=%d' % i,
                                            build + '/unit_tests'] for i in range(parts)}


TESTS = {
    **unit_tests('unit tests, sanitized', 'build-sanitize', 12),  # the slowest first
    **unit_tests('unit tests', 'build', 4),
    **{script: ['build/spaceport', '--script', script] for script in sorted(glob.glob('tests/play/*.play'))},
    'tests/play/one_player.play': ['sh', '-c', 'build/spaceport --script tests/play/one_player.play --data {0} && '
                                   'python3 art/tools/economy/books.py {0}'.format(home.name)],
    'first launch, sanitized': ['build-sanitize/spaceport', '--script', 'tests/play/first_launch.play'],
    **{tool: ['python3', 'art/tools/' + tool, *options] for tool, *options in (
        ['audit.py'], ['scene.py', 'check'], ['economy/check.py'], ['texts/check.py'])}}  # the audit checks the layouts, too


def run(name):
    """Counts of passed, failed and skipped tests, and what there is to say about those that did not pass."""
    start = time.time()
    environment = {**os.environ, **NO_SCREEN, **(SANITIZED if 'sanitized' in name else {})}
    try:
        done = subprocess.run(TESTS[name], env=environment, timeout=LIMIT, text=True, errors='replace',
                              stdout=subprocess.PIPE, stderr=subprocess.STDOUT)
        output, well = done.stdout, done.returncode == 0
    except subprocess.TimeoutExpired as late:
        output, well = (late.stdout or b'').decode(errors='replace') + '\nstill running after %d s' % LIMIT, False
    passed, failed, skipped = int(well), int(not well), []
    if 'unit_tests' in TESTS[name][-1]:
        passed = len(re.findall(r'^\[       OK \]', output, re.M))
        begun = len(re.findall(r'^\[ RUN      \]', output, re.M))
        skipped = re.findall(r'^\[  SKIPPED \] \S+ \(.*', output, re.M)
        failed = max(failed, begun - passed - len(skipped))  # one that crashed has no result
        output = re.sub(r'^\[ RUN      \] (.*)\n\[       OK \] \1 .*\n|^\[---.*\n+', '', output, flags=re.M)
    print('%-6s %s (%.0f s)' % ('FAILED' if failed else 'ok', name, time.time() - start), flush=True)
    said = output if failed else '\n'.join(skipped)
    return passed, failed, len(skipped), said and '\n---- %s\n%s' % (name, said)


with concurrent.futures.ThreadPoolExecutor(os.cpu_count()) as pool:
    results = list(pool.map(run, TESTS))
print(*(said for *_, said in results if said), sep='\n')
passed, failed, skipped = (sum(counts) for counts in list(zip(*results))[:3])
print('%d passed, %d failed' % (passed, failed) + (', %d skipped' % skipped if skipped else ''))
sys.exit(failed > 0)
