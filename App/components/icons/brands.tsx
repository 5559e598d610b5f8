import {Defs, Path, RadialGradient, Rect, Stop} from 'App/platform/pictures/svg';
import {Colors} from 'App/theme/Colors';
import {type ReactNode, useId} from 'react';
import {Clipped, Gradient, glyph} from './glyph';

/** Logo of a sign-in service on a rounded square. */
const social = (logo: string, lineWidth = 5) =>
  glyph(({isDarkMode, size = 56}) => ({
    size,
    viewBox: '0 0 56 56',
    art: (
      <>
        <Rect width={56} height={56} rx={12} fill={isDarkMode ? Colors.grey76 : Colors.grey8} />
        <Path d={logo} stroke={Colors.grey38} strokeWidth={lineWidth} />
      </>
    ),
  }));

export const VK = social('M13 19.5l6.5 17 6.5-17M33 19.5v17M43 19.5l-9.5 8.5L43.5 36.5');
export const MailRu = social(
  'M22.8 28a5.2 5.2 0 1 0 10.4 0 5.2 5.2 0 1 0-10.4 0zM33.2 22.8v6.5a3.9 3.9 0 0 0 7.8 0v-1.3a13 13 0 1 0-5.2 10.4',
  3.5,
);
export const Odnoklassniki = social(
  'M22.5 19a5.5 5.5 0 1 0 11 0 5.5 5.5 0 1 0-11 0zM18 30c6 4 14 4 20 0M28 33.5L20.5 42M28 33.5L35.5 42',
  4.5,
);
export const Yandex = social('M34 16v24M34 16h-5a6.75 6.75 0 0 0 0 13.5h5M28.5 29.5L22 40');

export const MTS = glyph({
  takes: ['style'],
  width: 25,
  art: (
    <>
      <Path d="M.5 0h24v24H.5z" fill="#FF0032" />
      <Path
        d="M4.25 15.3v-6.3l2.43 4.14 2.43-4.14v6.3M10.82 9h4.32m-2.16 0v6.3M20.9 10.62a2.07 2.07 0 0 0-4.05 .45v2.16a2.07 2.07 0 0 0 4.05 .45"
        stroke="#fff"
        strokeWidth={1.75}
      />
    </>
  ),
});

export const SBER_RING = 'M19.97 10.2A9 9 0 1 1 15.5 3.2';
export const SBER_TICK = 'M6.75 9.25L11 12l8.5-6';

export const SberID = glyph(({color}) => ({
  size: 22,
  color: color || '#107F8C',
  lines: `${SBER_RING}${SBER_TICK}`,
  lineWidth: 2.25,
}));

type Point = [x: number, y: number];

/**
 * Segments of the ring, clockwise from the top. In `isReversed` segments, the gradient runs
 * counterclockwise.
 */
const SBER_SEGMENTS: {from: Point; to: Point; isReversed?: boolean; stops: [number, string][]}[] = [
  {
    from: [14, 2.5],
    to: [20.01, 4.19],
    stops: [
      [0.057, '#0291EB'],
      [0.79, '#0C8ACB'],
    ],
  },
  {
    from: [22.13, 22.13],
    to: [14, 25.5],
    isReversed: true,
    stops: [
      [0.123, '#A3CD39'],
      [0.285, '#86C339'],
      [0.869, '#21A038'],
    ],
  },
  {
    from: [14, 25.5],
    to: [5.87, 22.13],
    isReversed: true,
    stops: [
      [0.132, '#F2E913'],
      [0.298, '#EBE716'],
      [0.531, '#D9E01F'],
      [0.802, '#BBD62D'],
      [0.983, '#A3CD39'],
    ],
  },
  {
    from: [5.87, 22.13],
    to: [2.5, 14],
    stops: [
      [0.144, '#F2E913'],
      [0.304, '#E7E518'],
      [0.582, '#CADB26'],
      [0.891, '#A3CD39'],
    ],
  },
  {
    from: [2.5, 14],
    to: [5.87, 5.87],
    stops: [
      [0.07, '#A3CD39'],
      [0.26, '#81C55F'],
      [0.922, '#0FA8E0'],
    ],
  },
  {
    from: [5.87, 5.87],
    to: [14, 2.5],
    stops: [
      [0.059, '#0FA8E0'],
      [0.538, '#0099F9'],
      [0.923, '#0291EB'],
    ],
  },
];

export const SberColorID = glyph({
  size: 28,
  art: (
    <Clipped shape="M0 0h28v28H0z">
      {SBER_SEGMENTS.map(({from, to, isReversed, stops}) => (
        <Gradient
          key={stops.join()}
          from={isReversed ? to : from}
          to={isReversed ? from : to}
          stops={stops}
        >
          {paint => (
            <Path
              d={`M${from}A11.5 11.5 0 0 1 ${to}`}
              stroke={paint}
              strokeWidth={3.5}
              strokeLinecap="butt"
            />
          )}
        </Gradient>
      ))}
      <Path
        d="M25.46 13.1A11.5 11.5 0 0 1 22.13 22.13"
        stroke="#21A038"
        strokeWidth={3.5}
        strokeLinecap="butt"
      />
      <Path d="M8.5 10v4.5l5.5 3.5 12-7.8a13 13 0 0 0-1.9-3.3L14 13.5z" fill="#21A038" />
    </Clipped>
  ),
});

