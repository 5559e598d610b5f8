import type {StyleProp, ViewStyle} from 'react-native';

type Point = {x: number; y: number};

/** Gradient between two points, or at an angle around a centre. Servers send the same format. */
export type GradientSettings = {
  colors?: readonly string[];
  locations?: readonly number[];
  start?: Point;
  end?: Point;
  useAngle?: boolean;
  /** Clockwise, in degrees. At 0, the gradient runs upwards. */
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
  // Makes the gradient long enough for the last colours to reach the corners.
  const half = (Math.abs(sin) + Math.abs(cos)) / 2;
  return {
    start: {x: angleCenter.x - sin * half, y: angleCenter.y + cos * half},
    end: {x: angleCenter.x + sin * half, y: angleCenter.y - cos * half},
  };
};

export const toCssGradient = ({colors = [], locations, ...settings}: GradientSettings) => {
  const {start, end} = getEnds(settings);
  const [right, down] = [end.x - start.x, end.y - start.y];
  // A CSS gradient always runs from corner to corner. To keep this gradient's own length, scale the
  // positions of its colours by the ratio of both lengths.
  const lengthRatio = (right ** 2 + down ** 2) / (Math.abs(right) + Math.abs(down));
  const stops = colors.map((color, i) => {
    const location = locations?.[i] ?? i / Math.max(colors.length - 1, 1);
    return `${color} ${location * lengthRatio * 100}%`;
  });
  return `linear-gradient(${Math.atan2(right, -down)}rad, ${stops})`;
};
