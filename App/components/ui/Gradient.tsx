import {LinearGradient} from 'expo-linear-gradient';
import type {PropsWithChildren} from 'react';
import type {StyleProp, ViewStyle} from 'react-native';

type Point = {x: number; y: number};

/** A gradient as the server describes it too: between two points, or at an angle about a centre. */
export type GradientSettings = {
  colors?: readonly string[];
  locations?: readonly number[];
  start?: Point;
  end?: Point;
  useAngle?: boolean;
  /** Clockwise degrees; 0 runs upwards. */
  angle?: number;
  angleCenter?: Point;
  style?: StyleProp<ViewStyle>;
};

const TOP = {x: 0.5, y: 0};
const BOTTOM = {x: 0.5, y: 1};
const MIDDLE = {x: 0.5, y: 0.5};

export const getEnds = ({
  start = TOP,
  end = BOTTOM,
  useAngle,
  angle = 0,
  angleCenter = MIDDLE,
}: GradientSettings) => {
  if (!useAngle) {
    return {start, end};
  }
  const radians = (angle * Math.PI) / 180;
  const [sin, cos] = [Math.sin(radians), Math.cos(radians)];
  // Long enough for the last colours to reach the corners.
  const half = (Math.abs(sin) + Math.abs(cos)) / 2;
  return {
    start: {x: angleCenter.x - sin * half, y: angleCenter.y + cos * half},
    end: {x: angleCenter.x + sin * half, y: angleCenter.y - cos * half},
  };
};

export const Gradient = ({children, ...settings}: PropsWithChildren<GradientSettings>) => {
  const {colors = [], locations, style} = settings;
  const [first, second = first, ...others] = colors;
  if (!first || !second) {
    return null;
  }
  const [from = 0, to = 1, ...further] = locations ?? [];
  return (
    <LinearGradient
      colors={[first, second, ...others]}
      locations={locations && [from, to, ...further]}
      {...getEnds(settings)}
      style={style}
    >
      {children}
    </LinearGradient>
  );
};
