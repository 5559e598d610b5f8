import {getDialogAction} from 'App/platform/dialogs';
import {getPendingResultAsync, launchCameraAsync} from 'expo-image-picker';
import {Platform} from 'react-native';
import {isSendable, pickPhotos} from './filePicker';
import {readStart} from './fileStart';

jest.mock('./fileStart');
jest.mock('App/platform/dialogs', () => ({getDialogAction: jest.fn()}));
const [mockEarlierPhoto, mockNewPhoto] = ['earlier', 'new'].map(uri => ({
  canceled: false,
  assets: [{uri, width: 1, height: 1}],
}));
jest.mock('expo-image-picker', () => ({
  getPendingResultAsync: jest.fn(async () => mockEarlierPhoto),
  launchCameraAsync: jest.fn(async () => mockNewPhoto),
  requestCameraPermissionsAsync: async () => ({granted: true}),
}));

test.each([
  ['they can add that photo the next time', 'Добавить', 'earlier', 0],
  ['they can take another photo instead', 'Нет', 'new', 1],
])(
  'if Android closes the app while the user takes a photo, %s',
  async (_outcome, buttonTitle, uri, cameraCalls) => {
    jest.replaceProperty(Platform, 'OS', 'android');
    jest
      .mocked(getDialogAction)
      .mockImplementation((_title, _message, buttons) =>
        buttons?.find(({text}) => text === buttonTitle)?.onPress?.(),
      );
    expect(await pickPhotos('camera', {})).toMatchObject([{uri}]);
    expect(launchCameraAsync).toHaveBeenCalledTimes(cameraCalls);
    expect(getPendingResultAsync).toHaveBeenCalled();
  },
);

const KILOBYTE = 1024;

test.each([
  {name: 'a photo can be sent', start: '\xff\xd8\xff\xe0', expected: true},
  {
    name: 'a photo that browsers can’t show can be sent',
    start: '\0\0\0\x24ftypheic',
    expected: true,
  },
  {
    name: 'a video with the file type of a photo can’t be sent',
    start: '\0\0\0\x18ftypisom',
    expected: false,
  },
  {
    name: 'a text with the file type of a photo can’t be sent',
    start: 'Здравствуйте',
    expected: false,
  },
  {name: 'a text file can be sent', start: 'Здравствуйте', type: 'text/plain', expected: true},
  {name: 'an empty file can’t be sent', start: '', type: 'text/plain', expected: false},
  {
    name: 'a photo that is too large can’t be sent',
    start: 'GIF89a',
    size: 2 * KILOBYTE,
    expected: false,
  },
  {name: 'a photo whose content the app can’t check can be sent', start: undefined, expected: true},
])('$name', async ({start, type = 'image/jpeg', size, expected}) => {
  const bytes = start === undefined ? undefined : Uint8Array.from(Buffer.from(start, 'latin1'));
  jest.mocked(readStart).mockResolvedValue(bytes);
  expect(await isSendable({path: 'a', mime: type, size}, KILOBYTE)).toBe(expected);
});
