/*
 * Builds the payment icons: generic cards, card scheme logos, and the marks of payment and
 * instalment services. Logos with several colours fix them inside art, in painting order from back
 * to front, and leave color out of takes so that a caller's text colour isn't applied to them. The
 * scheme helper puts its artwork on a shared 40 by 26 card, so the artwork passed to it must use
 * those units. Wordmarks are stroked paths rather than text, which makes them independent of
 * installed fonts.
 */
import {Circle, G, Path, Rect} from 'App/platform/pictures/svg';
import {Colors} from 'App/theme/Colors';
import type {ReactNode} from 'react';
import {SBER_RING, SBER_TICK} from './brands';
import {Clipped, glyph} from './glyph';

export const Card = glyph({
  takes: ['color'],
  viewBox: '0 0 24 24',
  color: Colors.black24,
  lines:
    'M4 5h16a2 2 0 0 1 2 2v10a2 2 0 0 1-2 2h-16a2 2 0 0 1-2-2v-10a2 2 0 0 1 2-2zM2 10l20 0M6 14h2',
});

/**
 * Order matters here: the amber card comes first, then a white shape, then the blue card. The
 * white shape starts at 7 6.5 and the blue one at 8 7.5, with the same right and bottom edges, so
 * a white gap 1 unit wide separates the two cards at the top and left.
 */
export const PaymentCards = glyph({
  width: 32,
  height: 24,
  art: (
    <>
      <Path
        d="M3.5 1h18a2.5 2.5 0 0 1 2.5 2.5v10.5a2.5 2.5 0 0 1-2.5 2.5h-18a2.5 2.5 0 0 1-2.5-2.5v-10.5a2.5 2.5 0 0 1 2.5-2.5z"
        fill="#F6B73C"
      />
      <Path
        d="M10.5 6.5h17a3.5 3.5 0 0 1 3.5 3.5v9.5a3.5 3.5 0 0 1-3.5 3.5h-17a3.5 3.5 0 0 1-3.5-3.5v-9.5a3.5 3.5 0 0 1 3.5-3.5z"
        fill="#fff"
      />
      <Path
        d="M10.5 7.5h18a2.5 2.5 0 0 1 2.5 2.5v10.5a2.5 2.5 0 0 1-2.5 2.5h-18a2.5 2.5 0 0 1-2.5-2.5v-10.5a2.5 2.5 0 0 1 2.5-2.5z"
        fill="#3D6BE5"
      />
      <Path d="M8 11h23v3.5H8z" fill="#27449B" />
      <Path d="M11.5 19h4.5" stroke="#fff" strokeWidth={1.5} />
    </>
  ),
});

/**
 * Logo of a card scheme. Its colours don't change in dark mode, so it gets a light card as
 * background.
 */
const scheme = (art: ReactNode) =>
  glyph({
    takes: ['style'],
    width: 40,
    height: 26,
    art: (
      <>
        <Rect x={0.5} y={0.5} width={39} height={25} rx={4} fill="#fff" stroke="#E0E0E0" />
        {art}
      </>
    ),
  });

/**
 * The last path covers the overlap of the circles. Their centres are 9 apart with radius 7.5, so
 * they cross at x 20, 6 units above and below y 13, which gives its end points 20 7 and 20 19.
 * Moving or resizing a circle means working these out again.
 */
export const MasterCard = scheme(
  <>
    <Circle cx={15.5} cy={13} r={7.5} fill="#EB001B" />
    <Circle cx={24.5} cy={13} r={7.5} fill="#F79E1B" />
    <Path d="M20 7a7.5 7.5 0 0 1 0 12 7.5 7.5 0 0 1 0-12z" fill="#FF5F00" />
  </>,
);

/**
 * A path has one stroke colour, so the last letter is split: its lower stem belongs to the green
 * path and its bowl is a blue one.
 */
export const Mir = scheme(
  <>
    <Path
      d="M7 17.35v-8.75l3.38 5.75 3.37-5.75v8.75M17 8.6v8.75l5.5-8.75v8.75M26 17.35v-3.5"
      stroke="#3E9A47"
      strokeWidth={2.25}
    />
    <Path d="M26 13.6v-5h3.2a2.5 2.5 0 0 1 0 5z" stroke="#2C7BC0" strokeWidth={2.25} />
  </>,
);

