/** Half a character, as a cut text can hold, makes a link that can't be encoded: it counts as empty. */
export const encodeLink = (link: string): string => {
  try {
    return encodeURI(link);
  } catch {
    return '';
  }
};