export const TinkoffID = glyph({
  width: 46,
  art: (
    <>
      <Path d="M2 2h20v11c0 4.5-4 7-10 9.5C6 20 2 17.5 2 13z" fill="#333" />
      <Path d="M7.5 8.25h9M12 8.25v8" stroke="#FFDD2D" strokeWidth={3} strokeLinecap="butt" />
      <Path d="M29 7v9.8M33.2 7v9.8h2.1a4.9 4.48 90 0 0 0-9.8z" stroke="#333" strokeWidth={2.75} />
    </>
  ),
});

/** Golden symbol in the app's logo. */
const GoldMark = () => {
  const id = useId();
  return (
    <>
      <Defs>
        <RadialGradient
          id={id}
          gradientUnits="userSpaceOnUse"
          cx={0}
          cy={0}
          r={1}
          gradientTransform="matrix(-7.0507 26.13286 -23.07133 -6.2247 22.617 7.266)"
        >
          <Stop offset={0.286} stopColor="#FCE19C" />
          <Stop offset={0.437} stopColor="#ECBD70" />
          <Stop offset={1} stopColor="#8E6326" />
        </RadialGradient>
      </Defs>
      <Path d="M7.85 9h24.3l-4.32 6.41h-4.72v12.49l-6.22 4.05v-16.54h-4.72z" fill={`url(#${id})`} />
    </>
  );
};

export const Logo = glyph({
  size: 40,
  art: (
    <>
      <Gradient
        from={[20, 0]}
        to={[20, 40]}
        stops={[
          [0, '#414244'],
          [1, '#0F1011'],
        ]}
      >
        {paint => <Rect width={40} height={40} rx={8} fill={paint} />}
      </Gradient>
      <GoldMark />
    </>
  ),
});

const PIN = 'M15 26c-3.6-4.4-7.5-8-7.5-12.5a7.5 7.5 0 0 1 15 0c0 4.5-3.9 8.1-7.5 12.5z';
const PIN_HOLE = 'M12.2 13.5a2.8 2.8 0 1 0 5.6 0 2.8 2.8 0 1 0-5.6 0z';

/** Pin of a map app on a rounded square. */
const mapApp = (background: string, pin: ReactNode) =>
  glyph({
    takes: ['size'],
    size: 30,
    viewBox: '0 0 30 30',
    art: (
      <>
        <Rect width={30} height={30} rx={7} fill={background} />
        {pin}
      </>
    ),
  });

const whitePin = <Path d={`${PIN}${PIN_HOLE}`} fill={Colors.white} fillRule="evenodd" />;
export const YandexMaps = mapApp('#FF4433', whitePin);
export const TwoGis = mapApp('#19AA1E', whitePin);
export const GoogleMaps = mapApp(
  Colors.grey8,
  <>
    <Clipped shape={PIN}>
      <Path d="M0 0h30v30H0z" fill="#34A853" />
      <Path d="M0 0h15v13.5L4 22z" fill="#EA4335" />
      <Path d="M15 0h15v6L15 13.5z" fill="#4285F4" />
      <Path d="M4 22l11-8.5 3 3L8 28z" fill="#FBBC04" />
    </Clipped>
    <Path d={PIN_HOLE} fill={Colors.white} />
  </>,
);

export const TaviGoldText = glyph({
  width: 80,
  height: 14,
  art: (
    <Gradient
      from={[72.282, -13.442]}
      to={[39.48, 37.559]}
      stops={[
        [0.074, '#D0A752'],
        [0.242, '#F3D79C'],
        [0.455, '#FCD88F'],
        [1, '#BE7B2F'],
      ]}
    >
      {paint => (
        <>
          <Path d="M0 1h13.5l-2.4 3.5H8.5v6.8L5 13.5v-9H2.4z" fill={paint} />
          <Path
            d="M19 3h5.52m-2.76 0v8.05M27.05 11.05l2.99-8.05 2.99 8.05m-4.89-2.65h3.8M35.56 3l2.99 8.05 2.99-8.05M44.07 3v8.05M46.6 11.05v-8.05l3.1 5.29 3.11-5.29v8.05M55.34 11.05l2.99-8.05 2.99 8.05m-4.89-2.65h3.8M63.85 11.05v-8.05h2.64a2.3 2.3 0 0 1 0 4.6h-2.64m2.76 0l2.53 3.45M71.56 3h5.52m-2.76 0v8.05"
            stroke={paint}
            strokeWidth={1.75}
          />
        </>
      )}
    </Gradient>
  ),
});
