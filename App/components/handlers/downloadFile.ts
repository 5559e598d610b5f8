import {Constants} from 'App/config/Constants';
import {deviceConfig} from 'App/config/deviceConfig';
import {TimeDelay} from 'App/config/TimeDelay';
import {toAbsoluteLink} from 'App/helpers/navigation/links';
import {openRemoteFile} from 'App/platform/files/remoteFile';
import {selectIsOffline, showOffline, stuffActions} from 'App/store/stuff';
import type {HandlerStore} from './handlerProps';

type Download = {
  /** URL of the file, absolute or relative. */
  value: string;
  filename?: string;
  type?: string;
  /** Shows a message when the download starts, except on iOS. */
  withToast?: boolean;
  /** Called after the download has succeeded or failed. */
  callback?: () => void;
};

/** MIME types by file extension. For other files, the OS chooses an app by the file name. */
const MIME_TYPES: Record<string, string | undefined> = {
  pdf: Constants.mimePdf,
  xlsx: Constants.mimeXlsx,
};

const getLastPart = (address: string) => {
  const {pathname} = new URL(address);
  try {
    return decodeURIComponent(pathname).split('/').at(-1);
  } catch {
    return pathname.split('/').at(-1);
  }
};

/** Returns a valid file name, without folders and reserved characters. */
export const toFileName = (name: string | undefined, address: string, type = 'pdf') =>
  (name || getLastPart(address) || `file.${type}`)
    .replace(/[\\/:*?"<>|\p{Cc}]/gu, '_')
    .replace(/^\.+/, '_');

/** Downloads a file and opens it. */
export const downloadFile = async (
  {value, filename, type = 'pdf', withToast, callback}: Download,
  {dispatch, getState}: HandlerStore,
) => {
  try {
    if (selectIsOffline(getState())) {
      dispatch(showOffline());
      return;
    }
    if (withToast && !deviceConfig.isIOS) {
      dispatch(
        stuffActions.showToastMessage({
          toastType: 'info',
          text: 'Ожидание загрузки',
          params: {hideRightIcon: true, duration: TimeDelay.delay2000},
        }),
      );
    }
    const address = toAbsoluteLink(value);
    await openRemoteFile({
      address,
      name: toFileName(filename, address, type),
      mime: MIME_TYPES[type.toLowerCase()],
    });
  } catch {
    dispatch(
      stuffActions.showToastMessage({
        toastType: 'error',
        text: 'Ошибка загрузки файла.',
      }),
    );
  } finally {
    callback?.();
  }
};
