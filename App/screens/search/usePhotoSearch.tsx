import {logEvent} from 'App/analytics/logEvent';
import {usePhotoEditor} from 'App/components/ui/files/usePhotoEditor';
import {AppConfig} from 'App/config/AppConfig';
import {Constants} from 'App/config/Constants';
import {useAppDispatch, useAppStore} from 'App/helpers/hooks/store';
import {getInstance} from 'App/navigation/navigationHandle';
import {rememberPage} from 'App/navigation/rememberPage';
import {getDialogAction} from 'App/platform/dialogs';
import {
  PermissionError,
  type PhotoArea,
  type PickedPhoto,
  pickPhotos,
  preparePhoto,
} from 'App/platform/files/filePicker';
import {openAppSettings} from 'App/platform/openOutside';
import {catalogActions} from 'App/store/catalog';
import {useEffect, useRef, useState} from 'react';

type Search = {
  uri: string;
  uploaded: number;
  /** Reason why the search has opened no results. */
  end?: 'failed' | 'nothingFound';
};

/** JPEG quality of photos that are sent over a slow connection. */
const SLOW_QUALITY = 0.2;

const handleFailure = (failure: unknown) => {
  logEvent('uploadFileError', {external: String(failure)});
  if (failure instanceof PermissionError) {
    getDialogAction('', Constants.permissionsText.permissionErrorsText, [
      {text: 'Вернуться назад', style: 'cancel'},
      {text: 'Открыть настройки', onPress: openAppSettings},
    ]);
  } else {
    getDialogAction('', 'Не удалось открыть это фото. Выберите другое', [
      {text: 'Понятно', style: 'cancel'},
    ]);
  }
};

/**
 * Sends a photo and opens the items that it finds. If the user has left the screen, the results
 * don't open.
 */
const usePhotoRequest = () => {
  const dispatch = useAppDispatch();
  const [search, setSearch] = useState<Search>();
  /** URI of the photo that is being searched for. Responses for other photos are ignored. */
  const pendingUri = useRef<string>(undefined);

  const stop = () => {
    pendingUri.current = undefined;
    setSearch(undefined);
  };
  useEffect(
    () => () => {
      pendingUri.current = undefined;
    },
    [],
  );

  const send = (uri: string) => {
    const updateSearch = (next: Partial<Search>) => {
      if (pendingUri.current === uri) {
        setSearch({uri, uploaded: 0, ...next});
      }
    };
    pendingUri.current = uri;
    const isHere = rememberPage();
    updateSearch({});
    dispatch(
      catalogActions.sendSearchPhotoRequest({
        searchPhoto: {uri},
        onProgress: ({loaded, total}) => updateSearch({uploaded: total ? loaded / total : 0}),
        onSuccess: ids => {
          if (pendingUri.current !== uri) {
            return;
          }
          if (!ids.length) {
            updateSearch({end: 'nothingFound'});
            return;
          }
          stop();
          if (isHere()) {
            getInstance()?.push('SearchPhotoList', {foundIds: ids.join()});
          }
        },
        onFailure: () => updateSearch({end: 'failed'}),
      }),
    );
  };
  return {search, send, stop};
};

/** Cuts the area out of the photo and compresses it. Returns the URI of the new photo. */
const cropPhoto = async (photo: PickedPhoto, area: PhotoArea, {isSlow}: {isSlow: boolean}) => {
  const quality = isSlow ? SLOW_QUALITY : AppConfig.imageQuality;
  const options = {maxSize: Constants.maxImageSize, quality};
  const {path = photo.uri} = await preparePhoto(photo, options, area);
  return path;
};

/** Searches for items by a photo from the camera or the library. The user crops the photo first. */
export const usePhotoSearch = () => {
  const {getState} = useAppStore();
  const [editPhotos, editor] = usePhotoEditor();
  const {search, send, stop} = usePhotoRequest();
  const [isPicking, setIsPicking] = useState(false);

  /** Lets the user select an area of the photo from `getPhoto`, and searches for it. */
  const findWith = async (getPhoto: () => Promise<PickedPhoto | undefined>) => {
    if (isPicking) {
      return;
    }
    const isHere = rememberPage();
    setIsPicking(true);
    try {
      const photo = await getPhoto();
      const title = 'Выделите предмет для поиска.';
      const [area] = await editPhotos(photo ? [photo] : [], {title});
      if (photo && area) {
        const isSlow = getState().stuff.connectionType === '2g';
        const uri = await cropPhoto(photo, area, {isSlow});
        if (isHere()) {
          send(uri);
        }
      } else {
        logEvent('uploadFileError', {external: 'errorCode: cancelled'});
      }
    } catch (failure) {
      if (isHere()) {
        handleFailure(failure);
      }
    } finally {
      setIsPicking(false);
    }
  };

  return {
    search,
    isPicking,
    editor,
    findWith,
    findWithLibrary: () => findWith(async () => (await pickPhotos('library', {}))?.[0]),
    retry: () => search && send(search.uri),
    stop,
  };
};
