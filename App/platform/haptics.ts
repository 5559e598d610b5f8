const STYLES = {impactLight: 'Light', impactMedium: 'Medium'} as const;

/** Vibrates briefly for a press, if the device can and the system settings allow it. */
export const triggerHaptic = async (type: keyof typeof STYLES): Promise<void> => {
  try {
    const {ImpactFeedbackStyle, impactAsync} = await import('expo-haptics');
    await impactAsync(ImpactFeedbackStyle[STYLES[type]]);
  } catch {
    // Ignore errors, because the press works without vibration.
  }
};
