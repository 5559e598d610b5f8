/*
 * Builds the icons for sound, video playback, the photo gallery and the camera controls.
 * Single-colour icons are plain path descriptions, while the play button, shutter and photo camera
 * are functions that stack elements in art, where later elements cover earlier ones. The three
 * flash icons share a height of 26 and the same rims, so they can replace one another without a
 * jump in layout.
 */
import {Circle, Path, Rect} from 'App/platform/pictures/svg';
import {Colors} from 'App/theme/Colors';
import {getTheme} from 'App/theme/theme';
import {glyph} from './glyph';

// Outlines for icons on top of the live camera image.
const CAMERA_RIMS = [
  {color: Colors.grey100, width: 1.2, opacity: 0.12},
  {color: 'black', width: 0.6},
];

/**
 * The speaker is left open where the slash from 2 2.5 to 22 22.5 crosses it. Height 25 suits a
 * drawing centred on y 12.5, as in Sound, so toggling between the two doesn't shift the speaker.
 */
export const Mute = glyph({
  takes: ['color', 'style'],
  height: 25,
  color: Colors.grey100,
  lines:
    'M16 9.5a5 5 0 0 1 .95 2.29M19.36 6.14a9 9 0 0 1 1.89 9.96M2 2.5l20 20M7 7.5l-.59 .59a1.4 1.4 0 0 1-.99 .41h-2.42a1 1 0 0 0-1 1v6a1 1 0 0 0 1 1h2.42a1.4 1.4 0 0 1 .99 .41l3.39 3.39a.7 .7 0 0 0 1.2-.5v-8.3M9.83 4.67a.69 .69 0 0 1 1.17 .49v.68',
});

export const Sound = glyph({
  takes: ['color', 'style'],
  height: 25,
  color: Colors.grey100,
  lines:
    'M11 5.2a.7 .7 0 0 0-1.2-.5l-3.39 3.39a1.4 1.4 0 0 1-.99 .41h-2.42a1 1 0 0 0-1 1v6a1 1 0 0 0 1 1h2.42a1.4 1.4 0 0 1 .99 .41l3.39 3.39a.7 .7 0 0 0 1.2-.5zM16 9.5a5 5 0 0 1 0 6M19.36 18.86a9 9 0 0 0 0-12.72',
});

/**
 * The pointerEvents entry comes after the caller's style because later entries in a style array
 * win. With box-none the view itself is never the touch target, so touches can reach what lies
 * behind it.
 */
export const Play = glyph(({style}) => ({
  width: 97,
  height: 68,
  style: [style, {pointerEvents: 'box-none'}],
  art: (
    <>
      <Rect width={97} height={68} rx={16} fill="#212121" fillOpacity={0.7} />
      <Path
        d="M39 22.1v23.8a2 2 0 0 0 3.05 1.7l19.4-11.9a2 2 0 0 0 0-3.4l-19.4-11.9A2 2 0 0 0 39 22.1z"
        fill="#fff"
      />
    </>
  ),
}));

/**
 * The ring has radius 27 and a stroke of 2, so its outer edge at 28 just fits the 56 unit box. An
 * empty or absent colorCircle falls back to color, and the pause square from 18 to 38 is centred
 * on the same point as the circles.
 */
export const Photo = glyph(({color = Colors.white, colorCircle, isPause}) => ({
  size: 56,
  viewBox: '0 0 56 56',
  art: (
    <>
      <Circle cx={28} cy={28} r={27} fill="black" stroke={color} strokeWidth={2} />
      <Circle cx={28} cy={28} r={20} fill={colorCircle || color} />
      {isPause && <Rect x={18} y={18} width={20} height={20} rx={2} fill={Colors.red} />}
    </>
  ),
}));

/**
 * The lens is painted in the theme's background colour so that it looks like a hole in the body.
 * Dark mode changes that lens alone; the body follows color.
 */
export const PhotoCamera = glyph(({color = 'black', isDarkMode, size = 16, style}) => ({
  size,
  style,
  color,
  shape:
    'M5.4 2.9l-.7 1.1a1 1 0 0 1-.85.5H2.5A1.5 1.5 0 0 0 1 6v6.5A1.5 1.5 0 0 0 2.5 14h11a1.5 1.5 0 0 0 1.5-1.5V6a1.5 1.5 0 0 0-1.5-1.5h-1.35a1 1 0 0 1-.85-.5l-.7-1.1A1.9 1.9 0 0 0 9 2H7a1.9 1.9 0 0 0-1.6.9z',
  art: <Circle cx={8} cy={9} r={2.75} fill={getTheme(isDarkMode).background} />,
  testID: 'photoCameraIcon',
}));

