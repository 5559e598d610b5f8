import type {IconComponent} from 'App/components/icons';
import {findIcon} from 'App/components/icons/Icon';
import {CustomSvgUri} from 'App/components/ui/images/CustomSvgUri';
import {FText} from 'App/components/ui/text/FText';
import {ignoreNextClick} from 'App/platform/pointing/ignoreNextClick';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {useTheme} from 'App/theme/theme';
import {type PropsWithChildren, useEffect, useRef, useState} from 'react';
import {Pressable, type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native';
import ReanimatedSwipeable, {
  type SwipeableMethods,
} from 'react-native-gesture-handler/ReanimatedSwipeable';
import Animated, {type SharedValue, useAnimatedStyle} from 'react-native-reanimated';

type SwipeRowAction = {
  /** The type `delete` makes the button red. */
  type?: string;
  title?: string;
  /** Icon component or its name. */
  Icon?: IconComponent | string;
  /** URL of an SVG. Used if there is no `Icon`. */
  iconUri?: string;
  iconStyle?: StyleProp<ViewStyle>;
  testID?: string;
  handleAction: () => void;
  hidden?: boolean;
};

type SwipeRowProps = PropsWithChildren<{
  actions: readonly SwipeRowAction[];
  disableSwipe?: boolean;
  /** Identifies the item in a list that recycles its rows. When it changes, the row closes. */
  rowKey?: string;
  isDarkMode?: boolean;
  testID?: string;
}>;

export const WIDTH_BUTTON = 98;
/** Drag distance that is wider than a phone's screen. */
const UNREACHABLE = 1000;

type ActionButtonProps = {
  action: SwipeRowAction;
  /** Distance of the button from its final position while the row is closed. */
  distance: number;
  /** 0 if the row is closed, 1 if it is open. */
  progress: SharedValue<number>;
  row: SwipeableMethods;
};

/** Button that a swipe reveals. It slides into place while the row opens. */
const ActionButton = ({action, distance, progress, row}: ActionButtonProps) => {
  const {title, iconUri, type} = action;
  const Icon = typeof action.Icon === 'string' ? findIcon(action.Icon) : action.Icon;
  const slideStyle = useAnimatedStyle(() => ({
    transform: [{translateX: distance * (1 - Math.min(1, progress.value))}],
  }));
  return (
    <Animated.View style={slideStyle}>
      <Pressable
        onPress={() => {
          action.handleAction();
          row.close();
        }}
        // Keyboard users can't swipe, so open the row on focus.
        onFocus={row.openRight}
        onBlur={row.close}
        style={styles.press}
        accessibilityRole="button"
        accessibilityLabel={title}
        testID={action.testID}
      >
        <View style={[styles.button, type === 'delete' && styles.delete]} testID="trash">
          {Icon ? (
            <Icon color={Colors.white} />
          ) : (
            !!iconUri && (
              <View style={action.iconStyle}>
                <CustomSvgUri uri={iconUri} width="100%" height="100%" />
              </View>
            )
          )}
          <FText style={styles.title}>{title}</FText>
        </View>
      </Pressable>
    </Animated.View>
  );
};

/** Row that reveals action buttons when the user swipes left. */
export const SwipeRow = (props: SwipeRowProps) => {
  const {actions, disableSwipe, rowKey, testID, children} = props;
  const theme = useTheme(props.isDarkMode);
  const [isOpen, setIsOpen] = useState(false);
  const swipeable = useRef<SwipeableMethods>(null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: closes the row when it shows another item
  useEffect(
    () => () => {
      swipeable.current?.reset();
      setIsOpen(false);
    },
    [rowKey],
  );
  const visibleActions = disableSwipe ? [] : actions.filter(({hidden}) => !hidden);
  return (
    <ReanimatedSwipeable
      ref={swipeable}
      enabled={visibleActions.length > 0}
      // Ignore drags to the right while the row is closed, so that its parents can handle them.
      dragOffsetFromLeftEdge={isOpen ? undefined : UNREACHABLE}
      onSwipeableOpenStartDrag={ignoreNextClick}
      onSwipeableCloseStartDrag={ignoreNextClick}
      onSwipeableWillOpen={() => setIsOpen(true)}
      onSwipeableWillClose={() => setIsOpen(false)}
      overshootRight={false}
      childrenContainerStyle={theme.isDarkMode && {backgroundColor: theme.background}}
      renderRightActions={(progress, _translation, row) => {
        const panelWidth = WIDTH_BUTTON * visibleActions.length;
        const isSingle = visibleActions.length === 1;
        return (
          <View style={[styles.panel, isSingle && styles.single, {width: panelWidth}]}>
            {visibleActions.map((action, i) => (
              <ActionButton
                key={action.title}
                action={action}
                // The first button moves furthest, so the buttons spread out as the row opens.
                // Hidden actions count as well, so that hiding one doesn't change how far the
                // buttons before it move.
                distance={(WIDTH_BUTTON * actions.length) / (i + 1)}
                progress={progress}
                row={row}
              />
            ))}
          </View>
        );
      }}
      testID={testID}
    >
      {children}
    </ReanimatedSwipeable>
  );
};

const styles = StyleSheet.create({
  panel: {flexDirection: 'row', justifyContent: 'flex-end', overflow: 'hidden'},
  single: {justifyContent: 'center'},
  press: {flex: 1},
  button: {flex: 1, alignItems: 'center', justifyContent: 'center', overflow: 'hidden'},
  delete: {width: WIDTH_BUTTON, backgroundColor: Colors.darkRed},
  title: {...Fonts.type.bold12, color: Colors.white, textAlign: 'center', marginTop: 12},
});
