/** Stands alone because only the bundler knows `require.context`. */
export const storyFiles = require.context('..', true, /\/[^./]+\.story\.tsx$/);
