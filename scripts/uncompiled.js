// Lists the components and hooks that React Compiler skips, with the reasons. They work, but
// without its optimisations.
const {execFileSync} = require('node:child_process');
const {readFileSync} = require('node:fs');
const {transformSync} = require('@babel/core');

const isAppSource = file => /\.tsx?$/.test(file) && !/\.test\.|^App\/fixtures/.test(file);
const files = execFileSync('git', ['ls-files', 'App'], {encoding: 'utf8'}).split('\n');

for (const filename of files.filter(isAppSource)) {
  const reasons = new Set();
  const logEvent = (_file, {kind, fnLoc, detail}) => {
    if (kind !== 'CompileSuccess') {
      reasons.add(`${filename}:${fnLoc?.start.line} ${detail?.options?.reason ?? detail?.reason}`);
    }
  };
  transformSync(readFileSync(filename, 'utf8'), {
    filename,
    babelrc: false,
    configFile: false,
    parserOpts: {plugins: ['typescript', 'jsx']},
    plugins: [['babel-plugin-react-compiler', {panicThreshold: 'none', logger: {logEvent}}]],
  });
  for (const reason of reasons) {
    console.log(reason);
  }
}
