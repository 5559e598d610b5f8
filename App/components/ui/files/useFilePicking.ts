import {logEvent} from 'App/analytics/logEvent';
import type {AttachedFile} from 'App/api/records/file';
import {AppConfig} from 'App/config/AppConfig';
import {Constants} from 'App/config/Constants';
import {useAppDispatch} from 'App/helpers/hooks/store';
import {getErrorMessage} from 'App/helpers/server/errors';
import {rememberPage} from 'App/navigation/rememberPage';
import {getDialogAction} from 'App/platform/dialogs';
import {deletePickedFile} from 'App/platform/files/cachedFiles';
import {
  isSendable,
  PermissionError,
  type PhotoArea,
  type PhotoOptions,
  type PhotoSource,
  type PickedPhoto,
  pickDocuments,
  pickPhotos,
  preparePhoto,
} from 'App/platform/files/filePicker';
import {openAppSettings} from 'App/platform/openOutside';
import {stuffActions} from 'App/store/stuff';
import {INVALID_FILES, toUploadError} from 'App/store/uploads';
import {partition} from 'es-toolkit/array/partition';
import {zip} from 'es-toolkit/array/zip';
import {useState} from 'react';
import {type PhotoFrame, usePhotoEditor} from './usePhotoEditor';

export type FilePickingOptions = {
  /** Maximum number of files. If it is 1 or undefined, a new file replaces the previous one. */
  limit?: number;
  attachedCount?: number;
  maxBytes?: number;
  /** Accepted MIME types of documents. */
  docTypes?: readonly string[];
  /** Overrides the default options for photos. With a `frame`, the user crops each photo to it. */
  customOptions?: Partial<PhotoOptions> & {frame?: PhotoFrame};
  /** Called with true when picking starts, and with false when it ends, including compression. */
  onPicking?: (isPicking: boolean) => void;
};

const PHOTOS_AT_ONCE = 10;
const QUALITY = AppConfig.imageQuality;
const PHOTO_OPTIONS = {
  camera: {quality: QUALITY, maxSize: Constants.maxImageSize},
  library: {quality: QUALITY, maxSize: AppConfig.maxImageSize},
};

const PERMISSION_TEXTS = {
  camera: 'Чтобы сделать фотографию, разрешите доступ к камере в настройках вашего устройства.',
  library: 'Чтобы выбрать фотографию, разрешите доступ к галерее в настройках вашего устройства.',
};

/**
 * Whether the MIME type is accepted. Only the second part must match, because devices disagree on
 * the first ("text/rtf", "application/rtf"). A missing type is accepted, because some devices send
 * none. If one image type is accepted, all are. The same applies to videos.
 */
const isAccepted = (type: string | undefined, accepted: readonly string[]) => {
  const [family, format] = type?.split('/') ?? [];
  if (!format) {
    return true;
  }
  return accepted.some(name => {
    const [acceptedFamily, acceptedFormat] = name.split('/');
    if (acceptedFamily === '*' || acceptedFormat === format) {
      return true;
    }
    const isAnyFormatAccepted = acceptedFormat === '*' || family === 'image' || family === 'video';
    return acceptedFamily === family && isAnyFormatAccepted;
  });
};

/** Returns the photos that the photo editor can open: images of a known size. */
const filterEditable = (photos: readonly PickedPhoto[]) =>
  photos.filter(({mime, width}) => !!mime?.startsWith('image/') && width > 0);

/**
 * Prepares photos for the upload. `crops` has the photos that the user was asked to crop, each with
 * the selected area. If a photo in `crops` has no area, the user has cancelled its crop, so the
 * photo is dropped.
 */
const preparePhotos = async (
  photos: readonly PickedPhoto[],
  crops: ReadonlyMap<PickedPhoto, PhotoArea | undefined>,
  options: PhotoOptions,
) => {
  const prepared: AttachedFile[] = [];
  for (const photo of photos) {
    const area = crops.get(photo);
    const isCancelled = crops.has(photo) && !area;
    const file = isCancelled ? undefined : await preparePhoto(photo, options, area);
    if (file) {
      prepared.push(file);
    }
    // Delete the picked file, unless it will be uploaded unchanged.
    if (file?.path !== photo.uri) {
      deletePickedFile(photo);
    }
  }
  return prepared;
};

/**
 * Returns a function that opens a picker and passes the selected files to `onPick`, and whether a
 * picker is open. Only one picker opens at a time. After an error, the user can open it again.
 */
