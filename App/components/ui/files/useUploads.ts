import type {AttachedFile} from 'App/api/records/file';
import {Constants} from 'App/config/Constants';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {getWantedFiles, selectUploads, type UploadPlace, uploadActions} from 'App/store/uploads';

/**
 * For a `FileUploader` whose files go up as soon as they are chosen, and leave the server as soon as they
 * are taken out. `stored` is what the server is known to have there.
 */
export const useUploads = (
  place: UploadPlace,
  stored: readonly AttachedFile[] = Constants.array,
) => {
  const dispatch = useAppDispatch();
  const uploads = useAppSelector(state => selectUploads(state, place));
  const photos = uploads ? getWantedFiles(uploads) : stored;
  const upload = (files: readonly AttachedFile[], withFailed = false) => {
    dispatch(uploadActions.uploadFilesRequest({place, files, stored, withFailed}));
  };
  const keep = (files: AttachedFile[]) => upload(files);
  return {photos, uploads, onUpload: keep, onRemove: keep, onRetry: () => upload(photos, true)};
};
