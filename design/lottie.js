// Converts the SVG drawings of this folder into Lottie animations.
const {crc32, deflateRawSync} = require('node:zlib');

const FRAMES_A_SECOND = 30;
const EASE = {i: {x: [0.3], y: [1]}, o: {x: [0.5], y: [0]}};
const STEADY = {i: {x: [1], y: [1]}, o: {x: [0], y: [0]}};

const list = value => (Array.isArray(value) ? value : [value]);

const hasKeyframes = value => Array.isArray(value?.keys);

/**
 * Converts a constant value, or `{keys: [[second, value], …], steady}` for an animated one.
 * `steady` turns off easing.
 */
const property = value => {
  if (!hasKeyframes(value)) {
    return {a: 0, k: value};
  }
  const keys = value.keys.map(([second, key]) => ({
    t: Math.round(second * FRAMES_A_SECOND),
    s: list(key),
    ...(value.steady ? STEADY : EASE),
  }));
  return {a: 1, k: keys};
};

const mapped = (value, change) =>
  hasKeyframes(value)
    ? {...value, keys: value.keys.map(([second, key]) => [second, change(key)])}
    : change(value);

const toScale = value =>
  mapped(value, key => [...(Array.isArray(key) ? key : [key, key]).map(share => share * 100), 100]);

const toColor = text => {
  const [r, g, b, opacity = 1] = text.startsWith('#')
    ? (text.length === 4
        ? [...text.slice(1)].map(digit => digit + digit)
        : text.slice(1).match(/../g)
      ).map(pair => Number.parseInt(pair, 16))
    : text.match(/[\d.]+/g).map(Number);
  return {c: {a: 0, k: [r, g, b].map(part => Number((part / 255).toFixed(3))).concat(1)}, opacity};
};

/** Converts an SVG path. Supports only M, L, H, V, C, Q and Z, with absolute coordinates. */
const toCurves = path => {
  const curves = [];
  let curve;
  let point = [0, 0];
  // Lottie needs the control points relative to their ends: `o` after a point, `i` before it.
  const addPoint = (next, firstControl = point, secondControl = next) => {
    curve.o[curve.o.length - 1] = [firstControl[0] - point[0], firstControl[1] - point[1]];
    curve.v.push(next);
    curve.i.push([secondControl[0] - next[0], secondControl[1] - next[1]]);
    curve.o.push([0, 0]);
    point = next;
  };
  for (const [, command, rest] of path.matchAll(/([A-Za-z])([^A-Za-z]*)/g)) {
    const numbers = (rest.match(/-?(\d+\.?\d*|\.\d+)/g) ?? []).map(Number);
    const parameterCount = {M: 2, L: 2, H: 1, V: 1, C: 6, Q: 4, Z: 0}[command];
    if (parameterCount === undefined) {
      throw new Error(`The SVG path command ${command} isn't supported.`);
    }
    if (command === 'Z') {
      curve.c = true;
    }
    for (let index = 0; index < numbers.length; index += parameterCount) {
      const [a, b, c, d, e, f] = numbers.slice(index, index + parameterCount);
      if (command === 'M') {
        curve = {c: false, v: [[a, b]], i: [[0, 0]], o: [[0, 0]]};
        curves.push(curve);
        point = [a, b];
      } else if (command === 'C') {
        addPoint([e, f], [a, b], [c, d]);
      } else if (command === 'Q') {
        // A quadratic curve has one control point. The cubic ones are two thirds of the way to it.
        const toCubicControl = end => [
          end[0] + ((a - end[0]) * 2) / 3,
          end[1] + ((b - end[1]) * 2) / 3,
        ];
        addPoint([c, d], toCubicControl(point), toCubicControl([c, d]));
      } else {
        addPoint({L: [a, b], H: [a, point[1]], V: [point[0], a]}[command]);
      }
    }
  }
  return curves.map(k => ({ty: 'sh', ks: {a: 0, k}}));
};

const SHAPES = {
  path: ({d}) => toCurves(d),
  circle: ({cx = 0, cy = 0, r}) => [
    {ty: 'el', p: {a: 0, k: [+cx, +cy]}, s: {a: 0, k: [r * 2, r * 2]}},
  ],
  ellipse: ({cx = 0, cy = 0, rx, ry}) => [
    {ty: 'el', p: {a: 0, k: [+cx, +cy]}, s: {a: 0, k: [rx * 2, ry * 2]}},
  ],
  rect: ({x, y, width, height, rx = 0}) => [
    {
      ty: 'rc',
      p: {a: 0, k: [+x + width / 2, +y + height / 2]},
      s: {a: 0, k: [+width, +height]},
      r: {a: 0, k: +rx},
    },
  ],
};

const CAPS = {butt: 1, round: 2};
const JOINS = {miter: 1, round: 2};

const group = (items, {move = [0, 0], turn = 0, size = 1, opacity = 1} = {}) => ({
  ty: 'gr',
  it: [
    ...items,
    {
      ty: 'tr',
      a: {a: 0, k: [0, 0]},
      p: {a: 0, k: move},
      s: {a: 0, k: [size * 100, size * 100]},
      r: {a: 0, k: turn},
      o: {a: 0, k: opacity * 100},
    },
  ],
});

