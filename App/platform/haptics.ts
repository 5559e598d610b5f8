const STYLES = {impactLight: 'Light', impactMedium: 'Medium'} as const;

/** Lets a press be felt, where the device can and the system's settings allow it. */
export const triggerHaptic = async (type: keyof typeof STYLES): Promise<void> => {
  try {
    const {ImpactFeedbackStyle, impactAsync} = await import('expo-haptics');
    await impactAsync(ImpactFeedbackStyle[STYLES[type]]);
  } catch {
    // The press counts without it.
  }
};