/**
 * The arcs of the S use an ellipse rotated by about 48.6 degrees, which makes the letter lean. The
 * A repeats the two slopes of the V in reverse order.
 */
export const Visa = scheme(
  <Path
    d="M8.2 8.6l1.07 8.75 5.43-8.75M17.95 8.6l-2.18 8.75M26.01 10.35a2.32 2.97 48.553 0 0-2.06-1.75 2.1 2.69 48.553 0 0-3.06 2.25c-.69 2.75 4.88 1.5 4.19 4.25a2.21 2.83 48.553 0 1-3.31 2.25 2.54 3.26 48.553 0 1-2.28-1.88M27.77 17.35l5.43-8.75 1.07 8.75m-4.6-2.88h4.13"
    stroke="#1A1F71"
    strokeWidth={2.25}
  />,
);

/**
 * The eight coloured triangles share the corner 14 23, so moving that point means editing all of
 * them. They keep their fills, and color reaches just the letters in lines. At the default width
 * the scale is 62 / 80, which makes the line width of 3 come out at about 2.3.
 */
export const SBP = glyph({
  takes: ['color', 'width', 'height'],
  width: 62,
  height: 36,
  viewBox: '0 0 80 46',
  color: Colors.white,
  lines:
    'M53.65 20.06a3.91 3.91 0 0 0-7.65 .85v4.08a3.91 3.91 0 0 0 7.65 .85M64.53 17h-6.8v11.9h3.74a3.48 3.48 0 0 0 0-6.97h-3.74M69.03 28.9v-11.9h7.48v11.9',
  lineWidth: 3,
  art: (
    <Clipped shape="M0 0h80v46H0z">
      <Path d="M14 23L2 3v20z" fill="#5B57A2" />
      <Path d="M14 23L2 23v20z" fill="#D90751" />
      <Path d="M14 23L2 3l14.5 7z" fill="#984995" />
      <Path d="M14 23L16.5 10l11 6z" fill="#FAB718" />
      <Path d="M14 23l13.5-7L39 23z" fill="#ED6F26" />
      <Path d="M14 23h25l-11.5 7z" fill="#63B22F" />
      <Path d="M14 23l13.5 7-11 6z" fill="#017F36" />
      <Path d="M14 23l2.5 13L2 43z" fill="#1487C9" />
    </Clipped>
  ),
});

export const SberPay = glyph({
  width: 58,
  height: 24,
  color: '#fff',
  lines:
    'M29 8.45v10.05m0-6.52a3.53 3.45 90 1 0 6.9 0 3.53 3.45 90 1 0-6.9 0zM46.1 8.45v7.05m-6.9-3.52a3.53 3.45 90 1 0 6.9 0 3.53 3.45 90 1 0-6.9 0zM49.4 8.45l3.6 7.05m3.3-7.05l-3.75 8.7a2.25 2.25 0 0 1-2.4 1.35',
  lineWidth: 2.75,
  art: (
    <G transform="translate(0 1)">
      <Path d={SBER_RING} stroke="#fff" strokeWidth={2.5} />
      <Path d={SBER_TICK} stroke="#fff" strokeWidth={2.5} />
    </G>
  ),
});

/**
 * The ring matches the three discs in size: radius 3.5 plus half of its stroke of 2 gives their
 * 4.5.
 */
export const SberSplit = glyph({
  art: (
    <Clipped shape="M0 0h24v24H0z">
      <Path
        d="M2.5 7a4.5 4.5 0 1 0 9 0 4.5 4.5 0 1 0-9 0zM12.5 7a4.5 4.5 0 1 0 9 0 4.5 4.5 0 1 0-9 0zM2.5 17a4.5 4.5 0 1 0 9 0 4.5 4.5 0 1 0-9 0z"
        fill="#fff"
      />
      <Circle cx={17} cy={17} r={3.5} stroke="#fff" strokeWidth={2} />
    </Clipped>
  ),
});

/**
 * A corner radius of 10 on a height of 20 gives the pill fully round ends. The letter on the
 * shield sets butt caps to keep its exact length; round ones would add 0.875 at each end.
 */