const useSinglePicker = (
  onPick: (files: AttachedFile[]) => void,
  onPicking: FilePickingOptions['onPicking'],
) => {
  const [isPicking, setIsPicking] = useState(false);
  const setPicking = (value: boolean) => {
    setIsPicking(value);
    onPicking?.(value);
  };
  const pick = async (choose: () => Promise<AttachedFile[] | undefined>) => {
    if (isPicking) {
      return;
    }
    setPicking(true);
    try {
      const picked = await choose();
      if (picked?.length) {
        onPick(picked);
      }
    } finally {
      setPicking(false);
    }
  };
  return [pick, isPicking] as const;
};

/** Lets the user select files and prepares them for the upload. Render the returned `editor`. */
export const useFilePicking = (
  {limit = 1, attachedCount = 0, maxBytes, docTypes, customOptions, onPicking}: FilePickingOptions,
  onPick: (files: AttachedFile[]) => void,
) => {
  const dispatch = useAppDispatch();
  const [editPhotos, editor] = usePhotoEditor();
  const [pick, isPicking] = useSinglePicker(onPick, onPicking);

  const warn = (text: string) =>
    dispatch(stuffActions.showToastMessage({toastType: 'warning', text}));

  /** Rejects empty and oversized files and damaged images. Returns the others. */
  const filterSendable = async (files: AttachedFile[]) => {
    const sendable = await Promise.all(files.map(file => isSendable(file, maxBytes)));
    const [accepted, rejected] = partition(files, (_file, index) => sendable[index]);
    if (rejected.length > 0) {
      warn(toUploadError(rejected.map(file => ({file, error: INVALID_FILES}))));
      rejected.forEach(deletePickedFile);
    }
    return accepted;
  };

  const handleFailure = (failure: unknown, source?: PhotoSource) => {
    logEvent('uploadFileError', {external: `errorCode: ${getErrorMessage(failure)}`});
    if (failure instanceof PermissionError && source) {
      getDialogAction('', PERMISSION_TEXTS[source], [
        {text: 'Позже', style: 'cancel'},
        {text: 'Настройки', onPress: openAppSettings},
      ]);
    } else {
      warn('Не удалось добавить файл. Попробуйте выбрать другой');
    }
  };

  const addDocuments = () =>
    pick(async () => {
      try {
        const picked = await pickDocuments(docTypes, limit > 1);
        if (!picked) {
          logEvent('document_picker_cancel', {external: 'cancelled'});
        }
        const hasRightFormat = ({type}: AttachedFile) => !docTypes || isAccepted(type, docTypes);
        const [accepted, rejected] = partition(picked ?? [], hasRightFormat);
        if (rejected.length > 0) {
          warn(`Этот формат не подходит: ${rejected.map(({name}) => name).join(', ')}`);
          rejected.forEach(deletePickedFile);
        }
        return await filterSendable(accepted);
      } catch (failure) {
        logEvent('document_picker_error', {external: failure});
        warn('Не удалось добавить файл. Попробуйте выбрать другой');
        return undefined;
      }
    });

  const addPhotos = (source: PhotoSource) =>
    pick(async () => {
      const options = {
        limit: limit > 1 ? PHOTOS_AT_ONCE : 1,
        ...PHOTO_OPTIONS[source],
        ...customOptions,
      };
      const isHere = rememberPage();
      // By default, the user crops photos from the library. With `customOptions`, they only crop
      // photos if there is a `frame`.
      const needsEditor = customOptions ? !!options.frame : source === 'library';
      try {
        const picked = await pickPhotos(source, options);
        if (!picked) {
          logEvent('uploadFileError', {external: 'errorCode: cancelled'});
          return undefined;
        }
        // Don't let the user crop photos beyond the limit, because these photos are dropped later.
        const freeSlots = limit > 1 ? Math.max(0, limit - attachedCount) : 1;
        const croppable = needsEditor ? filterEditable(picked.slice(0, freeSlots)) : [];
        const areas = await editPhotos(croppable, {frame: options.frame});
        const crops = new Map(zip(croppable, areas));
        return await filterSendable(await preparePhotos(picked, crops, options));
      } catch (failure) {
        // If the user has left the page, don't ask them for the permission.
        if (isHere() || !(failure instanceof PermissionError)) {
          handleFailure(failure, source);
        }
        return undefined;
      }
    });

  return {isPicking, editor, addDocuments, addPhotos, handleFailure};
};
