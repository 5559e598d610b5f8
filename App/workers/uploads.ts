import type {Api} from 'App/api/Api';
import type {ApiResponse} from 'App/api/ApiResponse';
import type {AttachedFile} from 'App/api/records/file';
import type {UploadOptions} from 'App/api/request';
import {Constants} from 'App/config/Constants';
import {TimeDelay} from 'App/config/TimeDelay';
import {toRecord} from 'App/helpers/server/coerce';
import {getFormErrors, isClientError, toMessage} from 'App/helpers/server/errors';
import {
  INVALID_FILES,
  selectIsUploading,
  selectNextUpload,
  selectUploads,
  type Upload,
  type UploadTarget,
  uploadActions,
} from 'App/store/uploads';
import {selectUserID} from 'App/store/user';
import {buffers, eventChannel} from 'redux-saga';
import {call, delay, put, race, select, take} from 'typed-redux-saga';

type Target<To extends UploadTarget['to']> = Extract<UploadTarget, {to: To}>;
type FilesAnswer = ApiResponse<AttachedFile[]>;

type TargetApi<To extends UploadTarget['to']> = {
  send: (
    api: Api,
    target: Target<To>,
    file: AttachedFile,
    options: UploadOptions,
  ) => Promise<ApiResponse>;
  remove: (api: Api, fileId: number) => Promise<ApiResponse>;
  /**
   * Loads all of the user's files in this target. Finds a file whose upload response was lost, so
   * that it isn't uploaded twice.
   */
  list: (api: Api, target: Target<To>, userId?: number) => Promise<FilesAnswer>;
  /** Maximum file size in bytes. */
  maxSize?: number;
};

const withData = <Answer>(
  response: ApiResponse<Answer>,
  read: (answer?: Answer) => AttachedFile[] | undefined,
): FilesAnswer => (response.ok ? {...response, data: read(response.data) ?? []} : response);

const TARGET_APIS: {[To in UploadTarget['to']]: TargetApi<To>} = {
  review: {
    send: (api, {reviewId}, file, options) => api.addPhotoToReview(reviewId, file, options),
    remove: (api, photoId) => api.deletePhotoToReview(photoId),
    list: async (api, {id, reviewId}, userId) =>
      withData(
        await api.getItemReviews(id, 1, userId),
        answer => answer?.items?.find(review => review.id === reviewId)?.photos,
      ),
  },
  claimItem: {
    send: (api, {id}, file, options) => api.addPhotoToClaimItem(id, file, options),
    remove: (api, fileId) => api.deletePhotoFromClaimItem(fileId),
    list: async (api, {id}) =>
      withData(await api.getUpdatedClaimItem(id), answer => answer?.item?.files),
    maxSize: Constants.maxBytesSizeVideo,
  },
};
const getTargetApi = ({to}: UploadTarget) => TARGET_APIS[to] as TargetApi<UploadTarget['to']>;

const MAX_REFUSALS = 4;
/** Number of steps in which the progress of an upload is reported. */
const STEPS = 20;

const toReason = (response: ApiResponse) => {
  const [reason] = Object.values(getFormErrors(response));
  return toMessage(reason);
};

const openUpload = (send: (options: UploadOptions) => Promise<ApiResponse>) =>
  eventChannel<{progress: number} | {response: ApiResponse}>(emit => {
    const controller = new AbortController();
    let step = 0;
    send({
      signal: controller.signal,
      onUploadProgress: ({loaded, total}) => {
        const reached = total ? Math.floor((loaded / total) * STEPS) : 0;
        if (reached > step) {
          step = reached;
          emit({progress: step / STEPS});
        }
      },
    }).then(response => emit({response}));
    return () => controller.abort();
  }, buffers.expanding());

type Turn = {target: UploadTarget; upload: Upload};

const change = ({target, upload}: Turn, changed: Partial<Upload>) =>
  put(uploadActions.changeUpload(target, upload.file, changed));

/** Returns undefined if the user has removed the file in the meantime. */
function* uploadFile(api: Api, turn: Turn) {
  const {target, upload} = turn;
  const {file} = upload;
  const channel = yield* call(openUpload, (options: UploadOptions) =>
    getTargetApi(target).send(api, target, file, options),
  );
  try {
    while (true) {
      const {event} = yield* race({
        event: take(channel),
        changed: take(uploadActions.uploadFilesRequest.type),
      });
      if (event && 'response' in event) {
        return event.response;
      }
      if (event) {
        yield* change(turn, event);
      }
      // Stop the upload if the user has removed the file.
      const uploads = yield* select(selectUploads, target);
      if (uploads?.some(({file: other, isUnwanted}) => isUnwanted && other === file)) {
        return undefined;
      }
    }
  } finally {
    channel.close();
  }
}

