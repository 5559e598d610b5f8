import {Colors} from 'App/theme/Colors';
import {Circle, Path} from 'react-native-svg';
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

/** A white sign on a tinted disc; the white disc below keeps the tint the same on any background. */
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

/** A sheet with the name of a file type. Its canvas is the caller's to change. */
const badge = (color: string, name: string, nameOpacity = 1) =>
  glyph({
    takes: ['width', 'height', 'viewBox', 'style', 'testID', 'onPress'],
    size: 32,
    viewBox: '0 0 32 32',
    art: (
      <>
        <Path
          d="M7 1h12.5l8 8v19a3 3 0 0 1-3 3H7a3 3 0 0 1-3-3V4a3 3 0 0 1 3-3z"
          fill={color}
          fillOpacity={0.88}
        />
        <Path d="M21.5 9h6v6z" fill="#000" fillOpacity={0.24} />
        <Path d="M19.5 1l8 8h-6a2 2 0 0 1-2-2z" fill="#fff" fillOpacity={0.32} />
        <Path d={name} stroke="#fff" strokeOpacity={nameOpacity} strokeWidth={1.5} />
      </>
    ),
  });

export const DOC = badge(
  Colors.blue,
  'M7.25 18v6.3h1.35a3.15 2.88 90 0 0 0-6.3zM13.82 20.07a2.07 2.07 0 0 1 4.14 0v2.16a2.07 2.07 0 0 1-4.14 0zM24.35 19.62a2.07 2.07 0 0 0-4.05 .45v2.16a2.07 2.07 0 0 0 4.05 .45',
);
export const PDF = badge(
  Colors.darkRed,
  'M7.75 24.3v-6.3h2.07a1.89 1.89 0 0 1 0 3.78h-2.07M14.05 18v6.3h1.35a3.15 2.88 90 0 0 0-6.3zM20.62 24.3v-6.3h3.6m-3.6 3.15h2.97',
);
export const XLSX = badge(
  '#00C853',
  'M6.4 18.5l3.45 5.25m0-5.25l-3.45 5.25M11.8 18.5v5.25h2.85M19.75 19.55a1.58 1.58 0 0 0-1.5-1.05 1.42 1.42 0 0 0-1.5 1.35c0 1.65 3.15 .9 3.15 2.55a1.5 1.5 0 0 1-1.65 1.35 1.72 1.72 0 0 1-1.65-1.12M21.85 18.5l3.45 5.25m0-5.25l-3.45 5.25',
);
export const JPG = badge(
  Colors.deepOrange,
  'M11.05 18v4.5a1.62 1.62 0 0 1-3.15 .45M13.39 24.3v-6.3h2.07a1.89 1.89 0 0 1 0 3.78h-2.07M23.74 19.62a2.07 2.07 0 0 0-4.05 .45v2.16a2.07 2.07 0 0 0 4.14 0v-.9h-1.8',
);
export const XML = badge(
  Colors.deepPurple,
  'M7.1 18l4.14 6.3m0-6.3l-4.14 6.3M13.58 24.3v-6.3l2.43 4.14 2.43-4.14v6.3M20.78 18v6.3h3.42',
);
export const UnknownFileType = badge(Colors.grey24, 'M9 19.5h8M9 24h13', 0.8);
