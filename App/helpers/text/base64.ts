const toBytes = (text: string) =>
  encodeURIComponent(text).replace(/%(..)/g, (_, hex) =>
    String.fromCharCode(Number.parseInt(hex, 16)),
  );

const fromBytes = (bytes: string) =>
  decodeURIComponent(
    bytes.replace(/[\s\S]/g, byte => `%${byte.charCodeAt(0).toString(16).padStart(2, '0')}`),
  );

const btoaAscii = (text: string): string => {
  const latin = text.replace(/[а-я]/gi, '');
  if (/[\u0100-\uffff]/.test(latin)) {
    throw new Error(
      "'btoa' failed: The string to be encoded contains characters outside of the Latin1 range.",
    );
  }
  return btoa(latin);
};

const atobAscii = (encoded: string): string => {
  const unpadded = encoded.replace(/=+$/, '');
  if (unpadded.length % 4 === 1) {
    throw new Error("'atob' failed: The string to be decoded is not correctly encoded.");
  }
  const digits = unpadded.replace(/[^A-Za-z\d+/]/g, '');
  // A single digit that is left over holds no whole byte.
  return atob(digits.length % 4 === 1 ? digits.slice(0, -1) : digits);
};

/** `btoa` and `atob` take any text; the other two keep one byte a character and drop Russian letters. */
export const Base64 = {
  btoa: (text: string): string => btoa(toBytes(text)),
  atob: (encoded: string): string => fromBytes(atob(encoded)),
  btoaAscii,
  atobAscii,
};
