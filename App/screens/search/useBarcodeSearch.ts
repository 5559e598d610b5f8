import {deviceConfig} from 'App/config/deviceConfig';
import {useAppDispatch} from 'App/helpers/hooks/store';
import {useIsScreenFocused} from 'App/helpers/hooks/useIsScreenFocused';
import {getInstance} from 'App/navigation/navigationHandle';
import {rememberPage} from 'App/navigation/rememberPage';
import {getDialogAction} from 'App/platform/dialogs';
import {catalogActions} from 'App/store/catalog';
import {useEffect, useRef, useState} from 'react';

const {isIOS} = deviceConfig;
/** A camera that sees a code tells of it more often than this. */
const HELD_MS = 1000;

/** Opens the item that a barcode stands on, or the list of what is in a box. The camera reads on all the while: one code at a time counts. */
export const useBarcodeSearch = (isBox: boolean) => {
  const dispatch = useAppDispatch();
  const isFocused = useIsScreenFocused();
  const [failedCode, setFailedCode] = useState<string>();
  const [isSearching, setIsSearching] = useState(false);
  const isBusy = useRef(false);
  const scanOn = () => {
    isBusy.current = false;
    setFailedCode(undefined);
  };
  // Whoever leaves the screen waits for nothing any more; whoever comes back scans anew.
  // biome-ignore lint/correctness/useExhaustiveDependencies: going and coming are the reason
  useEffect(
    () => () => {
      isBusy.current = false;
      setIsSearching(false);
    },
    [isFocused],
  );

  const tellNothingFound = () =>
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
          onPress: scanOn,
        },
      ],
      {onDismiss: scanOn},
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
            tellNothingFound();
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
  /** A code that was searched for must leave the camera's sight before it counts again: it would fail at once once more. */
  const held = useRef({barcode: '', seenAt: 0});
  const scan = (barcode: string) => {
    const seenAt = Date.now();
    const isHeld = held.current.barcode === barcode && seenAt - held.current.seenAt < HELD_MS;
    if (isHeld || !isBusy.current) {
      held.current = {barcode, seenAt};
    }
    if (!isHeld) {
      find(barcode);
    }
  };
  return {
    find,
    scan,
    isSearching,
    hasFailed: failedCode !== undefined,
    retry: () => {
      scanOn();
      find(failedCode ?? '');
    },
    scanOn,
  };
};
