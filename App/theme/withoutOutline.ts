import {Platform} from 'react-native';

/** For what shows the focus in its own way, or can't be used by keyboard: a browser draws no frame around it. */
export const withoutOutline = Platform.select({web: {outlineStyle: 'none'} as object});
