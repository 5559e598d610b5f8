import {Constants} from 'App/config/Constants';
import {deviceConfig} from 'App/config/deviceConfig';
import {TimeDelay} from 'App/config/TimeDelay';
import {toAbsoluteLink} from 'App/helpers/navigation/links';
import {openRemoteFile} from 'App/platform/files/remoteFile';
import {selectIsOffline, showOffline, stuffActions} from 'App/store/stuff';
import type {HandlerStore} from './handlerProps';

type Download = {
  /** Where the file lies. */
  value: string;
  filename?: string;
  type?: string;
  withToast?: boolean;
  /** Called in the end, whether the file came or not. */
  callback?: () => void;
};

/** Of other files the system makes out by their names what opens them. */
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

/** A name for the device: no folders, and nothing else that a file system reads as its own. */
export const toFileName = (name: string | undefined, address: string, type = 'pdf') =>
  (name || getLastPart(address) || `file.${type}`)
    .replace(/[\\/:*?"<>|\p{Cc}]/gu, '_')
    .replace(/^\.+/, '_');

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
