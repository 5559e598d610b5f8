const {spawn} = require('node:child_process');
const {join} = require('node:path');

const root = join(__dirname, '..');

/**
 * Runs a command, including those of installed packages. Resolves to its exit code and to the
 * output, unless `show` prints it.
 */
exports.run = (command, args, {env, show = false, cwd = root} = {}) =>
  new Promise(resolve => {
    const child = spawn(command, args, {
      cwd,
      env: {
        ...process.env,
        PATH: `${join(root, 'node_modules/.bin')}:${process.env.PATH}`,
        ...env,
      },
      stdio: show ? 'inherit' : ['ignore', 'pipe', 'pipe'],
    });
    let output = '';
    child.stdout?.on('data', data => {
      output += data;
    });
    child.stderr?.on('data', data => {
      output += data;
    });
    child.on('error', error => {
      const message = `Can't start "${command}": ${error.message}`;
      if (show) {
        console.error(message);
      }
      resolve({code: 1, output: `${output}\n${message}`});
    });
    child.on('close', code => resolve({code: code ?? 1, output}));
  });
