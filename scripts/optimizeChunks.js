// Arranges the files of a browser build so that the first items appear sooner.

const {partition} = require('es-toolkit/array/partition');
const {uniq} = require('es-toolkit/array/uniq');
const {splitCommonChunk, toHashedName} = require('./splitCommonChunk');

/**
 * Expo puts the code that lazy parts share into one file, which every page loads at startup. This
 * splits the file into pieces, which load with the first part that needs them.
 * scripts/importLazily.js finds the pieces in `lazyChunks`, which this adds to the runtime file.
 * Returns the new list of scripts, and also changes the given ones.
 */
const deferCommonChunk = (scripts, graph) => {
  const find = name => scripts.find(({filename}) => filename.includes(name));
  const [shared, runtime] = [find('__common-'), find('__expo-metro-runtime-')];
  if (!shared) {
    return scripts;
  }
  if (!runtime) {
    throw new Error('Expo has renamed its runtime file. Update scripts/optimizeChunks.js.');
  }
  // Both list files by the id of a lazy module. The module waits for its `needed` files. The
  // `parallel` ones load at the same time, but the module doesn't wait for them.
  const {pieces, needed, parallel} = splitCommonChunk(shared, scripts, graph);
  const names = uniq([...needed, ...parallel].flatMap(([, files]) => files));
  const toIndexes = rows =>
    Object.fromEntries(rows.map(([id, files]) => [id, files.map(file => names.indexOf(file))]));
  const lazyChunks = {
    names: names.map(name => `/${name}`),
    needed: toIndexes(needed),
    parallel: toIndexes(parallel),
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

/**
 * Splits the entry file in two, because browsers compile files in parallel. The first items appear
 * 10% sooner.
 */
const splitEntryChunk = scripts => {
  const start = scripts.find(({metadata}) => !metadata.isAsync && metadata.requires.length > 0);
  const lines = start.source.split('\n');
  let size = 0;
  const middle = lines.findIndex(line => {
    size += line.length;
    return size > start.source.length / 2 && line.startsWith('__d('); // start of a module
  });
  const firstHalf = {
    ...start,
    filename: start.filename.replace('.js', '-1.js'),
    source: [...lines.slice(0, middle), ...lines.filter(line => line.startsWith('//# '))].join(
      '\n',
    ),
    metadata: {...start.metadata, requires: [...start.metadata.requires]},
  };
  // Both halves share one source map. Blank lines preserve the line numbers of the second half.
  start.source = '\n'.repeat(middle) + lines.slice(middle).join('\n');
  start.metadata.requires.push(firstHalf.filename);
  return firstHalf;
};

// Tells Chromium to compile the whole script in the background, instead of each function when it is
// first called. The first items appear 30% sooner.
const COMPILE_HINT = '//# allFunctionsCalledOnLoad\n';

/**
 * Takes the scripts and source maps that Expo would write, and returns the files to write instead.
 * `graph` contains the modules by path, and a function that returns their ids.
 */
exports.optimizeChunks = (artifacts, graph) => {
  const [originalScripts, others] = partition(artifacts, ({type}) => type === 'js');
  const scripts = deferCommonChunk(originalScripts, graph);
  scripts.push(splitEntryChunk(scripts));
  for (const script of scripts) {
    script.source = COMPILE_HINT + script.source;
  }
  for (const map of others.filter(({type}) => type === 'map')) {
    const content = JSON.parse(map.source);
    // Shift the source map by one line, because each script now starts with `COMPILE_HINT`.
    map.source = JSON.stringify({...content, mappings: `;${content.mappings}`});
  }
  return [...others, ...scripts];
};
