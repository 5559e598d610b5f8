/*
 * Shows the screen that asks for an app update, with texts from a manifest in the mock store.
 * `WithQr` also adds a user to the store and supplies a pickup code through context.
 */
import {ForceUpdate} from 'App/components/shell/ForceUpdate';
import {PickupCodeContext} from 'App/components/ui/empty/RetryButton';
import {MockStore} from '../helpers/MockStore';
import {pickupCode} from '../helpers/pickupCode';
import type {StoryFile} from '../helpers/story';

export default {title: 'ForceUpdate'} satisfies StoryFile;

const appManifest = {
  needForceUpdate: true,
  forceUpdateTitle: 'Обновите приложение',
  forceUpdateDescription:
    'Мы добавили новые функции, сделали приложение быстрее и\u00a0стабильнее. Эта версия больше не\u00a0поддерживается',
  forceUpdateLinkText: 'Обновить',
};

export const Regular = () => (
  <MockStore state={{stuff: {appManifest}}}>
    <ForceUpdate />
  </MockStore>
);
export const RegularDark = Regular;
export const WithQr = () => (
  <MockStore state={{stuff: {appManifest}, user: {user: {id: 1}}}}>
    <PickupCodeContext value={pickupCode}>
      <ForceUpdate />
    </PickupCodeContext>
  </MockStore>
);
export const WithQrDark = WithQr;
