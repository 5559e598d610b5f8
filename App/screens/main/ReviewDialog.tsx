import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {Button} from 'App/components/ui/buttons/Button';
import {FText} from 'App/components/ui/text/FText';
import {TimeDelay} from 'App/config/TimeDelay';
import {useBottomBar} from 'App/helpers/hooks/bottomBar';
import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {useAppDispatch} from 'App/helpers/hooks/store';
import {useIsScreenFocused} from 'App/helpers/hooks/useIsScreenFocused';
import {catalogActions} from 'App/store/catalog';
import {stuffActions} from 'App/store/stuff';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {useEffect, useState} from 'react';
import {View} from 'react-native';
import {Gesture, GestureDetector} from 'react-native-gesture-handler';
import Animated, {
  useAnimatedStyle,
  useSharedValue,
  withSpring,
  withTiming,
} from 'react-native-reanimated';
import {scheduleOnRN} from 'react-native-worklets';

const SLIDE_MS = 250;

/** Reports a view to analytics once the panel has been visible for two seconds. */
const useViewReport = () => {
  const {route} = usePressOrigin();
  const isFocused = useIsScreenFocused();
  useEffect(() => {
    if (isFocused) {
      const view = () => IvuAnalytics.curtainReview('view', undefined, route);
      const timer = setTimeout(view, TimeDelay.delay2000);
      return () => clearTimeout(timer);
    }
  }, [isFocused, route]);
};

/**
 * Lets the user drag a panel of this height down, out of the window. Returns the gesture, the
 * panel's animated style, and a function that hides the panel without a gesture.
 */
const useSlideDown = (height: number, onHidden: () => void) => {
  const offset = useSharedValue(0);
  const moving = useAnimatedStyle(() => ({transform: [{translateY: offset.value}]}));
  const slideAway = () => {
    'worklet';
    offset.set(
      withTiming(height, {duration: SLIDE_MS}, hasEnded => {
        if (hasEnded) {
          scheduleOnRN(onHidden);
        }
      }),
    );
  };
  const drag = Gesture.Pan()
    .activeOffsetY([-10, 10])
    .onUpdate(({translationY}) => {
      offset.set(Math.max(0, translationY));
    })
    .onEnd(({velocityY}) => {
      if (velocityY > 0) {
        slideAway();
      } else {
        offset.set(withSpring(0));
      }
    });
  return {drag, moving, slideAway};
};

/** Panel at the bottom of the page that asks the user to rate their purchases. */
const Curtain = ({onHidden}: {onHidden: () => void}) => {
  const dispatch = useAppDispatch();
  const {route} = usePressOrigin();
  const styles = useStyles();
  const [height, setHeight] = useState(0);
  useBottomBar(height);
  useViewReport();
  const {drag, moving, slideAway} = useSlideDown(height, onHidden);

  const rate = () => {
    IvuAnalytics.curtainReview('done', undefined, route);
    dispatch(stuffActions.showSwipeModal('RateItems', {}));
    slideAway();
  };
  const postpone = () => {
    IvuAnalytics.curtainReview('later', undefined, route);
    dispatch(catalogActions.showReviewDialogLater());
    slideAway();
  };
  return (
    <GestureDetector gesture={drag}>
      <Animated.View
        style={[styles.curtain, moving]}
        onLayout={({nativeEvent}) => setHeight(nativeEvent.layout.height)}
        testID="reviewDialog"
      >
        <FText style={styles.text}>
          {'Вы недавно совершили покупку.\nОцените полученные товары?'}
        </FText>
        <View style={styles.buttons}>
          <Button type="secondaryS" title="Нет, позже" onPress={postpone} style={styles.button} />
          <Button type="primaryS" title="Да, давайте" onPress={rate} style={styles.button} />
        </View>
      </Animated.View>
    </GestureDetector>
  );
};

export const ReviewDialog = () => {
  const [isHidden, setIsHidden] = useState(false);
  return isHidden ? null : <Curtain onHidden={() => setIsHidden(true)} />;
};

const useStyles = themed(theme => ({
  curtain: {
    position: 'absolute',
    bottom: 0,
    width: '100%',
    gap: 20,
    padding: 16,
    borderTopLeftRadius: 15,
    borderTopRightRadius: 15,
    backgroundColor: theme.background,
    boxShadow: `0 0 15px ${theme.isDarkMode ? Colors.grey100 : Colors.black12}`,
  },
  text: {...Fonts.type.bold16, textAlign: 'center', color: theme.text},
  buttons: {flexDirection: 'row', columnGap: 12},
  button: {flex: 1},
}));
