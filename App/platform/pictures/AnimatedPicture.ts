import Animated from 'react-native-reanimated';
import {Picture} from './Picture';

/** A picture that animated styles can drive. */
export const AnimatedPicture = Animated.createAnimatedComponent(Picture);
