import type {AttachedFile} from 'App/api/records/file';
import {renderInApp} from 'App/components/renderInApp';
import {setInstance} from 'App/navigation/navigationHandle';
import {getDialogAction} from 'App/platform/dialogs';
import {deletePickedFile} from 'App/platform/files/cachedFiles';
import {
  isSendable,
  PermissionError,
  pickDocuments,
  pickPhotos,
  preparePhoto,
} from 'App/platform/files/filePicker';
import {rootReducer} from 'App/store/rootReducer';
import {act, fireEvent, screen} from '@testing-library/react-native';
import {createRef} from 'react';
import {Modal} from 'react-native';
import {legacy_createStore as createStore} from 'redux';
import {FilesCarousel, getPreviewUrl} from './FilesCarousel';
import {FileUploader, type FileUploaderHandle, type FileUploaderProps} from './FileUploader';

jest.mock('App/platform/files/filePicker', () => ({
  PermissionError: class extends Error {},
  isSendable: jest.fn(async () => true),
  pickDocuments: jest.fn(),
  pickPhotos: jest.fn(),
  preparePhoto: jest.fn(async ({uri}) => ({path: uri, mime: 'image/jpeg'})),
}));
jest.mock('App/platform/dialogs', () => ({getDialogAction: jest.fn()}));
jest.mock('App/platform/files/cachedFiles', () => ({deletePickedFile: jest.fn()}));

const [CAMERA, LIBRARY] = [0, 1];
const onUpload = jest.fn();
const onRemove = jest.fn();

const toPhotos = (count: number, name = 'photo'): AttachedFile[] =>
  Array.from({length: count}, (_, i) => ({path: `${name}${i}`, mime: 'image/jpeg'}));
const toPicked = (count: number) =>
  toPhotos(count, 'new').map(({path}) => ({uri: String(path), width: 0, height: 0}));

const getDeletedFiles = () =>
  jest.mocked(deletePickedFile).mock.calls.map(([{name, path}]) => name ?? path);

const setup = (props: Partial<FileUploaderProps>) => {
  const store = createStore(rootReducer);
  const handle = createRef<FileUploaderHandle>();
  renderInApp(
    <FileUploader
      ref={handle}
      title="Загрузите файлы"
      testID="upload"
      onUpload={onUpload}
      onRemove={onRemove}
      {...props}
    />,
    {store},
  );
  return {
    choose: (action: number) => act(async () => handle.current?.handlePressPopup(action)),
    press: () => act(async () => fireEvent.press(screen.getByTestId('upload'))),
    getToasts: () => store.getState().stuff.toastMessages.map(({text}) => text),
  };
};

beforeEach(() => {
  jest.clearAllMocks();
});

test('if the user selects too many photos, only those within the limit are added, and a message appears', async () => {
  const photos = toPhotos(8);
  const {choose, getToasts} = setup({onlyPhoto: true, limit: 10, photos});
  jest.mocked(pickPhotos).mockResolvedValue(toPicked(5));
  await choose(LIBRARY);
  expect(onUpload).toHaveBeenCalledWith([...photos, ...toPhotos(2, 'new')]);
  expect(getToasts()).toEqual(['Вы можете загрузить до 10 файлов']);
  expect(getDeletedFiles()).toEqual(['new2', 'new3', 'new4']);
  expect(screen.getByText('Загружено 10')).toBeTruthy();
  expect(screen.queryByText('Загрузите файлы')).toBeNull();
});

test('if only one file is allowed, the file replaces the upload button until the user removes it', async () => {
  const {press} = setup({limit: 1, docTypes: ['image/*', 'application/pdf']});
  const file = {uri: 'a', name: 'Заявление.pdf', type: 'application/pdf', size: 21569};
  jest.mocked(pickDocuments).mockResolvedValue([file]);
  await press();
  expect(onUpload).toHaveBeenCalledWith([file]);
  expect(screen.getByText('21.57 Кб')).toBeTruthy();
  expect(screen.queryByTestId('upload')).toBeNull();
  fireEvent.press(screen.getByLabelText('Удалить файл'));
  expect(onRemove).toHaveBeenCalledWith([], 0);
  expect(screen.getByTestId('upload')).toBeTruthy();
});

test("the remove button of a file disappears with its file, so that a double press doesn't remove the next file", async () => {
  setup({photos: [{uri: 'a'}, {uri: 'b'}]});
  const [first, second] = screen.getAllByLabelText('Удалить файл');
  fireEvent.press(first as typeof screen.root);
  expect(screen.getByLabelText('Удалить файл')).toBe(second);
});

test('selected files of the wrong format are rejected, and the others are added', async () => {
  const {press, getToasts} = setup({limit: 5, docTypes: ['application/pdf', 'text/rtf']});
  const accepted = [{name: 'a.rtf', type: 'application/rtf'}, {name: 'b'}];
  const rejected = [
    {name: 'c.exe', type: 'application/exe'},
    {name: 'd.zip', type: 'application/zip'},
  ];
  jest.mocked(pickDocuments).mockResolvedValue([...rejected, ...accepted]);
  await press();
  expect(onUpload).toHaveBeenCalledWith(accepted);
  expect(getToasts()).toEqual(['Этот формат не подходит: c.exe, d.zip']);
  expect(getDeletedFiles()).toEqual(['c.exe', 'd.zip']);
});

test("selected files that can't be uploaded are rejected, and the others are added", async () => {
  const {press, getToasts} = setup({limit: 5});
  jest.mocked(pickDocuments).mockResolvedValue([{name: 'a.jpg'}, {name: 'b.jpg'}]);
  jest.mocked(isSendable).mockResolvedValueOnce(false);
  await press();
  expect(onUpload).toHaveBeenCalledWith([{name: 'b.jpg'}]);
  expect(getToasts()).toEqual(['Не удалось загрузить: a.jpg\nПроверьте требования к файлам']);
  expect(getDeletedFiles()).toEqual(['a.jpg']);
});

