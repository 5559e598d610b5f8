/*
 * Slides a row of tabs so that the middle of the selected tab lies at the middle of the row's
 * width. Each tab reports its layout, the row reports its width, and the difference between the
 * two middles becomes an animated horizontal shift. The parent owns the selection: presses and
 * swipes only call `onSelect`, and the row moves once the new `selected` arrives as a prop.
 */
import {FText} from 'App/components/ui/text/FText';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {Metrics} from 'App/theme/Metrics';
import {useEffect, useState} from 'react';
import {type LayoutRectangle, StyleSheet, TouchableOpacity} from 'react-native';
import {Gesture, GestureDetector} from 'react-native-gesture-handler';
import Animated, {useAnimatedStyle, useSharedValue, withTiming} from 'react-native-reanimated';

type ScrollableTabBarProps = {
  tabs: readonly string[];
  selected: number;
  onSelect: (index: number) => void;
};

const MOVE_MS = 100;
const SWIPE = 24;

/**
 * Tabs with the modes of a camera. The user presses a tab or swipes, and the selected tab moves to
 * the centre.
 */
export const ScrollableTabBar = ({tabs, selected, onSelect}: ScrollableTabBarProps) => {
  const [tabCentres, setTabCentres] = useState<readonly number[]>([]);
  const [width, setWidth] = useState(0);
  const offset = useSharedValue(0);
  const selectedCentre = tabCentres[selected];
  // Don't move the tabs until the selected one has been measured.
  const distance = selectedCentre === undefined ? 0 : width / 2 - selectedCentre;
  // In a row 360 wide, a tab at x = 200 with a width of 60 has its centre at 230, so the distance
  // is 180 - 230 = -50 and the row slides 50 to the left. The shift is a transform, which doesn't
  // change the measured layouts, so the centres stay valid.
  useEffect(() => {
    offset.set(withTiming(distance, {duration: MOVE_MS}));
  }, [offset, distance]);
  const animatedStyle = useAnimatedStyle(() => ({transform: [{translateX: offset.value}]}));

  const measureTab = (index: number, {x, width: tabWidth}: LayoutRectangle) => {
    // Several tabs can report before the next render, so each update builds on the previous array.
    // Tabs that haven't reported yet read as undefined.
    setTabCentres(previous => {
      const centres = [...previous];
      centres[index] = x + tabWidth / 2;
      return centres;
    });
  };

  const swipe = Gesture.Pan()
    .runOnJS(true)
    .activeOffsetX([-SWIPE, SWIPE])
    .onEnd(({translationX}) => {
      // A swipe to the left, which has a negative translation, selects the next tab.
      const next = selected - Math.sign(translationX);
      // Beyond the first or the last tab there is no title, so the swipe does nothing.
      if (tabs[next] !== undefined) {
        onSelect(next);
      }
    });

  return (
    <GestureDetector gesture={swipe}>
      <Animated.View
        style={[styles.tabs, animatedStyle]}
        onLayout={({nativeEvent}) => setWidth(nativeEvent.layout.width)}
        accessibilityRole="tablist"
      >
        {tabs.map((title, index) => (
          <TouchableOpacity
            key={title}
            hitSlop={Metrics.hitSlopSize}
            disabled={index === selected}
            onPress={() => onSelect(index)}
            onLayout={({nativeEvent}) => measureTab(index, nativeEvent.layout)}
            accessibilityRole="tab"
            accessibilityLabel={title}
            aria-selected={index === selected}
          >
            <FText style={[styles.title, index !== selected && styles.other]}>{title}</FText>
          </TouchableOpacity>
        ))}
      </Animated.View>
    </GestureDetector>
  );
};

const styles = StyleSheet.create({
  tabs: {flexDirection: 'row', justifyContent: 'center', gap: 24, paddingVertical: 16},
  title: {...Fonts.type.bold14, color: Colors.white},
  other: {opacity: 0.38},
});
