import {OrderAddressBlock} from 'App/components/blocks/OrderAddressBlock';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'OrderAddressBlock', args: storyStyles.paddingMedium} satisfies StoryFile;

export const Regular = () => (
  <OrderAddressBlock
    label="Пункт выдачи заказов"
    value="Екатеринбург, ул. Вайнера, 11"
    uri="/sample/marker.png"
    workTime="пн. — вс. с 9:00 до 21:45"
    phone="+7 (343) 000-00-00"
  />
);
export const Dark = Regular;
