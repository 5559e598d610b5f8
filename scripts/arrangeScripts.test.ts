import {Script} from 'node:vm';
import {arrangeScripts} from './arrangeScripts';

test('the start is cut between modules, however many lines one has', () => {
  const modules = ['__d(() => 1, 0);', `__d(() => {\n${'  work();\n'.repeat(20)}}, 1);`, '__d(2);'];
  const source = [...modules, '//# sourceMappingURL=index.js.map'].join('\n');
  const index = {type: 'js', filename: 'index.js', source, metadata: {requires: ['runtime.js']}};

  const ran: string[] = [];
  const scripts = arrangeScripts([index]).reverse();
  expect(scripts).toHaveLength(2);
  for (const script of scripts) {
    new Script(script.source).runInNewContext({__d: (module: unknown) => ran.push(String(module))});
  }
  expect(ran).toHaveLength(modules.length);
});

test('what the start imports from the shared file brings that file', async () => {
  const write = (name: string, source: string, requires: string[] = []) => ({
    type: 'js',
    filename: `${name}-1a.js`,
    source,
    metadata: {requires, isAsync: false},
  });
  const scripts = arrangeScripts([
    write('__expo-metro-runtime', ''),
    write('__common', '__d(function(){},7,[]);'),
    write('index', '__d(function(){},5,{"0":6,"1":7,"2":8,"paths":{"8":"/own.js"}});\n', ['_']),
  ]);

  const loaded: string[] = [];
  const context = {
    load: async (path: string) => loaded.push(path),
    __d: (_module: unknown, _id: number, {paths}: {paths: object}) => Object.assign(context, paths),
  };
  for (const {source, metadata} of scripts) {
    if (!metadata.isAsync) {
      new Script(source).runInNewContext(context);
    }
  }
  await new Script('__loadBundleAsync = load; __loadBundleAsync(this[7])').runInNewContext(context);
  expect(loaded).toEqual(['/__common-1a.js']);
  expect(context).not.toHaveProperty('6');
});
