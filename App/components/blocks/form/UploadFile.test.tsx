import type {AttachedFile} from 'App/api/records/file';
import {renderInApp} from 'App/components/renderInApp';
import {deletePickedFile} from 'App/platform/files/cachedFiles';
import {UploadFile} from './UploadFile';

jest.mock('App/platform/files/cachedFiles', () => ({deletePickedFile: jest.fn()}));

test('the local copy of an attached file is deleted when the user replaces the file or closes the form', () => {
  const toFile = (name: string): AttachedFile => ({uri: `file:///cache/${name}`, name});
  const {rerender, unmount} = renderInApp(<UploadFile value={toFile('passport')} />);
  const getDeletedNames = () => jest.mocked(deletePickedFile).mock.calls.map(([file]) => file.name);
  rerender(<UploadFile value={toFile('passport')} error="Нечёткое фото" />);
  expect(getDeletedNames()).toEqual([]);
  rerender(<UploadFile value={toFile('page')} />);
  expect(getDeletedNames()).toEqual(['passport']);
  unmount();
  expect(getDeletedNames()).toEqual(['passport', 'page']);
});
