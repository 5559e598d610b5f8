import type {prepareBarcodeReader as prepareNative} from './barcodeReader';

/** Sets up the app's own barcode reader in browsers that have none, which are most of them. */
export const prepareBarcodeReader: typeof prepareNative = async () => {
  if (!('BarcodeDetector' in globalThis)) {
    const {prepareZXingModule} = await import('barcode-detector');
    const reader: string = require('zxing-wasm/reader/zxing_reader.wasm');
    prepareZXingModule({overrides: {locateFile: () => reader}});
  }
};
