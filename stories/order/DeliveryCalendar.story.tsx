import {DeliveryCalendar} from 'App/components/order/DeliveryCalendar';
import {noop} from '../helpers/action';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {
  title: 'DeliveryCalendar',
  args: storyStyles.paddingHorizontal,
} satisfies StoryFile;

/** Two weeks with gaps around New Year. Only the first two days can be selected. */
const DAYS = [17, 18, 19, 20, 21, 22, 23, 25, 26, 27, 29, 30, 31]
  .map(day => `2021-12-${day}`)
  .concat('2022-01-01')
  .map((date, index) => ({date, option: index < 2 ? index : undefined}));

export const Regular = () => <DeliveryCalendar data={DAYS} selected={1} onPress={() => noop} />;
export const RegularDark = Regular;
