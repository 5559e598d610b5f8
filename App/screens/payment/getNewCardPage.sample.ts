import {Constants} from 'App/config/Constants';
import {getSamplePage} from 'App/helpers/samplePage';
import type {getNewCardPage as getPage} from './getNewCardPage';

/** The sample shop saves a card that nobody has to type. */
export const getNewCardPage: typeof getPage = () =>
  getSamplePage({
    owner: 'Пример Банк',
    title: 'Новая карта',
    text: 'Это демоверсия: номер вводить не нужно, сохранится вымышленная карта.',
    ways: [
      {title: 'Сохранить', address: `${Constants.domainName}/cabinet/profile/?card=new`},
      {title: 'Отказаться'},
    ],
  });
