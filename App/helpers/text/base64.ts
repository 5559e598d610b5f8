/** `btoa` alone takes Latin letters only. */
export const toBase64 = (text: string): string =>
  btoa(
    encodeURIComponent(text).replace(/%(..)/g, (_, hex) =>
      String.fromCharCode(Number.parseInt(hex, 16)),
    ),
  );
