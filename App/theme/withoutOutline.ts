import {Platform} from 'react-native';

/**
 * Hides the browser's focus outline. For elements that show their focus differently, or that the
 * keyboard can't use.
 */
export const withoutOutline = Platform.select({web: {outlineStyle: 'none'} as object});
