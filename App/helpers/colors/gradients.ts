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

/** The gradient as a browser's own background. */
export const toCssGradient = ({colors = [], locations, ...settings}: GradientSettings) => {
  const {start, end} = getEnds(settings);
  const [right, down] = [end.x - start.x, end.y - start.y];
  // Of the way from corner to corner, which is what a browser's own gradient fills.
  const share = (right ** 2 + down ** 2) / (Math.abs(right) + Math.abs(down));
  const stops = colors.map((color, i) => {
    const location = locations?.[i] ?? i / Math.max(colors.length - 1, 1);
    return `${color} ${location * share * 100}%`;
  });
  return `linear-gradient(${Math.atan2(right, -down)}rad, ${stops})`;
};
