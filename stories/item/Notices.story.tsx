/*
 * Shows two item notices, one in plain text and one in HTML with a link, to cover both formats.
 */
import {Notices} from 'App/screens/item/Notices';
import type {StoryFile} from '../helpers/story';

export default {title: 'ItemNotices'} satisfies StoryFile;

export const Regular = () => (
  <Notices
    notices={[
      {text: 'Срок перемещения в РЦ Екатеринбург - 2 дня'},
      {
        text: '<p><a href="/offer/specceny-na-nastolnye-igry-dlya-detey/">Спеццены на настольные игры для детей</a></p>',
      },
    ]}
  />
);
export const RegularDark = Regular;
