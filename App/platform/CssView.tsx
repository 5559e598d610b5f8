import Animated from 'react-native-reanimated';

/**
 * A view that moves by its styles: `transitionProperty`, `transitionDuration` and the like. Phones run
 * such transitions on the UI thread, browsers by themselves. Browsers want one property (or "all"), and
 * durations with their unit: "200ms".
 */
export const CssView = Animated.View;
