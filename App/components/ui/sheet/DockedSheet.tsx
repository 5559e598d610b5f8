import {ArrowDown} from 'App/components/icons/ArrowDown';
import {ArrowUp} from 'App/components/icons/arrows';
import {useBottomInset} from 'App/helpers/hooks/useBottomInset';
import {useEscape} from 'App/helpers/hooks/useEscape';
import {useHardwareBack} from 'App/helpers/hooks/useHardwareBack';
import {Colors} from 'App/theme/Colors';
import {themed} from 'App/theme/themed';
import {BottomTabBarHeightContext} from '@react-navigation/bottom-tabs';
import {
  type PropsWithChildren,
  type ReactNode,
  useContext,
  useEffectEvent,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import {type NativeSyntheticEvent, StyleSheet, TouchableOpacity, View} from 'react-native';
import {GestureDetector} from 'react-native-gesture-handler';
import Animated, {useAnimatedStyle} from 'react-native-reanimated';
import {SheetScrollContext} from './SheetScroll';
import type {DockedSheetState} from './useDockedSheet';

type DockedSheetProps = PropsWithChildren<{
  /** Of `useDockedSheet`, with its heights. */
  sheet: DockedSheetState;
  /** What it holds, for screen readers. */
  label: string;
  /** Goes up and down with it, above its edge. */
  header?: ReactNode;
  /** Stays at the lower edge however low the sheet is. */
  footer?: ReactNode;
}>;

/** Turns of a wheel that follow each other so closely, in milliseconds, are one. */
const WHEEL_PAUSE = 200;

const Panel = ({sheet, label, header, footer, children}: DockedSheetProps) => {
  const {snapPoints, snapIndex, height, moveTo, scroll} = sheet;
  const styles = useStyles();
  const bottomInset = useBottomInset();
  const tabsHeight = useContext(BottomTabBarHeightContext);
  const [footerHeight, setFooterHeight] = useState(0);
  const [first] = useState(snapIndex);
  const last = snapPoints.length - 1;
  const top = snapPoints[last] ?? 0;
  const sink = () => moveTo(first);
  useHardwareBack(snapIndex > first ? sink : undefined);
  useEscape(() => snapIndex > first && sink());

  const lastTurn = useRef(0);
  const turnWheel = ({nativeEvent}: NativeSyntheticEvent<WheelEvent>) => {
    const {deltaY, timeStamp} = nativeEvent;
    if (scroll.isHeld && deltaY > 0 && timeStamp - lastTurn.current > WHEEL_PAUSE) {
      moveTo(snapIndex + 1);
    }
    lastTurn.current = timeStamp;
  };
  /** What the keyboard writes in or has come to can't stay below the edge; a press has seen what it presses. */
  const showFocused = ({target}: {target: unknown}) => {
    if ((target as Partial<Element>).matches?.(':focus-visible') ?? true) {
      moveTo(last);
    }
  };

  const slide = useAnimatedStyle(() => ({transform: [{translateY: top - height.get()}]}));
  const isHighest = snapIndex === last;
  return (
    <>
      <GestureDetector gesture={sheet.pull}>
        <Animated.View style={slide} {...{onWheel: turnWheel}}>
          {header}
          <View style={[styles.panel, {height: top}]} accessibilityLabel={label} role="region">
            <TouchableOpacity
              onPress={sheet.toggle}
              style={styles.handle}
              accessibilityRole="button"
              accessibilityLabel={isHighest ? 'Свернуть' : 'Развернуть'}
              aria-expanded={snapIndex > 0}
              testID="modalSwipe"
            >
              {isHighest ? <ArrowDown /> : snapIndex ? <View style={styles.grip} /> : <ArrowUp />}
            </TouchableOpacity>
            <View style={[styles.content, {marginBottom: footerHeight}]} onFocus={showFocused}>
              {/* Above a footer, as above the tabs, nothing has to keep clear of the phone's strip. */}
              <BottomTabBarHeightContext value={footer ? 0 : tabsHeight}>
                <SheetScrollContext value={scroll}>{children}</SheetScrollContext>
              </BottomTabBarHeightContext>
            </View>
          </View>
        </Animated.View>
      </GestureDetector>
      <View
        style={[styles.footer, !!footer && {paddingBottom: bottomInset}]}
        onLayout={({nativeEvent}) => setFooterHeight(nativeEvent.layout.height)}
      >
        {footer}
      </View>
    </>
  );
};

/** A sheet over a map or a picture, which stays in use beside it. What scrolls in it is a `SheetScrollView`. */
export const DockedSheet = (props: DockedSheetProps) => {
  const {setRoom} = props.sheet;
  const place = useRef<View>(null);
  const [isMeasured, setIsMeasured] = useState(false);
  const measure = useEffectEvent(() => {
    setRoom(place.current?.getBoundingClientRect?.().height);
    setIsMeasured(true);
  });
  // Drawn for another height, it would jump a moment later.
  useLayoutEffect(() => measure(), []);
  return (
    <View
      ref={place}
      style={styles.place}
      onLayout={({nativeEvent}) => setRoom(nativeEvent.layout.height)}
    >
      {isMeasured && <Panel {...props} />}
    </View>
  );
};

const styles = StyleSheet.create({
  place: {
    ...StyleSheet.absoluteFill,
    justifyContent: 'flex-end',
    overflow: 'hidden',
    pointerEvents: 'box-none',
  },
});

const useStyles = themed(theme => ({
  panel: {
    borderTopLeftRadius: 16,
    borderTopRightRadius: 16,
    backgroundColor: theme.background,
    boxShadow: `0 -2px 12px ${Colors.black24}`,
  },
  handle: {height: 24, alignItems: 'center', justifyContent: 'center'},
  grip: {width: 40, height: 4, borderRadius: 2, backgroundColor: theme.divider},
  content: {flex: 1},
  footer: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    backgroundColor: theme.background,
  },
}));
