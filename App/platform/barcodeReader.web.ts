import type {prepareBarcodeReader as prepareNative} from './barcodeReader';

/** Few browsers read barcodes by themselves. The others get a reader, which comes with the app. */
export const prepareBarcodeReader: typeof prepareNative = async () => {
  if (!('BarcodeDetector' in globalThis)) {
    const {prepareZXingModule} = await import('barcode-detector');
    const reader: string = require('zxing-wasm/reader/zxing_reader.wasm');
    prepareZXingModule({overrides: {locateFile: () => reader}});
  }
};
