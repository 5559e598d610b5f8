const {animation, layer} = require('./lottie');
const {
  BAG,
  arm,
  at,

  color,
  dot,
  haze,
  heart,
  hero,
  pupils,
  shadow,
  spark,
  star,
} = require('./parts');

const {blue, midBlue, lightBlue, paleBlue, ink, white, amber, darkAmber, coral, green} = color;

const keys = (...values) => ({keys: values});
const steady = (...values) => ({keys: values, steady: true});
const rect = (x, y, width, height, radius, fill) =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="${radius}" fill="${fill}"/>`;
const line = (d, stroke, width) =>
  `<path d="${d}" fill="none" stroke="${stroke}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"/>`;

/** Don't rename the loader's layers: the app sets their colours by name. */
const loader = (size, thickness, arc, track) => {
  const radius = (size - thickness) / 2;
  const bend = radius * 0.5523;
  const quarter = `M0 ${-radius}C${bend} ${-radius} ${radius} ${-bend} ${radius} 0`;
  const turning = (name, from) =>
    layer(line(quarter, arc, thickness), {
      name,
      move: [size / 2, size / 2],
      turn: steady([0, from], [1, from + 360]),
    });
  return animation(size, size, 1, [
    layer(`<circle r="${radius}" fill="none" stroke="${track}" stroke-width="${thickness}"/>`, {
      name: 'Композиция 1',
      move: [size / 2, size / 2],
    }),
    turning('Слой-фигура 3', 45),
    turning('Слой-фигура 4', 0),
  ]);
};

/** Animates the logo: first the bag pops up, then its handle is drawn, then the letter. */
const buildBag = (x, y, size, body, letter, from = 0) => {
  const place = {move: [x, y], size};
  const later = (seconds, value) => [from + seconds, value];
  return [
    layer(line(BAG.handle, body, 7), {...place, drawn: keys(later(0.4, 0), later(0.9, 1))}),
    layer(`<path d="${BAG.body}" fill="${body}"/>`, {
      ...place,
      size: keys(later(0, 0), later(0.35, size * 1.12), later(0.55, size * 0.96), later(0.7, size)),
    }),
    layer(line(BAG.straps, letter, 7), {...place, drawn: keys(later(0.75, 0), later(0.95, 1))}),
    layer(line('M-19 5H19', letter, 11), {
      ...place,
      drawn: keys(later(0.9, 0), later(1.2, 1)),
      opacity: steady(later(0.88, 0), later(0.9, 1)),
    }),
    layer(line('M0 5V35', letter, 11), {
      ...place,
      drawn: keys(later(1.1, 0), later(1.4, 1)),
      opacity: steady(later(1.08, 0), later(1.1, 1)),
    }),
  ];
};

/** Small shapes that fly outwards from the centre. */
const burst = (x, y, radius, from, things) =>
  things.map((thing, index) => {
    const angle = ((index + 0.5) / things.length) * 2 * Math.PI;
    const reach = share => [
      x + Math.cos(angle) * radius * share,
      y + Math.sin(angle) * radius * share,
    ];
    return layer(thing, {
      move: keys([from, reach(0.5)], [from + 0.7, reach(1)]),
      size: keys([from, 0], [from + 0.35, 1.15], [from + 0.7, 1]),
      turn: keys([from, -40], [from + 0.7, 0]),
    });
  });

/** Shapes that drift over the whole image during the animation: down, or up if `way` is -1. */
const drift = ({width, height, seconds}, {things, count = 24, way = 1, spin = 70}) =>
  Array.from({length: count}, (_, index) => {
    // Multiples of these two numbers cover an area evenly without looking regular.
    const [across, down] = [(index * 0.7548777 + 0.1) % 1, (index * 0.5698403 + 0.4) % 1];
    const size = 0.7 + ((index * 0.381966) % 1) * 0.65;
    const length = height * 0.36 * size * way;
    const x = width * (0.02 + across * 0.96);
    const y = height * (down * 1.3 - 0.15) - length / 2;
    const side = index % 2 ? 1 : -1;
    return layer(things[index % things.length], {
      size,
      move: steady(
        [0, [x, y]],
        [seconds / 2, [x + side * 22, y + length / 2]],
        [seconds, [x, y + length]],
      ),
      turn: steady([0, side * spin * -0.5], [seconds, side * spin * 0.5]),
    });
  });

const FULL = {width: 390, height: 844, seconds: 3};

/** Full-screen seasonal splash: a coloured background, drifting shapes, and the logo on a disc. */
const season = (
  {ground, glow, behind = [], front = [], body = blue, disc = white, ...drifting},
  screen = FULL,
) => {
  const {width, height, seconds} = screen;
  const [x, y] = [width / 2, height / 2];
  return animation(width, height, seconds, [
    layer(rect(0, 0, width, height, 0, ground)),
    layer(`<circle r="300" fill="${glow}"/><circle r="205" fill="${glow}"/>`, {
      move: [x, y],
      size: keys([0, 0.7], [seconds, 1.08]),
    }),
    ...behind,
    ...drift(screen, drifting),
    ...front,
    layer(`<circle r="100" fill="${disc}"/>`, {
      move: [x, y],
      size: keys([0, 0], [0.5, 1.06], [0.75, 1]),
    }),
    ...buildBag(x, y, 1.15, body, white, 0.3),
  ]);
};

const leaf = (fill, vein) =>
  `<path d="M0-26C20-16 22 8 0 24C-22 8-20-16 0-26Z" fill="${fill}"/>${line('M0-12V34M0 4L9-5M0 4L-9-5M0 15L8 7M0 15L-8 7', vein, 2.5)}`;
const roundLeaf = (fill, vein) =>
  `<path d="M0-20C10-30 26-18 20-4C30 4 20 20 6 17L0 22L-6 17C-20 20-30 4-20-4C-26-18-10-30 0-20Z" fill="${fill}"/>${line('M0-8V32M0 8L10-2M0 8L-10-2', vein, 2.5)}`;
const snowflake = [0, 60, 120]
  .map(turn => at(0, 0, line('M0-20V20M-6-17L0-11L6-17M-6 17L0 11L6 17', white, 3.5), {turn}))
  .join('');
const tulip = fill =>
  `${line('M0 4V40M0 34C10 30 14 22 15 14M0 38C-10 34-14 26-15 18', '#3FA56B', 4)}<path d="M-17-22L-8-12L0-26L8-12L17-22C22 0 12 12 0 12C-12 12-22 0-17-22Z" fill="${fill}"/>`;
const blossom = (petal, middle) =>
  `${[0, 72, 144, 216, 288].map(turn => at(0, 0, `<ellipse cx="0" cy="-12" rx="8.5" ry="11" fill="${petal}"/>`, {turn})).join('')}<circle r="6" fill="${middle}"/>`;
const petal = fill => `<path d="M0-12C10-8 10 8 0 12C-8 6-8-6 0-12Z" fill="${fill}"/>`;
const cloud = `<path d="M-50 18C-70 18-70-8-48-8C-46-32-12-36-4-16C8-26 30-18 28-2C50-6 54 18 34 18Z" fill="${white}" opacity="0.9"/>`;

const autumn = {
  ground: '#E9803A',
  glow: 'rgba(255, 214, 140, 0.22)',
  things: [
    leaf('#FFC24A', '#E08F1E'),
    roundLeaf('#C9431F', '#9E2F12'),
    leaf('#FFE08A', '#E5AE3C'),
    roundLeaf('#F5A12C', '#C9741A'),
  ],
};

const sunRays = Array.from({length: 12}, (_, index) =>
  at(0, 0, rect(-7, -178, 14, 46, 7, '#FFD65C'), {turn: index * 30}),
).join('');

const welcome = () => {
  const jump = keys(
    [0, [150, 186]],
    [0.3, [150, 192]],
    [0.65, [150, 158]],
    [1, [150, 186]],
    [1.5, [150, 186]],
    [1.8, [150, 192]],
    [2.15, [150, 164]],
    [2.5, [150, 186]],
    [3, [150, 186]],
  );
  const squeeze = keys(
    [0, [1, 1]],
    [0.3, [1.06, 0.93]],
    [0.65, [0.97, 1.04]],
    [1, [1, 1]],
    [1.5, [1, 1]],
    [1.8, [1.05, 0.94]],
    [2.15, [0.98, 1.03]],
    [2.5, [1, 1]],
  );
  return animation(300, 300, 3, [
    layer(haze(150, 150, 1.36), {
      size: keys([0, 0.9], [0.6, 1]),
      move: [150, 150],
      pivot: [150, 150],
    }),
    layer(shadow(0, 0, 150), {
      move: [150, 272],
      size: keys([0, 1], [0.65, 0.8], [1, 1], [1.8, 1], [2.15, 0.84], [2.5, 1]),
    }),
    ...burst(150, 150, 126, 0.5, [
      heart(0, 0, 0.7),
      spark(0, 0, 1.3),
      dot(0, 0, 6, lightBlue),
      star(0, 0, 1.1, green),
      spark(0, 0, 1.1, lightBlue),
      dot(0, 0, 5, coral),
      spark(0, 0, 1.2),
      dot(0, 0, 6, midBlue),
      heart(0, 0, 0.6, amber),
      spark(0, 0, 1.2, lightBlue),
    ]),
    layer(arm('up', 1), {
      on: 'hero',
      pivot: [60, 16],
      move: [60, 16],
      turn: keys([0, 8], [0.4, -18], [0.8, 14], [1.2, -18], [1.6, 14], [2, -18], [2.4, 14], [3, 8]),
    }),
    layer(hero(0, 0, {mood: 'happy', left: 'down', right: 'none'}), {
      name: 'hero',
      move: jump,
      size: squeeze,
    }),
  ]);
};

const emptyComparison = () => {
  const goods = (fill, thing) =>
    `${rect(-42, -58, 84, 116, 14, fill)}${rect(-32, -48, 64, 58, 9, white)}${rect(-32, 20, 50, 8, 4, white)}${rect(-32, 35, 32, 8, 4, white)}${thing}`;
  const mug = `${line('M14-26C26-28 26-10 14-12', coral, 5)}${rect(-16, -33, 30, 30, 6, coral)}`;
  const lamp = `<path d="M-10-38H10L19-18H-19Z" fill="${amber}"/>${line('M0-18V-4M-10-3H10', darkAmber, 5)}`;
  const sides = (left, right) =>
    keys([0, left], [0.9, right], [1.5, right], [2.4, left], [3, left]);
  return animation(360, 250, 3, [
    layer(haze(180, 122, 1.32)),
    layer(shadow(180, 222, 240)),
    layer(goods(lightBlue, lamp), {move: sides([72, 112], [72, 134]), turn: sides(-7, -3)}),
    layer(goods(midBlue, mug), {move: sides([288, 134], [288, 112]), turn: sides(3, 7)}),
    layer(hero(0, 0, {mood: 'oh', left: 'out', right: 'out', look: null}), {
      name: 'hero',
      move: [180, 160],
      size: 0.74,
      turn: sides(-4, 4),
    }),
    layer(pupils(), {on: 'hero', move: sides([-4, 2], [4, 2])}),
    layer(spark(0, 0, 1.1), {
      move: [180, 40],
      size: keys([0, 0.6], [0.75, 1.1], [1.5, 0.6], [2.25, 1.1], [3, 0.6]),
    }),
  ]);
};

const swipe360 = () => {
  const hand = `<path d="M-7 8V-21C-7-30 6-30 6-21V-4L20 0C26 2 28 6 27 12L24 27C23 31 20 33 16 33H-1C-4 33-7 32-9 29L-21 13C-25 7-18 2-13 5Z" fill="${white}" stroke="${ink}" stroke-width="3.5" stroke-linejoin="round"/>`;
  return animation(100, 100, 2, [
    layer(`<circle r="48" fill="rgba(12, 13, 16, 0.56)"/>`, {move: [50, 50]}),
    layer(
      `${line('M-30 4C-20-11 20-11 30 4', white, 4)}${line('M-31-5V5H-21M31-5V5H21', white, 4)}`,
      {move: [50, 27]},
    ),
    layer(hand, {
      size: 0.85,
      move: keys([0, [48, 62]], [0.5, [35, 62]], [1.25, [61, 62]], [2, [48, 62]]),
      turn: keys([0, 0], [0.5, -10], [1.25, 10], [2, 0]),
    }),
  ]);
};

/** All animations, by file name. */
module.exports = {
  LoaderGreySmall: loader(12, 2, '#8A90A0', 'rgba(138, 144, 160, 0.28)'),
  LoaderSmallMediumx20: loader(20, 2.5, blue, 'rgba(169, 200, 255, 0.42)'),
  LoaderLargex48: loader(48, 4.5, blue, 'rgba(169, 200, 255, 0.42)'),
  splash: animation(300, 300, 2.2, [
    ...burst(150, 150, 128, 1.1, [
      spark(0, 0, 1.6),
      dot(0, 0, 5, lightBlue),
      spark(0, 0, 1.2, lightBlue),
      dot(0, 0, 6, coral),
      spark(0, 0, 1.5),
      dot(0, 0, 5, midBlue),
      spark(0, 0, 1.2, lightBlue),
      dot(0, 0, 6, amber),
    ]),
    ...buildBag(150, 150, 1.55, blue, white),
  ]),
  welcome: welcome(),
  emptyComparison: emptyComparison(),
  swipe360: swipe360(),
  autumn_ios: season(autumn),
  autumn_android: season(autumn, {width: 360, height: 800, seconds: 3}),
  winter: season({
    ground: '#2A62D8',
    glow: 'rgba(169, 200, 255, 0.2)',
    things: [snowflake, dot(0, 0, 6, white), snowflake, dot(0, 0, 4, paleBlue)],
    count: 30,
  }),
  february: season({
    ground: '#E5566B',
    glow: 'rgba(255, 214, 220, 0.2)',
    things: [
      heart(0, 0, 1.1, '#FFD3DA'),
      heart(0, 0, 0.9, white),
      heart(0, 0, 1, '#FF9AAA'),
      heart(0, 0, 0.6, '#FFE9AE'),
    ],
    way: -1,
    body: '#E5566B',
  }),
  march: season({
    ground: '#F7B7C8',
    glow: 'rgba(255, 255, 255, 0.26)',
    things: [tulip('#E8436A'), tulip('#FFCB45'), petal('#E8718F'), tulip('#B44BC4'), petal(white)],
    count: 24,
  }),
  may: season({
    ground: '#5DB87A',
    glow: 'rgba(222, 255, 214, 0.24)',
    things: [
      blossom(white, amber),
      petal('#FFE3EC'),
      blossom('#FFD0DE', '#E8718F'),
      leaf('#8FDB8A', '#4FA765'),
      petal(white),
    ],
    count: 26,
  }),
  june: season({
    ground: '#58B4F0',
    glow: 'rgba(255, 255, 255, 0.16)',
    things: [cloud],
    count: 8,
    spin: 0,
    disc: '#FFE07A',
    behind: [
      layer(sunRays, {
        move: [195, 422],
        turn: steady([0, 0], [3, 45]),
        size: keys([0.2, 0], [0.9, 1]),
      }),
    ],
    front: [
      layer(
        `<ellipse cx="60" cy="880" rx="330" ry="170" fill="#6CC56B"/><ellipse cx="350" cy="900" rx="300" ry="150" fill="#4FAF5C"/>`,
        {
          move: keys([0, [0, 120]], [0.8, [0, 0]]),
        },
      ),
      ...[
        [40, 738],
        [120, 760],
        [300, 776],
        [350, 752],
        [210, 800],
      ].map(([x, y], index) =>
        layer(blossom(white, amber), {
          move: [x, y],
          size: keys([0.7 + index * 0.1, 0], [1.1 + index * 0.1, 0.9]),
        }),
      ),
    ],
  }),
};
