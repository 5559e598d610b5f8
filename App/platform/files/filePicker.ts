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
  /** Maximum number of photos that the user can choose at once. 1 if undefined. */
  limit?: number;
  withVideos?: boolean;
  /** Maximum width and height after compression, in pixels. */
  maxSize: number;
  /** Quality of the compressed JPEG, from 0 to 1. */
  quality: number;
};

/** Photo as it was taken or chosen, before compression. */
export type PickedPhoto = Pick<ImagePickerAsset, 'uri' | 'width' | 'height'> & {
  mime?: string;
  name?: string;
  size?: number;
};

/** Part of a photo to keep when it is cropped, in pixels of the photo. */
export type PhotoArea = {originX: number; originY: number; width: number; height: number};

/**
 * Thrown if the user or a restriction of the device doesn't let the app use the camera or the
 * photos.
 */
export class PermissionError extends Error {}

const toPhoto = (asset: ImagePickerAsset): PickedPhoto => ({
  uri: asset.uri,
  width: asset.width,
  height: asset.height,
  mime: asset.mimeType ?? (asset.type === 'video' ? 'video/mp4' : 'image/jpeg'),
  name: asset.fileName ?? undefined,
  size: asset.fileSize,
});

/**
 * Returns photos from an earlier run. Android may close the app while the camera is open, but keeps
 * the photo.
 */
const getEarlierPhotos = async (): Promise<PickedPhoto[] | undefined> => {
  if (Platform.OS !== 'android') {
    return undefined;
  }
  const result = await getPendingResultAsync().catch(() => undefined);
  return result && 'assets' in result ? result.assets?.map(toPhoto) : undefined;
};

const confirmEarlierPhotos = () =>
  new Promise<boolean>(resolve =>
    getDialogAction(
      'Добавить последнее фото?',
      'Приложение закрылось, пока вы снимали, но фото сохранилось.',
      [
        {text: 'Нет', style: 'cancel', onPress: () => resolve(false)},
        {text: 'Добавить', onPress: () => resolve(true)},
      ],
      {onDismiss: () => resolve(false)},
    ),
  );

const openPicker = (
  source: PhotoSource,
  {limit, withVideos}: {limit: number; withVideos?: boolean},
) => {
  const options: ImagePickerOptions = {
    mediaTypes: withVideos ? ['images', 'videos'] : 'images',
    // Download older videos that iOS keeps only in iCloud. Otherwise, a single such video would
    // make the picker fail for all chosen files.
    shouldDownloadFromNetwork: true,
  };
  if (source === 'camera') {
    return launchCameraAsync(options);
  }
  return launchImageLibraryAsync({
    ...options,
    allowsMultipleSelection: limit > 1,
    selectionLimit: limit,
    orderedSelection: true,
  });
};

/** Returns undefined if the user cancels. */
export const pickPhotos = async (
  source: PhotoSource,
  {limit = 1, withVideos}: Pick<PhotoOptions, 'limit' | 'withVideos'>,
): Promise<PickedPhoto[] | undefined> => {
  await waitForClosingModals();
  const earlierPhotos = await getEarlierPhotos();
  if (earlierPhotos && (await confirmEarlierPhotos())) {
    return earlierPhotos.slice(0, limit);
  }
  if (source === 'camera' && !(await requestCameraPermissionsAsync()).granted) {
    throw new PermissionError('No access to the camera');
  }
  try {
    const {assets} = await openPicker(source, {limit, withVideos});
    if (assets && Platform.OS === 'ios') {
      // Wait until the picker, which returns the photos early, has closed. Until then, iOS shows
      // nothing else over the page.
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

/** Crops and compresses a photo. Videos and images that the device can't decode stay unchanged. */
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
    // Save a PNG as a PNG again, because its transparent areas would be black in a JPEG.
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

/** Lets the user choose files of the given media types. Returns undefined if they cancel. */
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

/**
 * How image files start: JPEG, PNG, GIF, BMP, TIFF, WebP and formats of phone cameras, such as
 * HEIC.
 */
const IMAGE_START =
  /^(\xff\xd8\xff|\x89PNG|GIF8|BM|II\*\0|MM\0\*|RIFF.{4}WEBP|.{4}ftyp(he|mif|msf|avi))/s;
const START_LENGTH = 12;

/**
 * Whether a file can be sent. It must not be empty or too large, and if its type says that it is an
 * image, it must be one.
 */
export const isSendable = async (
  {path, uri = path, mime, type = mime, size = 0}: AttachedFile,
  maxBytes = Number.POSITIVE_INFINITY,
): Promise<boolean> => {
  const start = await readStart(uri ?? '', START_LENGTH);
  if (size > maxBytes) {
    return false;
  }
  if (!start) {
    // Accept a file that the app can't read, because the app can't check it either.
    return true;
  }
  if (start.length === 0) {
    // Don't rely on `size` to find empty files, because Android doesn't always know it.
    return false;
  }
  return !type?.startsWith('image/') || IMAGE_START.test(String.fromCharCode(...start));
};
