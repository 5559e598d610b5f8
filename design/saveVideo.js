const {writeFileSync} = require('node:fs');

/** Where the units of a track's clock stand in its header, behind the header's name. */
const CLOCK = 24;

/**
 * Chromium's recorder writes the length of a track in milliseconds, whatever units the track counts in: Firefox would take
 * six seconds for a fifth of one.
 */
exports.saveVideo = (file, bytes) => {
  const film = Buffer.from(bytes);
  const clock = film.indexOf('mdhd') + CLOCK;
  const length = film.readBigUInt64BE(clock + 4);
  film.writeBigUInt64BE((length * BigInt(film.readUInt32BE(clock))) / 1000n, clock + 4);
  writeFileSync(file, film);
};
