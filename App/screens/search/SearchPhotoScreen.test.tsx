import {renderInApp} from 'App/components/renderInApp';
import {type NavigationHandle, setInstance} from 'App/navigation/navigationHandle';
import type {DialogButton} from 'App/platform/dialogs';
import {stuffActions} from 'App/store/stuff';
import {searchBindings} from 'App/workers/catalog/searchBindings';
import {flushPromises, mockClientError, mockSuccess, startTestStore} from 'App/workers/testStore';
import {act, fireEvent, screen} from '@testing-library/react-native';
import {Alert} from 'react-native';
import SearchPhotoScreen from './SearchPhotoScreen';

type Camera = {onBarcodeScanned?: (code: {data: string}) => void};
let mockCamera: Camera = {};
jest.mock('expo-camera', () => ({
  CameraView: (props: Camera) => {
    mockCamera = props;
    return null;
  },
  useMicrophonePermissions: () => [null],
}));

let currentPage = 'SearchPhoto-1';
beforeEach(() => {
  currentPage = 'SearchPhoto-1';
});

const open = async (typeCamera: string, searchByBarcode = mockSuccess<object>({items: []})) => {
  const push = jest.fn();
  setInstance({
    push,
    getCurrentRoute: () => ({key: currentPage}),
  } as Partial<NavigationHandle> as NavigationHandle);
  const alert = jest.spyOn(Alert, 'alert').mockReset();
  const {store} = startTestStore({searchByBarcode} as never, ...searchBindings);
  store.dispatch(stuffActions.openCameraRequest(typeCamera));
  store.dispatch(stuffActions.openCameraSuccess(typeCamera));
  renderInApp(
    <SearchPhotoScreen
      route={{
        key: 'SearchPhoto-1',
        name: 'SearchPhoto',
        params: {isBox: typeCamera === 'boxBarcode'},
      }}
      navigation={{goBack: jest.fn()} as never}
    />,
    {store},
  );
  await act(flushPromises);
  /** Reports a code twice, because a camera reports a code again and again while it is visible. */
  const scan = async (data: string) => {
    await act(async () => {
      mockCamera.onBarcodeScanned?.({data});
      mockCamera.onBarcodeScanned?.({data});
      await flushPromises();
    });
    await act(flushPromises);
  };
  const pressInDialog = (title: string) => {
    const buttons = (alert.mock.lastCall?.[2] ?? []) as DialogButton[];
    act(() => buttons.find(({text}) => text === title)?.onPress?.());
  };
  return {alert, push, scan, searchByBarcode, pressInDialog};
};

test('a barcode is searched for only once while the camera sees it, and again when the user scans it later', async () => {
  const {alert, push, scan, searchByBarcode, pressInDialog} = await open('barcode');
  await scan('200');
  await scan('200');
  expect(searchByBarcode.mock.calls).toEqual([['200']]);
  expect(alert).toHaveBeenCalledTimes(1);

  pressInDialog('Сканировать другой товар');
  searchByBarcode.mockResolvedValue({ok: true, status: 200, data: {items: [{id: 1, sid: 2}]}});
  // The camera still sees the code. Another search would show the same message again.
  await scan('200');
  expect(push).not.toHaveBeenCalled();
  const now = Date.now();
  jest.spyOn(Date, 'now').mockReturnValue(now + 2000);
  await scan('200');
  jest.mocked(Date.now).mockRestore();
  expect(push.mock.calls).toEqual([['ItemView', {itemId: 1, itemSid: 2, pageType: 'item'}]]);
});

test('a loader appears while a scanned barcode is searched for', async () => {
  const {scan} = await open('barcode', jest.fn(() => new Promise(() => undefined)) as never);
  expect(screen.queryByLabelText('Загрузка')).toBeNull();
  await scan('200');
  screen.getByLabelText('Загрузка');
});

test('if the search for a scanned barcode fails, the user can retry', async () => {
  const {scan, searchByBarcode} = await open('barcode', mockClientError() as never);
  await scan('200');
  fireEvent.press(await screen.findByText('Обновить'));
  await act(flushPromises);
  expect(searchByBarcode.mock.calls).toEqual([['200'], ['200']]);
});

test('a failed search for a barcode shows no error if the user has opened another page', async () => {
  const failure = {ok: false, status: 500, problem: 'SERVER_ERROR'};
  const fail = jest.fn(async () => {
    currentPage = 'SearchPhotoList-1';
    return failure;
  });
  const {scan} = await open('barcode', fail as never);
  await scan('200');
  expect(fail).toHaveBeenCalled();
  expect(screen.queryByText('Обновить')).toBeNull();
});

test('scanning the barcode of a box opens the list of its contents', async () => {
  const {push, scan, searchByBarcode} = await open('boxBarcode');
  await scan('299');
  expect(push.mock.calls).toEqual([['SearchPhotoList', {boxBarcode: '299'}]]);
  expect(searchByBarcode).not.toHaveBeenCalled();
});
