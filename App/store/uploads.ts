import type {AttachedFile} from 'App/api/records/file';
import {withoutKeys} from 'App/helpers/collections';
import {minBy} from 'es-toolkit/array/minBy';
import {type ActionsOf, createActions, createReducer} from './actions';
import type {RootState} from './rootReducer';
import {resetOnSignOut, type SignOut} from './signOut';

/**
 * Review or claimed item that files are attached to. For a review, `id` is the id of the reviewed
 * item.
 */
export type UploadTarget =
  {to: 'review'; id: number; reviewId: number} | {to: 'claimItem'; id: number; claimId: number};

/** Upload or deletion of one file. Each file has its own request. */
export type Upload = {
  /** Contains the id from the server once the file is uploaded. */
  file: AttachedFile;
  status: 'waiting' | 'sending' | 'arrived' | 'failed';
  /** Uploaded part of the file, from 0 to 1. */
  progress?: number;
  /** Why the file couldn't be uploaded or removed. */
  error?: string;
  /** The user has removed the file, so it must also be deleted on the server. */
  isUnwanted?: boolean;
  /** The server may already have the file, but its id is unknown. */
  isLost?: boolean;
  /** The file exceeds the size limit, so another attempt wouldn't help. */
  isTooLarge?: boolean;
  /** How often the server was too busy to accept the file. */
  refusals?: number;
};

type TargetUploads = {target: UploadTarget; uploads: Upload[]};

type UploadState = {targets: Record<string, TargetUploads>};

export const INITIAL_STATE: UploadState = {targets: {}};

type TargetKey = Pick<UploadTarget, 'to' | 'id'>;
const toKey = ({to, id}: TargetKey) => `${to}-${id}`;

const getLocalPath = ({path, uri}: AttachedFile) => path ?? uri;

/** Whether the user has selected the file on this device. Other files exist only on the server. */
export const isOnDevice = (file: AttachedFile) => !!getLocalPath(file);

/** Also compares the local paths, because a file has no id until it is uploaded. */
export const isSameFile = (file: AttachedFile, other: AttachedFile) =>
  (!!file.id && file.id === other.id) ||
  (!!getLocalPath(file) && getLocalPath(file) === getLocalPath(other));

export const uploadActions = createActions({
  /**
   * Attaches exactly these `files`: uploads new ones, and deletes those that are no longer
   * included. `stored` contains the files that the server had before.
   */
  uploadFilesRequest: (fields: {
    target: UploadTarget;
    files: readonly AttachedFile[];
    stored?: readonly AttachedFile[];
    /** Retries failed uploads, too. */
    withFailed?: boolean;
  }) => fields,
  changeUpload: (target: UploadTarget, file: AttachedFile, change: Partial<Upload>) => ({
    target,
    file,
    change,
  }),
  uploadRemoved: (target: UploadTarget, file: AttachedFile) => ({target, file}),
  /** Marks the waiting uploads of this target as failed. */
  stopUploads: (target: UploadTarget, error: string) => ({target, error}),
  /** All files of this target are uploaded or have failed. */
  uploadsEnded: (target: UploadTarget) => ({target}),
  /**
   * Removes the uploads, because the review or the claimed item contains the files now. Does
   * nothing if any upload is unfinished or has failed.
   */
  clearUploads: (target: TargetKey) => ({target}),
});

const changeUploads = (
  state: UploadState,
  target: UploadTarget,
  update: (uploads: Upload[]) => Upload[],
): UploadState => {
  const key = toKey(target);
  const uploads = update(state.targets[key]?.uploads ?? []);
  return {targets: {...state.targets, [key]: {target, uploads}}};
};

/**
 * Prepares an upload for the next attempt, or for the deletion of its file. An upload that is being
 * sent continues.
 */
const resetUpload = (upload: Upload, isUnwanted: boolean): Upload => {
  const {file, status, progress, isLost} = upload;
  if (status === 'sending') {
    return {file, isUnwanted, isLost, status, progress};
  }
  const isUploaded = !!file.id;
  const needsRequest = !isUploaded || isUnwanted;
  return {file, isUnwanted, isLost, status: needsRequest ? 'waiting' : 'arrived'};
};

