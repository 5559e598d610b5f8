// Makes a fresh checkout runnable. Plain Node, because it runs before anything is installed.
const {execSync, spawnSync} = require('node:child_process');
const {copyFileSync, existsSync, readFileSync} = require('node:fs');
const {basename, join} = require('node:path');

const root = join(__dirname, '..');
const packagesOf = path =>
  existsSync(path) ? (JSON.parse(readFileSync(path, 'utf8')).packages ?? {}) : {};

const isInstalled = () => {
  const wanted = packagesOf(join(root, 'package-lock.json'));
  const present = packagesOf(join(root, 'node_modules/.package-lock.json'));
  return Object.entries(wanted).every(
    ([path, {optional, version}]) => path === '' || optional || present[path]?.version === version,
  );
};

/** Also mends packages that aren't yet; `false` where another version of a patch is in them. */
const isPatched = () =>
  spawnSync('npx', ['patch-package', '--error-on-fail'], {cwd: root, stdio: 'ignore'}).status === 0;

/** Files of packages that browsers load by themselves. */
const PUBLIC_FILES = [
  '@lottiefiles/dotlottie-web/dist/dotlottie-player.wasm',
  'maplibre-gl/dist/maplibre-gl-worker.mjs',
];

/** Runs after each installation, and before a start in case they have been cleaned away. */
exports.copyPublicFiles = () => {
  for (const file of PUBLIC_FILES) {
    copyFileSync(join(root, 'node_modules', file), join(root, 'public', basename(file)));
  }
};

/** Installs the packages that are missing or have another version or patch, and writes the settings file. */
exports.install = () => {
  if (!existsSync(join(root, '.env'))) {
    copyFileSync(join(root, '.env.example'), join(root, '.env'));
  }
  if (!isInstalled() || !isPatched()) {
    console.log('Installing packages …');
    execSync('npm ci --no-audit --no-fund --loglevel=error', {cwd: root, stdio: 'inherit'});
  }
  exports.copyPublicFiles();
};