export const TPay = glyph({
  width: 50,
  height: 20,
  art: (
    <Clipped shape="M.5 0h49v20H.5z">
      <Rect x={0.5} width={49} height={20} rx={10} fill="#303030" />
      <Path d="M6 5h10v5.5c0 2.5-2 4-5 5.5-3-1.5-5-3-5-5.5z" fill="#FFDD2D" />
      <Path d="M8.75 8h4.5M11 8v4.5" stroke="#303030" strokeWidth={1.75} strokeLinecap="butt" />
      <Path
        d="M21 12.5v-7h2.3a2.1 2.1 0 0 1 0 4.2h-2.3M32.2 7.8v4.7m-4.6-2.35a2.35 2.3 90 1 0 4.6 0 2.35 2.3 90 1 0-4.6 0zM34.4 7.8l2.4 4.7m2.2-4.7l-2.5 5.8a1.5 1.5 0 0 1-1.6 .9"
        stroke="#fff"
        strokeWidth={1.75}
      />
    </Clipped>
  ),
});

export const Split = glyph({
  width: 68,
  height: 20,
  color: '#1A1A1A',
  lines:
    'M28.9 7.96a2.76 2.76 0 0 0-5.4 .6v2.88a2.76 2.76 0 0 0 5.4 .6M32.02 14.2v-8.4h5.28v8.4M40.42 14.2c1.44 0 1.68-1.8 1.68-3.6v-4.8h3.72v8.4M48.94 5.8v8.4l5.28-8.4v8.4M57.34 5.8h5.76m-2.88 0v8.4',
  lineWidth: 2,
  art: <Path d="M9 2a8 8 0 0 0 0 16zM11 2a8 8 0 0 1 0 16z" fill="#1A1A1A" />,
});

export const Plait = glyph({
  color: '#fff',
  lines: 'M6 3.5l5 4M6 9.5l5 4M6 15.5l5 4M18 5l-4 3M18 11l-4 3M18 17l-4 3',
  lineWidth: 3.5,
});

/**
 * Three quarters of the disc are filled and the fourth is an outline. It is drawn smaller than its
 * 8 unit square so that the stroke of 1.5 stays inside.
 */
export const Podeli = glyph({
  width: 73,
  height: 20,
  color: '#fff',
  lines:
    'M22.5 14.2v-8.4h5.28v8.4M30.9 8.56a2.76 2.76 0 0 1 5.52 0v2.88a2.76 2.76 0 0 1-5.52 0zM39.54 15.88v-1.68h6.72v1.68m-5.52-1.68c.84-1.8 1.08-4.2 1.08-8.4h3.24v8.4M54.18 5.8h-4.8v8.4h4.8m-4.8-4.2h4.08M57.3 14.2c1.44 0 1.68-1.8 1.68-3.6v-4.8h3.72v8.4M65.82 5.8v8.4l5.28-8.4v8.4',
  lineWidth: 2,
  art: (
    <>
      <Path d="M9 11H1a8 8 0 0 0 8 8zM9 9V1a8 8 0 0 0-8 8zM11 11v8a8 8 0 0 0 8-8z" fill="#fff" />
      <Path d="M12 7.75V2.25a7 7 0 0 1 5.5 5.5z" stroke="#fff" strokeWidth={1.5} />
    </>
  ),
});

/**
 * The whole word is one stroke, so color can change all of it. The lowest points lie at y 14.7,
 * and half the line width of 2.4 brings them to 15.9, just inside the height of 16.
 */
export const Dolyami = glyph({
  takes: ['color'],
  width: 104,
  height: 16,
  color: '#fff',
  lines:
    'M1.5 14.7v-2.2h13v2.2M4 12.5c1.4-2.4 2-5.2 2-10h6.3v10M21.5 7.9a5.6 5.6 0 1 1 11.2 0 5.6 5.6 0 1 1-11.2 0zM39.5 13.3c2.8 0 3.4-3.2 3.4-6.6v-4.2h6.8v10.8M66.5 13.3V2.5h-5.2a3.3 3.3 0 0 0 0 6.6h5.2M62.3 9.1l-4.8 4.2M74 13.3V2.5l5.2 6.2 5.2-6.2v10.8M92.5 2.5v10.8l8.5-10.8v10.8',
  lineWidth: 2.4,
});
