/*
 * Runs `useUploads` and `FileUploader` together with the real upload bindings on a test store,
 * while the photo picker and the two API calls are fakes. `setup` renders the field and returns
 * the steps a test can take: choose photos, report progress, answer the request, press a button. A
 * chosen photo stays in progress until the test answers it, so each test decides in which order
 * uploads end. The checks then compare the sent paths with what the user sees and hears.
 */
import type {AttachedFile} from 'App/api/records/file';
import type {UploadOptions} from 'App/api/request';
import {renderInApp} from 'App/components/renderInApp';
import {pickPhotos} from 'App/platform/files/filePicker';
import {flushPromises, startTestStore} from 'App/workers/testStore';
import {uploadBindings} from 'App/workers/uploadBindings';
import {act, fireEvent, screen} from '@testing-library/react-native';
import {createRef, type Ref} from 'react';
import {AccessibilityInfo} from 'react-native';
import {FileUploader, type FileUploaderHandle} from './FileUploader';
import {useUploads} from './useUploads';

jest.mock('App/platform/files/filePicker', () => ({
  isSendable: async () => true,
  pickPhotos: jest.fn(),
  // The URI becomes both path and name, so the same short string shows up in `sent` and in the
  // error texts. Only 'huge' gets a size of 60,000,000, which is too large to upload.
  preparePhoto: async ({uri}: {uri: string}) => ({
    path: uri,
    name: uri,
    mime: 'image/jpeg',
    size: uri === 'huge' ? 60_000_000 : 1000,
  }),
}));

const LIBRARY = 1;
/** Positions of the files in the field. */
const [STORED_FILE, FIRST_UPLOAD, SECOND_UPLOAD] = [0, 1, 2];
/**
 * This file comes first in the field and moves the uploads to positions 1 and 2. Its id is what
 * the delete request must receive.
 */
const STORED = [{id: 1, type: 'jpeg'}];

const ClaimFiles = ({ref}: {ref: Ref<FileUploaderHandle>}) => (
  <FileUploader
    ref={ref}
    onlyPhoto
    limit={30}
    {...useUploads({to: 'claimItem', id: 4, claimId: 3}, STORED)}
  />
);

/**
 * Renders the file field of a claimed item, which uploads each file as soon as the user selects it.
 * `answer` completes the current upload.
 */
const setup = () => {
  const sent: string[] = [];
  const deletePhotoFromClaimItem = jest.fn(async () => ({ok: true, status: 200}));
  let running: UploadOptions | undefined;
  // Holds the resolver of the latest request only, so `answer` relies on uploads running one at a
  // time. Before the first request it does nothing.
  let answerNext = (_response: object) => {};
  const {store} = startTestStore(
    {
      addPhotoToClaimItem: (_item: unknown, {path = ''}: AttachedFile, options: UploadOptions) => {
        sent.push(path);
        running = options;
        return new Promise(resolve => {
          answerNext = resolve;
        });
      },
      deletePhotoFromClaimItem,
    } as never,
    ...uploadBindings,
  );
  const handle = createRef<FileUploaderHandle>();
  renderInApp(<ClaimFiles ref={handle} />, {store});
  // Each step runs inside `act` and flushes pending promises, so that the store and the screen
  // have settled before the next check.
  const run = (step: () => unknown) =>
    act(async () => {
      await step();
      await flushPromises();
      await flushPromises();
    });
  return {
    sent,
    deletePhotoFromClaimItem,
    choose: (...uris: string[]) => {
      jest.mocked(pickPhotos).mockResolvedValue(uris.map(uri => ({uri, width: 0, height: 0})));
      return run(() => handle.current?.handlePressPopup(LIBRARY));
    },
    // With a total of 100, `loaded` equals the percentage: 40 gives 40%.
    reportProgress: (loaded: number) =>
      run(() => running?.onUploadProgress?.({loaded, total: 100})),
    answer: (response: object) => run(() => answerNext(response)),
    press: (label: string, index = 0) =>
      run(() => fireEvent.press(screen.getAllByLabelText(label)[index] as never)),
  };
};

test('each file shows its upload progress, a failed upload can be retried, and the number of uploaded files is announced', async () => {
  const {sent, choose, reportProgress, answer, press} = setup();
  const announce = jest.spyOn(AccessibilityInfo, 'announceForAccessibility');
  await choose('a', 'b');
  await reportProgress(40);
  expect(announce).not.toHaveBeenCalled();
  const [first, second] = screen.getAllByLabelText('Отправляется');
  // Only the first file is being sent. The second one waits at 0 until the first is answered.
  expect([first, second].map(bar => bar?.props['aria-valuenow'])).toEqual([40, 0]);

  // The failure of 'a' doesn't stop the queue: 'b' is sent next and receives the second answer.
  await answer({ok: false, status: 422, data: {fields: [{field: 'file_path', message: 'Темно'}]}});
  await answer({ok: true, status: 200, data: {id: 12}});
  expect(screen.getByText('Не удалось загрузить: a\nТемно')).toBeTruthy();
  expect(screen.queryByLabelText('Отправляется')).toBeNull();
  await press('Отправить ещё раз');
  await answer({ok: true, status: 200, data: {id: 11}});
  // The retry sends only 'a' again, because 'b' has already been uploaded.
  expect(sent).toEqual(['a', 'b', 'a']);
  // One stored file plus two uploads make 3.
  expect(announce).toHaveBeenLastCalledWith('Приложено файлов: 3');
  expect(screen.queryByLabelText('Отправить ещё раз')).toBeNull();
  expect(screen.queryByRole('alert')).toBeNull();
});

test('a file that is too large can only be removed, not uploaded again', async () => {
  const {sent, choose, answer, press} = setup();
  await choose('huge', 'b');
  await answer({ok: true, status: 200, data: {id: 12}});
  // 'huge' never reaches the request, so the single answer above belongs to 'b'.
  expect(sent).toEqual(['b']);
  expect(screen.queryByLabelText('Отправить ещё раз')).toBeNull();
  screen.getByText(/^Не удалось загрузить: huge .*уберите/);
  screen.getByLabelText('Слишком большой файл');
  await press('Удалить файл', FIRST_UPLOAD);
  expect(screen.queryByRole('alert')).toBeNull();
});

test('the remove button cancels a waiting upload and deletes a stored file from the server', async () => {
  const {sent, deletePhotoFromClaimItem, choose, answer, press} = setup();
  await choose('a', 'b');
  // Remove the last file first, while all three positions are still valid.
  await press('Удалить файл', SECOND_UPLOAD);
  await press('Удалить файл', STORED_FILE);
  await answer({ok: true, status: 200, data: {id: 11}});
  // 'b' was still waiting when it was removed, so it is never sent. Only 'a' remains in the field.
  expect(sent).toEqual(['a']);
  expect(deletePhotoFromClaimItem).toHaveBeenCalledWith(1);
  expect(screen.getAllByLabelText('Удалить файл')).toHaveLength(1);
});
