/*
 * Floats a bar with navigation and item actions over the top of an item's page. The parent decides
 * through `isSolid` when the bar turns from bare buttons into a solid strip with the item's name;
 * one animated opacity drives both the background and the name. Without an item only the back
 * button is left, and a gift can be shared but not compared or marked with the heart.
 */
import {logEvent} from 'App/analytics/logEvent';
import type {Item} from 'App/api/records/item';
import {ArrowLeft, Share} from 'App/components/icons';
import {CompareToggle} from 'App/components/items/CompareToggle';
import {CardHeart} from 'App/components/items/card/cardParts';
import {FText} from 'App/components/ui/text/FText';
import {deviceConfig} from 'App/config/deviceConfig';
import {TimeDelay} from 'App/config/TimeDelay';
import {getItemPath} from 'App/helpers/item/items';
import {addUtm, processLink} from 'App/helpers/navigation/links';
import {shareModal} from 'App/platform/shareModal';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {Metrics} from 'App/theme/Metrics';
import {useTheme} from 'App/theme/theme';
import {themed} from 'App/theme/themed';
import {useEffect, useState} from 'react';
import {Animated, StyleSheet, TouchableOpacity, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';

/**
 * The page of a sold-out item also uses this as its top padding, so that its content starts below
 * the bar. Keep the two in step.
 */
export const BAR_HEIGHT = 56;

type ItemNavBarProps = {
  /** Undefined if the item has no data yet, doesn't exist, or the user may not see it. */
  item?: Item;
  /** Whether the bar has a background and shows the item's name. */
  isSolid: boolean;
  onBack: () => void;
};

export const ItemNavBar = ({item, isSolid, onBack}: ItemNavBarProps) => {
  const theme = useTheme();
  const styles = useStyles();
  // The padding of the page doesn't apply to an absolutely positioned view, so use the inset here.
  const {top} = useSafeAreaInsets();
  // The initializer function creates the animated value once and keeps it for the bar's lifetime.
  // It starts at the end state, so a bar that is solid from the start doesn't fade in.
  const [opacity] = useState(() => new Animated.Value(isSolid ? 1 : 0));
  // Also runs on mount, where it animates to the value already set. If `isSolid` flips during a
  // fade, the new animation takes over from the current opacity, without a jump.
  useEffect(() => {
    Animated.timing(opacity, {
      toValue: isSolid ? 1 : 0,
      duration: TimeDelay.delay100,
      useNativeDriver: deviceConfig.useNativeDriver,
    }).start();
  }, [opacity, isSolid]);

  // Takes the item as a parameter because the prop may be undefined; the button exists only when
  // there is one. The event is logged before the dialog opens, so it counts presses, not completed
  // shares.
  const share = (shared: Item) => {
    const {name, sid} = shared;
    // Serves as a key in the event's data: a `sid` of 123 gives `{'123': ''}`.
    const articleNumber = `${sid}`;
    logEvent('share_item', {yMetrica: true, external: {[articleNumber]: ''}});
    shareModal(addUtm(processLink(getItemPath(shared)), 'item_sharing'), `${name}, арт. ${sid}`);
  };
  // The name stays mounted while transparent, so it is hidden from screen readers separately. Its
  // box also fills the middle of the row and keeps the actions at the right edge.
  return (
    <View style={[styles.bar, {top}]} testID="ItemView">
      <Animated.View
        style={[StyleSheet.absoluteFill, styles.background, {opacity}]}
        // While the background is visible, it blocks presses on the content underneath.
        pointerEvents={isSolid ? 'auto' : 'none'}
      />
      <TouchableOpacity
        style={styles.button}
        onPress={onBack}
        hitSlop={Metrics.hitSlopBackButton}
        accessibilityRole="button"
        accessibilityLabel="Вернуться назад"
        testID="backButton"
      >
        <ArrowLeft color={theme.text} />
      </TouchableOpacity>
      <Animated.View style={[styles.title, {opacity}]} aria-hidden={!isSolid}>
        <FText style={styles.name} numberOfLines={1}>
          {item?.name}
        </FText>
      </Animated.View>
      {item && (
        <>
          <TouchableOpacity
            style={styles.button}
            onPress={() => share(item)}
            accessibilityRole="button"
            accessibilityLabel="Поделиться"
          >
            <Share isItemView color={theme.text} />
          </TouchableOpacity>
          {!item.isGift && (
            <>
              <CompareToggle item={item} isBesidePhoto style={styles.button} />
              <View style={styles.button}>
                <CardHeart item={item} isBesidePhoto />
              </View>
            </>
          )}
        </>
      )}
    </View>
  );
};

/**
 * `box-none` lets presses between the buttons reach the photos below, while the buttons still get
 * theirs. The title ignores touches for the same reason, so only the solid background stops them.
 */
const useStyles = themed(theme => ({
  bar: {
    position: 'absolute',
    left: 0,
    right: 0,
    zIndex: 2,
    height: BAR_HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: 8,
    paddingHorizontal: deviceConfig.isTablet ? LAYOUT_INDENT + 12 : 12,
    pointerEvents: 'box-none',
  },
  background: {
    borderBottomWidth: 1,
    borderColor: theme.barBorder,
    backgroundColor: theme.background,
  },
  // The background makes the icons readable on any photo.
  button: {
    width: 40,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 20,
    backgroundColor: theme.isDarkMode ? Colors.blurBlack : Colors.blurWhite,
  },
  title: {flex: 1, pointerEvents: 'none'},
  name: {...Fonts.type.bold16, color: theme.text},
}));
