import {Circle, Path} from 'App/platform/pictures/svg';
import {Colors} from 'App/theme/Colors';
import {fileBadge} from './fileBadge';
import {glyph} from './glyph';

const FILES =
  'M27 14h-4a2 2 0 0 0-2 2v11a2 2 0 0 0 2 2h8a2 2 0 0 0 2-2v-7M28.71 14.71a2.4 2.4 0 0 0-1.71-.71v5a1 1 0 0 0 1 1h5a2.4 2.4 0 0 0-.71-1.71zM17 19a2 2 0 0 0-2 2v11a2 2 0 0 0 2 2h8a2 2 0 0 0 1.73-1';

export const Statement = glyph({
  takes: ['color'],
  viewBox: '0 0 24 24',
  color: Colors.black87,
  lines:
    'M6 2h12a2 2 0 0 1 2 2v16a2 2 0 0 1-2 2h-12a2 2 0 0 1-2-2v-16a2 2 0 0 1 2-2zM8 7.5h8M8 12h8M8 16.5h5',
});

export const OrderCounter = glyph({
  viewBox: '0 0 24 24',
  color: Colors.grey87,
  darkColor: Colors.white,
  lines:
    'M6 22a2 2 0 0 1-2-2v-16a2 2 0 0 1 2-2h8a2.4 2.4 0 0 1 1.7 .71l3.59 3.58a2.4 2.4 0 0 1 .71 1.71v12a2 2 0 0 1-2 2zM14 2v5a1 1 0 0 0 1 1h5',
});

/**
 * White symbol on a tinted circle. The white circle underneath keeps the tint the same on any
 * background.
 */
const disc = (color: string, lines: string) =>
  glyph({
    size: 48,
    art: (
      <>
        <Circle cx={24} cy={24} r={24} fill={Colors.white} />
        <Circle cx={24} cy={24} r={24} fill={color} fillOpacity={0.64} />
        <Path d={lines} stroke={Colors.white} strokeWidth={2} />
      </>
    ),
  });

export const RefundForm = disc(
  Colors.purple,
  'M13 24a11 11 0 1 0 22 0 11 11 0 1 0-22 0zM22 30V18h3.5a3.5 3.5 0 0 1 0 7H19.5M19.5 28h5.5',
);

export const Reconciliation = disc(Colors.deepPurple, FILES);

export const DOC = fileBadge(Colors.blue, 'DOC');
export const PDF = fileBadge(Colors.darkRed, 'PDF');
export const XLSX = fileBadge('#00C853', 'XLSX');
export const JPG = fileBadge(Colors.deepOrange, 'JPG');
export const XML = fileBadge(Colors.deepPurple, 'XML');
export const UnknownFileType = fileBadge(
  Colors.grey24,
  <Path d="M10 19h7M10 23h12" stroke="#fff" strokeOpacity={0.8} strokeWidth={1.5} />,
);