/**
 * If the server has received too many requests, moves the file to the end of the queue and waits.
 * Returns whether it will be tried again.
 */
function* waitForTurn(turn: Turn, response: ApiResponse) {
  const refusals = (turn.upload.refusals ?? 0) + 1;
  const canWait = response.status === 429 && refusals < MAX_REFUSALS;
  if (canWait) {
    yield* change(turn, {status: 'waiting', refusals});
    yield* delay(refusals * TimeDelay.delay1000);
  }
  return canWait;
}

/**
 * Uploads a file and stores the result. `isLost` is set if the file may be on the server, but its
 * id is unknown.
 */
function* send(api: Api, turn: Turn) {
  const {target, upload} = turn;
  const {file} = upload;
  const {maxSize = Number.POSITIVE_INFINITY} = getTargetApi(target);
  if ((file.size ?? 0) > maxSize) {
    const error = `${INVALID_FILES}: уберите файлы больше 50\u00a0МБ`;
    yield* change(turn, {status: 'failed', error, isTooLarge: true});
    return;
  }
  yield* change(turn, {status: 'sending', progress: 0});
  const response = yield* uploadFile(api, turn);
  if (!response) {
    // Mark the file as lost: the user has removed it, but the server may have received it.
    yield* change(turn, {status: 'waiting', isLost: true});
  } else if (response.ok) {
    const stored: AttachedFile = {...toRecord(response.data), ...file};
    // If the response lacks the id, `findLost` looks it up before the next request.
    yield* change(turn, {status: 'arrived', file: stored, isLost: !stored.id});
  } else if (!(yield* waitForTurn(turn, response))) {
    yield* change(turn, {
      status: 'failed',
      error: toReason(response),
      isLost: !isClientError(response),
    });
  }
}

/** Deletes a file from the server. If that fails, the file is shown again with an error. */
function* remove(api: Api, turn: Turn) {
  const {target, upload} = turn;
  yield* change(turn, {status: 'sending'});
  const response = yield* call(getTargetApi(target).remove, api, upload.file.id ?? 0);
  if (response.ok || response.status === 404) {
    yield* put(uploadActions.uploadRemoved(target, upload.file));
  } else if (!(yield* waitForTurn(turn, response))) {
    const error = 'Не удалось удалить файл. Попробуйте ещё раз';
    yield* change(turn, {status: 'arrived', isUnwanted: false, error});
  }
}

/**
 * After a lost response, looks for the file on the server. If the file has arrived, it is the only
 * one with an unknown id.
 */
function* findLost(api: Api, turn: Turn, uploads: Upload[]) {
  const {target, upload} = turn;
  const userId = yield* select(selectUserID);
  const response = yield* call(getTargetApi(target).list, api, target, userId);
  if (!response.ok) {
    yield* put(uploadActions.stopUploads(target, toReason(response)));
    return;
  }
  const found = response.data?.find(({id}) => !uploads.some(({file}) => file.id === id));
  const {file, isUnwanted} = upload;
  if (found) {
    const status = isUnwanted ? 'waiting' : 'arrived';
    yield* change(turn, {file: {...found, ...file}, status, isLost: false, error: undefined});
  } else if (isUnwanted) {
    yield* put(uploadActions.uploadRemoved(target, file));
  } else {
    yield* change(turn, {isLost: false});
  }
}

/** Sends one request after another until no file is waiting. */
export function* sendUploads(api: Api, {target: {to}}: {target: UploadTarget}) {
  while (true) {
    const turn = yield* select(selectNextUpload, to);
    if (!turn) {
      return;
    }
    const {target, upload} = turn;
    const uploads = (yield* select(selectUploads, target)) ?? [];
    const lost = uploads.find(({isLost}) => isLost);
    if (lost) {
      // Look for the lost file first. If several files were lost, nobody could tell which of them
      // has arrived.
      yield* findLost(api, {target, upload: lost}, uploads);
    } else {
      yield* upload.isUnwanted ? remove(api, turn) : send(api, turn);
    }
    if (!(yield* select(selectIsUploading, target))) {
      yield* put(uploadActions.uploadsEnded(target));
    }
  }
}

/**
 * Uploads and deletes files, so that the target contains exactly the given ones. When all of them
 * have succeeded or failed, returns the result for each file.
 */
export function* upload(fields: Parameters<typeof uploadActions.uploadFilesRequest>[0]) {
  yield* put(uploadActions.uploadFilesRequest({...fields, withFailed: true}));
  while (yield* select(selectIsUploading, fields.target)) {
    yield* take(uploadActions.uploadsEnded.type);
  }
  return (yield* select(selectUploads, fields.target)) ?? [];
}
