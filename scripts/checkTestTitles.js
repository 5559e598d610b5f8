/**
 * Jest reporter that fails the run for a title with an unresolved placeholder such as `$name`, and
 * for two tests with the same title in one file. Such titles don't say which row of a table has
 * failed.
 */
module.exports = class {
  problems = [];

  onTestFileResult({path}, {testResults}) {
    const titles = new Set();
    for (const {fullName} of testResults) {
      if (/\$[a-z]/i.test(fullName)) {
        this.problems.push(`${path}: no value for the placeholder in "${fullName}"`);
      }
      if (titles.has(fullName)) {
        this.problems.push(`${path}: two tests are titled "${fullName}"`);
      }
      titles.add(fullName);
    }
  }

  onRunComplete() {
    for (const problem of this.problems) {
      console.log(`✗ ${problem}`);
    }
  }

  /** Jest fails the run if this returns an error. */
  getLastError() {
    return this.problems.length ? new Error('Some test titles are unclear.') : undefined;
  }
};
