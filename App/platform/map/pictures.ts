/**
 * Images for markers without a picture of their own, and for the background of the markers' texts.
 * Phones read the scale from the file name, so each file has a copy with the suffix `@3x`. Browsers
 * need the file without this suffix.
 */
export const PICTURES = {
  pin: require('./pictures/pin.png'),
  muted: require('./pictures/muted.png'),
  label: require('./pictures/label.png'),
  'label-night': require('./pictures/label-night.png'),
};

/** In pixels. Markers are 32 points wide. */
export const PICTURE_WIDTH = 96;
export const PICTURE_SCALE = 3;
