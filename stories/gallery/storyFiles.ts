/** In its own file, because only the bundler supports `require.context`. Jest mocks this file. */
export const storyFiles = require.context('..', true, /\/[^./]+\.story\.tsx$/);
