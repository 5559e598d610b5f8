// Jest keeps what it has translated for each project apart. Nearly all files come out the same in all of them: these
// are translated once.
const {createHash} = require('node:crypto');
const {readFileSync} = require('node:fs');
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
const surroundings = toHash(
  process.version,
  ...['babel.config.js', 'package-lock.json'].map(file => readFileSync(join(root, file))),
);

/** `platform`: the one that the files are translated for. */
exports.createTransformer = ({platform}) => {
  const translator = createTransformer({caller: {name: 'metro', bundler: 'metro', platform}});
  return {
    ...translator,
    getCacheKey: (text, path, {instrument}) => {
      // The platform is known to those alone that ask for it by this name.
      const asked = text.includes('EXPO_OS') ? platform : '';
      return toHash(text, path, asked, String(instrument), surroundings);
    },
  };
};
