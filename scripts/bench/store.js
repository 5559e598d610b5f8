// Runs the benchmarks (*.bench.ts). They only print results and don't pass or fail.
const {projects} = require('../../jest.config');
const {run} = require('../run');

const config = {
  ...projects[0],
  rootDir: process.cwd(),
  testMatch: ['<rootDir>/App/**/*.bench.ts'],
};
run('jest', ['--config', JSON.stringify(config)], {show: true}).then(({code}) =>
  process.exit(code),
);
