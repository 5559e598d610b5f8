// Map markers, 32 points wide, and the background of their labels, which stretches with the text.
const {color} = require('./parts');

/**
 * The faint dark disc sits one unit lower than the others and is slightly larger, so it shows as a
 * shadow.
 */
const disc = fill => `
  <circle cx="16" cy="17" r="14.5" fill="#0C0D10" opacity=".14"/>
  <circle cx="16" cy="16" r="14" fill="${color.white}"/>
  <circle cx="16" cy="16" r="11.8" fill="${fill}"/>
  <circle cx="16" cy="16" r="4" fill="${color.white}"/>`;

/**
 * The inset of 0.75 keeps the one-unit stroke inside the view.
 */
const label = (ground, edge) =>
  `<rect x=".75" y=".75" width="46.5" height="20.5" rx="6.5" fill="${ground}" stroke="${edge}"/>`;

/**
 * Three pixels for each unit: a view 32 wide gives 96 pixels.
 */
const picture = (view, content) => ({width: view[0] * 3, view, draw: content});

module.exports = {
  pin: picture([32, 32], disc(color.blue)),
  muted: picture([32, 32], disc('#9AA0AB')),
  label: picture([48, 22], label(color.white, '#C9CDD6')),
  'label-night': picture([48, 22], label('#272A31', '#555A64')),
};
