// Jest caches compiled files separately for each project. Nearly all files are the same in every
// project, so this transformer compiles them only once.
const {createHash} = require('node:crypto');
const {mkdirSync, readFileSync, renameSync, writeFileSync} = require('node:fs');
const {join} = require('node:path');
const {createTransformer} = require('babel-jest').default;

const root = join(__dirname, '..');
const toHash = (...parts) => {
  const hash = createHash('sha1');
  for (const part of parts) {
    hash.update(part).update('\0');
  }
  return hash.digest('hex');
};
const environmentHash = toHash(
  process.version,
  ...['babel.config.js', 'package-lock.json', 'scripts/jestTransformer.js'].map(file =>
    readFileSync(join(root, file)),
  ),
);

const read = file => {
  try {
    return JSON.parse(readFileSync(file, 'utf8'));
  } catch {
    // not cached yet
  }
};

/** Replaces the file in one step, because another process may be reading it. */
const write = (folder, name, value) => {
  const draft = join(folder, `${name}.${process.pid}`);
  mkdirSync(folder, {recursive: true});
  writeFileSync(draft, JSON.stringify(value));
  renameSync(draft, join(folder, name));
};

exports.createTransformer = ({platform}) => {
  // Compile with React Compiler, as all builds do, because some bugs appear only then.
  const caller = {name: 'metro', bundler: 'metro', platform, supportsReactCompiler: true};
  const babelTransformer = createTransformer({caller});
  const getCacheKey = (text, path, {instrument}) => {
    // Only files that contain `EXPO_OS` depend on the platform.
    const usedPlatform = text.includes('EXPO_OS') ? platform : '';
    return toHash(text, path, usedPlatform, String(instrument), environmentHash);
  };
  return {
    ...babelTransformer,
    getCacheKey,
    process: (text, path, options) => {
      const folder = join(options.config.cacheDirectory, 'translated');
      const name = getCacheKey(text, path, options);
      const cached = read(join(folder, name));
      if (cached) {
        return cached;
      }
      const compiled = babelTransformer.process(text, path, options);
      write(folder, name, compiled);
      return compiled;
    },
  };
};
