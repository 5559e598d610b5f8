const {existsSync, readFileSync, readdirSync, statSync} = require('node:fs');
const {join} = require('node:path');
const {install} = require('./install');
const {run} = require('./run');

const root = join(__dirname, '..');
const SOURCES = [
  'App',
  'stories',
  'index.ts',
  'public/index.html',
  'app.json',
  '.env',
  'package-lock.json',
  'patches',
  'babel.config.js',
  'metro.config.js',
  'scripts/optimizeChunks.js',
  'scripts/importLazily.js',
  'scripts/splitCommonChunk.js',
];

/**
 * Names of the secret settings. `npm test` builds the app with each name as its value, so that a
 * test can search the build for them.
 */
exports.SECRETS = Array.from(
  readFileSync(join(root, '.env.example'), 'utf8').matchAll(/^# Secret.*\n(\w+)=/gm),
  ([, name]) => name,
);

const getLatestChange = path =>
  statSync(path).isDirectory()
    ? Math.max(0, ...readdirSync(path).map(name => getLatestChange(join(path, name))))
    : statSync(path).mtimeMs;

const isBuilt = folder => {
  const page = join(folder, 'index.html');
  return (
    existsSync(page) &&
    SOURCES.every(source => getLatestChange(join(root, source)) < statSync(page).mtimeMs)
  );
};

/** Exports the app for browsers, unless the folder contains an up-to-date build. */
exports.buildForBrowsers = async (folder, ...options) => {
  install();
  if (isBuilt(folder)) {
    return;
  }
  console.log('Building …');
  const {code, output} = await run(
    'expo',
    ['export', ...options, '--platform', 'web', '--output-dir', folder],
    {env: {CI: '1', EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', FORCE_COLOR: '0'}},
  );
  if (code) {
    throw new Error(output);
  }
};

exports.ORIGIN = 'http://localhost';

/**
 * Responds to a page's request with a file of the build. `answerOther` handles requests to other
 * hosts.
 */
exports.serveFrom =
  (folder, answerOther = route => route.abort()) =>
  route => {
    const {origin, pathname} = new URL(route.request().url());
    if (origin !== exports.ORIGIN) {
      return answerOther(route);
    }
    const file = join(folder, pathname);
    const isFile = existsSync(file) && statSync(file).isFile();
    return route.fulfill({path: isFile ? file : join(folder, 'index.html')});
  };
