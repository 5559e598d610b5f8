/**
 * Inserts code after a line of a generated native file. Throws if an Expo update has removed the
 * line.
 */
module.exports = (contents, line, code) => {
  if (!contents.includes(line)) {
    throw new Error(`There is no line "${line}" any more`);
  }
  return contents.replace(line, () => `${line}${code}`);
};
