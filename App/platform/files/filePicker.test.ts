import {getDialogAction} from 'App/platform/dialogs';
import {getPendingResultAsync, launchCameraAsync} from 'expo-image-picker';
import {Platform} from 'react-native';
import {isSendable, pickPhotos} from './filePicker';
import {readStart} from './fileStart';

jest.mock('./fileStart');
jest.mock('App/platform/dialogs', () => ({getDialogAction: jest.fn()}));
const [mockLeft, mockNew] = ['left', 'new'].map(uri => ({
  canceled: false,
  assets: [{uri, width: 1, height: 1}],
}));
jest.mock('expo-image-picker', () => ({
  getPendingResultAsync: jest.fn(async () => mockLeft),
  launchCameraAsync: jest.fn(async () => mockNew),
  requestCameraPermissionsAsync: async () => ({granted: true}),
}));

test.each([
  ['Добавить', 'left', 0],
  ['Нет', 'new', 1],
])(
  'if Android has closed the app during a photo, the app offers this photo, and the user presses "%s"',
  async (answer, uri, taken) => {
    jest.replaceProperty(Platform, 'OS', 'android');
    jest
      .mocked(getDialogAction)
      .mockImplementation((_title, _message, buttons) =>
        buttons?.find(({text}) => text === answer)?.onPress?.(),
      );
    expect(await pickPhotos('camera', {})).toMatchObject([{uri}]);
    expect(launchCameraAsync).toHaveBeenCalledTimes(taken);
    expect(getPendingResultAsync).toHaveBeenCalled();
  },
);

const KILOBYTE = 1024;

test.each([
  {what: 'a photo', start: '\xff\xd8\xff\xe0', isTaken: true},
  {what: 'what a browser can’t draw', start: '\0\0\0\x24ftypheic', isTaken: true},
  {what: 'a video with the name of a photo', start: '\0\0\0\x18ftypisom', isTaken: false},
  {what: 'a text with the name of a photo', start: 'Здравствуйте', isTaken: false},
  {what: 'a text', start: 'Здравствуйте', type: 'text/plain', isTaken: true},
  {what: 'an empty file', start: '', type: 'text/plain', isTaken: false},
  {what: 'a photo above the limit', start: 'GIF89a', size: 2 * KILOBYTE, isTaken: false},
  {what: 'a photo that can’t be read here', start: undefined, isTaken: true},
])('$what is taken: $isTaken', async ({start, type = 'image/jpeg', size, isTaken}) => {
  const bytes = start === undefined ? undefined : Uint8Array.from(Buffer.from(start, 'latin1'));
  jest.mocked(readStart).mockResolvedValue(bytes);
  expect(await isSendable({path: 'a', mime: type, size}, KILOBYTE)).toBe(isTaken);
});
