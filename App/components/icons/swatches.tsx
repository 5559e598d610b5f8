import {Circle, Path} from 'App/platform/pictures/svg';
import {Colors} from 'App/theme/Colors';
import type {ReactNode} from 'react';
import {Clipped, Gradient, glyph} from './glyph';

const DISC = 'M0 20a20 20 0 1 0 40 0 20 20 0 1 0-40 0z';

/** Swatch for an item colour that isn't a single plain colour. */
const swatch = (art: ReactNode) => glyph({takes: ['size'], size: 23, viewBox: '0 0 40 40', art});

const rim = <Circle cx={20} cy={20} r={19.5} stroke={Colors.grey12} />;

const sectors = (...parts: [color: string, shape: string][]) =>
  parts.map(([color, shape]) => <Path key={color} d={shape} fill={color} />);

/** Diagonal gradient that shines in the middle. */
const metal = (dark: string, light: string, darkEnd = dark) =>
  swatch(
    <Gradient
      from={[0, 0]}
      to={[40, 40]}
      stops={[
        [0, dark],
        [0.510417, light],
        [1, darkEnd],
      ]}
    >
      {paint => <Circle cx={20} cy={20} r={19.5} fill={paint} stroke={Colors.grey12} />}
    </Gradient>,
  );

export const ChromeColor = metal('#8F8F8F', 'white');
export const Golden = metal('#B98739', '#FFFBBD');
export const Bronze = metal('#CF8645', '#FFEFC8', '#CF8639');
export const Copper = metal('#CF6742', '#FFD5BA');
export const Silver = metal('#C8C8C8', 'white');

export const MixColor = swatch(
  sectors(
    [Colors.red, 'M20 20V0a20 20 0 0 1 20 20z'],
    [Colors.lightBlue, 'M20 20h20a20 20 0 0 1-20 20z'],
    [Colors.darkGreen, 'M20 20v20A20 20 0 0 1 0 20z'],
    [Colors.yellow, 'M20 20H0A20 20 0 0 1 20 0z'],
  ),
);

export const RGRB = swatch(
  <>
    {sectors(
      [Colors.red, 'M20 20V0a20 20 0 0 1 20 20z'],
      [Colors.lightBlue, 'M20 20h20a20 20 0 0 1-20 20z'],
      ['#FB2F4A', 'M20 20v20A20 20 0 0 1 0 20z'],
      [Colors.darkGreen, 'M20 20H0A20 20 0 0 1 20 0z'],
    )}
    <Path d="M0 20h40" stroke={Colors.grey12} />
  </>,
);

export const RGB = swatch(
  sectors(
    [Colors.lightBlue, 'M20 20V0a20 20 0 0 1 17.32 30z'],
    [Colors.red, 'M20 20l17.32 10a20 20 0 0 1-34.64 0z'],
    [Colors.darkGreen, 'M20 20L2.68 30A20 20 0 0 1 20 0z'],
  ),
);

export const MultiColor = swatch(
  sectors(
    ['#F44336', 'M20 20V0a20 20 0 0 1 17.32 10z'],
    ['#FF9800', 'M20 20l17.32-10a20 20 0 0 1 0 20z'],
    ['#FFEB3B', 'M20 20l17.32 10A20 20 0 0 1 20 40z'],
    ['#4CAF50', 'M20 20v20A20 20 0 0 1 2.68 30z'],
    ['#2196F3', 'M20 20L2.68 30a20 20 0 0 1 0-20z'],
    ['#9C27B0', 'M20 20L2.68 10A20 20 0 0 1 20 0z'],
  ),
);

export const WhiteBlue = swatch(
  <>
    {sectors(
      ['white', 'M5.86 5.86a20 20 0 0 1 28.28 28.28z'],
      [Colors.lightBlue, 'M5.86 5.86a20 20 0 0 0 28.28 28.28z'],
    )}
    {rim}
  </>,
);

export const RuFlagColor = swatch(
  <>
    <Clipped shape="M1 20a19 19 0 1 0 38 0 19 19 0 1 0-38 0z">
      {sectors(
        [Colors.white, 'M0-1h40v14H0z'],
        [Colors.deepBlue, 'M0 13h40v14H0z'],
        [Colors.red, 'M0 27h40v14H0z'],
      )}
    </Clipped>
    <Circle cx={20} cy={20} r={19} stroke={Colors.grey12} />
  </>,
);

export const TransparentColor = swatch(
  <>
    <Clipped shape={DISC}>
      <Path d={DISC} fill="white" />
      <Path
        d="M0 0h8v8H0zM16 0h8v8h-8zM32 0h8v8h-8zM8 8h8v8H8zM24 8h8v8h-8zM0 16h8v8H0zM16 16h8v8h-8zM32 16h8v8h-8zM8 24h8v8H8zM24 24h8v8h-8zM0 32h8v8H0zM16 32h8v8h-8zM32 32h8v8h-8z"
        fill={Colors.grey12}
      />
    </Clipped>
    {rim}
  </>,
);

export const KhakiColor = swatch(
  <Clipped shape={DISC}>
    {sectors(
      ['#8A8F57', DISC],
      [
        '#4F5B33',
        'M-2 6c6-5 11 1 17-2s8 3 5 7-10 1-13 5-9 2-11-2zM24 14c5-3 9 1 13-1s8 5 4 9-6 0-9 4-8 3-9-1-3-8 1-11zM6 28c4-4 8 0 12-1s7 4 4 7-7 2-9 6-10 1-11-4-1-6 4-8z',
      ],
      [
        '#C3B98A',
        'M24 1c4-2 9 1 11 4s-3 5-6 4-3 2-6 1-3-7 1-9zM3 19c3-2 6 0 9-1s5 3 2 5-5 0-7 2-6-4-4-6zM27 29c3-2 5 1 8 0s4 4 1 6-5 0-7 2-5-6-2-8z',
      ],
      [
        '#2E3522',
        'M14 11c3-2 5 1 8 0s3 4 0 5-4 0-6 2-5-5-2-7zM17 22c2-1 4 1 6 0s4 3 1 5-4-1-6 1-4-4-1-6z',
      ],
    )}
  </Clipped>,
);
