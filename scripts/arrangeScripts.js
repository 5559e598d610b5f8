// The files of a build for browsers, so that the first goods are seen soon.

/**
 * What the start imports later may lie in the shared file. Expo names no file for it, as it has that one loaded by then:
 * without a name the first attempt would fail. An empty one asks for the shared file alone.
 */
const nameShared = (start, shared) => {
  const ids = new Set(Array.from(shared.source.matchAll(/\}, ?(\d+), ?[[{]/g), ([, id]) => id));
  // Behind a module stand the ids of all that it uses, and the files of what it imports later.
  start.source = start.source.replace(
    /(\{(?:"\d+":\w+,)+"paths":\{)(.*?)\}\}/g,
    (_match, used, files) => {
      const unnamed = Array.from(used.matchAll(/:(\d+)/g), ([, id]) => id).filter(id =>
        ids.has(id),
      );
      return `${used}${[...unnamed.map(id => `"${id}":""`), files].filter(Boolean).join()}}}`;
    },
  );
};

/**
 * Expo gathers what several later parts of the app share in one file, and has every page load it at its
 * start. Here that file comes before the first of those parts.
 */
const postponeShared = scripts => {
  const find = name => scripts.find(({filename}) => filename.includes(name));
  const [shared, runtime] = [find('__common-'), find('__expo-metro-runtime-')];
  if (!shared) {
    return;
  }
  if (!runtime) {
    throw new Error('Expo names its runtime file differently now: mend scripts/arrangeScripts.js.');
  }
  shared.metadata.isAsync = true;
  const {filename} = runtime;
  // A kept copy of the runtime must not ask for an older shared file.
  runtime.filename = filename.replace('.js', shared.filename.match(/-\w+\.js$/)[0]);
  for (const script of scripts) {
    const {metadata} = script;
    metadata.requires = metadata.requires
      .filter(name => name !== shared.filename)
      .map(name => (name === filename ? runtime.filename : name));
    if (!metadata.isAsync) {
      nameShared(script, shared);
    }
  }
  runtime.source += `
(() => {
  let load;
  Object.defineProperty(globalThis, '__loadBundleAsync', {
    get: () => load,
    set: loadFile => {
      load = path => loadFile('/${shared.filename}').then(() => path && loadFile(path));
    },
  });
})();`;
};

/** Browsers compile files side by side, so the start comes in two halves: the first goods are seen a tenth sooner. */
const halveStart = scripts => {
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
const HINT = '//# allFunctionsCalledOnLoad\n';

/** Takes what Expo would write, scripts and their source maps, and gives what to write instead. */
exports.arrangeScripts = artifacts => {
  const scripts = artifacts.filter(({type}) => type === 'js');
  postponeShared(scripts);
  const firstHalf = halveStart(scripts);
  for (const script of [...scripts, firstHalf]) {
    script.source = HINT + script.source;
  }
  for (const map of artifacts.filter(({type}) => type === 'map')) {
    const content = JSON.parse(map.source);
    map.source = JSON.stringify({...content, mappings: `;${content.mappings}`});
  }
  return [...artifacts, firstHalf];
};
