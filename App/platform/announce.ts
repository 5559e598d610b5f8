import {AccessibilityInfo} from 'react-native';

/** Makes the screen reader announce a change outside the focused element. */
export const announce = (text: string) => AccessibilityInfo.announceForAccessibility(text);
