/*
 * Draws one grey placeholder box with a bright band that sweeps across it without end.
 * `SkeletonUnit` sets the size and shape and clips the band, which `Shimmer` draws as a gradient
 * wider than the screen and moves with a CSS animation. The band's width and path depend on the
 * screen width, not on the box.
 */
import {Gradient} from 'App/components/ui/images/Gradient';
import {deviceConfig} from 'App/config/deviceConfig';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {CssView} from 'App/platform/CssView';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {getScreenSize} from 'App/theme/screenSize';
import {themed} from 'App/theme/themed';
import {Platform, type StyleProp, View, type ViewStyle} from 'react-native';

export type SkeletonUnitProps = {
  height?: number;
  isCircle?: boolean;
  isEllipse?: boolean;
  /** The box is on a dark background, even in light mode. */
  isDark?: boolean;
  style?: StyleProp<ViewStyle>;
};

/** Returns the colours of a gradient that is transparent except for its middle. */
const getBand = (bright: string, margin: number) => {
  // A margin of 4 gives 9 colours with the bright one in fifth place. A larger margin makes the
  // bright stripe narrower.
  const clear = Array<string>(margin).fill(Colors.black0);
  return [...clear, bright, ...clear];
};
const LIGHT_BAND = getBand(Colors.white, 4);
const DARK_BAND = getBand(Colors.lightDarkColor, 7);

const isWeb = Platform.OS === 'web';

/**
 * Read once when the module loads, so the band keeps its width and path after a window is resized.
 */
const {width} = getScreenSize();
/**
 * Browsers get the transform as a CSS string, native platforms as a React Native array.
 */
const shift = (x: number) => ({transform: isWeb ? `translateX(${x}px)` : [{translateX: x}]});

const Shimmer = ({isDark}: {isDark: boolean}) => {
  const styles = useStyles();
  return (
    <CssView style={styles.band}>
      <Gradient
        colors={isDark ? DARK_BAND : LIGHT_BAND}
        useAngle
        angle={-45}
        style={ApplicationStyles.flex}
      />
    </CssView>
  );
};

/** Keeps the box at its own size. In browsers, `flex: 0` would remove its height. */
export const FIXED_SIZE = {flexGrow: 0, flexShrink: 0, flexBasis: 'auto'} as const;

/**
 * For a height of 40, a circle gets a radius of 20 and an ellipse 20 - 2 = 18, which leaves the
 * sides slightly flat. If both flags are set, the circle wins.
 */
const getShape = ({height = 0, isCircle, isEllipse}: SkeletonUnitProps): ViewStyle | false =>
  !!(isCircle || isEllipse) && {
    ...FIXED_SIZE,
    width: height,
    height,
    borderRadius: isCircle ? height / 2 : height / 2 - height / 20,
  };

export const SkeletonUnit = ({style, isDark, ...shape}: SkeletonUnitProps) => {
  const isDarkMode = useIsDarkMode();
  const styles = useStyles();
  // Later styles win: `style` can override the height, but a circle or ellipse keeps its own size.
  // Detox waits for the app to become idle, so its builds leave out the endless animation.
  return (
    <View style={[styles.unit, {height: shape.height ?? 0}, style, getShape(shape)]}>
      {!deviceConfig.isDetox && <Shimmer isDark={!!isDark || isDarkMode} />}
    </View>
  );
};

/**
 * With a screen width of 400, the band is 1200 wide and moves from -800 to 800. Its middle travels
 * from -200 to 1400, so it starts and ends outside a box that is no wider than the screen, and the
 * restart isn't visible.
 */
const useStyles = themed(theme => ({
  unit: {
    flex: 1,
    marginTop: 16,
    borderRadius: 4,
    overflow: 'hidden',
    backgroundColor: theme.backgroundSecondary,
    ...(isWeb && {contentVisibility: 'auto'}),
  },
  band: {
    position: 'absolute',
    top: 0,
    left: 0,
    height: '100%',
    width: 3 * width,
    // Reanimated expects keyframes in `animationName`, react-native-web in `animationKeyframes`.
    [isWeb ? 'animationKeyframes' : 'animationName']: {
      from: shift(-2 * width),
      to: shift(2 * width),
    },
    animationDuration: '2500ms',
    animationIterationCount: 'infinite',
    animationTimingFunction: 'linear',
  },
}));
