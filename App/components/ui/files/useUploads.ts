import type {AttachedFile} from 'App/api/records/file';
import {Constants} from 'App/config/Constants';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {getWantedFiles, selectUploads, type UploadTarget, uploadActions} from 'App/store/uploads';

/**
 * Returns props for a `FileUploader` that uploads each file as soon as the user selects it. Removing
 * a file deletes it from the server, even during the upload. Pressing a failed file uploads all
 * failed files again. `stored` contains the files that are already on the server.
 */
export const useUploads = (
  target: UploadTarget,
  stored: readonly AttachedFile[] = Constants.array,
) => {
  const dispatch = useAppDispatch();
  const uploads = useAppSelector(state => selectUploads(state, target));
  const photos = uploads ? getWantedFiles(uploads) : stored;
  /**
   * Attaches exactly these files: uploads new ones, and deletes the others from the server. With
   * `withFailed`, also retries failed uploads.
   */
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
