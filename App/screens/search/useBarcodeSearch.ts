import {deviceConfig} from 'App/config/deviceConfig';
import {useAppDispatch} from 'App/helpers/hooks/store';
import {useIsScreenFocused} from 'App/helpers/hooks/useIsScreenFocused';
import {getInstance} from 'App/navigation/navigationHandle';
import {rememberPage} from 'App/navigation/rememberPage';
import {getDialogAction} from 'App/platform/dialogs';
import {catalogActions} from 'App/store/catalog';
import {useEffect, useRef, useState} from 'react';

const {isIOS} = deviceConfig;
/** If the camera doesn't report a code for this many milliseconds, the code is out of its view. */
const OUT_OF_VIEW_MS = 1000;

const showNothingFound = (scanAnother: () => void) =>
  getDialogAction(
    'Упс...',
    'Ничего не нашлось',
    [
      {
        text: isIOS ? 'Перейти в каталог' : 'В каталог',
        onPress: () => getInstance()?.popTo('Main', {screen: 'TabSearch'}),
      },
      {
        text: isIOS ? 'Сканировать другой товар' : 'Сканировать другой',
        style: 'cancel',
        onPress: scanAnother,
      },
    ],
    {onDismiss: scanAnother},
  );

/**
 * Opens the item with the scanned barcode, or the contents of a box. The camera keeps scanning, so
 * other codes are ignored in the meantime.
 */
export const useBarcodeSearch = (isBox: boolean) => {
  const dispatch = useAppDispatch();
  const isFocused = useIsScreenFocused();
  const [failedCode, setFailedCode] = useState<string>();
  const [isSearching, setIsSearching] = useState(false);
  /** Ignores scanned codes during a search, and until the user has closed its error or message. */
  const isBusy = useRef(false);
  const resumeScanning = () => {
    isBusy.current = false;
    setFailedCode(undefined);
  };
  // Drop the pending search when the user leaves the screen, so that they can scan again when they
  // return.
  // biome-ignore lint/correctness/useExhaustiveDependencies: run when the screen gets or loses the focus
  useEffect(
    () => () => {
      isBusy.current = false;
      setIsSearching(false);
    },
    [isFocused],
  );

  const find = (barcode: string) => {
    if (isBusy.current) {
      return;
    }
    isBusy.current = true;
    if (isBox) {
      getInstance()?.push('SearchPhotoList', {boxBarcode: barcode});
      return;
    }
    setIsSearching(true);
    const isHere = rememberPage();
    dispatch(
      catalogActions.searchByBarcodeRequest({
        barcode,
        onSuccess: item => {
          if (!isBusy.current || !isHere()) {
            return;
          }
          setIsSearching(false);
          if (item) {
            const {id: itemId, sid: itemSid} = item;
            getInstance()?.push('ItemView', {itemId, itemSid, pageType: 'item'});
          } else {
            showNothingFound(resumeScanning);
          }
        },
        onFailure: () => {
          if (isBusy.current && isHere()) {
            setIsSearching(false);
            setFailedCode(barcode);
          }
        },
      }),
    );
  };
  const lastCode = useRef({barcode: '', seenAt: 0});
  const scan = (barcode: string) => {
    const {current: last} = lastCode;
    const seenAt = Date.now();
    // Ignore the same code until it has left the camera's view. Otherwise a failed search would
    // repeat at once.
    const isStillVisible = last.barcode === barcode && seenAt - last.seenAt < OUT_OF_VIEW_MS;
    if (isStillVisible) {
      lastCode.current = {barcode, seenAt};
    } else if (!isBusy.current) {
      lastCode.current = {barcode, seenAt};
      find(barcode);
    }
  };
  return {
    find,
    scan,
    isSearching,
    hasFailed: failedCode !== undefined,
    retry: () => {
      resumeScanning();
      find(failedCode ?? '');
    },
    resumeScanning,
  };
};