const isUnsent = ({file, status, isLost}: Upload) => !file.id && !isLost && status !== 'sending';

export const isUploadPending = ({status}: Upload) => status === 'waiting' || status === 'sending';

export const reducer = createReducer<UploadState, ActionsOf<typeof uploadActions> | SignOut>(
  INITIAL_STATE,
  {
    ...resetOnSignOut(INITIAL_STATE),

    UPLOAD_FILES_REQUEST: (state, {target, files, stored = [], withFailed}) => {
      const existing =
        state.targets[toKey(target)]?.uploads ??
        stored.map((file): Upload => ({file, status: 'arrived'}));
      const kept = existing.flatMap(upload => {
        const isUnwanted = !files.some(file => isSameFile(file, upload.file));
        if (isUnwanted && isUnsent(upload)) {
          return [];
        }
        const hasChanged = isUnwanted !== !!upload.isUnwanted;
        const staysFailed = upload.status === 'failed' && !withFailed && !hasChanged;
        return staysFailed ? upload : resetUpload(upload, isUnwanted);
      });
      const added = files.filter(file => !existing.some(upload => isSameFile(file, upload.file)));
      return changeUploads(state, target, () => [
        ...kept,
        ...added.map((file): Upload => ({file, status: file.id ? 'arrived' : 'waiting'})),
      ]);
    },
    CHANGE_UPLOAD: (state, {target, file, change}) =>
      changeUploads(state, target, uploads =>
        uploads.map(upload => (isSameFile(upload.file, file) ? {...upload, ...change} : upload)),
      ),
    UPLOAD_REMOVED: (state, {target, file}) =>
      changeUploads(state, target, uploads =>
        uploads.filter(upload => !isSameFile(upload.file, file)),
      ),
    STOP_UPLOADS: (state, {target, error}) =>
      changeUploads(state, target, uploads =>
        uploads.map(upload =>
          upload.status === 'waiting' ? {...upload, status: 'failed', error} : upload,
        ),
      ),
    CLEAR_UPLOADS: (state, {target}) => {
      const key = toKey(target);
      const isUnfinished = ({status, error}: Upload) => status !== 'arrived' || !!error;
      return state.targets[key]?.uploads.some(isUnfinished)
        ? state
        : {targets: withoutKeys(state.targets, key)};
    },
  },
);

/** All uploads of a target, including the files that the user has removed. */
export const selectUploads = ({uploads}: RootState, target: TargetKey) =>
  uploads.targets[toKey(target)]?.uploads;

export const selectIsUploading = (state: RootState, target: TargetKey) =>
  !!selectUploads(state, target)?.some(isUploadPending);

/** Next file to upload or delete. Files that the server was too busy for come last. */
export const selectNextUpload = ({uploads}: RootState, to: UploadTarget['to']) => {
  const waiting = Object.values(uploads.targets)
    .filter(({target}) => target.to === to)
    .flatMap(({target, uploads: targetUploads}) =>
      targetUploads.filter(({status}) => status === 'waiting').map(upload => ({target, upload})),
    );
  return minBy(waiting, ({upload}) => upload.refusals ?? 0);
};

/** Files that the user wants to attach, whether they are uploaded or not. */
export const getWantedFiles = (uploads: readonly Upload[]) =>
  uploads.flatMap(({file, isUnwanted}) => (isUnwanted ? [] : file));

export const INVALID_FILES = 'Проверьте требования к файлам';

export const toUploadError = (
  uploads: readonly (Pick<Upload, 'file' | 'error'> & Partial<Upload>)[] = [],
) => {
  const failed = uploads.filter(({error}) => error);
  // Files with the status "arrived" were uploaded. Only their deletion has failed.
  const notUploaded = failed.filter(({status}) => status !== 'arrived');
  const names = notUploaded.flatMap(({file}) => file.name ?? []).join(', ');
  const error = failed[0]?.error ?? '';
  return names ? `Не удалось загрузить: ${names}\n${error}` : error;
};
