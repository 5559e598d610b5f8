/** What a screen reader says after a control's name. It reads nothing else of what stands in a named control. */
export const described = (...texts: (string | false | null | undefined)[]) => ({
  accessibilityValue: {text: texts.filter(Boolean).join(', ') || undefined},
});
