/*
 * Shows a payment schedule of four dated parts with a notice.
 */
import {DolyamiSplit} from 'App/components/payment/splits/DolyamiSplit';
import type {StoryFile} from '../helpers/story';

export default {title: 'DolyamiSplit'} satisfies StoryFile;

const RUB = {currencyGrapheme: '₽'};

/**
 * Three parts of 2040 and a last one of 2041 make 8161, which four does not divide evenly, so the
 * last part carries the extra 1.
 */
export const Regular = () => (
  <DolyamiSplit
    info={{
      notice: 'Примерный график, может быть сервисный сбор',
      parts: [
        {...RUB, amount: 2040, date: 'Сегодня'},
        {...RUB, amount: 2040, date: '24 дек'},
        {...RUB, amount: 2040, date: '7 янв'},
        {...RUB, amount: 2041, date: '21 янв'},
      ],
    }}
  />
);
export const Dark = Regular;
