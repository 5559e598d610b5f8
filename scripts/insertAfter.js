/**
 * Inserts code after a line of a generated native file. Throws if an Expo update has removed the
 * line.
 */
module.exports = (contents, line, code) => {
  if (!contents.includes(line)) {
    throw new Error(`The generated native file no longer contains the line "${line}"`);
  }
  return contents.replace(line, () => `${line}${code}`);
};
