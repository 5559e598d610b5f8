import {copyText} from './clipboard';
import {getDialogAction} from './dialogs';
import type {shareMessage as shareMessageNatively, shareModal as shareNatively} from './shareModal';

/** Offers to copy the text or link, because many desktop browsers have no share sheet. */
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
