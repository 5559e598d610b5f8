export const text = {
  unicodeCharacter: {
    noBreakSpace: '\u00a0',
    /** Separates groups of digits, and sums from their currency sign. */
    smallSpace: '\u2009',
    /** Allows a line break at its position. */
    zeroWideSpace: '\u200b',
    break: '\n',
  },
  maxLengthInput: 255,
  maxLengthInputMessage: 2000,
} as const;
