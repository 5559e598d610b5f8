import {uploadActions} from 'App/store/uploads';
import {cancelOnSignOut, lazyWorkers, leadingPer} from './bindings';

const uploads = lazyWorkers(() => import('./uploads'));

export const uploadBindings = [
  // What comes meanwhile waits in the store, where the work that is under way finds it.
  cancelOnSignOut(
    leadingPer(uploadActions.uploadFilesRequest, ({place}) => place.to, uploads('sendUploads')),
  ),
];
