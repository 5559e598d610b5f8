import {copyText} from './clipboard';
import {getDialogAction} from './dialogs';
import type {shareMessage as shareMessageNatively, shareModal as shareNatively} from './shareModal';

/** Many browsers on computers have no share sheet; there the link can be copied. */
const offerCopy = (text: string, buttonTitle: string) =>
  getDialogAction('Поделиться', text, [
    {text: 'Закрыть', style: 'cancel'},
    {text: buttonTitle, isPreferred: true, onPress: () => copyText(text)},
  ]);

export const shareModal: typeof shareNatively = async (url, title) => {
  if (navigator.share) {
    await navigator.share({url, title}).catch(() => undefined);
  } else {
    offerCopy(url, 'Скопировать ссылку');
  }
};

export const shareMessage: typeof shareMessageNatively = async text => {
  if (navigator.share) {
    await navigator.share({text}).catch(() => undefined);
  } else {
    offerCopy(text, 'Скопировать');
  }
};
