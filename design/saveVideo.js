const {writeFileSync} = require('node:fs');

/** Bytes from the name of the track's header (`mdhd`) to the track's time scale. */
const CLOCK = 24;

/**
 * Saves a video. Chromium's recorder writes the track's duration in milliseconds instead of the
 * track's own time units, so Firefox would take a video of 6 seconds for one of 0.2 seconds. This
 * corrects the duration.
 */
exports.saveVideo = (file, bytes) => {
  const film = Buffer.from(bytes);
  const clock = film.indexOf('mdhd') + CLOCK;
  const length = film.readBigUInt64BE(clock + 4);
  film.writeBigUInt64BE((length * BigInt(film.readUInt32BE(clock))) / 1000n, clock + 4);
  writeFileSync(file, film);
};
