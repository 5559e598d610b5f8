// Prepares a fresh checkout. Uses plain Node, because it runs before any package is installed.
const {execSync, spawnSync} = require('node:child_process');
const {copyFileSync, existsSync, readFileSync} = require('node:fs');
const {basename, join} = require('node:path');

const root = join(__dirname, '..');
const packagesOf = path =>
  existsSync(path) ? (JSON.parse(readFileSync(path, 'utf8')).packages ?? {}) : {};

const isInstalled = () => {
  const required = packagesOf(join(root, 'package-lock.json'));
  const installed = packagesOf(join(root, 'node_modules/.package-lock.json'));
  return Object.entries(required).every(
    ([path, {optional, version}]) =>
      path === '' || optional || installed[path]?.version === version,
  );
};

/**
 * Whether all packages contain their current patches. Applies missing patches, but can't replace
 * another version of a patch.
 */
const isPatched = () =>
  spawnSync('npx', ['patch-package', '--error-on-fail'], {cwd: root, stdio: 'ignore'}).status === 0;

/** Package files that browsers load from `public`, because they can't be bundled. */
const PUBLIC_FILES = [
  '@lottiefiles/dotlottie-web/dist/dotlottie-player.wasm',
  'maplibre-gl/dist/maplibre-gl-worker.mjs',
];

/** Runs after each installation, and before each start in case the files have been deleted. */
exports.copyPublicFiles = () => {
  for (const file of PUBLIC_FILES) {
    copyFileSync(join(root, 'node_modules', file), join(root, 'public', basename(file)));
  }
};

/**
 * Installs packages if one is missing or has another version or patch. Creates `.env` if it is
 * missing.
 */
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
