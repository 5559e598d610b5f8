// Shared parts of the drawings. They have their own colours, which work on white and on dark
// backgrounds.

const color = {
  blue: '#2B6BF3',
  deepBlue: '#1D4FB8',
  midBlue: '#5E93FF',
  lightBlue: '#A9C8FF',
  paleBlue: '#DCE9FF',
  ink: '#1B2A57',
  white: '#FFFFFF',
  amber: '#FFB020',
  darkAmber: '#E8900C',
  coral: '#FF7A6B',
  green: '#1FB286',
  card: '#F3BC7B',
  darkCard: '#DE9C56',
  lightCard: '#FFD9A6',
  haze: 'rgba(110, 155, 255, 0.18)',
  shade: 'rgba(70, 100, 180, 0.24)',
};

/**
 * Draws `content` around the point x, y. SVG applies the list from right to left: scaling, then
 * turning clockwise in degrees about the content's own 0, 0, then moving. With size 2 and turn 90
 * at 100, 50, the point 10, 0 becomes 20, 0, then 0, 20, and ends at 100, 70.
 */
const at = (x, y, content, {size = 1, turn = 0} = {}) =>
  `<g transform="translate(${x} ${y}) rotate(${turn}) scale(${size})">${content}</g>`;

/** A soft cloud behind the subject. */
const haze = (x, y, size = 1) =>
  at(
    x,
    y,
    `<path fill="${color.haze}" d="M-92 18C-112-18-84-62-44-70C-10-78 8-98 46-86C86-74 108-38 102 2C97 40 76 76 30 82C-16 88-70 62-92 18Z"/>`,
    {size},
  );

/**
 * The height follows the width but has a floor: 144 wide gives a vertical radius of 8, while
 * anything under 72 gets 4.
 */
const shadow = (x, y, width) =>
  `<ellipse cx="${x}" cy="${y}" rx="${width / 2}" ry="${Math.max(4, width / 18)}" fill="${color.shade}"/>`;

const spark = (x, y, size = 1, fill = color.amber) =>
  at(
    x,
    y,
    `<path fill="${fill}" d="M0-10C1-3 3-1 10 0C3 1 1 3 0 10C-1 3-3 1-10 0C-3-1-1-3 0-10Z"/>`,
    {size},
  );

const dot = (x, y, radius, fill = color.lightBlue) =>
  `<circle cx="${x}" cy="${y}" r="${radius}" fill="${fill}"/>`;

/**
 * `turn` comes after `fill`, so a tilted heart has to name its colour too.
 */
const heart = (x, y, size = 1, fill = color.coral, turn = 0) =>
  at(
    x,
    y,
    `<path fill="${fill}" d="M0 18C-26 2-24-18-11-18C-5-18-1-14 0-10C1-14 5-18 11-18C24-18 26 2 0 18Z"/>`,
    {size, turn},
  );

/**
 * The stroke rounds the points and adds 1.5 units all round, so it must have the same colour as
 * the fill.
 */
const star = (x, y, size = 1, fill = color.amber) =>
  at(
    x,
    y,
    `<path fill="${fill}" stroke="${fill}" stroke-width="3" stroke-linejoin="round" d="M0-10L3-3.4L10-2.8L4.6 2L6.2 9L0 5.2L-6.2 9L-4.6 2L-10-2.8L-3-3.4Z"/>`,
    {size},
  );

const tick = (x, y, size = 1, fill = color.green) =>
  at(
    x,
    y,
    `<circle r="20" fill="${fill}"/><path d="M-9 0.5L-2.5 7L9.5-6.5" fill="none" stroke="#FFF" stroke-width="5" stroke-linecap="round" stroke-linejoin="round"/>`,
    {size},
  );

/**
 * Centred on 0, 0 and 56 by 48. The dark flap repeats the box's corner radius of 6, so the lighter
 * card does not show behind it.
 */
const parcel = (x, y, {size = 1, turn = 0} = {}) =>
  at(
    x,
    y,
    `<rect x="-28" y="-24" width="56" height="48" rx="6" fill="${color.card}"/>
     <path d="M-28-8V-18C-28-21.5-25.5-24-22-24H22C25.5-24 28-21.5 28-18V-8Z" fill="${color.darkCard}"/>
     <path d="M-7-24H7V2L3.5-1L0 2L-3.5-1L-7 2Z" fill="${color.lightCard}"/>
     <rect x="8" y="10" width="13" height="4" rx="2" fill="${color.darkCard}"/>`,
    {size, turn},
  );

/**
 * The logo on the coin, the launcher icon and the splash screen: a shopping bag with a T, centred
 * on 0, 0.
 */
const BAG = {
  handle: 'M-20-24V-31C-20-42-11-51 0-51C11-51 20-42 20-31V-24',
  body: 'M-34-26H34C38-26 41.5-23 42-19L49 42C49.6 47.5 45.5 52 40 52H-40C-45.5 52-49.6 47.5-49 42L-42-19C-41.5-23-38-26-34-26Z',
  straps: 'M-20-26V-13M20-26V-13',
  letter: 'M-19 5H19M0 5V35',
};

/**
 * The handle ends two units below the top of the body, which is drawn later and hides the ends.
 * The result is centred on 0, 0 and needs `at` to place it.
 */
const bag = (body, letter) => `
  <path d="${BAG.handle}" fill="none" stroke="${body}" stroke-width="7"/>
  <path d="${BAG.body}" fill="${body}"/>
  <path d="${BAG.straps}" fill="none" stroke="${letter}" stroke-width="7" stroke-linecap="round"/>
  <path d="${BAG.letter}" fill="none" stroke="${letter}" stroke-width="11" stroke-linecap="round"/>`;

