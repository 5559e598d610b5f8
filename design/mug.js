// Renders the sample shop's mug from all sides and records a video of it turning:
//   node design/mug.js
const {mkdirSync, writeFileSync} = require('node:fs');
const {join} = require('node:path');
const {chromium} = require('playwright-core');
const {findChromium} = require('../scripts/chromium');
const {saveVideo} = require('./saveVideo');

const images = join(__dirname, '../App/Images/goods');
/**
 * Stills are 15 degrees apart. The last one stands at 345 degrees, so the first is not repeated at
 * the end.
 */
const FRAMES = 24;

/** Ray tracer: follows a ray for each pixel until it hits the mug or the saucer. */
const SHADER = `
precision highp float;
uniform vec2 size;
uniform float turn;

const vec3 GLAZE = vec3(0.72, 0.65, 0.87);
const vec3 COFFEE = vec3(0.36, 0.21, 0.19);
const vec3 HEART = vec3(1.0, 0.97, 0.99);

float box(vec2 p, vec2 b, float r) {
  vec2 d = abs(p) - b + r;
  return length(max(d, 0.0)) + min(max(d.x, d.y), 0.0) - r;
}
float join(float a, float b, float k) {
  float h = max(k - abs(a - b), 0.0) / k;
  return min(a, b) - h * h * k * 0.25;
}

/** Returns the distance to the nearest surface, and its material: 0 for china, 1 for coffee. */
vec2 scene(vec3 p) {
  float around = length(p.xz) / mix(0.86, 1.0, clamp(p.y / 1.9, 0.0, 1.0));
  float outside = box(vec2(around, p.y - 0.98), vec2(1.0, 0.95), 0.14);
  float inside = box(vec2(around, p.y - 1.4), vec2(0.86, 1.2), 0.12);
  vec3 h = p - vec3(1.02, 1.02, 0.0);
  h.y *= 0.86;
  float handle = length(vec2(length(h.xy) - 0.5, h.z)) - 0.13;
  float mug = max(join(outside, handle, 0.12), -inside);
  float rim = 0.1 * smoothstep(0.7, 1.6, length(p.xz));
  float saucer = box(vec2(length(p.xz), p.y + 0.04 - rim), vec2(1.6, 0.07), 0.06);
  float coffee = max(box(vec2(around, p.y - 0.9), vec2(0.88, 0.62), 0.0), -0.02);
  float china = min(mug, saucer);
  return coffee < china ? vec2(coffee, 1.0) : vec2(china, 0.0);
}

vec3 normalAt(vec3 p) {
  vec2 e = vec2(0.002, 0.0);
  return normalize(vec3(
    scene(p + e.xyy).x - scene(p - e.xyy).x,
    scene(p + e.yxy).x - scene(p - e.yxy).x,
    scene(p + e.yyx).x - scene(p - e.yyx).x));
}

float heart(vec2 p) {
  p.x = abs(p.x);
  p.y += 0.4;
  float d = p.y + p.x > 1.0
    ? length(p - vec2(0.25, 0.75)) - 0.354
    : min(length(p - vec2(0.0, 1.0)), length(p - 0.5 * max(p.x + p.y, 0.0))) * sign(p.x - p.y);
  return smoothstep(0.02, -0.02, d);
}

vec4 shade(vec2 pixel) {
  vec2 uv = (pixel - 0.5 * size) / size.y;
  vec3 eye = vec3(0.0, 4.9, 6.2);
  vec3 target = vec3(0.0, 0.72, 0.0);
  vec3 ahead = normalize(target - eye);
  vec3 side = normalize(cross(ahead, vec3(0.0, 1.0, 0.0)));
  vec3 ray = normalize(ahead * 1.95 + side * uv.x + cross(side, ahead) * uv.y);
  float s = sin(turn), c = cos(turn);
  mat3 spin = mat3(c, 0.0, -s, 0.0, 1.0, 0.0, s, 0.0, c);
  float way = 4.0;
  vec2 hit;
  for (int i = 0; i < 160; i++) {
    hit = scene(spin * (eye + ray * way));
    if (hit.x < 0.001 || way > 12.0) break;
    way += hit.x * 0.75;
  }
  if (way > 12.0) return vec4(0.0);
  vec3 p = spin * (eye + ray * way);
  vec3 n = normalAt(p);
  vec3 facing = n * spin;
  vec3 color = hit.y > 0.5 ? COFFEE : GLAZE;
  float outside = step(0.84, length(p.xz)) * step(0.2, p.y);
  float angle = atan(p.z, p.x);
  color = mix(color, HEART, outside * heart(vec2((angle - 1.5708) * 1.25, (p.y - 1.02) * 1.25)));
  vec3 light = normalize(vec3(-0.5, 0.9, 0.65));
  float lit = 0.5 + 0.5 * dot(facing, light);
  float open = clamp(0.35 + scene(p + n * 0.28).x / 0.28 * 0.65, 0.0, 1.0);
  color *= mix(vec3(0.46, 0.4, 0.62), vec3(1.16, 1.13, 1.1), lit) * mix(0.72, 1.0, open);
  color += 0.16 * pow(1.0 + dot(facing, ray), 3.0) * vec3(1.0, 0.75, 0.95);
  color += 0.22 * pow(max(dot(reflect(ray, facing), light), 0.0), 24.0);
  return vec4(clamp(color, 0.0, 1.0), 1.0);
}

void main() {
  vec4 sum = vec4(0.0);
  for (int i = 0; i < 9; i++) {
    sum += shade(gl_FragCoord.xy + vec2(mod(float(i), 3.0), floor(float(i) / 3.0)) / 3.0 - 0.33);
  }
  gl_FragColor = sum / 9.0;
}`;

