export const text = {
  unicodeCharacter: {
    noBreakSpace: '\u00a0',
    noBreakHyphen: '\u2011',
    /** Between groups of digits and before a currency sign. */
    smallSpace: '\u2009',
    break: '\n',
    /** Replaces each character by itself and a place to wrap, for texts without blanks. */
    zeroWideSpace: '$1\u200b',
  },
  maxLengthInput: 255,
  maxLengthInputMessage: 2000,
} as const;
