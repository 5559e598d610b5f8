import {ContactInfoBlock} from 'App/components/blocks/ContactInfoBlock';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'ContactInfoBlock', args: storyStyles.paddingMedium} satisfies StoryFile;

const phone = {
  value: '+7 (343) 000-00-00',
  typeName: 'Основной',
  handler: 'phone',
  icon: '/sample/phone.svg',
  dark_icon: '/sample/phoneDark.svg',
};

export const Regular = () => (
  <ContactInfoBlock
    title="Тестовый организатор 11"
    subtitle="Ваш организатор"
    photoUri=""
    icon="/sample/info.svg"
    items={[phone]}
    blockStyle={{paddingBottom: 24}}
  />
);
export const Dark = Regular;
