/**
 * Props for a text that screen readers announce after the name of a control. They ignore other text
 * inside a control with a name. To remove the text, pass an empty one, because Android would keep
 * announcing the old one.
 */
export const described = (...texts: (string | false | null | undefined)[]) => ({
  accessibilityValue: {text: texts.filter(Boolean).join(', ')},
});
