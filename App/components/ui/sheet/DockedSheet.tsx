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

type SheetPart = Pick<DockedSheetProps, 'sheet'>;

/** Lets the back button and Escape return an expanded sheet to its initial snap point. */
const useCollapseOnBack = ({snapIndex, moveTo}: DockedSheetState) => {
  const [initialIndex] = useState(snapIndex);
  const isExpanded = snapIndex > initialIndex;
  const collapse = () => moveTo(initialIndex);
  useHardwareBack(isExpanded ? collapse : undefined);
  useEscape(() => isExpanded && collapse());
};

/**
 * Returns a handler for the mouse wheel. Below the highest snap point, the wheel opens the sheet
 * further instead of scrolling. Each turn of the wheel moves the sheet by one snap point.
 */
const useExpandOnWheel = ({snapIndex, moveTo, scroll}: DockedSheetState) => {
  const lastWheelTime = useRef(0);
  return ({nativeEvent}: NativeSyntheticEvent<WheelEvent>) => {
    const {deltaY, timeStamp} = nativeEvent;
    const isNewTurn = timeStamp - lastWheelTime.current > WHEEL_PAUSE;
    lastWheelTime.current = timeStamp;
    if (scroll.isScrollDisabled && deltaY > 0 && isNewTurn) {
      moveTo(snapIndex + 1);
    }
  };
};

/** Button at the top edge of the sheet. Its icon shows in which directions the sheet can move. */
const Handle = ({sheet}: SheetPart) => {
  const {snapPoints, snapIndex, toggle} = sheet;
  const styles = useStyles();
  const isLowest = snapIndex <= 0;
  const isHighest = snapIndex === snapPoints.length - 1;
  const renderIcon = () => {
    if (isHighest) {
      return <ArrowDown />;
    }
    return isLowest ? <ArrowUp /> : <View style={styles.grip} />;
  };
  return (
    <TouchableOpacity
      onPress={toggle}
      style={styles.handle}
      accessibilityRole="button"
      accessibilityLabel={isHighest ? 'Свернуть' : 'Развернуть'}
      aria-expanded={!isLowest}
      testID="modalSwipe"
    >
      {renderIcon()}
    </TouchableOpacity>
  );
};

const Panel = ({sheet, label, header, footer, children}: DockedSheetProps) => {
  const {snapPoints, height, moveTo, scroll} = sheet;
  const styles = useStyles();
  const bottomInset = useBottomInset();
  const tabsHeight = useContext(BottomTabBarHeightContext);
  const [footerHeight, setFooterHeight] = useState(0);
  const lastIndex = snapPoints.length - 1;
  const maxHeight = snapPoints[lastIndex] ?? 0;
  useCollapseOnBack(sheet);
  const handleWheel = useExpandOnWheel(sheet);
  /** Fully opens the sheet, because the focused element could be below the edge of the screen. */
  const revealFocus = ({target}: {target: unknown}) => {
    // In browsers, a click also focuses buttons and links. They are visible already, and don't
    // match `:focus-visible`. On native, only text fields get the focus.
    if ((target as Partial<Element>).matches?.(':focus-visible') ?? true) {
      moveTo(lastIndex);
    }
  };
  const slideStyle = useAnimatedStyle(() => ({
    transform: [{translateY: maxHeight - height.get()}],
  }));
  return (
    <>
      <GestureDetector gesture={sheet.pull}>
        <Animated.View style={slideStyle} {...{onWheel: handleWheel}}>
          {header}
          <View
            style={[styles.panel, {height: maxHeight}]}
            accessibilityLabel={label}
            role="region"
          >
            <Handle sheet={sheet} />
            <View style={[styles.content, {marginBottom: footerHeight}]} onFocus={revealFocus}>
              {/* With a footer, sets `useBottomInset` to 0 for the content, because the footer
                  already has a bottom padding. */}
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
