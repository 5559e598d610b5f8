export const text = {
  unicodeCharacter: {
    noBreakSpace: '\u00a0',
    /** Between groups of digits and before a currency sign. */
    smallSpace: '\u2009',
    /** Lets a line break where it stands. */
    zeroWideSpace: '\u200b',
    break: '\n',
  },
  maxLengthInput: 255,
  maxLengthInputMessage: 2000,
} as const;