const showPage = (key: string) => setInstance({getCurrentRoute: () => ({key})} as never);
const leavePageAndReject = () => {
  showPage('next');
  return Promise.reject(new PermissionError());
};
afterEach(() => setInstance(undefined));

test.each([
  {
    name: 'a cancelled selection of photos shows no message',
    pick: () => Promise.resolve(undefined),
    expected: {dialogs: 0, toasts: 0},
  },
  {
    name: 'a missing permission opens a dialog',
    pick: () => Promise.reject(new PermissionError()),
    expected: {dialogs: 1, toasts: 0},
  },
  {
    name: 'if the user has left the page, a missing permission opens no dialog',
    pick: leavePageAndReject,
    expected: {dialogs: 0, toasts: 0},
  },
  {
    name: 'an unknown error shows a message',
    pick: () => Promise.reject(new Error('broken')),
    expected: {dialogs: 0, toasts: 1},
  },
])('$name, keeps the files and lets the user try again', async ({pick, expected}) => {
  showPage('form');
  const {choose, getToasts} = setup({onlyPhoto: true, limit: 10, photos: toPhotos(1)});
  jest.mocked(pickPhotos).mockImplementation(pick);
  await choose(CAMERA);
  expect(onUpload).not.toHaveBeenCalled();
  expect(getDialogAction).toHaveBeenCalledTimes(expected.dialogs);
  expect(getToasts()).toHaveLength(expected.toasts);
  expect(screen.getByText('Загрузите файлы')).toBeTruthy();

  jest.mocked(pickPhotos).mockResolvedValue(toPicked(1));
  await choose(CAMERA);
  expect(onUpload).toHaveBeenCalledWith([...toPhotos(1), ...toPhotos(1, 'new')]);
});

test('`customOptions` set the size and quality of photos', async () => {
  const customOptions = {maxSize: 200, quality: 1};
  const {choose} = setup({CustomButton: () => null, customOptions});
  jest.mocked(pickPhotos).mockResolvedValue(toPicked(1));
  await choose(LIBRARY);
  expect(jest.mocked(preparePhoto).mock.calls[0]?.[1]).toMatchObject(customOptions);
  expect(onUpload).toHaveBeenCalledWith(toPhotos(1, 'new'));
});

test('several photos are cropped one after another in the same window, and cancelled ones are skipped', async () => {
  const {choose} = setup({onlyPhoto: true, limit: 10});
  const picked = toPicked(3).map(photo => ({...photo, mime: 'image/jpeg', width: 90, height: 60}));
  jest.mocked(pickPhotos).mockResolvedValue(picked);
  await choose(LIBRARY);
  const window = screen.UNSAFE_getByType(Modal);
  for (const button of ['Готово', 'Отмена', 'Готово']) {
    expect(screen.UNSAFE_getByType(Modal)).toBe(window);
    await act(async () => fireEvent.press(screen.getByText(button)));
  }
  expect(onUpload).toHaveBeenCalledWith([
    {path: 'new0', mime: 'image/jpeg'},
    {path: 'new2', mime: 'image/jpeg'},
  ]);
  expect(screen.queryByText('Готово')).toBeNull();
});

test("the user doesn't have to crop photos beyond the limit", async () => {
  const {choose, getToasts} = setup({onlyPhoto: true, limit: 10, photos: toPhotos(9)});
  const picked = toPicked(3).map(photo => ({...photo, mime: 'image/jpeg', width: 90, height: 60}));
  jest.mocked(pickPhotos).mockResolvedValue(picked);
  await choose(LIBRARY);
  await act(async () => fireEvent.press(screen.getByText('Готово')));
  expect(screen.queryByText('Готово')).toBeNull();
  expect(onUpload).toHaveBeenCalledWith([...toPhotos(9), {path: 'new0', mime: 'image/jpeg'}]);
  expect(getToasts()).toEqual(['Вы можете загрузить до 10 файлов']);
});

test.each([
  [
    'the preview of a stored photo is loaded from the server',
    {id: 7, type: 'jpeg'},
    'claim-item-photo',
    expect.stringMatching(/v3\/claim-item-photo\/7\/\?file=1$/),
  ],
  [
    'a stored photo in HEIC format has no preview',
    {id: 7, type: 'heic'},
    'claim-item-photo',
    undefined,
  ],
  [
    'without `photoSource`, a stored photo has no preview',
    {id: 7, type: 'jpeg'},
    undefined,
    undefined,
  ],
  ['a photo on the device is its own preview', {path: 'a', mime: 'image/jpeg'}, undefined, 'a'],
  ['a video on the device has no preview', {path: 'a', type: 'video/mp4'}, undefined, undefined],
  [
    'the preview of a file with its own URL is loaded from this URL',
    {file_path_url: 'b'},
    undefined,
    'b',
  ],
  [
    'an image that was picked as a document is its own preview',
    {uri: 'c', type: 'image/png'},
    undefined,
    'c',
  ],
  ['a PDF has no preview', {uri: 'c', type: 'application/pdf'}, undefined, undefined],
])('%s', (_name, file, source, expected) => {
  expect(getPreviewUrl(file, source)).toEqual(expected);
});

test('the same file can be attached twice without a React warning about keys', () => {
  const error = jest.spyOn(console, 'error').mockImplementation(() => undefined);
  const [file = {}] = toPhotos(1);
  renderInApp(<FilesCarousel files={[file, file]} />);
  expect(screen.getAllByLabelText('Открыть фото')).toHaveLength(2);
  expect(error).not.toHaveBeenCalled();
  error.mockRestore();
});
