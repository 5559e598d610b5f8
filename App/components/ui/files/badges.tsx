import type {IconProps} from 'App/components/icons';
import Svg, {Path, Text} from 'react-native-svg';

type BadgeProps = IconProps & {fill?: string};

/** A sheet of paper with a folded corner and the letters of its format, like the badges of the icon set. */
const badge =
  (letters: string, color: string, opacity = 0.88) =>
  ({width = 32, height = 32, fill = color, style, testID}: BadgeProps) => (
    <Svg width={width} height={height} viewBox="0 0 32 32" style={style} testID={testID}>
      <Path
        d="M7 1h12.5l8 8v19a3 3 0 0 1-3 3H7a3 3 0 0 1-3-3V4a3 3 0 0 1 3-3z"
        fill={fill}
        fillOpacity={opacity}
      />
      <Path d="M21.5 9h6v6z" fill="#000" fillOpacity={0.24} />
      <Path d="M19.5 1l8 8h-6a2 2 0 0 1-2-2z" fill="#fff" fillOpacity={0.32} />
      <Text
        x={15.75}
        y={24.4}
        fontFamily="sans-serif"
        fontSize={letters.length > 3 ? 7.6 : 9}
        fontWeight="700"
        textAnchor="middle"
        fill="#fff"
      >
        {letters}
      </Text>
    </Svg>
  );

export const XLS = badge('XLS', '#64DD17');
export const DOCX = badge('DOCX', '#00599D');
export const PNG = badge('PNG', '#B52EA8');
export const ZIP = badge('ZIP', '#09AB8B');
export const MOV = badge('MOV', '#607D8B', 1);
export const MP4 = badge('MP4', '#607D8B', 1);
export const TXT = badge('TXT', '#1B75C2');
export const HEIC = badge('HEIC', '#902BD0');
export const RTF = badge('RTF', '#0091EA');
