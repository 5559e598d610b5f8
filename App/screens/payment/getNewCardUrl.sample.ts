import {Constants} from 'App/config/Constants';
import {getSamplePage} from 'App/helpers/samplePage';
import type {getNewCardUrl as getPage} from './getNewCardUrl';

/** Sample page that saves a made-up card, so that nobody has to enter one. */
export const getNewCardUrl: typeof getPage = () =>
  getSamplePage({
    owner: 'Пример Банк',
    title: 'Новая карта',
    text: 'Это демоверсия: номер вводить не нужно, сохранится вымышленная карта.',
    buttons: [
      {title: 'Сохранить', address: `${Constants.domainName}/cabinet/profile/?card=new`},
      {title: 'Отказаться'},
    ],
  });
