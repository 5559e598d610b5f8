import {press, renderInApp} from 'App/components/renderInApp';
import type {ScreenProps} from 'App/navigation/screen';
import type {RefObject} from 'react';
import ClaimCameraScreen from './ClaimCameraScreen';

const mockPhoto = jest.fn();
jest.mock('App/components/camera/CameraComponent', () => ({
  CameraComponent: ({ref}: {ref: RefObject<unknown>}) => {
    ref.current = {onPhoto: mockPhoto};
    return null;
  },
}));
jest.mock('App/platform/files/filePicker', () => ({preparePhoto: async (photo: object) => photo}));

const photo = {uri: 'photo.jpg'};
const failure = new Error('No space left');

test.each([
  {outcome: 'it is added to the claim', take: async () => photo, uploaded: [[[photo]]]},
  {
    outcome: 'it is dropped if they have left the camera in the meantime',
    take: async () => photo,
    isFocused: false,
  },
  {
    outcome: 'an error is reported if the camera fails',
    take: async () => {
      throw failure;
    },
    errors: [[failure]],
  },
])('when the user takes a photo for a claim, $outcome', async row => {
  const {take, isFocused = true, uploaded = [], errors = []} = row;
  mockPhoto.mockImplementation(take);
  const onUpload = jest.fn();
  const onError = jest.fn();
  const navigation = {isFocused: () => isFocused, goBack: jest.fn()};
  const props = {route: {params: {onUpload, onError}}, navigation};
  renderInApp(<ClaimCameraScreen {...(props as unknown as ScreenProps<'ClaimCamera'>)} />);
  await press('Снимок');
  expect(onUpload.mock.calls).toEqual(uploaded);
  expect(onError.mock.calls).toEqual(errors);
  expect(navigation.goBack).toHaveBeenCalledTimes(uploaded.length);
  // The camera is ready for the next photo.
  await press('Снимок');
  expect(mockPhoto).toHaveBeenCalledTimes(2);
});
afterEach(() => mockPhoto.mockReset());
