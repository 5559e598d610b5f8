import Animated from 'react-native-reanimated';
import {Picture} from './Picture';

export const AnimatedPicture = Animated.createAnimatedComponent(Picture);
