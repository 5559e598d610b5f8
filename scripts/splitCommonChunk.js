const {createHash} = require('node:crypto');
const {existsSync} = require('node:fs');
const {join} = require('node:path');
const {groupBy} = require('es-toolkit/array/groupBy');
const {partition} = require('es-toolkit/array/partition');

const root = join(__dirname, '..');

/** Lazy modules that every page loads. The second contains the responses of the sample shop. */
const EVERYWHERE = ['App/workers/deferred.ts', 'App/fixtures/responses.ts'];

/**
 * Screens that most visits start with. Each is followed by the lazy modules that load in parallel:
 * its header (see `registry.ts`) and its sagas (see the bindings).
 */
const PAGES = [
  ['App/screens/item/ItemViewScreen.tsx', 'App/workers/item/itemPage.ts'],
  [
    'App/screens/catalog/CatalogScreen.tsx',
    'App/navigation/bars/CatalogNavBar.tsx',
    'App/workers/catalog/catalogPages.ts',
    'App/workers/catalog/itemListPage.ts',
    'App/workers/catalog/filters.ts',
  ],
  [
    'App/screens/catalog/PromoCategoryScreen.tsx',
    'App/navigation/bars/CatalogNavBar.tsx',
    'App/workers/catalog/itemListPage.ts',
  ],
  [
    'App/screens/search/SearchItemListScreen.tsx',
    'App/navigation/bars/CatalogNavBar.tsx',
    'App/workers/catalog/itemListPage.ts',
    'App/workers/catalog/filters.ts',
  ],
  ['App/screens/cart/CartViewScreen.tsx', 'App/workers/gift.ts'],
  [
    'App/screens/order/steps/delivery/OrderDeliveryStepScreen.tsx',
    'App/workers/order/delivery.ts',
    'App/workers/order/summary.ts',
  ],
  [
    'App/screens/order/placed/OrderHistoryScreen.tsx',
    'App/navigation/bars/ProfileOrdersNavBar.tsx',
  ],
  ['App/screens/profile/ProfileScreen.tsx'],
];

/**
 * Every page imports this module soon after its start, and all pieces of the common chunk load with
 * it. After an update of the site, a tab that is still open couldn't load them any more.
 */
const PRELOADED_MODULE = 'App/platform/pointing/pointing.web.ts';

/**
 * Minimum size of a piece, in characters. Smaller ones aren't worth a request of their own, so they
 * become part of the piece that every page loads.
 */
const SMALLEST = 10_000;

const toPath = name => {
  const path = join(root, name);
  if (!existsSync(path)) {
    throw new Error(`${name} no longer exists. Update its path in scripts/splitCommonChunk.js.`);
  }
  return path;
};

/**
 * The name contains a hash of the source, so that browsers never use a cached file of another
 * version.
 */
exports.toHashedName = (filename, source) =>
  filename.replace(
    /-\w+\.js$/,
    `-${createHash('md5').update(source).digest('hex').slice(0, 8)}.js`,
  );

/**
 * Returns the code of each module in a script, by the module's path. Expo writes the modules in the
 * order of their ids.
 */
const splitModules = ({filename, source, metadata}, getId) => {
  const texts = source.split(/\n(?=__d\()/);
  const paths = metadata.modulePaths.toSorted((one, other) => getId(one) - getId(other));
  if (texts.length !== paths.length) {
    throw new Error(
      `Expo has changed the format of ${filename}. Update scripts/splitCommonChunk.js.`,
    );
  }
  return new Map(paths.map((path, index) => [path, texts[index]]));
};

const getImports = (module, {areLazy}) =>
  [...module.dependencies.values()]
    .filter(({absolutePath, data}) => absolutePath && !!data.data.asyncType === areLazy)
    .map(({absolutePath}) => absolutePath);

/** Returns these modules and all that they import, directly or indirectly. Ignores lazy imports. */
const collectDependencies = (modules, paths, found = new Set()) => {
  for (const path of paths) {
    if (modules.has(path) && !found.has(path)) {
      const imports = getImports(modules.get(path), {areLazy: false});
      collectDependencies(modules, imports, found.add(path));
    }
  }
  return found;
};

/**
 * Expo puts the code that several lazy parts share into one file. This splits the file by the pages
 * that need the code, so that users don't wait for the code of other pages.
 * Returns the pieces, and for each lazy module, by id, the files that it needs (`needed`) and the
 * files to load in parallel (`parallel`).
 */
exports.splitCommonChunk = (shared, scripts, {modules, getId}) => {
  const texts = splitModules(shared, getId);
  const pages = [EVERYWHERE, ...PAGES].map(names => names.map(toPath));
  const used = pages.map(paths => collectDependencies(modules, paths));
  // Group modules that the same pages need. The key has a 1 for each page that needs the module.
  const groups = groupBy([...texts.keys()], path =>
    used[0].has(path) ? 'everywhere' : used.map(page => Number(page.has(path))).join(''),
  );
  const {everywhere = [], ...others} = groups;
  const [large, small] = partition(
    Object.values(others),
    paths => paths.reduce((size, path) => size + texts.get(path).length, 0) >= SMALLEST,
  );

  const pieces = [[...everywhere, ...small.flat()], ...large].map(piece => {
    const paths = new Set(piece);
    // All pieces share one source map. Blank lines in place of the other modules preserve the line
    // numbers.
    const source = Array.from(texts, ([path, text]) =>
      paths.has(path) ? text : text.replace(/^(?!\/\/# ).+/gm, ''),
    ).join('\n');
    const filename = exports.toHashedName(shared.filename, source);
    const metadata = {...shared.metadata, isAsync: true};
    return {paths, script: {...shared, filename, metadata, source}};
  });

  const findPieces = paths => {
    const needed = [...collectDependencies(modules, paths)];
    return pieces
      .filter(piece => needed.some(path => piece.paths.has(path)))
      .map(({script}) => script.filename);
  };
  const findScripts = paths =>
    scripts
      .filter(({originFilename}) => paths.includes(join(root, originFilename)))
      .map(({filename}) => filename);
  const lazyModules = new Set(
    [...modules.values()].flatMap(module => getImports(module, {areLazy: true})),
  );
  return {
    pieces: pieces.map(({script}) => script),
    needed: Array.from(lazyModules, path => [getId(path), findPieces([path])]).filter(
      ([, files]) => files.length > 0,
    ),
    parallel: [
      ...pages
        .filter(([, ...others]) => others.length > 0)
        .map(([page, ...others]) => [getId(page), [...findPieces(others), ...findScripts(others)]]),
      [getId(toPath(PRELOADED_MODULE)), pieces.map(({script}) => script.filename)],
    ],
  };
};
