import {useWindowDimensions} from 'react-native';

/** How much larger than designed the system draws text that follows its settings: boxes around it grow as much. */
export const useFontScale = () => Math.max(1, useWindowDimensions().fontScale);
