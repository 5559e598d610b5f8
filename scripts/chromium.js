const {spawnSync} = require('node:child_process');
const {join} = require('node:path');

const NAMES = [
  'chromium',
  'chromium-browser',
  'google-chrome',
  '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome',
  '/Applications/Chromium.app/Contents/MacOS/Chromium',
];

const INSTALLATIONS = [
  ...(process.getuid?.() === 0
    ? [
        'apt-get update && apt-get install -y --no-install-recommends chromium fonts-liberation',
        'npx playwright-core install-deps chromium',
      ]
    : []),
  'npx playwright-core install --no-shell chromium',
];

/** Path of a browser if it starts. Ubuntu's `chromium-browser` may only print what to install. */
const locate = name => {
  const script = 'command -v "$0" && exec "$0" --version';
  const {status, stdout} = spawnSync('/bin/sh', ['-c', script, name], {encoding: 'utf8'});
  const [path, version] = stdout?.split('\n') ?? [];
  return status === 0 && /\d/.test(version) ? path : undefined;
};

const find = () => {
  for (const name of NAMES) {
    const path = locate(name);
    if (path) {
      return path;
    }
  }
  return locate(require('playwright-core').chromium.executablePath());
};

const install = () => {
  for (const command of INSTALLATIONS) {
    console.log(`Installing Chromium: ${command}`);
    spawnSync(command, {
      cwd: join(__dirname, '..'),
      env: {
        ...process.env,
        DEBIAN_FRONTEND: 'noninteractive',
        PLAYWRIGHT_DOWNLOAD_CONNECTION_TIMEOUT: '10000', // Playwright tries five times
      },
      shell: true,
      stdio: 'ignore',
    });
    const path = find();
    if (path) {
      return path;
    }
  }
};

/** Path of a Chromium. Installs one if none is found, unless `CHROMIUM` is set. */
exports.findChromium = () => {
  const {CHROMIUM} = process.env;
  const path = CHROMIUM ? locate(CHROMIUM) : (find() ?? install());
  if (!path) {
    throw new Error(
      CHROMIUM
        ? `The environment variable CHROMIUM is "${CHROMIUM}", which doesn't start.`
        : 'This needs Chromium or Chrome. Install it, or set the environment variable CHROMIUM to its path.',
    );
  }
  return path;
};
