/** Writes code below a line of a generated native file, and fails where an update has taken the line away. */
module.exports = (contents, line, code) => {
  if (!contents.includes(line)) {
    throw new Error(`There is no line "${line}" any more`);
  }
  return contents.replace(line, () => `${line}${code}`);
};
