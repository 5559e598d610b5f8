import {uploadActions} from 'App/store/uploads';
import {leadingPer, loaded, ofUser} from './bindings';

const uploads = loaded(() => import('./uploads'));

export const uploadBindings = [
  // What comes meanwhile waits in the store, where the work that is under way finds it.
  ofUser(
    leadingPer(uploadActions.uploadFilesRequest, ({place}) => place.to, uploads('sendUploads')),
  ),
];
