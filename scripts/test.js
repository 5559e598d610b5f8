// Runs all checks. Steps that don't depend on each other run at the same time. Only the browser
// tests wait for the others: they press as quickly as a person does, and a busy machine can't keep
// up.
const {SECRETS} = require('./builtApp');
const {install} = require('./install');
const {run} = require('./run');

const env = {CI: '1', EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', FORCE_COLOR: '0'};
const failures = [];

const step = async (name, command, args, extra) => {
  const start = Date.now();
  const {code, output} = await run(command, args, {env: {...env, ...extra}});
  const seconds = ((Date.now() - start) / 1000).toFixed(1);
  console.log(`${code ? '✗' : '✓'} ${name} (${seconds} s)`);
  if (code || command === 'jest') {
    console.log(output);
  }
  if (code) {
    failures.push(name);
  }
  return code === 0;
};

const build = (platform, name = platform, extra) =>
  step(
    `${name} build`,
    'expo',
    ['export', '--platform', platform, '--output-dir', `dist/${name}`],
    {...Object.fromEntries(SECRETS.map(name => [name, name])), ...extra},
  );

/** Builds with the sample shop first, because the other build then reuses most of the cache. */
const buildForBrowsers = async () =>
  (await build('web')) && (await build('web', 'real', {EXPO_PUBLIC_USE_FIXTURES: '0'}));

/** Call this while other steps run, because it may have to install a browser. */
const findBrowser = () => {
  const {findChromium} = require('./chromium');
  try {
    return findChromium();
  } catch (error) {
    failures.push(`browser tests: ${error.message}`);
    console.log(`✗ ${failures.at(-1)}`);
  }
};

const passAll = async () => {
  const otherSteps = Promise.all([
    buildForBrowsers(),
    build('android'),
    step('types', 'tsc', ['--noEmit']),
    step('lint and format', 'biome', ['check', '--error-on-warnings']),
    step('unit tests and phone tests', 'jest', [
      ...['--selectProjects', 'unit', 'ios', 'android'],
      '--silent',
    ]),
  ]);
  const CHROMIUM = findBrowser();
  const [hasWebBuilds] = await otherSteps;
  if (hasWebBuilds && CHROMIUM) {
    await step('browser tests', 'jest', ['--selectProjects', 'browser', '--maxWorkers=75%'], {
      CHROMIUM,
    });
  }
  console.log(
    failures.length ? `Failed, see above:\n${failures.join('\n')}` : 'Everything passed.',
  );
  process.exit(failures.length ? 1 : 0);
};

install();
passAll();