export const Gallery = glyph({
  takes: ['color', 'size'],
  viewBox: '0 0 24 24',
  color: Colors.white,
  lines:
    'M5 3h14a2 2 0 0 1 2 2v14a2 2 0 0 1-2 2h-14a2 2 0 0 1-2-2v-14a2 2 0 0 1 2-2zM7 9a2 2 0 1 0 4 0 2 2 0 1 0-4 0zM21 15l-3.09-3.09a2 2 0 0 0-2.82 0l-9.09 9.09',
});

export const ChangeCamera = glyph({
  takes: ['color'],
  size: 34,
  color: Colors.white,
  lines:
    'M3.5 17a13.5 13.5 0 0 1 13.5-13.5 14.63 14.63 0 0 1 10.11 4.11l3.39 3.39M30.5 3.5v7.5h-7.5M30.5 17a13.5 13.5 0 0 1-13.5 13.5 14.63 14.63 0 0 1-10.11-4.11l-3.39-3.39M11 23h-7.5v7.5M18.2 11.8a1.2 1.2 0 0 1 1.05 .63l.3 .54a1.2 1.2 0 0 0 1.05 .63h1.2a1.2 1.2 0 0 1 1.2 1.2v5.4a1.2 1.2 0 0 1-1.2 1.2h-9.6a1.2 1.2 0 0 1-1.2-1.2v-5.4a1.2 1.2 0 0 1 1.2-1.2h1.2a1.2 1.2 0 0 0 1.05-.63l.3-.54a1.2 1.2 0 0 1 1.05-.63zM15.2 17.2a1.8 1.8 0 1 0 3.6 0 1.8 1.8 0 1 0-3.6 0z',
});

export const FlashOn = glyph({
  takes: ['color'],
  height: 26,
  color: Colors.white,
  lines:
    'M15.91 5a1.5 1.5 0 0 0-2.47-1.56l-9 9a1.5 1.5 0 0 0 1.06 2.56h4a.5 .5 0 0 1 .47 .67l-1.88 5.33a1.5 1.5 0 0 0 2.47 1.56l9-9a1.5 1.5 0 0 0-1.06-2.56h-4a.5 .5 0 0 1-.47-.67z',
  rims: CAMERA_RIMS,
});

/**
 * The slash follows y = x + 1. The lower part of the bolt starts on it at 7.94 8.94 and ends on it
 * at 16.06 17.06, while the parts above stop short to leave a gap.
 */
export const FlashOff = glyph({
  takes: ['color'],
  height: 26,
  color: Colors.white,
  lines:
    'M10.77 6.11l2.67-2.67a1.5 1.5 0 0 1 2.47 1.56l-1.63 4.63M18.89 14.23l.67-.67a1.5 1.5 0 0 0-1.06-2.56h-2.84M2 3l20 20M7.94 8.94l-3.5 3.5a1.5 1.5 0 0 0 1.06 2.56h4a.5 .5 0 0 1 .47 .67l-1.88 5.33a1.5 1.5 0 0 0 2.47 1.56l5.5-5.5',
  rims: CAMERA_RIMS,
});

/**
 * The letter A is stroked as a path, so it needs no font. The bolt is a smaller copy moved to the
 * upper left to make room for it.
 */
export const FlashAuto = glyph({
  takes: ['color'],
  height: 26,
  color: Colors.white,
  lines:
    'M11.73 3.4a1.27 1.27 0 0 0-2.11-1.33l-7.65 7.65a1.27 1.27 0 0 0 .9 2.18h3.41a.42 .42 0 0 1 .4 .57l-1.61 4.53a1.27 1.27 0 0 0 2.11 1.33l7.65-7.65a1.27 1.27 0 0 0-.91-2.18h-3.39a.42 .42 0 0 1-.4-.57zM14.5 23.5l3.5-9 3.5 9M15.7 20.5h4.6',
  rims: CAMERA_RIMS,
});