/** Runs in the page: adds the functions `photograph` and `film` to its window. */
const prepare = shader => {
  // Makes a canvas with its own WebGL program and returns a function that draws the mug at an
  // angle in radians. Setup runs once for each call of `start`: `film` reuses one result for all
  // its frames, while `photograph` sets up a new one for each still.
  const start = (width, height) => {
    const canvas = Object.assign(document.createElement('canvas'), {width, height});
    // Keeps the pixels after the browser has shown the canvas, so reading them does not have to
    // happen in the same task as drawing.
    const gl = canvas.getContext('webgl', {preserveDrawingBuffer: true});
    const program = gl.createProgram();
    for (const [type, source] of [
      [gl.VERTEX_SHADER, 'attribute vec2 at; void main() { gl_Position = vec4(at, 0.0, 1.0); }'],
      [gl.FRAGMENT_SHADER, shader],
    ]) {
      const part = gl.createShader(type);
      gl.shaderSource(part, source);
      gl.compileShader(part);
      // WebGL does not throw when a shader fails to compile, so the log is raised here as an
      // error.
      if (!gl.getShaderParameter(part, gl.COMPILE_STATUS)) {
        throw new Error(gl.getShaderInfoLog(part));
      }
      gl.attachShader(program, part);
    }
    gl.linkProgram(program);
    gl.useProgram(program);
    gl.bindBuffer(gl.ARRAY_BUFFER, gl.createBuffer());
    // One triangle with corners at -1, -1 and 3, -1 and -1, 3 covers the whole drawing area, which
    // runs from -1 to 1 both ways. The fragment shader therefore runs for each pixel.
    gl.bufferData(gl.ARRAY_BUFFER, new Float32Array([-1, -1, 3, -1, -1, 3]), gl.STATIC_DRAW);
    // Relies on `at`, the only attribute, having location 0. Each corner is two floats.
    gl.enableVertexAttribArray(0);
    gl.vertexAttribPointer(0, 2, gl.FLOAT, false, 0, 0);
    // Uniforms go to the program in use, so this has to follow `useProgram`.
    gl.uniform2f(gl.getUniformLocation(program, 'size'), width, height);
    // Each call draws over the same canvas and returns it, so a caller must copy the picture
    // before drawing the next one.
    return turn => {
      gl.uniform1f(gl.getUniformLocation(program, 'turn'), turn);
      gl.drawArrays(gl.TRIANGLES, 0, 3);
      return canvas;
    };
  };

  // `share` is a part of a full turn: 0.25 becomes a quarter turn. The result is bare base64,
  // because the split drops the data URL's prefix up to the comma.
  window.photograph = share =>
    start(
      400,
      400,
    )(share * 2 * Math.PI)
      .toDataURL('image/webp', 0.85)
      .split(',')[1];

  /**
   * Records one rotation in five seconds. The frames are rendered first, because recording happens
   * in real time.
   */
  window.film = async () => {
    const draw = start(480, 480);
    const frames = [];
    // 100 frames at 20 a second fill the five seconds. Each is 3.6 degrees further, and the last
    // stops at 356.4, so the first can follow it without a pause.
    for (let i = 0; i < 100; i++) {
      // The bitmap is a copy. Storing the canvas itself would leave 100 references to the last
      // angle.
      frames.push(await createImageBitmap(draw((i / 100) * 2 * Math.PI)));
    }
    const screen = Object.assign(document.createElement('canvas'), {width: 480, height: 480});
    const context = screen.getContext('2d');
    // Paints the opaque ground over the previous frame first, because the mug's frames are
    // transparent around it.
    const show = seconds => {
      const ground = context.createLinearGradient(0, 0, 480, 480);
      ground.addColorStop(0, '#FFF4E3');
      ground.addColorStop(1, '#FFD6C2');
      context.fillStyle = ground;
      context.fillRect(0, 0, 480, 480);
      // At 1.23 seconds this picks frame 24. The loop below can wake just after five seconds, and
      // the remainder then turns 100 into 0 instead of reading past the end.
      context.drawImage(frames[Math.floor(seconds * 20) % 100], 0, 0);
    };
    const recorder = new MediaRecorder(screen.captureStream(20), {
      mimeType: 'video/mp4;codecs=avc1.42E01E',
      videoBitsPerSecond: 400_000,
    });
    const parts = [];
    recorder.ondataavailable = ({data}) => parts.push(data);
    // The recorder delivers its last data before the stop event, so `parts` is complete once this
    // resolves.
    const stopped = new Promise(resolve => {
      recorder.onstop = resolve;
    });
    const begin = performance.now();
    // Gives the canvas a picture before recording starts.
    show(0);
    recorder.start();
    // The clock chooses the frame, so a slow screen skips frames but the mug keeps its speed.
    while (performance.now() - begin < 5000) {
      await new Promise(requestAnimationFrame);
      show((performance.now() - begin) / 1000);
    }
    recorder.stop();
    await stopped;
    // A plain array of numbers can be passed from the page to Node.
    return Array.from(new Uint8Array(await new Blob(parts).arrayBuffer()));
  };
};

const main = async () => {
  const browser = await chromium.launch({executablePath: findChromium()});
  const page = await browser.newPage();
  // The function runs in the page and cannot see this module's constants, so the shader is passed
  // as an argument. It has to run before the calls below, which use the functions it puts on the
  // window.
  await page.evaluate(prepare, SHADER);
  const folder = join(images, 'allRound');
  mkdirSync(folder, {recursive: true});
  for (let frame = 0; frame < FRAMES; frame++) {
    const picture = await page.evaluate(share => window.photograph(share), frame / FRAMES);
    writeFileSync(join(folder, `mug${frame}.webp`), Buffer.from(picture, 'base64'));
  }
  saveVideo(join(images, 'mug.mp4'), await page.evaluate(() => window.film()));
  await browser.close();
};

main();
