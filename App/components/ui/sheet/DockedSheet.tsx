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
  /** Result of `useDockedSheet`. */
  sheet: DockedSheetState;
  /** Describes the sheet's content for screen readers. */
  label: string;
  /** Shown above the sheet's top edge, and moves with the sheet. */
  header?: ReactNode;
  /** Stays at the bottom of the screen, however low the sheet is. */
  footer?: ReactNode;
}>;

/**
 * In milliseconds. Wheel events with a shorter pause between them belong to the same turn of the
 * wheel.
 */
const WHEEL_PAUSE = 200;

/**
 * The sheet with its handle, content and footer. The back button and Escape return an expanded
 * sheet to its initial snap point.
 */
const Panel = ({sheet, label, header, footer, children}: DockedSheetProps) => {
  const {snapPoints, snapIndex, height, moveTo, scroll} = sheet;
  const styles = useStyles();
  const bottomInset = useBottomInset();
  const tabsHeight = useContext(BottomTabBarHeightContext);
  const [footerHeight, setFooterHeight] = useState(0);
  const [initialIndex] = useState(snapIndex);
  const lastIndex = snapPoints.length - 1;
  const maxHeight = snapPoints[lastIndex] ?? 0;
  const collapse = () => moveTo(initialIndex);
  useHardwareBack(snapIndex > initialIndex ? collapse : undefined);
  useEscape(() => snapIndex > initialIndex && collapse());

  const lastWheelTime = useRef(0);
  /** Below the highest snap point, the mouse wheel opens the sheet further instead of scrolling. */
  const handleWheel = ({nativeEvent}: NativeSyntheticEvent<WheelEvent>) => {
    const {deltaY, timeStamp} = nativeEvent;
    if (scroll.isHeld && deltaY > 0 && timeStamp - lastWheelTime.current > WHEEL_PAUSE) {
      moveTo(snapIndex + 1);
    }
    lastWheelTime.current = timeStamp;
  };
  /**
   * Fully opens the sheet if the focused element could be below the edge of the screen: after a key
   * press or in a text field. An element that the user has pressed is visible already. On native,
   * only text fields get the focus.
   */
  const revealFocus = ({target}: {target: unknown}) => {
    if ((target as Partial<Element>).matches?.(':focus-visible') ?? true) {
      moveTo(lastIndex);
    }
  };

  const slide = useAnimatedStyle(() => ({transform: [{translateY: maxHeight - height.get()}]}));
  const isHighest = snapIndex === lastIndex;
  const renderHandleIcon = () => {
    if (isHighest) {
      return <ArrowDown />;
    }
    return snapIndex > 0 ? <View style={styles.grip} /> : <ArrowUp />;
  };
  return (
    <>
      <GestureDetector gesture={sheet.pull}>
        <Animated.View style={slide} {...{onWheel: handleWheel}}>
          {header}
          <View
            style={[styles.panel, {height: maxHeight}]}
            accessibilityLabel={label}
            role="region"
          >
            <TouchableOpacity
              onPress={sheet.toggle}
              style={styles.handle}
              accessibilityRole="button"
              accessibilityLabel={isHighest ? 'Свернуть' : 'Развернуть'}
              aria-expanded={snapIndex > 0}
              testID="modalSwipe"
            >
              {renderHandleIcon()}
            </TouchableOpacity>
            <View style={[styles.content, {marginBottom: footerHeight}]} onFocus={revealFocus}>
              {/* Above a footer, content leaves no space for the phone's home indicator,
                  because the footer does. */}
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

/**
 * Sheet over a map or picture that the user can still use. Put scrolling content in a
 * `SheetScrollView`.
 */
export const DockedSheet = (props: DockedSheetProps) => {
  const {setRoom} = props.sheet;
  const container = useRef<View>(null);
  const [isMeasured, setIsMeasured] = useState(false);
  const measure = useEffectEvent(() => {
    setRoom(container.current?.getBoundingClientRect?.().height);
    setIsMeasured(true);
  });
  // Measure the available height before rendering the sheet. Otherwise the sheet would jump.
  useLayoutEffect(() => measure(), []);
  return (
    <View
      ref={container}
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
