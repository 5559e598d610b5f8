import {viewDocument} from '@react-native-documents/viewer';
import {shareAsync} from 'expo-sharing';
import {openRemoteFile} from './remoteFile';

jest.mock('@react-native-documents/viewer', () => ({viewDocument: jest.fn()}));
jest.mock('expo-sharing', () => ({isAvailableAsync: async () => true, shareAsync: jest.fn()}));
jest.mock('./cachedFiles', () => ({getDownloadsFolder: () => ({create: () => undefined})}));
const mockWrite = jest.fn();
jest.mock('expo-file-system', () => ({
  File: class {
    uri = 'file:///order.pdf';
    write = mockWrite;
  },
}));

const HALF = new Uint8Array([1, 2]);

/**
 * Mocks a file whose second half arrives later. Without a stream, Android would take the first half
 * for the whole file.
 */
const mockDownload = (end: 'didComplete' | 'didFailWithError') =>
  Object.assign(globalThis.expo.modules.ExpoFetchModule.NativeResponse.prototype, {
    status: 200,
    _rawHeaders: [],
    arrayBuffer: async () => HALF.buffer,
    async startStreaming(this: {emit: (event: string, data: unknown) => void}) {
      this.emit('didReceiveResponseData', HALF);
      setTimeout(() => {
        this.emit('didReceiveResponseData', HALF);
        this.emit(end, 'Software caused connection abort');
      });
    },
  });

const open = () => openRemoteFile({address: 'https://a.ru/order/pdf/5', name: 'order.pdf'});

test('a downloaded document opens in the phone’s viewer, or in the share sheet if the viewer fails', async () => {
  mockDownload('didComplete');
  await open();
  expect(mockWrite).toHaveBeenCalledWith(new Uint8Array([1, 2, 1, 2]));
  expect(viewDocument).toHaveBeenCalledWith({uri: 'file:///order.pdf'});
  expect(shareAsync).not.toHaveBeenCalled();
  jest.mocked(viewDocument).mockRejectedValueOnce(new Error('UNABLE_TO_OPEN_FILE_TYPE'));
  await open();
  expect(shareAsync).toHaveBeenCalledTimes(1);
});

test('if a download is interrupted, opening the document fails, and no half document is saved', async () => {
  mockWrite.mockClear();
  mockDownload('didFailWithError');
  await expect(open()).rejects.toThrow('connection abort');
  expect(mockWrite).not.toHaveBeenCalled();
});
