/*
 * Shows the modal with details of an advertiser. Pressing copy is logged on iOS only; elsewhere
 * the handler does nothing.
 */
import {AdvertisingBannerModal} from 'App/components/banners/AdvertisingBannerModal';
import {iosAction} from '../helpers/action';
import type {StoryFile} from '../helpers/story';

export default {title: 'AdvertisingBannerModal'} satisfies StoryFile;

export const Regular = () => (
  <AdvertisingBannerModal
    name="ООО «Северные промыслы»"
    erid="12345"
    bannerId={1}
    index={0}
    handlePressCopy={iosAction('copy')}
  />
);
