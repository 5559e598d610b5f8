/**
 * The app's own images for markers, 96 pixels wide for 32 points, and for the background of their
 * texts. All other images are loaded from their URL. Phones read the scale from the file name, so
 * each file has a copy with `@3x`. Browsers need the file without it.
 */
export const PICTURES = {
  pin: require('./pictures/pin.png'),
  muted: require('./pictures/muted.png'),
  label: require('./pictures/label.png'),
  'label-night': require('./pictures/label-night.png'),
};

export const PICTURE_WIDTH = 96;
export const PICTURE_SCALE = 3;
