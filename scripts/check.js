const {install} = require('./install');
const {run} = require('./run');

install();
Promise.all([
  run('tsc', ['--noEmit']),
  run('biome', ['check', '--error-on-warnings', '--max-diagnostics=50']),
]).then(results => {
  for (const {output} of results) {
    process.stdout.write(output);
  }
  process.exit(results.some(({code}) => code) ? 1 : 0);
});
