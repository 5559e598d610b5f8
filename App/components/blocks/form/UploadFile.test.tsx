import type {AttachedFile} from 'App/api/records/file';
import {renderInApp} from 'App/components/renderInApp';
import {deletePickedFile} from 'App/platform/files/cachedFiles';
import {UploadFile} from './UploadFile';

jest.mock('App/platform/files/cachedFiles', () => ({deletePickedFile: jest.fn()}));

test('a file leaves the device once it is taken back, replaced, or its form has closed', () => {
  const toFile = (name: string): AttachedFile => ({uri: `file:///cache/${name}`, name});
  const {rerender, unmount} = renderInApp(<UploadFile value={toFile('passport')} />);
  const getForgotten = () => jest.mocked(deletePickedFile).mock.calls.map(([file]) => file.name);
  rerender(<UploadFile value={toFile('passport')} error="Нечёткое фото" />);
  expect(getForgotten()).toEqual([]);
  rerender(<UploadFile value={toFile('page')} />);
  expect(getForgotten()).toEqual(['passport']);
  unmount();
  expect(getForgotten()).toEqual(['passport', 'page']);
});
