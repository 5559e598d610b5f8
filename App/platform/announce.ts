import {AccessibilityInfo} from 'react-native';

/** Lets a screen reader say what has changed elsewhere than under its focus. */
export const announce = (text: string) => AccessibilityInfo.announceForAccessibility(text);
