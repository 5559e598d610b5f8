import {uploadActions} from 'App/store/uploads';
import {cancelOnSignOut, lazyWorkers, leadingPer} from './bindings';

const uploads = lazyWorkers(() => import('./uploads'));

export const uploadBindings = [
  // Ignore further requests while the saga runs, because it also finds files that were added to the
  // store later.
  cancelOnSignOut(
    leadingPer(uploadActions.uploadFilesRequest, ({target}) => target.to, uploads('sendUploads')),
  ),
];
