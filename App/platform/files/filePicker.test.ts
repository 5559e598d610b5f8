import {getDialogAction} from 'App/platform/dialogs';
import {getPendingResultAsync, launchCameraAsync} from 'expo-image-picker';
import {Platform} from 'react-native';
import {pickPhotos} from './filePicker';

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
])('the photo that Android ended the app for is offered: "%s"', async (answer, uri, taken) => {
  jest.replaceProperty(Platform, 'OS', 'android');
  jest
    .mocked(getDialogAction)
    .mockImplementation((_title, _message, buttons) =>
      buttons?.find(({text}) => text === answer)?.onPress?.(),
    );
  expect(await pickPhotos('camera', {})).toMatchObject([{uri}]);
  expect(launchCameraAsync).toHaveBeenCalledTimes(taken);
  expect(getPendingResultAsync).toHaveBeenCalled();
});
