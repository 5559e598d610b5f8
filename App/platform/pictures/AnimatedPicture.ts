import Animated from 'react-native-reanimated';
import {Picture} from './Picture';

/** `Picture` that supports animated styles. */
export const AnimatedPicture = Animated.createAnimatedComponent(Picture);
