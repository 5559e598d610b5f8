import {ImpactFeedbackStyle, impactAsync} from 'expo-haptics';

const STYLES = {
  impactLight: ImpactFeedbackStyle.Light,
  impactMedium: ImpactFeedbackStyle.Medium,
} as const;

/** Lets a press be felt, where the device can and the system's settings allow it. */
export const triggerHaptic = (type: keyof typeof STYLES): void => {
  impactAsync(STYLES[type]).catch(() => undefined);
};
