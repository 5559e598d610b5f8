import {ContactInfoBlock} from 'App/components/blocks/order/ContactInfoBlock';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'ContactInfoBlock', args: storyStyles.paddingMedium} satisfies StoryFile;

export const Regular = () => (
  <ContactInfoBlock
    title="Тестовый организатор 11"
    subtitle="Ваш организатор"
    items={[{value: '+7 900 000-00-00', typeName: 'Основной', handler: 'phone'}]}
    blockStyle={{paddingBottom: 24}}
  />
);
export const Dark = Regular;
