// Records the video in one of the sample shop's stories:
//   node design/storyVideo.js
const {readFileSync} = require('node:fs');
const {join} = require('node:path');
const {chromium} = require('playwright-core');
const {findChromium} = require('../scripts/chromium');
const {saveVideo} = require('./saveVideo');

const images = join(__dirname, '../App/Images/goods');
const toUrl = (type, file) => `data:${type};base64,${readFileSync(file).toString('base64')}`;

/** Runs in the page: a ball bounces and a skateboard rolls. This repeats after three seconds. */
const recordVideo = async pictures => {
  const [ball, rackets, board] = await Promise.all(
    pictures.map(async src => {
      const image = new Image();
      image.src = src;
      await image.decode();
      return image;
    }),
  );
  const canvas = Object.assign(document.createElement('canvas'), {width: 432, height: 768});
  const context = canvas.getContext('2d');
  const put = (image, x, y, size, turn) => {
    context.save();
    context.translate(x, y);
    context.rotate(turn);
    context.drawImage(image, -size / 2, -size / 2, size, size);
    context.restore();
  };
  const draw = seconds => {
    const phase = (seconds / 3) * 2 * Math.PI;
    const ground = context.createLinearGradient(0, 0, 432, 768);
    ground.addColorStop(0, '#A6F0DC');
    ground.addColorStop(1, '#1FB286');
    context.fillStyle = ground;
    context.fillRect(0, 0, 432, 768);
    context.fillStyle = 'rgba(255, 255, 255, 0.22)';
    context.beginPath();
    context.arc(216, 400, 250 + 12 * Math.sin(phase), 0, 2 * Math.PI);
    context.fill();
    put(rackets, 310, 200, 150, 0.25 * Math.sin(2 * phase));
    put(board, 216 + 90 * Math.sin(phase), 500, 230, 0.06 * Math.sin(phase));
    put(ball, 130, 420 - 200 * Math.abs(Math.sin(2 * phase)), 140, phase);
  };

  const recorder = new MediaRecorder(canvas.captureStream(30), {
    mimeType: 'video/mp4;codecs=avc1.42E01E',
    videoBitsPerSecond: 500_000,
  });
  const parts = [];
  recorder.ondataavailable = ({data}) => parts.push(data);
  const stopped = new Promise(resolve => {
    recorder.onstop = resolve;
  });
  const start = performance.now();
  draw(0);
  recorder.start();
  while (performance.now() - start < 6000) {
    await new Promise(requestAnimationFrame);
    draw((performance.now() - start) / 1000);
  }
  recorder.stop();
  await stopped;
  const bytes = new Uint8Array(await new Blob(parts).arrayBuffer());
  return Array.from(bytes);
};

const main = async () => {
  const browser = await chromium.launch({executablePath: findChromium()});
  const page = await browser.newPage();
  const bytes = await page.evaluate(
    recordVideo,
    ['basketball', 'badminton', 'skateboard'].map(name =>
      toUrl('image/webp', join(images, `${name}.webp`)),
    ),
  );
  await browser.close();
  saveVideo(join(images, 'storySport.mp4'), bytes);
};

main();
