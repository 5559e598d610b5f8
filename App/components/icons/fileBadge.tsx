import {Path, Text} from 'App/platform/pictures/svg';
import type {ReactNode} from 'react';
import {glyph} from './glyph';

const getSheet = (r: number) =>
  `M${6 + r} 3h${14 - r}l6 6v${20 - r}a${r} ${r} 0 0 1-${r} ${r}h-${20 - 2 * r}a${r} ${r} 0 0 1-${r}-${r}v-${26 - 2 * r}a${r} ${r} 0 0 1 ${r}-${r}z`;

const SHEETS = {document: getSheet(2), video: getSheet(3)};

/**
 * Icon of a file: a sheet with a folded corner and the name of the format. Callers can change its
 * size.
 */
export const fileBadge = (color: string, name: ReactNode, kind: keyof typeof SHEETS = 'document') =>
  glyph({
    takes: ['width', 'height', 'viewBox', 'style', 'testID', 'onPress'],
    size: 32,
    viewBox: '0 0 32 32',
    art: (
      <>
        <Path d={SHEETS[kind]} fill={color} fillOpacity={kind === 'video' ? 1 : 0.88} />
        <Path d="M20 3l6 6h-5a1 1 0 0 1-1-1z" fill="#fff" fillOpacity={0.32} />
        <Path d="M21 9h5v6z" fill="#000" fillOpacity={0.24} />
        {typeof name === 'string' ? (
          <Text
            x={16}
            y={23}
            fontFamily="sans-serif"
            fontSize={6.4}
            fontWeight="700"
            textAnchor="middle"
            fill="#fff"
          >
            {name}
          </Text>
        ) : (
          name
        )}
      </>
    ),
  });
