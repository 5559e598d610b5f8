// Jest keeps what it has translated for each project apart. Nearly all files come out the same in all of them: these
// are translated once.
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
    // nobody has translated it yet
  }
};

/** In one step: others may read it meanwhile. */
const write = (folder, name, value) => {
  const draft = join(folder, `${name}.${process.pid}`);
  mkdirSync(folder, {recursive: true});
  writeFileSync(draft, JSON.stringify(value));
  renameSync(draft, join(folder, name));
};

/** `platform`: the one that the files are translated for. */
exports.createTransformer = ({platform}) => {
  // Some faults come only with what React Compiler makes of the code, as in all builds.
  const caller = {name: 'metro', bundler: 'metro', platform, supportsReactCompiler: true};
  const babelTransformer = createTransformer({caller});
  const getCacheKey = (text, path, {instrument}) => {
    // The platform is known to those alone that ask for it by this name.
    const asked = text.includes('EXPO_OS') ? platform : '';
    return toHash(text, path, asked, String(instrument), environmentHash);
  };
  return {
    ...babelTransformer,
    getCacheKey,
    process: (text, path, options) => {
      const folder = join(options.config.cacheDirectory, 'translated');
      const name = getCacheKey(text, path, options);
      const known = read(join(folder, name));
      if (known) {
        return known;
      }
      const translated = babelTransformer.process(text, path, options);
      write(folder, name, translated);
      return translated;
    },
  };
};
