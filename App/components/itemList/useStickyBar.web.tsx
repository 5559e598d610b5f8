import {TimeDelay} from 'App/config/TimeDelay';
import {useTheme} from 'App/theme/theme';
import {
  createContext,
  type PropsWithChildren,
  type Ref,
  useContext,
  useLayoutEffect,
  useState,
} from 'react';
import {StyleSheet, View, type ViewProps, type ViewStyle} from 'react-native';
import type {useStickyBar as useBarOnPhone} from './useStickyBar';

/** The touch area of the bar's buttons extends below the bar, so move the hidden bar further up. */
const TOUCH_AREA_BELOW = 24;

const StickContext = createContext((_top: number): void => undefined);

/** List cell. Its content can make the cell sticky through `StickContext`. */
const Cell = ({style, ...props}: ViewProps & {ref?: Ref<View>}) => {
  const [top, setTop] = useState<number>();
  // The list positions its cells with `top`. A sticky cell needs `top` for its distance from the
  // edge, so it gets its position from a margin instead.
  const sticky = top !== undefined && {marginTop: StyleSheet.flatten(style).top, top};
  return (
    <StickContext value={setTop}>
      <View {...props} style={[style, sticky && [styles.sticky, sticky]]} />
    </StickContext>
  );
};

type BarProps = PropsWithChildren<{isHidden: boolean; onFocus: () => void}>;

/** Sticks to the top of the list. A hidden bar sticks above it, where it isn't visible. */
const Bar = ({isHidden, onFocus, children}: BarProps) => {
  const theme = useTheme();
  const stick = useContext(StickContext);
  const [height, setHeight] = useState(0);
  const top = isHidden ? -height - TOUCH_AREA_BELOW : 0;
  useLayoutEffect(() => stick(top), [stick, top]);
  return (
    <View
      style={{backgroundColor: theme.background}}
      onLayout={({nativeEvent}) => setHeight(nativeEvent.layout.height)}
      onFocus={onFocus}
    >
      {children}
    </View>
  );
};

/**
 * Uses `position: sticky`, so there is only one bar instead of a bar and its copy. Screen readers
 * and the Tab key reach the bar before the items, and the bar keeps the focus.
 */
export const useStickyBar: typeof useBarOnPhone = ({isHidden, show}) => ({
  listProps: {CellRendererComponent: Cell},
  renderBar: content => (
    <Bar isHidden={isHidden} onFocus={show}>
      {content}
    </Bar>
  ),
});

const styles = StyleSheet.create({
  sticky: {
    position: 'sticky' as ViewStyle['position'],
    zIndex: 2,
    transitionProperty: 'top',
    transitionDuration: `${TimeDelay.delay200}ms`,
    transitionTimingFunction: 'ease-out',
  } as ViewStyle,
});
