/** @jest-environment jsdom */
import {MessageChannel} from 'node:worker_threads';

const frames: (() => void)[] = [];
// An open channel would keep Node.js running.
const channel = new MessageChannel();
afterAll(() => channel.port1.close());
const waitForWork = () => new Promise(resolve => setTimeout(resolve, 20));

test('React does only one piece of work per frame while a visible page scrolls, and doesn’t wait for frames otherwise', async () => {
  const ran: string[] = [];
  const expectToRun = async (...names: string[]) => {
    do {
      await waitForWork();
    } while (ran.length < names.length);
    expect(ran).toEqual(names);
  };
  Object.assign(window, {
    MessageChannel: jest.fn(() => channel),
    requestAnimationFrame: (run: () => void) => frames.push(run),
  });
  require('./frameTurns.web');
  const {setImmediate} = window as unknown as {setImmediate: (run: () => void) => void};

  setImmediate(() => ran.push('at rest'));
  await expectToRun('at rest');

  window.dispatchEvent(new Event('scroll'));
  setImmediate(() => ran.push('first'));
  setImmediate(() => ran.push('second'));
  await expectToRun('at rest');
  frames.shift()?.();
  await expectToRun('at rest', 'first');

  Object.defineProperty(document, 'hidden', {value: true});
  document.dispatchEvent(new Event('visibilitychange'));
  await expectToRun('at rest', 'first', 'second');
  window.dispatchEvent(new Event('scroll'));
  setImmediate(() => ran.push('third'));
  await expectToRun('at rest', 'first', 'second', 'third');
});
