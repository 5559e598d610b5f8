// Makes a fresh checkout runnable. Plain Node, because it runs before anything is installed.
const {execSync} = require('node:child_process');
const {copyFileSync, existsSync, readFileSync} = require('node:fs');
const {join} = require('node:path');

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

/** Installs the packages that are missing or have another version, and writes the settings file. */
exports.install = () => {
  if (!existsSync(join(root, '.env'))) {
    copyFileSync(join(root, '.env.example'), join(root, '.env'));
  }
  if (!isInstalled()) {
    console.log('Installing packages …');
    execSync('npm ci --no-audit --no-fund', {cwd: root, stdio: 'inherit'});
  }
};
