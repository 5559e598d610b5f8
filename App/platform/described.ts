/**
 * Props that make screen readers announce a text after the label of a control. If a control has a
 * label, they ignore the text inside it. To remove the text, pass an empty one instead of omitting
 * these props. Otherwise, Android would keep announcing the old text.
 */
export const described = (...texts: (string | false | null | undefined)[]) => ({
  accessibilityValue: {text: texts.filter(Boolean).join(', ')},
});
