import {join} from 'node:path';
import {Script} from 'node:vm';
import {optimizeChunks} from './optimizeChunks';

const RUNTIME = 'js/__expo-metro-runtime-1a.js';

/**
 * Files to load for a module, by its id: `needed` before the module runs, `parallel` at the same
 * time. The numbers are indexes in `names`.
 */
type LazyChunks = {
  names: string[];
  needed: Record<number, number[]>;
  parallel: Record<number, number[]>;
};

test('the startup code is split into two scripts without cutting a module in two', () => {
  const modules = ['__d(() => 1, 0);', `__d(() => {\n${'  work();\n'.repeat(20)}}, 1);`, '__d(2);'];
  const source = [...modules, '//# sourceMappingURL=index.js.map'].join('\n');
  const index = {type: 'js', filename: 'index.js', source, metadata: {requires: ['runtime.js']}};

  const ran: string[] = [];
  const scripts = optimizeChunks([index]).reverse();
  expect(scripts).toHaveLength(2);
  for (const script of scripts) {
    new Script(script.source).runInNewContext({__d: (module: unknown) => ran.push(String(module))});
  }
  expect(ran).toHaveLength(modules.length);
});

test('a lazily loaded screen loads only the shared code that it needs, and its sagas in parallel', () => {
  const toPath = (name: string) => join(__dirname, '..', name);
  const names = [
    'App/screens/item/ItemViewScreen.tsx',
    'App/screens/profile/ProfileScreen.tsx',
    'App/workers/item/itemPage.ts',
    'ofItem.ts',
    'ofProfile.ts',
    'ofBoth.ts',
  ];
  const [item, profile, worker, ...shared] = names;
  const use = (name = '', asyncType: string | null = null) => ({
    absolutePath: toPath(name),
    data: {data: {asyncType}},
  });
  const uses = new Map([
    ['index.ts', [use(item, 'async'), use(profile, 'async')]],
    [item, [use('ofItem.ts'), use('ofBoth.ts'), use(worker, 'async')]],
    [profile, [use('ofProfile.ts'), use('ofBoth.ts'), use('ofItem.ts', 'async')]],
  ]);
  const modules = new Map(
    ['index.ts', ...names].map(name => [
      toPath(name),
      {dependencies: new Map((uses.get(name) ?? []).entries())},
    ]),
  );
  const getId = (path: string) => [...modules.keys()].indexOf(path);
  const write = (name: string, from: string[], isAsync = true) => ({
    type: 'js',
    filename: `js/${name.replace(/.*\/|\..*/g, '')}-1a.js`,
    originFilename: name,
    // Large enough for a separate file.
    source: from.map(each => `__d("${each}${' '.repeat(20_000)}");`).join('\n'),
    metadata: {requires: from.length ? [RUNTIME] : [], isAsync, modulePaths: from.map(toPath)},
  });
  const scripts = optimizeChunks(
    [
      write('__expo-metro-runtime', [], false),
      write('__common', shared, false),
      write('index.ts', ['index.ts', 'index.ts'], false),
      ...[item, profile, worker].map((name = '') => write(name, [name])),
    ],
    {modules, getId},
  );

  const find = (name: string) => scripts.find(({filename}) => filename.includes(name));
  const context: {lazyChunks?: LazyChunks} = {};
  new Script(find('runtime')?.source ?? '').runInNewContext(context);
  const {
    names: files,
    needed,
    parallel,
  } = context.lazyChunks ?? {names: [], needed: {}, parallel: {}};
  const read = (indexes: number[] = []) =>
    indexes.flatMap(index => find(files[index]?.slice(1) ?? '')?.source.match(/\w+(?=\.tsx? )/g));
  const getNeeds = (name = '') => read(needed[getId(toPath(name))]).sort();
  expect(getNeeds(item)).toEqual(['ofBoth', 'ofItem']);
  expect(getNeeds(profile)).toEqual(['ofBoth', 'ofProfile']);
  expect(getNeeds('ofItem.ts')).toEqual(['ofItem']);
  expect(read(parallel[getId(toPath(item ?? ''))])).toEqual(['itemPage']);
  // The runtime needs a new file name, because browsers may have cached the old one.
  expect(scripts.flatMap(({metadata}) => metadata.requires)).not.toContain(RUNTIME);
});
