import {ClipPath, Defs, G, LinearGradient, Path, Stop, Svg} from 'App/platform/pictures/svg';
import {pick} from 'es-toolkit/object/pick';
import {pickBy} from 'es-toolkit/object/pickBy';
import {type ReactElement, type ReactNode, useId} from 'react';
import type {StyleProp, ViewStyle} from 'react-native';

/**
 * Props of all icons. Callers can pass the same props to any `IconComponent`: each uses the ones it
 * supports and ignores the rest.
 */
export type IconProps = {
  /** Label for screen readers. An icon without a label is decorative. */
  accessibilityLabel?: string;
  activeColor?: string;
  border?: boolean;
  color?: string;
  colorCircle?: string;
  /**
   * Colour scheme that the user has selected, "light" or "dark". May differ from the one in use,
   * see `isDarkMode`.
   */
  customColorScheme?: string | null;
  hasStroke?: boolean;
  height?: number;
  inactiveColor?: string;
  inWish?: boolean;
  isBig?: boolean;
  isChecked?: boolean;
  isDarkMode?: boolean;
  isDisabled?: boolean;
  isFilled?: boolean;
  isGradient?: boolean;
  isHalf?: boolean;
  isItemView?: boolean;
  isPause?: boolean;
  isSelected?: boolean;
  isSmall?: boolean;
  isStroked?: boolean;
  isVertical?: boolean;
  onPress?: () => void;
  roundIcon?: boolean;
  size?: number;
  starSize?: number;
  strokeColor?: string;
  strokeWidth?: number | string;
  style?: StyleProp<ViewStyle>;
  testID?: string;
  tintColor?: string;
  viewBox?: string;
  width?: number;
  withBorder?: boolean;
  withGradient?: boolean;
  withoutFill?: boolean;
  withShadow?: boolean;
  withStroke?: boolean;
};

export type IconComponent = (props: IconProps) => ReactElement;

/** Default grey of some icons, mostly in the profile's menu. */
export const MENU_GREY = '#9E9E9E';

/** Outline around an icon, so that it stands out on a photo. */
type Rim = {color: string; width: number; opacity?: number};

/** Appearance of an icon: a canvas, 24 by 24 by default, and the shapes on it. */
export type Drawing = {
  size?: number;
  width?: number | string;
  height?: number | string;
  /**
   * Area that is scaled to the canvas. Without a `viewBox`, the drawing keeps its size on any
   * canvas.
   */
  viewBox?: string;
  color?: string;
  /** Path drawn as a line in the icon's colour, with rounded ends. */
  lines?: string;
  lineWidth?: number;
  /** Path filled with the icon's colour. Overlapping parts become holes. */
  shape?: string;
  /** Elements with their own colours, on top of `lines` and `shape`. */
  art?: ReactNode;
  /** Outlines, from the outermost to the innermost. */
  rims?: Rim[];
  style?: StyleProp<ViewStyle>;
  testID?: string;
  onPress?: () => void;
};

type Taken = 'color' | 'height' | 'onPress' | 'size' | 'style' | 'testID' | 'viewBox' | 'width';

type Glyph<Takes extends Taken> = Drawing & {
  /** Props that callers can pass to change the drawing. Empty values are ignored. */
  takes?: readonly Takes[];
  /** Colour in dark mode, if the caller passes none. */
  darkColor?: string;
};

/**
 * Renders a drawing, with its outlines (`rims`) underneath and `art` on top. Screen readers ignore
 * an icon without a label, unless it can be pressed.
 */
const renderDrawing = ({
  size = 24,
  width = size,
  height = size,
  viewBox,
  color,
  lines,
  lineWidth = 2,
  shape,
  art,
  rims = [],
  style,
  testID,
  onPress,
  accessibilityLabel,
}: Drawing & Pick<IconProps, 'accessibilityLabel'>) => (
  <Svg
    width={width}
    height={height}
    viewBox={viewBox}
    fill="none"
    strokeLinecap="round"
    strokeLinejoin="round"
    style={style}
    testID={testID}
    onPress={onPress}
    accessible={!!accessibilityLabel}
    accessibilityLabel={accessibilityLabel}
    accessibilityRole={accessibilityLabel ? 'image' : undefined}
    aria-hidden={!accessibilityLabel && !onPress}
  >
    {/* An outline is the same path with a wider line, underneath the icon. */}
    {rims.map(rim => (
      <Path
        key={rim.width}
        d={`${lines ?? ''}${shape ?? ''}`}
        stroke={rim.color}
        strokeOpacity={rim.opacity}
        strokeWidth={(lines ? lineWidth : 0) + 2 * rim.width}
      />
    ))}
    {lines && <Path d={lines} stroke={color} strokeWidth={lineWidth} />}
    {shape && <Path d={shape} fill={color} fillRule="evenodd" />}
    {art}
  </Svg>
);

type GlyphMaker = {
  (drawing: (props: IconProps) => Drawing): IconComponent;
  /** With a fixed drawing, the compiler rejects props that the icon would ignore. */
  <Takes extends Taken = never>(
    drawing: Glyph<Takes>,
  ): (props: Pick<IconProps, Takes | 'accessibilityLabel' | 'isDarkMode'>) => ReactElement;
};

/**
 * Creates an icon from a fixed drawing, or from a function that returns a drawing for the given
 * props.
 */
export const glyph: GlyphMaker = (
  drawing: Glyph<Taken> | ((props: IconProps) => Drawing),
): IconComponent => {
  if (typeof drawing === 'function') {
    return props =>
      renderDrawing({...drawing(props), accessibilityLabel: props.accessibilityLabel});
  }
  const {takes = [], darkColor, ...defaults} = drawing;
  return props =>
    renderDrawing({
      ...defaults,
      color: (props.isDarkMode && darkColor) || defaults.color,
      // Apply the props that the caller has set, but only those that this icon takes.
      ...pickBy(pick(props, takes), Boolean),
      accessibilityLabel: props.accessibilityLabel,
    });
};

type GradientProps = {
  from: [x: number, y: number];
  to: [x: number, y: number];
  stops: [offset: number, color: string][];
  children: (paint: string) => ReactNode;
};

/**
 * Linear gradient in canvas units. Each instance has its own id, because a browser shares ids
 * across the whole page.
 */
export const Gradient = ({from, to, stops, children}: GradientProps) => {
  const id = useId();
  return (
    <>
      <Defs>
        <LinearGradient
          id={id}
          gradientUnits="userSpaceOnUse"
          x1={from[0]}
          y1={from[1]}
          x2={to[0]}
          y2={to[1]}
        >
          {stops.map(([offset, color]) => (
            <Stop key={offset} offset={offset} stopColor={color} />
          ))}
        </LinearGradient>
      </Defs>
      {children(`url(#${id})`)}
    </>
  );
};

export const Clipped = ({shape, children}: {shape: string; children: ReactNode}) => {
  const id = useId();
  return (
    <>
      <Defs>
        <ClipPath id={id}>
          <Path d={shape} />
        </ClipPath>
      </Defs>
      <G clipPath={`url(#${id})`}>{children}</G>
    </>
  );
};
