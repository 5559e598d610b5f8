const {execSync} = require('node:child_process');

const find = () => {
  for (const name of ['chromium', 'chromium-browser', 'google-chrome']) {
    try {
      return execSync(`command -v ${name}`, {encoding: 'utf8', stdio: 'pipe'}).trim();
    } catch {
      // not this one
    }
  }
};

/** The path of a Chromium; installs one where that is possible. */
exports.findChromium = () => {
  const found = process.env.CHROMIUM || find();
  if (found) {
    return found;
  }
  if (process.getuid?.() === 0) {
    console.log('Installing Chromium for the browser tests …');
    try {
      execSync(
        'apt-get update && apt-get install -y --no-install-recommends chromium fonts-liberation',
        {stdio: 'pipe', env: {...process.env, DEBIAN_FRONTEND: 'noninteractive'}},
      );
    } catch {
      // the message below says what to do
    }
  }
  const installed = find();
  if (!installed) {
    throw new Error(
      'The browser tests need Chromium or Chrome: install it, or name it in the variable CHROMIUM.',
    );
  }
  return installed;
};
