/** Phones have a built-in barcode reader, so there is nothing to load. */
export const prepareBarcodeReader = async (): Promise<void> => undefined;
