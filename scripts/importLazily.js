const expoImport = require('expo/internal/async-require-module');

/**
 * Loads all chunks that a module needs before running it. Expo's own function would run the module
 * too early, and Metro would repeat the error at each later import. `lazyChunks` exists only in
 * browser builds: scripts/optimizeChunks.js writes it.
 */
const importLazily = (id, paths) => {
  const {names, needed, parallel} = globalThis.lazyChunks;
  const load = file => globalThis.__loadBundleAsync(names[file] ?? file);
  const files = [...(needed[id] ?? []), ...(paths?.[id] ? [paths[id]] : [])];
  const arrival = Promise.all(files.map(load)).then(() => require.importAll(id));
  for (const file of parallel[id] ?? []) {
    // Ignore errors here, because the import that needs this file loads it again.
    load(file).catch(() => undefined);
  }
  return arrival;
};

module.exports = Object.assign(
  (id, paths) => (globalThis.lazyChunks ? importLazily : expoImport)(id, paths),
  expoImport,
);
