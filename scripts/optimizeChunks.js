// The files of a build for browsers, so that the first goods are seen soon.

const {partition} = require('es-toolkit/array/partition');
const {uniq} = require('es-toolkit/array/uniq');
const {splitCommonChunk, toHashedName} = require('./splitCommonChunk');

/**
 * Expo has every page load what later parts of the app share at its start. Here that comes in pieces, each beside the first part
 * that needs it: scripts/importLazily.js reads in the runtime file who needs which.
 */
const deferCommonChunk = (scripts, graph) => {
  const find = name => scripts.find(({filename}) => filename.includes(name));
  const [shared, runtime] = [find('__common-'), find('__expo-metro-runtime-')];
  if (!shared) {
    return scripts;
  }
  if (!runtime) {
    throw new Error('Expo names its runtime file differently now: mend scripts/optimizeChunks.js.');
  }
  const {pieces, needed, beside} = splitCommonChunk(shared, scripts, graph);
  const names = uniq([...needed, ...beside].flatMap(([, files]) => files));
  const toPlaces = rows =>
    Object.fromEntries(rows.map(([id, files]) => [id, files.map(file => names.indexOf(file))]));
  const lazyChunks = {
    names: names.map(name => `/${name}`),
    needed: toPlaces(needed),
    beside: toPlaces(beside),
  };
  runtime.source += `\nlazyChunks = ${JSON.stringify(lazyChunks)};`;
  const {filename} = runtime;
  runtime.filename = toHashedName(filename, runtime.source);
  const arranged = [...scripts.filter(script => script !== shared), ...pieces];
  for (const {metadata} of arranged) {
    metadata.requires = metadata.requires
      .filter(name => name !== shared.filename)
      .map(name => (name === filename ? runtime.filename : name));
  }
  return arranged;
};

/** Browsers compile files side by side, so the start comes in two halves: the first goods are seen a tenth sooner. */
const splitEntryChunk = scripts => {
  const start = scripts.find(({metadata}) => !metadata.isAsync && metadata.requires.length > 0);
  const lines = start.source.split('\n');
  let size = 0;
  const middle = lines.findIndex(line => {
    size += line.length;
    return size > start.source.length / 2 && line.startsWith('__d('); // where a module begins
  });
  const firstHalf = {
    ...start,
    filename: start.filename.replace('.js', '-1.js'),
    source: [...lines.slice(0, middle), ...lines.filter(line => line.startsWith('//# '))].join(
      '\n',
    ),
    metadata: {...start.metadata, requires: [...start.metadata.requires]},
  };
  // Both halves share the source map: blank lines keep the places of the second.
  start.source = '\n'.repeat(middle) + lines.slice(middle).join('\n');
  start.metadata.requires.push(firstHalf.filename);
  return firstHalf;
};

// Browsers compile such a script whole, beside the page, instead of function by function when each is
// first called: the first goods are seen 30% sooner.
const COMPILE_HINT = '//# allFunctionsCalledOnLoad\n';

/**
 * Takes what Expo would write, scripts and their source maps, and gives what to write instead. `graph` has the modules by their
 * paths, and tells their numbers.
 */
exports.optimizeChunks = (artifacts, graph) => {
  const [given, others] = partition(artifacts, ({type}) => type === 'js');
  const scripts = deferCommonChunk(given, graph);
  scripts.push(splitEntryChunk(scripts));
  for (const script of scripts) {
    script.source = COMPILE_HINT + script.source;
  }
  for (const map of others.filter(({type}) => type === 'map')) {
    const content = JSON.parse(map.source);
    map.source = JSON.stringify({...content, mappings: `;${content.mappings}`});
  }
  return [...others, ...scripts];
};
