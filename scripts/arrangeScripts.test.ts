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
