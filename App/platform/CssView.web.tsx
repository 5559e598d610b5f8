import {View} from 'react-native';
import type Animated from 'react-native-reanimated';

export const CssView = View as unknown as typeof Animated.View;
