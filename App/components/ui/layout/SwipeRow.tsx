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
  /** Chooses the button's look. */
  type?: string;
  title?: string;
  /** An icon, or the name of one. */
  Icon?: IconComponent | string;
  /** The address of a vector picture, in place of an icon. */
  iconUri?: string;
  iconStyle?: StyleProp<ViewStyle>;
  testID?: string;
  handleAction: () => void;
  hidden?: boolean;
};

type SwipeRowProps = PropsWithChildren<{
  actions: readonly SwipeRowAction[];
  disableSwipe?: boolean;
  /** In a list that hands its rows on to each other: what tells them apart. Another row begins closed. */
  rowKey?: string;
  isDarkMode?: boolean;
  testID?: string;
}>;

export const WIDTH_BUTTON = 98;
/** Further than any screen is wide: a closed row leaves drags to the right to what lies around it. */
const NEVER = 1000;

type ActionButtonProps = {
  action: SwipeRowAction;
  /** How far to the right the button waits while the row is closed. */
  distance: number;
  /** From 0, closed, to 1, open. */
  progress: SharedValue<number>;
  row: SwipeableMethods;
};

const ActionButton = ({action, distance, progress, row}: ActionButtonProps) => {
  const {title, iconUri, type} = action;
  const Icon = typeof action.Icon === 'string' ? findIcon(action.Icon) : action.Icon;
  const place = useAnimatedStyle(() => ({
    transform: [{translateX: distance * (1 - Math.min(1, progress.value))}],
  }));
  return (
    <Animated.View style={place}>
      <Pressable
        onPress={() => {
          action.handleAction();
          row.close();
        }}
        // The keyboard comes here without a swipe.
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

/** A row that a swipe to the left moves aside, off the buttons of its actions. */
export const SwipeRow = (props: SwipeRowProps) => {
  const {actions, disableSwipe, rowKey, testID, children} = props;
  const theme = useTheme(props.isDarkMode);
  const [isOpen, setIsOpen] = useState(false);
  const swipeable = useRef<SwipeableMethods>(null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the row has changed
  useEffect(
    () => () => {
      swipeable.current?.reset();
      setIsOpen(false);
    },
    [rowKey],
  );
  const shown = disableSwipe ? [] : actions.filter(({hidden}) => !hidden);
  return (
    <ReanimatedSwipeable
      ref={swipeable}
      enabled={shown.length > 0}
      dragOffsetFromLeftEdge={isOpen ? undefined : NEVER}
      onSwipeableOpenStartDrag={ignoreNextClick}
      onSwipeableCloseStartDrag={ignoreNextClick}
      onSwipeableWillOpen={() => setIsOpen(true)}
      onSwipeableWillClose={() => setIsOpen(false)}
      overshootRight={false}
      childrenContainerStyle={theme.isDarkMode && {backgroundColor: theme.background}}
      renderRightActions={(progress, _translation, row) => (
        <View
          style={[
            styles.panel,
            shown.length === 1 && styles.single,
            {width: WIDTH_BUTTON * shown.length},
          ]}
        >
          {shown.map((action, i) => (
            <ActionButton
              key={action.title}
              action={action}
              distance={(WIDTH_BUTTON * actions.length) / (i + 1)}
              progress={progress}
              row={row}
            />
          ))}
        </View>
      )}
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
