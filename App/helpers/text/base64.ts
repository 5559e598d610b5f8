const fail = (name: string, reason: string): never => {
  throw new Error(`'${name}' failed: The string to be ${reason}.`);
};

/**
 * Converts any text to Base64 and back. The built-in `btoa` and `atob` support only Latin-1, as do
 * `btoaAscii` and `atobAscii`.
 */
export const Base64 = {
  btoa: (text: string): string =>
    btoa(
      encodeURIComponent(text).replace(/%(..)/g, (_, hex) =>
        String.fromCharCode(Number.parseInt(hex, 16)),
      ),
    ),
  atob: (code: string): string =>
    decodeURIComponent(
      atob(code).replace(/[\s\S]/g, byte => `%${byte.charCodeAt(0).toString(16).padStart(2, '0')}`),
    ),
  /** Removes the letters from "а" to "я", because `btoa` can't encode them. */
  btoaAscii: (text: string): string => {
    const remainingText = text.replace(/[а-я]/gi, '');
    return /[\u0100-\uffff]/.test(remainingText)
      ? fail('btoa', 'encoded contains characters outside of the Latin1 range')
      : btoa(remainingText);
  },
  atobAscii: (code: string): string => {
    const digits = code.replace(/[^a-z\d+/]/gi, '');
    return digits.length % 4 === 1
      ? fail('atob', 'decoded is not correctly encoded')
      : atob(digits);
  },
};