/**
 * The arc's radius of 6.5 is half the distance from y = -11 to y = 2, which makes an exact half
 * circle.
 */
const ruble = (x, y, size = 1, stroke = color.white) =>
  at(
    x,
    y,
    `<path d="M-4 11V-11H3A6.5 6.5 0 0 1 3 2H-9M-9 7H4" fill="none" stroke="${stroke}" stroke-width="4" stroke-linecap="round" stroke-linejoin="round"/>`,
    {size},
  );

/**
 * The darker disc lies two units lower and shows as an edge. The sign is inside the group, so it
 * grows with the coin.
 */
const coin = (x, y, size = 1) =>
  at(
    x,
    y,
    `<circle r="24" cy="2" fill="${color.darkAmber}"/><circle r="24" fill="${color.amber}"/>
     <circle r="18" fill="none" stroke="#FFD27A" stroke-width="3"/>${ruble(1, 0, 0.95)}`,
    {size},
  );

/**
 * Bend and end points, as bendX, bendY, endX, endY, for the right side. `arm` mirrors them.
 */
const ARMS = {
  down: [84, 30, 78, 50],
  up: [96, 2, 92, -40],
  out: [88, 26, 106, 8],
};

const limb = (path, width = 13) =>
  `<path d="${path}" fill="none" stroke="${color.midBlue}" stroke-width="${width}" stroke-linecap="round"/>`;

/** An arm of the hero. `side` is -1 for the left side of the image, 1 for the right side. */
const arm = (pose, side) => {
  // `ARMS` has no entry for this pose, and unpacking undefined would throw.
  if (pose === 'none') {
    return '';
  }
  const [bendX, bendY, endX, endY] = ARMS[pose];
  // `up` on the left gives M-60 16Q-96 2 -92 -40. The start lies inside the hero's body, which is
  // drawn later and covers it.
  return limb(`M${side * 60} 16Q${side * bendX} ${bendY} ${side * endX} ${endY}`);
};

/**
 * The sign of `x` chooses the hip, and `turn` tilts only the foot. The leg starts at y = 52, under
 * the body's lower edge at 58.
 */
const leg = (x, y, turn) =>
  `${limb(`M${x > 0 ? 24 : -24} 52L${x} ${y}`)}${at(x, y, `<path d="M-10 8C-10 1-6-4 0-4H8C15-4 20 1 20 8Z" fill="${color.amber}"/>`, {turn})}`;

/**
 * Built while the module loads, so `leg` and its helpers must be defined above.
 */
const LEGS = {
  stand: `${leg(-27, 76, 0)}${leg(25, 76, 0)}`,
  run: `${leg(-48, 70, 48)}${leg(40, 74, -14)}`,
  kick: `${leg(-46, 72, 30)}${leg(50, 66, -40)}`,
  sit: `${leg(-42, 62, -38)}${leg(44, 62, -38)}`,
  none: '',
};

/**
 * `hero` inserts the entry as it is, so an unknown mood would put the word undefined into the
 * drawing.
 */
const MOUTHS = {
  happy: `<path d="M-13 20Q0 34 13 20Z" fill="#FFF" stroke="#FFF" stroke-width="3" stroke-linejoin="round"/>`,
  smile: `<path d="M-10 22Q0 30 10 22" fill="none" stroke="#FFF" stroke-width="4.5" stroke-linecap="round"/>`,
  sad: `<path d="M-10 28Q0 19 10 28" fill="none" stroke="#FFF" stroke-width="4.5" stroke-linecap="round"/>`,
  oh: `<ellipse cy="26" rx="7" ry="8.5" fill="${color.ink}"/>`,
};

/**
 * Pupils have radius 6 in whites of radius 11, so a shift of up to 5 stays inside: [4, -3] just
 * touches the edge. The highlights move along.
 */
const pupils = ([right, down] = [0, 0]) =>
  [-25, 25]
    .map(
      x =>
        `<circle cx="${x + right}" cy="${3 + down}" r="6" fill="${color.ink}"/><circle cx="${x + right + 2}" cy="${down + 0.5}" r="2" fill="#FFF"/>`,
    )
    .join('');

/**
 * The app's mascot, a parcel. Its body is 132 wide, and its feet reach down to y = 84.
 * `look` moves the pupils: [right, down]. `null` hides them.
 */
const hero = (
  x,
  y,
  {
    size = 1,
    turn = 0,
    mood = 'smile',
    left = 'down',
    right = 'down',
    legs = 'stand',
    look = [0, 0],
  } = {},
) =>
  at(
    x,
    y,
    `${LEGS[legs]}${arm(left, -1)}${arm(right, 1)}
     <rect x="-66" y="-62" width="132" height="120" rx="28" fill="${color.blue}"/>
     <path d="M-66-28V-34C-66-49.5-53.5-62-38-62H38C53.5-62 66-49.5 66-34V-28Z" fill="${color.deepBlue}"/>
     <path d="M-15-62H15V-21L7.5-26L0-21L-7.5-26L-15-21Z" fill="${color.lightBlue}"/>
     <circle cx="-25" cy="3" r="11" fill="#FFF"/><circle cx="25" cy="3" r="11" fill="#FFF"/>
     ${look ? pupils(look) : ''}
     <ellipse cx="-44" cy="22" rx="8" ry="5.5" fill="${color.coral}" opacity="0.75"/>
     <ellipse cx="44" cy="22" rx="8" ry="5.5" fill="${color.coral}" opacity="0.75"/>
     ${MOUTHS[mood]}`,
    {size, turn},
  );

module.exports = {
  BAG,
  arm,
  at,
  bag,
  coin,
  color,
  dot,
  haze,
  heart,
  hero,
  parcel,
  pupils,
  ruble,
  shadow,
  spark,
  star,
  tick,
};
