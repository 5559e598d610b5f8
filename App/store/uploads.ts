import type {AttachedFile} from 'App/api/records/file';
import {withoutKeys} from 'App/helpers/collections';
import {minBy} from 'es-toolkit/array/minBy';
import {type ActionsOf, createActions, createReducer} from './actions';
import type {RootState} from './rootReducer';
import {resetOnSignOut, type SignOut} from './signOut';

/**
 * What files are attached to, each by a request of its own. `id` is the item that a review is about, or
 * the claimed one; the other fields are what the server has to be told.
 */
export type UploadPlace =
  {to: 'review'; id: number; reviewId: number} | {to: 'claimItem'; id: number; claimId: number};

export type Upload = {
  /** Has the server's id once it has arrived. */
  file: AttachedFile;
  status: 'waiting' | 'sending' | 'arrived' | 'failed';
  /** How much of it is on the server: 0 to 1. */
  progress?: number;
  /** Why it isn't there, or couldn't be taken back. */
  error?: string;
  /** The buyer has taken it back, and it has to leave the server, too. */
  isUnwanted?: boolean;
  /** The server's answer never came: it may have the file all the same. */
  isLost?: boolean;
  /** No further attempt can help: it has to be taken out. */
  isTooLarge?: boolean;
  /** How often the server was too busy for it. */
  refusals?: number;
};

type Placed = {place: UploadPlace; uploads: Upload[]};

export type UploadState = {places: Record<string, Placed>};

export const INITIAL_STATE: UploadState = {places: {}};

type PlaceName = Pick<UploadPlace, 'to' | 'id'>;
const toKey = ({to, id}: PlaceName) => `${to}-${id}`;

const getAddress = ({path, uri}: AttachedFile) => path ?? uri;

/** Whether the buyer has chosen the file on this device; any other is known from the server alone. */
export const isOnDevice = (file: AttachedFile) => !!getAddress(file);

/** A file that has arrived is still known by its address on the device. */
export const isSameFile = (file: AttachedFile, other: AttachedFile) =>
  (!!file.id && file.id === other.id) ||
  (!!getAddress(file) && getAddress(file) === getAddress(other));

export const uploadActions = createActions({
  /**
   * The place is to have exactly these files: new ones go up, and those that aren't among them any more are
   * taken back. `stored` is what the server had there before all this.
   */
  uploadFilesRequest: (fields: {
    place: UploadPlace;
    files: readonly AttachedFile[];
    stored?: readonly AttachedFile[];
    /** Those that failed go again, too. */
    withFailed?: boolean;
  }) => fields,
  changeUpload: (place: UploadPlace, file: AttachedFile, change: Partial<Upload>) => ({
    place,
    file,
    change,
  }),
  uploadRemoved: (place: UploadPlace, file: AttachedFile) => ({place, file}),
  /** Nothing else is sent there for now. */
  stopUploads: (place: UploadPlace, error: string) => ({place, error}),
  /** Each of the place's files has arrived, or failed. */
  uploadsEnded: (place: UploadPlace) => ({place}),
  /** The record of the review or the claimed item has the files now. A place with something left to send stays. */
  forgetUploads: (place: PlaceName) => ({place}),
});

const change = (
  state: UploadState,
  place: UploadPlace,
  update: (uploads: Upload[]) => Upload[],
): UploadState => {
  const key = toKey(place);
  const uploads = update(state.places[key]?.uploads ?? []);
  return {places: {...state.places, [key]: {place, uploads}}};
};

const tryAgain = (upload: Upload, isUnwanted: boolean): Upload => {
  const {file, status, progress, isLost} = upload;
  const isDone = !isUnwanted && !!file.id;
  return {
    file,
    isUnwanted,
    isLost,
    ...(status === 'sending' ? {status, progress} : {status: isDone ? 'arrived' : 'waiting'}),
  };
};

/** The server never heard of it. */
const isUnknown = ({file, status, isLost}: Upload) => !file.id && !isLost && status !== 'sending';

export const isUnderWay = ({status}: Upload) => status === 'waiting' || status === 'sending';

export const reducer = createReducer<UploadState, ActionsOf<typeof uploadActions> | SignOut>(
  INITIAL_STATE,
  {
    ...resetOnSignOut(INITIAL_STATE),

    UPLOAD_FILES_REQUEST: (state, {place, files, stored = [], withFailed}) => {
      const known =
        state.places[toKey(place)]?.uploads ??
        stored.map((file): Upload => ({file, status: 'arrived'}));
      const kept = known.flatMap(upload => {
        const isUnwanted = !files.some(file => isSameFile(file, upload.file));
        if (isUnwanted && isUnknown(upload)) {
          return [];
        }
        const hasChanged = isUnwanted !== !!upload.isUnwanted;
        const isLeft = upload.status === 'failed' && !withFailed && !hasChanged;
        return isLeft ? upload : tryAgain(upload, isUnwanted);
      });
      const added = files.filter(file => !known.some(upload => isSameFile(file, upload.file)));
      return change(state, place, () => [
        ...kept,
        ...added.map((file): Upload => ({file, status: file.id ? 'arrived' : 'waiting'})),
      ]);
    },
    CHANGE_UPLOAD: (state, {place, file, change: changed}) =>
      change(state, place, uploads =>
        uploads.map(upload => (isSameFile(upload.file, file) ? {...upload, ...changed} : upload)),
      ),
    UPLOAD_REMOVED: (state, {place, file}) =>
      change(state, place, uploads => uploads.filter(upload => !isSameFile(upload.file, file))),
    STOP_UPLOADS: (state, {place, error}) =>
      change(state, place, uploads =>
        uploads.map(upload =>
          upload.status === 'waiting' ? {...upload, status: 'failed', error} : upload,
        ),
      ),
    FORGET_UPLOADS: (state, {place}) => {
      const key = toKey(place);
      const isLeft = ({status, error}: Upload) => status !== 'arrived' || !!error;
      return state.places[key]?.uploads.some(isLeft)
        ? state
        : {places: withoutKeys(state.places, key)};
    },
  },
);

/** All that is known of a place's files, also of those that the buyer has taken back. */
export const selectUploads = ({uploads}: RootState, place: PlaceName) =>
  uploads.places[toKey(place)]?.uploads;

export const selectIsUploading = (state: RootState, place: PlaceName) =>
  !!selectUploads(state, place)?.some(isUnderWay);

/** Whose turn it is among the files of one kind. What the server was too busy for lets the others go first. */
export const selectNextUpload = ({uploads}: RootState, to: UploadPlace['to']) => {
  const waiting = Object.values(uploads.places)
    .filter(({place}) => place.to === to)
    .flatMap(placed =>
      placed.uploads
        .filter(({status}) => status === 'waiting')
        .map(upload => ({place: placed.place, upload})),
    );
  return minBy(waiting, ({upload}) => upload.refusals ?? 0);
};

/** The files that the buyer wants there, whether they have arrived or not. */
export const getWantedFiles = (uploads: readonly Upload[]) =>
  uploads.flatMap(({file, isUnwanted}) => (isUnwanted ? [] : file));

export const INVALID_FILES = 'Проверьте требования к файлам';

/** Says why some files aren't there, with their names where they have any. */
export const toUploadError = (
  uploads: readonly (Pick<Upload, 'file' | 'error'> & Partial<Upload>)[] = [],
) => {
  const failed = uploads.filter(({error}) => error);
  const names = failed
    .flatMap(({file, status}) => (status === 'arrived' ? [] : (file.name ?? [])))
    .join(', ');
  return [names && `Не удалось загрузить: ${names}`, failed[0]?.error].filter(Boolean).join('\n');
};
