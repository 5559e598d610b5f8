import type {AttachedFile} from 'App/api/records/file';
import {TimeDelay} from 'App/config/TimeDelay';
import {getDialogAction} from 'App/platform/dialogs';
import {waitForClosingModals} from 'App/platform/Modal';
import {delay} from 'es-toolkit/promise/delay';
import {getDocumentAsync} from 'expo-document-picker';
import {ImageManipulator, SaveFormat} from 'expo-image-manipulator';
import {
  getPendingResultAsync,
  type ImagePickerAsset,
  type ImagePickerOptions,
  launchCameraAsync,
  launchImageLibraryAsync,
  requestCameraPermissionsAsync,
} from 'expo-image-picker';
import {Platform} from 'react-native';
import {getFileSize} from './fileSize';
import {readStart} from './fileStart';

export type PhotoSource = 'camera' | 'library';

export type PhotoOptions = {
  /** Several at a time, up to this many. */
  limit?: number;
  withVideos?: boolean;
  /** Largest width and height after compression, in pixels. */
  maxSize: number;
  /** Of the compressed JPEG: 0 to 1. */
  quality: number;
};

/** A photo as it was taken or chosen. */
export type PickedPhoto = Pick<ImagePickerAsset, 'uri' | 'width' | 'height'> & {
  mime?: string;
  name?: string;
  size?: number;
};

/** The part of a photo to keep, in its pixels. */
export type PhotoArea = {originX: number; originY: number; width: number; height: number};

/** The user, or a rule of the device, doesn't let the app use the camera or the photos. */
export class PermissionError extends Error {}

const toPhoto = (asset: ImagePickerAsset): PickedPhoto => ({
  uri: asset.uri,
  width: asset.width,
  height: asset.height,
  mime: asset.mimeType ?? (asset.type === 'video' ? 'video/mp4' : 'image/jpeg'),
  name: asset.fileName ?? undefined,
  size: asset.fileSize,
});

/** Android may end the app while the camera is open. The photo waits for the next time that one is wanted. */
const offerLeftPhotos = async (): Promise<PickedPhoto[] | undefined> => {
  const left = Platform.OS === 'android' && (await getPendingResultAsync().catch(() => undefined));
  const photos = left && 'assets' in left ? left.assets?.map(toPhoto) : undefined;
  return (
    photos &&
    new Promise(resolve =>
      getDialogAction(
        'Добавить прошлое фото?',
        'Приложение закрылось, пока вы снимали, но фото сохранилось.',
        [
          {text: 'Нет', style: 'cancel', onPress: () => resolve(undefined)},
          {text: 'Добавить', onPress: () => resolve(photos)},
        ],
        {onDismiss: () => resolve(undefined)},
      ),
    )
  );
};

/** Lets the user take or choose photos; nothing when they cancel. */
export const pickPhotos = async (
  source: PhotoSource,
  {limit = 1, withVideos}: Pick<PhotoOptions, 'limit' | 'withVideos'>,
): Promise<PickedPhoto[] | undefined> => {
  await waitForClosingModals();
  const left = await offerLeftPhotos();
  if (left) {
    return left.slice(0, limit);
  }
  const options: ImagePickerOptions = {
    mediaTypes: withVideos ? ['images', 'videos'] : 'images',
    // iPhones keep older videos in iCloud alone, and the picker would fail with all that was chosen.
    shouldDownloadFromNetwork: true,
  };
  if (source === 'camera' && !(await requestCameraPermissionsAsync()).granted) {
    throw new PermissionError('No access to the camera');
  }
  try {
    const {assets} = await (source === 'camera'
      ? launchCameraAsync(options)
      : launchImageLibraryAsync({
          ...options,
          allowsMultipleSelection: limit > 1,
          selectionLimit: limit,
          orderedSelection: true,
        }));
    if (assets && Platform.OS === 'ios') {
      // The picker hands them over while it still closes; until it has gone, iOS shows nothing else over the page.
      await delay(TimeDelay.delay1000);
    }
    return assets?.map(toPhoto);
  } catch (error) {
    if (/permission/i.test(String((error as {code?: string}).code))) {
      throw new PermissionError(String(error));
    }
    throw error;
  }
};

/** Cuts and compresses a photo. Videos, and pictures that the device can't draw, stay as they are. */
export const preparePhoto = async (
  photo: PickedPhoto,
  {maxSize, quality}: Pick<PhotoOptions, 'maxSize' | 'quality'>,
  area?: PhotoArea,
): Promise<AttachedFile> => {
  const {uri, mime, name, size} = photo;
  const original = {path: uri, mime, name, size: size ?? (await getFileSize(uri))};
  if (!mime?.startsWith('image/')) {
    return original;
  }
  try {
    const context = ImageManipulator.manipulate(uri);
    if (area) {
      context.crop(area);
    }
    const {width, height} = area ?? photo;
    if (Math.max(width, height) > maxSize) {
      context.resize(width > height ? {width: maxSize} : {height: maxSize});
    }
    const image = await context.renderAsync();
    // A JPEG would show black where a PNG is transparent.
    const format = mime === 'image/png' ? SaveFormat.PNG : SaveFormat.JPEG;
    const saved = await image.saveAsync({compress: quality, format});
    return {
      path: saved.uri,
      mime: `image/${format}`,
      name: name?.replace(/(\.\w+)?$/, format === SaveFormat.PNG ? '.png' : '.jpg'),
      size: await getFileSize(saved.uri),
    };
  } catch {
    return original;
  }
};

/** Lets the user choose files of the given media types; nothing when they cancel. */
export const pickDocuments = async (
  types: readonly string[] | undefined,
  isMultiple: boolean,
): Promise<AttachedFile[] | undefined> => {
  await waitForClosingModals();
  const {assets} = await getDocumentAsync({
    type: types ? [...types] : undefined,
    multiple: isMultiple,
    base64: false,
  });
  return assets?.map(({uri, name, size, mimeType}) => ({uri, name, size, type: mimeType}));
};

/** How pictures begin: JPEG, PNG, GIF, BMP, TIFF, WebP, and what phones take, such as HEIC. */
const PICTURE =
  /^(\xff\xd8\xff|\x89PNG|GIF8|BM|II\*\0|MM\0\*|RIFF.{4}WEBP|.{4}ftyp(he|mif|msf|avi))/s;
const START = 12;

/** Whether a file is worth sending: neither empty nor too large, and really a picture if its type says so. */
export const isSendable = async (
  {path, uri = path, mime, type = mime, size = 0}: AttachedFile,
  maxBytes = Number.POSITIVE_INFINITY,
): Promise<boolean> => {
  const start = await readStart(uri ?? '', START);
  // Android doesn't know the size of some files, nor can each be read.
  const isSound =
    !start ||
    (start.length > 0 &&
      (!type?.startsWith('image/') || PICTURE.test(String.fromCharCode(...start))));
  return isSound && size <= maxBytes;
};
