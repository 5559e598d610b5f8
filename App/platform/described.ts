/**
 * What a screen reader says after a control's name. It reads nothing else of what stands in a named control. Android
 * goes on saying it until there is another text, if only an empty one.
 */
export const described = (...texts: (string | false | null | undefined)[]) => ({
  accessibilityValue: {text: texts.filter(Boolean).join(', ')},
});