const paint = ({fill = '#000', stroke, ...more}) => {
  const paints = [];
  if (stroke) {
    const {c, opacity} = toColor(stroke);
    paints.push({
      ty: 'st',
      c,
      o: {a: 0, k: opacity * 100},
      w: {a: 0, k: Number(more['stroke-width'] ?? 1)},
      lc: CAPS[more['stroke-linecap'] ?? 'butt'],
      lj: JOINS[more['stroke-linejoin'] ?? 'miter'],
      ml: 4,
    });
  }
  if (fill !== 'none') {
    const {c, opacity} = toColor(fill);
    paints.push({ty: 'fl', c, o: {a: 0, k: opacity * 100}, r: 1});
  }
  return paints;
};

const readTransform = (text = '') => {
  const numbers = name =>
    text
      .match(new RegExp(`${name}\\(([^)]*)\\)`))?.[1]
      .split(' ')
      .map(Number);
  return {move: numbers('translate'), turn: numbers('rotate')?.[0], size: numbers('scale')?.[0]};
};

/**
 * Converts SVG groups, paths, circles, ellipses and rectangles, as `parts.js` uses them. Lottie
 * renders the first shape of a layer on top.
 */
const toShapes = (svg, trim) => {
  const open = [{items: []}];
  for (const [, end, tag, text] of svg.matchAll(/<(\/?)(\w+)([^>]*?)\/?>/g)) {
    const attributes = Object.fromEntries(
      [...text.matchAll(/([\w-]+)="([^"]*)"/g)].map(([, name, value]) => [name, value]),
    );
    if (end) {
      const {items, transform} = open.pop();
      open.at(-1).items.unshift(group(items, transform));
    } else if (tag === 'g') {
      open.push({items: [], transform: readTransform(attributes.transform)});
    } else {
      const items = [...SHAPES[tag](attributes), ...(trim ? [trim] : []), ...paint(attributes)];
      open.at(-1).items.unshift(group(items, {opacity: Number(attributes.opacity ?? 1)}));
    }
  }
  return open[0].items;
};

/**
 * Moving part of an animation. `draw` is SVG. `move`, `turn`, `size` and `opacity` are constant or
 * animated values. `pivot` is the centre of rotation, `drawn` the visible share of the lines, and
 * `on` the name of the layer that this one moves with.
 */
const layer = (
  draw,
  {name = 'part', move = [0, 0], turn = 0, size = 1, opacity = 1, pivot = [0, 0], drawn, on} = {},
) => ({
  name,
  on,
  ty: 4,
  ks: {
    a: {a: 0, k: [...pivot, 0]},
    p: property(mapped(move, key => [...key, 0])),
    s: property(toScale(size)),
    r: property(turn),
    o: property(mapped(opacity, key => key * 100)),
  },
  shapes: toShapes(
    draw,
    drawn && {
      ty: 'tm',
      s: {a: 0, k: 0},
      e: property(mapped(drawn, key => key * 100)),
      o: {a: 0, k: 0},
      m: 1,
    },
  ),
});

/** Creates an animation from its layers, from the lowest to the topmost. */
const animation = (width, height, seconds, layers) => {
  const frames = seconds * FRAMES_A_SECOND;
  const indexOf = name => layers.findIndex(one => one.name === name) + 1;
  return {
    v: '5.7.0',
    fr: FRAMES_A_SECOND,
    ip: 0,
    op: frames,
    w: width,
    h: height,
    ddd: 0,
    assets: [],
    layers: layers
      .map(({name, on, ...one}, index) => ({
        ...one,
        ind: index + 1,
        nm: name,
        ...(on && {parent: indexOf(on)}),
        ddd: 0,
        sr: 1,
        ao: 0,
        bm: 0,
        ip: 0,
        op: frames,
        st: 0,
      }))
      .reverse(),
  };
};

/** Packs files into a ZIP archive. The same files always produce the same bytes. */
const zip = files => {
  const bodies = [];
  const directory = [];
  let offset = 0;
  for (const [name, text] of Object.entries(files)) {
    const data = Buffer.from(text);
    const packed = deflateRawSync(data, {level: 9});
    const about = Buffer.alloc(26);
    about.writeUInt16LE(20, 0);
    about.writeUInt16LE(8, 4);
    about.writeUInt16LE(0x21, 8); // 1 January 1980
    about.writeUInt32LE(crc32(data), 10);
    about.writeUInt32LE(packed.length, 14);
    about.writeUInt32LE(data.length, 18);
    about.writeUInt16LE(Buffer.byteLength(name), 22);
    const place = Buffer.alloc(14);
    place.writeUInt32LE(offset, 10);
    bodies.push(Buffer.from('PK\x03\x04'), about, Buffer.from(name), packed);
    directory.push(Buffer.from('PK\x01\x02\x14\x00'), about, place, Buffer.from(name));
    offset = bodies.reduce((sum, part) => sum + part.length, 0);
  }
  const list = Buffer.concat(directory);
  const count = Object.keys(files).length;
  const end = Buffer.alloc(18);
  end.writeUInt16LE(count, 4);
  end.writeUInt16LE(count, 6);
  end.writeUInt32LE(list.length, 8);
  end.writeUInt32LE(offset, 12);
  return Buffer.concat([...bodies, list, Buffer.from('PK\x05\x06'), end]);
};

const pack = (id, content) =>
  zip({
    'manifest.json': JSON.stringify({version: '1.0', generator: 'Tavimart', animations: [{id}]}),
    [`animations/${id}.json`]: JSON.stringify(content, (_, value) =>
      typeof value === 'number' ? Number(value.toFixed(3)) : value,
    ),
  });

module.exports = {animation, layer, pack};
