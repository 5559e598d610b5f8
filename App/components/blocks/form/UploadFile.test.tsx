import type {AttachedFile} from 'App/api/records/file';
import {renderInApp} from 'App/components/renderInApp';
import {forgetPickedFile} from 'App/platform/files/deviceCopies';
import {UploadFile} from './UploadFile';

jest.mock('App/platform/files/deviceCopies', () => ({forgetPickedFile: jest.fn()}));

test('a file leaves the device once it is taken back, replaced, or its form has closed', () => {
  const toFile = (name: string): AttachedFile => ({uri: `file:///cache/${name}`, name});
  const {rerender, unmount} = renderInApp(<UploadFile value={toFile('passport')} />);
  const getForgotten = () => jest.mocked(forgetPickedFile).mock.calls.map(([file]) => file.name);
  rerender(<UploadFile value={toFile('passport')} error="Нечёткое фото" />);
  expect(getForgotten()).toEqual([]);
  rerender(<UploadFile value={toFile('page')} />);
  expect(getForgotten()).toEqual(['passport']);
  unmount();
  expect(getForgotten()).toEqual(['passport', 'page']);
});
