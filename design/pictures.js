/**
 * Builds the illustrations as strings of SVG markup, without the outer svg element. The strings
 * are put together once, when the module loads, so the export holds finished text. Helpers for
 * objects, such as `trolley` and `pin`, draw around 0, 0, and `at` then scales, tilts and moves
 * them into a picture's view, while `line` and `rect` use the coordinates they get. Within a
 * drawing, later fragments cover earlier ones, so the cloud and the shadow come first and the
 * sparks and dots near the end.
 */
const {
  at,
  bag,
  coin,
  color,
  dot,
  haze,
  heart,
  hero,
  parcel,

  shadow,
  spark,
  star,
  tick,
} = require('./parts');

/**
 * Short names for the templates below. `haze` has to stay out of this list: the drawing function
 * of that name is already declared above, and a second declaration would be a syntax error. The
 * palette's `shade` is left out too; the `shade` in `giftBox` is a parameter that takes any
 * colour.
 */
const {
  blue,
  deepBlue,
  midBlue,
  lightBlue,
  paleBlue,
  ink,
  white,
  amber,
  darkAmber,
  coral,
  green,
  card,
  darkCard,
  lightCard,
} = color;

/**
 * Strokes a path without filling it. One path may hold several separate strokes, as the three bars
 * behind the van do. The round ends add half the width at each end, which turns short dashes into
 * dots: a pattern of 1 12 at width 6 shows marks 7 long with gaps of 6. `more` is inserted as it
 * is, so it must not repeat an attribute that is already set here, because XML forbids duplicates.
 */
const line = (path, stroke, width = 6, more = '') =>
  `<path d="${path}" fill="none" stroke="${stroke}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round" ${more}/>`;
/**
 * `x` and `y` are the top left corner, not the centre. To centre a shape on 0, 0, pass minus half
 * of each side, as `bankCard` does with -62, -40, 124, 80. A radius of half the height gives fully
 * round ends, for example 3.5 for a bar 7 high, and 0 gives square corners.
 */
