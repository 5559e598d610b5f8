/*
 * Renders a week of opening hours for one pickup point. A day carries either `time` or `reason`,
 * never both.
 */
import {Schedule} from 'App/components/delivery/Schedule';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'Schedule', args: storyStyles.negativeFlex} satisfies StoryFile;

/**
 * Named after the day fields so the entries below can use shorthand; renaming it breaks them.
 */
const time = '10:00-21:00';
const reason = 'Не работает';

/**
 * Two open days come first, then closed and open days alternate, giving four open and three
 * closed.
 */
export const Regular = () => (
  <Schedule
    pointId={1}
    days={[
      {short_date: 'Пт, 19.05', full_date: '19 мая, пятница', time},
      {short_date: 'Сб, 20.05', full_date: '20 мая, суббота', time},
      {short_date: 'Вс, 21.05', full_date: '21 мая, воскресенье', reason},
      {short_date: 'Пн, 22.05', full_date: '22 мая, понедельник', time},
      {short_date: 'Вт, 23.05', full_date: '23 мая, вторник', reason},
      {short_date: 'Ср, 24.05', full_date: '24 мая, среда', time},
      {short_date: 'Чт, 25.05', full_date: '25 мая, четверг', reason},
    ]}
  />
);
