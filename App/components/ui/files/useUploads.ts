import type {AttachedFile} from 'App/api/records/file';
import {Constants} from 'App/config/Constants';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {getWantedFiles, selectUploads, type UploadTarget, uploadActions} from 'App/store/uploads';

/**
 * Returns props for a `FileUploader` that uploads files as soon as the user selects them, and
 * deletes them from the server when the user removes them, even during the upload. Pressing a
 * failed file uploads all failed files again. `stored` are the files that are already on the
 * server.
 */
export const useUploads = (
  target: UploadTarget,
  stored: readonly AttachedFile[] = Constants.array,
) => {
  const dispatch = useAppDispatch();
  const uploads = useAppSelector(state => selectUploads(state, target));
  const photos = uploads ? getWantedFiles(uploads) : stored;
  /** Requests that the server has exactly these files: uploads new ones and deletes the others. */
  const sync = (files: readonly AttachedFile[], {withFailed}: {withFailed: boolean}) => {
    dispatch(uploadActions.uploadFilesRequest({target, files, stored, withFailed}));
  };
  const handleChange = (files: AttachedFile[]) => sync(files, {withFailed: false});
  return {
    photos,
    uploads,
    onUpload: handleChange,
    onRemove: handleChange,
    onRetry: () => sync(photos, {withFailed: true}),
  };
};
