/**
 * Computes MD5 in plain JavaScript. The text becomes UTF-8 bytes, padded to whole blocks of 64
 * bytes, and each block goes through 64 steps in four rounds of 16. The tables here are indexed by
 * round, except the sines, which have one entry for each step. The blocks must be taken in order,
 * because each starts from the sum that the previous one left.
 */
const SHIFTS = [
  [7, 12, 17, 22],
  [5, 9, 14, 20],
  [4, 11, 16, 23],
  [6, 10, 15, 21],
] as const;

const SINES = Array.from({length: 64}, (_, step) =>
  Math.floor(Math.abs(Math.sin(step + 1)) * 2 ** 32),
);

const MIXERS = [
  (b: number, c: number, d: number) => (b & c) | (~b & d),
  (b: number, c: number, d: number) => (d & b) | (~d & c),
  (b: number, c: number, d: number) => b ^ c ^ d,
  (b: number, c: number, d: number) => c ^ (b | ~d),
] as const;

/** Which word of the block each step takes, by round. */
const WORD_STEPS = [
  [1, 0],
  [5, 1],
  [3, 5],
  [7, 0],
] as const;

/** The MD5 sum of a text in hexadecimal. It protects nothing: some services still want requests signed with it. */
export const md5 = (text: string): string => {
  const bytes = new TextEncoder().encode(text);
  // The 9 extra bytes are the 0x80 mark and the 8-byte length: 55 bytes give 64, and 56 give 128.
  const blocks = new DataView(new ArrayBuffer(Math.ceil((bytes.length + 9) / 64) * 64));
  new Uint8Array(blocks.buffer).set(bytes);
  blocks.setUint8(bytes.length, 0x80);
  // The length is counted in bits and is little-endian, like the words and the result.
  blocks.setUint32(blocks.byteLength - 8, bytes.length * 8, true);

  const sum = new Uint32Array([0x67452301, 0xefcdab89, 0x98badcfe, 0x10325476]);
  for (let start = 0; start < blocks.byteLength; start += 64) {
    let [a = 0, b = 0, c = 0, d = 0] = sum;
    for (const [step, sine] of SINES.entries()) {
      const round = (step >> 4) as 0 | 1 | 2 | 3;
      const [factor, offset] = WORD_STEPS[round];
      // For example, step 17 is in round 1 and takes word (5 * 17 + 1) % 16 = 6.
      const word = blocks.getUint32(start + ((factor * step + offset) % 16) * 4, true);
      const shift = SHIFTS[round][(step % 4) as 0 | 1 | 2 | 3];
      // `| 0` cuts the sum to 32 bits, so that the rotation below works on a 32-bit word.
      const mixed = (a + MIXERS[round](b, c, d) + sine + word) | 0;
      [a, b, c, d] = [d, (b + ((mixed << shift) | (mixed >>> (32 - shift)))) | 0, b, c];
    }
    // The values may be negative here. Storing them in a `Uint32Array` wraps them modulo 2 ** 32.
    for (const [index, value] of [a, b, c, d].entries()) sum[index] = (sum[index] ?? 0) + value;
  }

  const result = new DataView(new ArrayBuffer(16));
  for (const [index, value] of sum.entries()) result.setUint32(index * 4, value, true);
  return Array.from(new Uint8Array(result.buffer), byte => byte.toString(16).padStart(2, '0')).join(
    '',
  );
};
