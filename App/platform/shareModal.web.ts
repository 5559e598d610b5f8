import {copyText} from './clipboard';
import {showDialog} from './dialogs';
import type {shareModal as shareNatively} from './shareModal';

/** Many browsers on computers have no share sheet; there the link can be copied. */
export const shareModal: typeof shareNatively = async (url, title) => {
  if (navigator.share) {
    await navigator.share({url, title}).catch(() => undefined);
    return;
  }
  showDialog('Поделиться', url, [
    {text: 'Закрыть', style: 'cancel'},
    {text: 'Скопировать ссылку', isPreferred: true, onPress: () => copyText(url)},
  ]);
};
