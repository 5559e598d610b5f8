/*
 * Shows PlaitSplit with a fixed schedule of four payments in roubles.
 */
import {PlaitSplit} from 'App/components/payment/splits/PlaitSplit';
import type {StoryFile} from '../helpers/story';

export default {title: 'PlaitSplit'} satisfies StoryFile;

const RUB = {currencyGrapheme: '₽'};

/**
 * The last part carries the rounding remainder: 2327 divided by four is 581 with 3 left over,
 * hence 584.
 */
export const Regular = () => (
  <PlaitSplit
    info={{
      notice: 'Примерный график, точный будет при\u00a0оформлении',
      parts: [
        {...RUB, amount: 581, date: 'Сегодня'},
        {...RUB, amount: 581, date: '18 декабря'},
        {...RUB, amount: 581, date: '1 января'},
        {...RUB, amount: 584, date: '15 января'},
      ],
    }}
  />
);
export const Dark = Regular;
