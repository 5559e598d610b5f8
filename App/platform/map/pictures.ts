/**
 * The markers' own pictures, 96 pixels wide for 32 points; any other name is a picture's address. Phones take the scale
 * from a file's name, so each is there once more with `@3x`, which browsers can't load alone.
 */
export const PICTURES = {
  pin: require('./pictures/pin.png'),
  muted: require('./pictures/muted.png'),
  label: require('./pictures/label.png'),
  'label-night': require('./pictures/label-night.png'),
};

export const PICTURE_WIDTH = 96;
export const PICTURE_SCALE = 3;
