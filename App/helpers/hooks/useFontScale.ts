import {useWindowDimensions} from 'react-native';

/**
 * Returns the factor by which the system enlarges text, or 1 if it doesn't. Enlarge boxes with text
 * by the same factor.
 */
export const useFontScale = () => Math.max(1, useWindowDimensions().fontScale);
