import Animated from 'react-native-reanimated';

/**
 * View that animates changes of its style, with `transitionProperty`, `transitionDuration` and so
 * on. Phones run the transitions on the UI thread. Browsers accept only one property or "all", and
 * need durations with a unit: "200ms".
 */
export const CssView = Animated.View;