const rect = (x, y, width, height, radius, fill) =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="${radius}" fill="${fill}"/>`;

/**
 * A card of 124 by 80, centred on 0, 0. The stripe has square ends and runs the full width. It
 * starts 16 below the top edge, past the corner radius of 12, so its ends stay flush with the
 * straight sides; moved higher, they would stick out of the rounded corners. The amber patch and
 * the pale bar keep their colours whatever `fill` is, and both end 14 units from the card's sides.
 */
const bankCard = (fill, stripe) => `
  ${rect(-62, -40, 124, 80, 12, fill)}${rect(-62, -24, 124, 15, 0, stripe)}
  ${rect(-48, 8, 22, 16, 4, amber)}${rect(14, 16, 34, 7, 3.5, 'rgba(255,255,255,0.7)')}`;

/**
 * The frame comes first, so the basket covers the part behind it. The wheels reach down to y = 57,
 * and the rounded handle reaches left to about -88.5. These limits decide how large it can be:
 * `emptyCart` places it at 102, 74 with size 1.1, so the handle ends near x = 4.7 and the wheels
 * near y = 136.7, inside a view of 200 by 148.
 */
const trolley = (basket, frame) => `
  ${line('M-84-52H-66L-44 26H46', frame, 9)}
  <path d="M-60-36H66A6 6 0 0 1 72-28L60 8A10 10 0 0 1 50 15H-46Z" fill="${basket}"/>
  ${line('M-28-22L-22 2M2-22V2M34-22L28 2', white, 6, 'opacity="0.75"')}
  <circle cx="-32" cy="46" r="11" fill="${amber}"/><circle cx="-32" cy="46" r="4" fill="${white}"/>
  <circle cx="36" cy="46" r="11" fill="${amber}"/><circle cx="36" cy="46" r="4" fill="${white}"/>`;

/**
 * A fixed string, because its colours do not vary. The point 0, 0 is the centre of the lens, not
 * of the whole shape, so `at` aims the lens. The handle starts at 20, 20, about 28.3 from that
 * centre, and therefore lies under the ring of radius 28 drawn after it. The glass is partly
 * transparent: whatever was drawn earlier shows through faintly, so put it after the things it
 * should lie over.
 */
const magnifier = `
  ${line('M20 20L44 44', darkAmber, 13)}
  <circle r="28" fill="rgba(220,233,255,0.72)" stroke="${amber}" stroke-width="9"/>
  ${line('M-13-6A14 14 0 0 1-3-14', white, 5)}`;

/**
 * `shade` colours the lid, which is 8 units wider than the box on each side and overlaps its top.
 * The ribbon has to come after both. Its height of 86 spans from the lid's top at -30 to the box's
 * bottom at 56, so change it together with either of them. The knot is last and hides where the
 * loops meet. In `templateGift`, size 1.12 at y = 116 puts the bottom at about 178.7, right on the
 * shadow at 178.
 */
const giftBox = (paper, ribbon, shade) => `
  ${rect(-52, -14, 104, 70, 10, paper)}
  ${rect(-60, -30, 120, 28, 8, shade)}
  ${rect(-11, -30, 22, 86, 0, ribbon)}
  <path d="M0-30C-14-66-52-64-44-42C-40-31-16-29 0-30ZM0-30C14-66 52-64 44-42C40-31 16-29 0-30Z" fill="none" stroke="${ribbon}" stroke-width="10" stroke-linejoin="round"/>
  <circle cy="-31" r="9" fill="${ribbon}"/>`;

/**
 * The side notches are half circles of radius 11 from y = -11 to 11. Their sweep flag is 0, while
 * that of the corners is 1, which bends them inwards. The dotted line at x = 26 splits the ticket
 * into a main part and a stub. `mark` is drawn last, in the ticket's own coordinates: the stub
 * runs from 26 to 70, so its middle is 48, where `emptyPromoCodes` puts the star.
 */
const ticket = (fill, mark) => `
  <path d="M-62-34H62A8 8 0 0 1 70-26V-11A11 11 0 0 0 70 11V26A8 8 0 0 1 62 34H-62A8 8 0 0 1-70 26V11A11 11 0 0 0-70-11V-26A8 8 0 0 1-62-34Z" fill="${fill}"/>
  ${line('M26-22V24', 'rgba(255,255,255,0.7)', 4, 'stroke-dasharray="1 9"')}${mark}`;

/**
 * Places itself through `at`, so it takes a position, unlike the object helpers around it. The
 * rings have no fill, and the ground shows through them. Stroke widths grow with `size`. A ring's
 * far edge is about 19.3 units from the centre; at size 1.15 that is 22.2, which fits the disc of
 * radius 30 in `emptyPromotion`.
 */
const percent = (x, y, size, stroke) =>
  at(
    x,
    y,
    `${line('M-10 11L10-11', stroke, 5)}<circle cx="-9" cy="-8" r="5" fill="none" stroke="${stroke}" stroke-width="4.500"/><circle cx="9" cy="8" r="5" fill="none" stroke="${stroke}" stroke-width="4.500"/>`,
    {size},
  );

/**
 * The tip is at 0, 54 and the centre of the head at 0, -16, so the point given to `at` lies
 * between them. To aim the tip, subtract 54 times the size from the target's y. In `emptyPickup`,
 * y = 102 with size 1.42 puts the tip near 178.7 and the head's centre near 79.3, and the sign on
 * it is drawn in the picture's coordinates to match. Moving the pin means moving that sign too.
 * The middle is painted white, not cut out.
 */
const pin = fill =>
  `<path d="M0 54C-18 28-40 8-40-16A40 40 0 0 1 40-16C40 8 18 28 0 54Z" fill="${fill}"/><circle cy="-16" r="17" fill="${white}"/>`;

/**
 * The shackle is drawn first and ends at y = -8, two units below the top of the body. The body
 * then covers its round ends, so the two look joined. The keyhole is a disc with a short stroke
 * below it, and both stay well inside the body, which ends at y = 38.
 */
const padlock = `
  ${line('M-17-8V-22A17 17 0 0 1 17-22V-8', lightBlue, 9)}
  ${rect(-30, -10, 60, 48, 12, amber)}
  <circle cy="10" r="7" fill="${white}"/>${line('M0 12V23', white, 6)}`;

/**
 * `content` is markup drawn over the shape in the same coordinates, and nothing clips it, so it
 * has to fit within 72 units to each side and from -34 to 32. The three stars in `successReview`
 * do: the outer ones stand at 40 and reach 18.4 further at size 1.6, which makes 58.4. The tail
 * hangs at the lower left, down to y = 50.
 */
const bubble = (fill, content) =>
  `<path d="M-58-34H58A14 14 0 0 1 72-20V18A14 14 0 0 1 58 32H-22L-42 50V32H-58A14 14 0 0 1-72 18V-20A14 14 0 0 1-58-34Z" fill="${fill}"/>${content}`;

/**
 * Here `content` is a colour, not markup as in `bubble`. The frame is only a stroke, so the
 * background shows inside it. Half of its width of 9 lies outside the rectangle, which makes the
 * whole 129 by 105. At size 0.8 that is about 103 units wide, and at 0.62 about 80.
 */
const photo = (frame, content) => `
  <rect x="-60" y="-48" width="120" height="96" rx="16" fill="none" stroke="${frame}" stroke-width="9"/>
  <circle cx="-24" cy="-16" r="11" fill="${content}"/>
  <path d="M-47 30L-20 4A6 6 0 0 1-12 4L0 16L18-8A6 6 0 0 1 27-8L48 20V28A7 7 0 0 1 41 35H-43A4 4 0 0 1-47 30Z" fill="${content}"/>`;

/**
 * Spread into an entry, which then adds its own `draw`. 480 pixels for 240 units gives two pixels
 * for each unit. The spread copies only the reference to `view`, so the entries share one array,
 * and changing it through one of them would change the others.
 */
const SQUARE = {width: 480, view: [240, 240]};
/**
 * As wide in pixels as `SQUARE` but with more units across, so each unit gets about 1.33 pixels
 * and thin strokes come out finer. `emptyPromotion` needs 600 pixels for the same view, about 1.67
 * for each unit, and therefore writes out both values. The clouds of these pictures sit at 180,
 * 118, close to the middle of the view.
 */
const WIDE = {width: 480, view: [360, 240]};
/** For placeholders of missing images: unobtrusive in light and dark mode. */
const QUIET = '#AEB6C6';

/** All pictures: `width` in pixels, the SVG's size (`view`) and the drawing. */
module.exports = {
  manWithotBeardFalls: {
    ...SQUARE,
    draw: `${haze(122, 122, 1.08)}${shadow(120, 216, 128)}
      ${parcel(42, 62, {size: 0.68, turn: -24})}${parcel(200, 48, {size: 0.56, turn: 20})}${parcel(206, 178, {size: 0.6, turn: 38})}
      ${hero(116, 132, {size: 0.84, turn: -34, mood: 'oh', left: 'up', right: 'up', legs: 'kick', look: [2, -3]})}
      ${spark(88, 28)}${spark(28, 184, 0.8, lightBlue)}${dot(160, 24, 4)}${dot(22, 104, 4, amber)}`,
  },
  emptyLogin: {
    ...SQUARE,
    draw: `${haze(120, 116, 1.08)}${shadow(120, 212, 160)}
      ${hero(86, 144, {size: 0.78, right: 'out', look: [4, 1]})}
      ${at(182, 146, padlock, {size: 1.2, turn: 6})}
      ${spark(190, 66)}${spark(36, 64, 0.8, lightBlue)}${dot(160, 44, 4)}${dot(212, 100, 4, amber)}`,
  },
  notConnection: {
    ...SQUARE,
    draw: `${haze(120, 118, 1.08)}${shadow(120, 214, 140)}
      ${line('M72 62A68 68 0 0 1 168 62', lightBlue, 11)}${line('M90 82A43 43 0 0 1 150 82', midBlue, 11)}
      <circle cx="182" cy="86" r="15" fill="${coral}"/>${line('M176.500 80.500L187.500 91.500M187.500 80.500L176.500 91.500', white, 4.5)}
      ${hero(120, 152, {size: 0.74, mood: 'sad', look: [0, -4]})}
      ${dot(38, 96, 4, amber)}${dot(206, 132, 4)}${spark(42, 148, 0.8, lightBlue)}`,
  },
  update: {
    ...SQUARE,
    draw: `${haze(120, 118, 1.08)}${shadow(122, 220, 150)}
      ${rect(92, 24, 104, 192, 20, ink)}${rect(99, 31, 90, 178, 14, paleBlue)}${rect(130, 37, 28, 7, 3.5, ink)}
      <circle cx="144" cy="102" r="32" fill="${blue}"/>${line('M144 118V87M131 99L144 86L157 99', white, 7)}
      ${rect(114, 152, 60, 9, 4.5, lightBlue)}${rect(114, 152, 40, 9, 4.5, amber)}
      ${hero(66, 172, {size: 0.5, mood: 'happy', right: 'up', look: [3, -3]})}
      ${spark(216, 72)}${spark(44, 84, 0.9, lightBlue)}${dot(212, 150, 4, amber)}`,
  },
  emptyProfile: {
    ...SQUARE,
    draw: `${haze(120, 118, 1.08)}${shadow(120, 218, 130)}
      ${line('M96 20L120 62L144 20', midBlue, 11)}
      ${rect(52, 56, 136, 156, 20, blue)}${rect(64, 78, 112, 122, 12, paleBlue)}${rect(104, 50, 32, 17, 8, amber)}
      ${hero(120, 130, {size: 0.52, legs: 'none', left: 'none', right: 'none', mood: 'happy'})}
      ${rect(86, 172, 68, 7, 3.5, midBlue)}${rect(98, 185, 44, 6, 3, lightBlue)}
      ${spark(210, 74)}${spark(28, 104, 0.8, lightBlue)}${dot(212, 160, 4, amber)}`,
  },
  emptyPromoCodes: {
    ...SQUARE,
    draw: `${haze(120, 118, 1.08)}${shadow(120, 212, 140)}
      ${at(126, 70, ticket(amber, `${percent(-24, 0, 1.35, white)}${star(48, 0, 0.9, white)}`), {turn: 10, size: 0.98})}
      ${hero(116, 154, {size: 0.7, left: 'up', right: 'up', mood: 'smile', look: [0, -4]})}
      ${spark(212, 130)}${spark(28, 98, 0.9, lightBlue)}${dot(32, 160, 4, amber)}${dot(48, 40, 4)}`,
  },
  refundSuccess: {
    ...SQUARE,
    draw: `${haze(120, 118, 1.08)}${shadow(120, 212, 150)}
      ${at(104, 116, `${rect(-42, -54, 84, 108, 12, blue)}${rect(-27, -36, 34, 8, 4, white)}${rect(-27, -18, 54, 6, 3, lightBlue)}${rect(-27, -4, 54, 6, 3, lightBlue)}${rect(-27, 10, 30, 6, 3, lightBlue)}`, {size: 1.55, turn: -5})}
      ${coin(164, 164, 1.55)}${tick(174, 62, 1.2)}
      ${spark(214, 112)}${dot(30, 70, 4, amber)}${dot(30, 170, 4)}`,
  },
  reconciliation: {
    ...SQUARE,
    draw: `${haze(120, 118, 1.08)}${shadow(120, 212, 160)}
      ${at(82, 108, `${rect(-42, -54, 84, 108, 12, lightBlue)}${rect(-28, -36, 34, 8, 4, white)}${rect(-28, -18, 50, 6, 3, white)}${rect(-28, -4, 50, 6, 3, white)}`, {size: 1.3, turn: -7})}
      ${at(148, 122, `${rect(-42, -54, 84, 108, 12, blue)}${rect(-28, -36, 34, 8, 4, white)}${rect(-28, -18, 56, 6, 3, lightBlue)}${rect(-28, -4, 56, 6, 3, lightBlue)}${rect(-28, 10, 38, 6, 3, lightBlue)}`, {size: 1.4, turn: 5})}
      <circle cx="92" cy="172" r="32" fill="${amber}"/>
      ${line('M78 165H105L98 158M106 179H79L86 186', white, 6)}
      ${spark(212, 48)}${dot(30, 52, 4, amber)}${dot(220, 186, 4)}`,
  },
  nothingFound: {
    ...WIDE,
    draw: `${haze(180, 118, 1.32)}${shadow(182, 214, 230)}
      ${at(244, 172, `<path d="M-46-26H46V32A8 8 0 0 1 38 40H-38A8 8 0 0 1-46 32Z" fill="${card}"/><path d="M-46-26H46L40-8H-40Z" fill="${darkCard}"/><path d="M-46-26L-70-44H-22L-8-26ZM46-26L70-44H22L8-26Z" fill="${lightCard}"/>`)}
      ${hero(128, 146, {size: 0.8, right: 'out', mood: 'oh', look: [4, 2]})}
      ${at(222, 104, magnifier, {size: 0.95})}
      ${spark(292, 92)}${spark(58, 84, 0.9, lightBlue)}${dot(276, 50, 4)}${dot(54, 150, 4, amber)}`,
  },
  successReview: {
    ...WIDE,
    draw: `${haze(180, 118, 1.32)}${shadow(170, 214, 190)}
      ${hero(124, 150, {size: 0.78, mood: 'happy', right: 'up', left: 'down', look: [3, -2]})}
      ${at(246, 78, bubble(amber, star(-40, 0, 1.6, white) + star(0, 0, 1.6, white) + star(40, 0, 1.6, white)))}
      ${at(262, 162, bubble(lightBlue, `${rect(-48, -14, 96, 9, 4.5, white)}${rect(-48, 4, 60, 9, 4.5, white)}`), {size: 0.7})}
      ${heart(64, 70, 0.8, coral, -14)}${spark(44, 130, 0.9)}${dot(160, 42, 4)}`,
  },
  emptyPickup: {
    ...WIDE,
    draw: `${haze(180, 118, 1.32)}${shadow(180, 214, 240)}
      <path d="M68 134L144 112V190L68 210ZM216 134L292 112V190L216 210Z" fill="${lightBlue}"/><path d="M144 112L216 134V210L144 190Z" fill="${midBlue}"/>
      ${line('M86 184Q112 150 134 160T184 172', white, 6, 'stroke-dasharray="1 12"')}${line('M236 186L272 150', white, 6)}
      ${at(196, 102, pin(blue), {size: 1.42})}
      ${line('M189 72A8.500 8.500 0 1 1 199 82Q196 84 196 88', blue, 5.5)}${dot(196, 96.5, 3.4, blue)}
      ${parcel(102, 116, {size: 0.72, turn: -8})}
      ${spark(278, 72)}${spark(72, 66, 0.9, lightBlue)}${dot(128, 48, 4, amber)}`,
  },
  bankCards: {
    ...WIDE,
    draw: `${haze(180, 118, 1.32)}${shadow(180, 212, 200)}
      ${at(160, 96, bankCard(lightBlue, midBlue), {size: 1.32, turn: -12})}
      ${at(192, 132, bankCard(blue, deepBlue), {size: 1.32, turn: 5})}
      <circle cx="278" cy="176" r="28" fill="${amber}"/><circle cx="278" cy="176" r="19" fill="${white}"/>${line('M278 165V177L286 181', ink, 5)}
      ${spark(292, 62)}${spark(60, 144, 0.9, lightBlue)}${dot(82, 42, 4, amber)}${dot(308, 120, 4)}`,
  },
  wish: {
    ...WIDE,
    draw: `${haze(180, 118, 1.32)}${shadow(180, 214, 160)}
      ${heart(238, 74, 1.9, coral, 14)}${line('M216 60A12 12 0 0 1 226 52', white, 5, 'opacity="0.8"')}
      ${hero(164, 146, {size: 0.82, mood: 'happy', right: 'up', look: [4, -3]})}
      ${heart(88, 74, 0.7, lightBlue, -14)}${heart(284, 144, 0.55, amber, 12)}
      ${spark(62, 134, 0.9)}${dot(112, 42, 4)}${dot(302, 94, 4)}`,
  },
  assembling: {
    ...WIDE,
    draw: `${haze(180, 118, 1.32)}${shadow(184, 214, 240)}
      ${line('M208 206V212M296 206V212', darkCard, 12)}
      ${rect(194, 62, 116, 146, 10, card)}${rect(204, 72, 96, 40, 5, lightCard)}${rect(204, 118, 96, 36, 5, lightCard)}${rect(204, 160, 96, 38, 5, lightCard)}
      ${rect(240, 130, 24, 7, 3.5, darkCard)}${rect(240, 173, 24, 7, 3.5, darkCard)}${rect(216, 88, 9, 24, 2, blue)}${rect(227, 82, 9, 30, 2, coral)}${rect(238, 90, 9, 22, 2, amber)}
      <path d="M268 112V102H286V112Z" fill="${midBlue}"/>${line('M277 102V90M277 94Q270 92 269 86M277 94Q284 92 285 86', green, 4.5)}
      ${hero(110, 148, {size: 0.78, mood: 'smile', right: 'out', left: 'up', look: [4, 0]})}
      ${at(36, 102, `${rect(-7, -42, 14, 34, 6, amber)}${line('M0-8V18', QUIET, 7)}`, {turn: -12})}
      ${spark(328, 54)}${spark(162, 50, 0.9, lightBlue)}${dot(328, 140, 4, amber)}`,
  },
  emptyPromotion: {
    width: 600,
    view: [360, 240],
    draw: `${haze(180, 118, 1.32)}${shadow(184, 214, 220)}
      ${rect(188, 62, 124, 136, 16, white)}${rect(188, 62, 124, 136, 16, paleBlue)}<path d="M188 94V78A16 16 0 0 1 204 62H296A16 16 0 0 1 312 78V94Z" fill="${coral}"/>
      ${line('M218 54V72M282 54V72', ink, 8)}
      ${[0, 1, 2].map(row => [0, 1, 2, 3].map(column => rect(203 + column * 25, 106 + row * 28, 18, 18, 5, row === 2 && column > 1 ? white : lightBlue)).join('')).join('')}
      ${line('M208 112L217 119M217 112L208 119M233 112L242 119M242 112L233 119M258 112L267 119M267 112L258 119', white, 3.5)}
      <circle cx="296" cy="184" r="30" fill="${amber}"/>${percent(296, 184, 1.15, white)}
      ${hero(112, 148, {size: 0.8, left: 'up', mood: 'smile', look: [3, 0]})}
      ${spark(162, 44)}${spark(40, 176, 0.9, lightBlue)}${dot(334, 108, 4)}${dot(84, 46, 4, amber)}`,
  },
  thanks: {
    ...WIDE,
    draw: `${haze(180, 118, 1.32)}${shadow(180, 214, 150)}
      ${hero(180, 144, {size: 0.86, mood: 'happy', left: 'up', right: 'up', legs: 'stand'})}
      ${heart(82, 84, 1.15, coral, -16)}${heart(280, 82, 1.15, coral, 16)}${heart(180, 44, 0.7, amber)}
      ${spark(52, 148)}${spark(308, 146)}${spark(128, 46, 0.8, lightBlue)}${spark(234, 42, 0.8, lightBlue)}
      ${dot(84, 178, 4, green)}${dot(276, 178, 4, green)}`,
  },
  emptyCart: {
    width: 300,
    view: [200, 148],
    draw: `${at(102, 74, trolley(blue, midBlue), {size: 1.1})}${spark(178, 24, 0.9)}${dot(60, 14, 4, lightBlue)}`,
  },
  minSum: {
    ...WIDE,
    draw: `${haze(180, 118, 1.32)}${shadow(184, 214, 210)}
      ${[0, 1, 2, 3].map(row => `${rect(228, 190 - row * 17, 76, 18, 8, darkAmber)}${rect(228, 187 - row * 17, 76, 15, 7, amber)}`).join('')}
      ${coin(266, 104, 1.25)}
      <circle cx="308" cy="72" r="16" fill="${green}"/>${line('M308 64V80M300 72H316', white, 5)}
      ${hero(136, 148, {size: 0.8, right: 'out', mood: 'smile', look: [4, -1]})}
      ${spark(214, 62)}${spark(56, 92, 0.9, lightBlue)}${dot(60, 156, 4, amber)}${dot(322, 142, 4)}`,
  },
  cartMaxCount: {
    ...WIDE,
    draw: `${haze(180, 118, 1.32)}${shadow(186, 214, 220)}
      ${parcel(152, 98, {size: 0.9, turn: -6})}${parcel(206, 96, {size: 0.98, turn: 4})}${parcel(252, 104, {size: 0.74, turn: 12})}
      ${at(184, 52, giftBox(coral, white, '#F0604F'), {size: 0.42, turn: -7})}
      ${at(192, 146, trolley(blue, midBlue), {size: 1.22})}
      ${at(292, 66, `<path d="M0-26L27 20H-27Z" fill="${amber}" stroke="${amber}" stroke-width="12" stroke-linejoin="round"/>${line('M0-12V4', white, 7)}<circle cy="16" r="4" fill="${white}"/>`, {size: 0.8})}
      ${spark(74, 60, 0.9, lightBlue)}${dot(64, 150, 4, amber)}${dot(318, 140, 4)}`,
  },
  notAvailableOrder: {
    ...WIDE,
    draw: `${haze(180, 118, 1.32)}${shadow(186, 208, 260)}
      ${rect(92, 70, 142, 112, 12, blue)}${rect(92, 152, 142, 30, 0, deepBlue)}
      <path d="M240 104H280A12 12 0 0 1 290 109L310 140A12 12 0 0 1 312 147V182H240Z" fill="${lightBlue}"/><path d="M254 116H276A6 6 0 0 1 281 119L294 142H254Z" fill="${white}"/>
      ${rect(88, 176, 228, 12, 6, ink)}
      ${at(163, 112, bag(white, blue), {size: 0.72})}
      ${[130, 274].map(x => `<circle cx="${x}" cy="188" r="20" fill="${ink}" stroke="${midBlue}" stroke-width="4"/><circle cx="${x}" cy="188" r="8" fill="${amber}"/>`).join('')}
      ${line('M38 96H74M52 124H74M30 152H74', lightBlue, 8)}
      ${spark(278, 66)}${dot(64, 66, 4, amber)}${dot(318, 92, 4)}`,
  },
  sberBusinessRow: {
    ...WIDE,
    draw: `${haze(180, 118, 1.32)}${shadow(180, 212, 210)}
      ${at(170, 112, bankCard(green, '#14906B'), {size: 1.5, turn: -6})}
      ${at(262, 166, `${line('M-13-22V-28A6 6 0 0 1-7-34H7A6 6 0 0 1 13-28V-22', midBlue, 7)}${rect(-38, -22, 76, 52, 10, blue)}${rect(-38, -2, 76, 7, 0, deepBlue)}${rect(-8, -6, 16, 15, 4, amber)}`, {size: 1.05})}
      ${spark(300, 68)}${spark(52, 152, 0.9, lightBlue)}${dot(72, 42, 4, amber)}`,
  },
  templateGift: {
    width: 360,
    view: [200, 200],
    draw: `${shadow(100, 178, 130)}${at(100, 116, giftBox(blue, amber, deepBlue), {size: 1.12})}${spark(166, 42)}${spark(32, 58, 0.8, lightBlue)}`,
  },
  taviCoin: {
    width: 112,
    view: [112, 112],
    draw: `<circle cx="56" cy="58" r="52" fill="${darkAmber}"/><circle cx="56" cy="54" r="52" fill="${amber}"/><circle cx="56" cy="54" r="42" fill="none" stroke="#FFD27A" stroke-width="5"/>${at(56, 55, bag(white, darkAmber), {size: 0.56})}`,
  },
  playVideo: {
    width: 192,
    view: [96, 96],
    draw: `<circle cx="48" cy="48" r="44" fill="rgba(12,13,16,0.16)"/><circle cx="48" cy="48" r="40" fill="rgba(255,255,255,0.94)"/><path d="M40 34.500V61.500L62 48Z" fill="${blue}" stroke="${blue}" stroke-width="6" stroke-linejoin="round"/>`,
  },
  brokenImage: {
    width: 192,
    view: [160, 160],
    draw: `${at(80, 84, bag(QUIET, white), {size: 1.1})}`,
  },
  categoryErrorImage: {
    width: 360,
    view: [240, 240],
    draw: `${at(120, 120, photo(QUIET, QUIET), {size: 0.8})}`,
  },
  errorImage: {
    width: 480,
    view: [240, 240],
    draw: `${at(120, 120, photo(QUIET, QUIET), {size: 0.62})}`,
  },
};
