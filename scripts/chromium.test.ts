import {execFileSync} from 'node:child_process';
import {mkdtempSync, rmSync, writeFileSync} from 'node:fs';
import {tmpdir} from 'node:os';
import {join} from 'node:path';

test("the scripts use the first browser that starts, but fail if the browser set in CHROMIUM doesn't start", () => {
  const folder = mkdtempSync(join(tmpdir(), 'browsers-'));
  const addBrowser = (name: string, script: string) =>
    writeFileSync(join(folder, name), `#!/bin/sh\n${script}`, {mode: 0o755});
  addBrowser('chromium', 'echo Install the snap; exit 1');
  addBrowser('chromium-browser', 'echo Install the snap');
  addBrowser('google-chrome', 'echo Google Chrome 161.0.8219.4');
  const find = (env: Record<string, string>) =>
    execFileSync(process.execPath, ['-p', 'require("./chromium").findChromium()'], {
      cwd: __dirname,
      encoding: 'utf8',
      env: {PATH: folder, ...env},
      stdio: 'pipe',
    }).trim();

  expect(find({})).toBe(join(folder, 'google-chrome'));
  expect(() => find({CHROMIUM: 'chromium'})).toThrow('is "chromium", which doesn\'t start');
  rmSync(folder, {recursive: true});
});
