import type {IconProps} from 'App/components/icons';
import {Colors} from 'App/theme/Colors';
import Svg, {Path, Text} from 'react-native-svg';

type BadgeProps = IconProps & {fill?: string};

const LABEL = {
  x: 16,
  y: 23,
  fontSize: 6.4,
  fontWeight: '700',
  textAnchor: 'middle',
  fill: Colors.white,
} as const;

/** A sheet of paper with a folded corner and the letters of its format. */
const badge =
  (letters: string, color: string, isVideo = false) =>
  ({width = 32, height = 32, fill = color, style, testID}: BadgeProps) => (
    <Svg
      width={width}
      height={height}
      viewBox="0 0 32 32"
      style={style}
      testID={testID}
      aria-hidden
    >
      <Path
        d={
          isVideo
            ? 'M9 3h11l6 6v17a3 3 0 0 1-3 3H9a3 3 0 0 1-3-3V6a3 3 0 0 1 3-3z'
            : 'M8 3h12l6 6v18a2 2 0 0 1-2 2H8a2 2 0 0 1-2-2V5a2 2 0 0 1 2-2z'
        }
        fill={fill}
        fillOpacity={isVideo ? 1 : 0.88}
      />
      <Path d="M20 3l6 6h-5a1 1 0 0 1-1-1z" fill="#fff" fillOpacity={0.32} />
      <Path d="M21 9h5v6z" fill="#000" fillOpacity={0.24} />
      <Text {...LABEL}>{letters}</Text>
    </Svg>
  );

export const XLS = badge('XLS', '#64DD17');
export const DOCX = badge('DOCX', '#00599D');
export const PNG = badge('PNG', '#B52EA8');
export const ZIP = badge('ZIP', '#09AB8B');
export const MOV = badge('MOV', '#607D8B', true);
export const MP4 = badge('MP4', '#607D8B', true);
export const TXT = badge('TXT', '#1B75C2');
export const HEIC = badge('HEIC', '#902BD0');
export const RTF = badge('RTF', '#0091EA');
