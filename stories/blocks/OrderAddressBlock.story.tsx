/*
 * Shows the pickup point block with address, picture, working hours and phone. All values are
 * plain strings given as props, and the dark export is the same story.
 */
import {OrderAddressBlock} from 'App/components/blocks/order/OrderAddressBlock';
import {Fixtures} from 'App/fixtures/Fixtures';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'OrderAddressBlock', args: storyStyles.paddingMedium} satisfies StoryFile;

export const Regular = () => (
  <OrderAddressBlock
    label="Пункт выдачи заказов"
    value="Екатеринбург, ул. Мира, 5"
    uri={Fixtures.item.img}
    workTime="пн. — вс. с 9:00 до 21:45"
    phone="8 800 000-00-00"
  />
);
export const Dark = Regular;
