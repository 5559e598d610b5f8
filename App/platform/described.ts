/** What a screen reader says after a control's name. */
export const described = (text: string) => ({accessibilityValue: {text}});
