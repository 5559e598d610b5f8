const {install} = require('./install');
const {run} = require('./run');

install();
run('expo', ['start', '--web', ...process.argv.slice(2)], {show: true}).then(({code}) =>
  process.exit(code),
);
