/** Phones read barcodes by themselves. */
export const prepareBarcodeReader = async (): Promise<void> => undefined;
