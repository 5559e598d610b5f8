const expoImport = require('expo/internal/async-require-module');

/**
 * Expo's own tries a module before all that it needs is there, and Metro keeps what then fails. Only builds for browsers have
 * `lazyChunks`: scripts/optimizeChunks.js writes them.
 */
const importLazily = (id, paths) => {
  const {names, needed, beside} = globalThis.lazyChunks;
  const load = file => globalThis.__loadBundleAsync(names[file] ?? file);
  const files = [...(needed[id] ?? []), ...(paths?.[id] ? [paths[id]] : [])];
  const arrival = Promise.all(files.map(load)).then(() => require.importAll(id));
  for (const file of beside[id] ?? []) {
    // Who needs it asks for it again.
    load(file).catch(() => undefined);
  }
  return arrival;
};

module.exports = Object.assign(
  (id, paths) => (globalThis.lazyChunks ? importLazily : expoImport)(id, paths),
  expoImport,
);
