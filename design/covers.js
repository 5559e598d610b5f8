// Records the short videos that some items of the sample shop play in lists:
//   node design/covers.js
const {mkdirSync, readFileSync} = require('node:fs');
const {join} = require('node:path');
const {chromium} = require('playwright-core');
const {findChromium} = require('../scripts/chromium');
const {saveVideo} = require('./saveVideo');

const images = join(__dirname, '../App/Images/goods');

const {sin, abs, max, PI} = Math;

/**
 * `move` gets the time, from 0 to 2 PI. It returns the item's offset (as a share of the image's
 * width), its rotation, and how much it is squashed (`flat`). It runs in the page, where `main`
 * defines only `sin`, `abs`, `max` and `PI`.
 */
const COVERS = {
  basketball: {
    ground: ['#CFE3FF', '#8CB8F5'],
    move: t => ({y: -0.24 * abs(sin(t * 3)), turn: t, flat: abs(sin(t * 3)) < 0.12 ? 0.12 : 0}),
  },
  bear: {
    ground: ['#FFF0D2', '#FFD089'],
    move: t => ({turn: 0.16 * sin(t * 3), y: -0.06 * abs(sin(t * 6))}),
  },
  fireEngine: {
    ground: ['#E8EDF5', '#B9C6DB'],
    // Drives away and comes back from the other side.
    move: t => ({x: -0.95 * (((t / PI + 1) % 2) - 1) ** 3, y: 0.008 * sin(t * 24)}),
  },
  robot: {
    ground: ['#D5F7EC', '#8ADCC2'],
    move: t => ({x: 0.1 * sin(t * 2), y: -0.08 * abs(sin(t * 8)), turn: 0.14 * sin(t * 4)}),
  },
  skateboard: {
    ground: ['#E9E2FF', '#B7A1FF'],
    move: t => ({
      x: 0.12 * sin(t),
      y: -0.2 * max(0, sin(t * 2)),
      turn: sin(t * 2) > 0 ? (t % PI) * 4 : 0,
    }),
  },
  yarn: {
    ground: ['#FFE3EE', '#F7A8C8'],
    move: t => ({x: 0.18 * sin(t), turn: 1.2 * sin(t)}),
  },
};

/** Runs in the page. Records a loop of five seconds. */
const recordVideo = async ({src, ground}, move) => {
  const SIZE = 400;
  const LENGTH = 5000;
  const picture = new Image();
  picture.src = src;
  await picture.decode();
  const canvas = Object.assign(document.createElement('canvas'), {width: SIZE, height: SIZE});
  const context = canvas.getContext('2d');
  const draw = share => {
    const {x = 0, y = 0, turn = 0, flat = 0} = move(share * 2 * Math.PI);
    const air = context.createLinearGradient(0, 0, 0, SIZE);
    air.addColorStop(0, ground[0]);
    air.addColorStop(1, ground[1]);
    context.fillStyle = air;
    context.fillRect(0, 0, SIZE, SIZE);
    context.fillStyle = `rgba(40, 30, 70, ${0.22 + 0.3 * y})`;
    context.beginPath();
    context.ellipse((0.5 + x) * SIZE, 0.85 * SIZE, (0.27 + 0.2 * y) * SIZE, 0.035 * SIZE, 0, 0, 7);
    context.fill();
    context.save();
    context.translate((0.5 + x) * SIZE, (0.54 + y) * SIZE);
    context.rotate(turn);
    const size = 0.64 * SIZE;
    context.drawImage(picture, -size / 2, -size / 2 + flat * size, size, size * (1 - flat));
    context.restore();
  };
  const recorder = new MediaRecorder(canvas.captureStream(25), {
    mimeType: 'video/mp4;codecs=avc1.42E01E',
    videoBitsPerSecond: 250_000,
  });
  const parts = [];
  recorder.ondataavailable = ({data}) => parts.push(data);
  const stopped = new Promise(resolve => {
    recorder.onstop = resolve;
  });
  draw(0);
  const start = performance.now();
  recorder.start();
  while (performance.now() - start < LENGTH) {
    await new Promise(requestAnimationFrame);
    draw((performance.now() - start) / LENGTH);
  }
  recorder.stop();
  await stopped;
  return Array.from(new Uint8Array(await new Blob(parts).arrayBuffer()));
};

const main = async () => {
  mkdirSync(join(images, 'covers'), {recursive: true});
  const browser = await chromium.launch({executablePath: findChromium()});
  const page = await browser.newPage();
  for (const [name, {ground, move}] of Object.entries(COVERS)) {
    const picture = readFileSync(join(images, `${name}.webp`)).toString('base64');
    const scene = JSON.stringify({src: `data:image/webp;base64,${picture}`, ground});
    const bytes = await page.evaluate(
      `{const {sin, abs, max, PI} = Math; (${recordVideo})(${scene}, ${move})}`,
    );
    saveVideo(join(images, `covers/${name}.mp4`), bytes);
  }
  await browser.close();
};

main();
