import {table} from './table';

export const phones = {
  /**
   * Keep the order, because other code refers to countries by their index. In a mask, 9 stands for
   * any digit. `flagImage` and `Icon` are icon names.
   */
  countryList: table([
    {
      name: 'Россия',
      placeholder: '+7(___)___-__-__',
      mask: '+9(999)999-99-99',
      flagImage: 'FlagRu',
      Icon: 'RUB',
      keyCode: 'RU',
    },
    {
      name: 'Казахстан',
      placeholder: '+7(___)___-__-__',
      mask: '+9(999)999-99-99',
      flagImage: 'FlagKz',
      Icon: 'KZT',
    },
    {
      name: 'Армения',
      placeholder: '+374-__-___-___',
      mask: '+999-99-999-999',
      flagImage: 'FlagAm',
      Icon: 'ARM',
    },
    {
      name: 'Беларусь',
      placeholder: '+375(__)___-__-__',
      mask: '+999(99)999-99-99',
      flagImage: 'FlagBy',
      Icon: 'BYN',
    },
    {
      name: 'Кыргызстан',
      placeholder: '+996(___)___-___',
      mask: '+999(999)999-999',
      flagImage: 'FlagKg',
      Icon: 'KGS',
    },
    {
      name: 'Азербайджан',
      placeholder: '+994-__-___-__-__',
      mask: '+999-99-999-99-99',
      flagImage: 'FlagAz',
      Icon: 'AZE',
    },
    {
      name: 'Грузия',
      placeholder: '+995(___)___-___',
      mask: '+999(999)999-999',
      flagImage: 'FlagGe',
      Icon: 'GEO',
    },
    {
      name: 'Молдова',
      placeholder: '+373-____-____',
      mask: '+999-9999-9999',
      flagImage: 'FlagMd',
      Icon: 'MDA',
    },
    {
      name: 'Таджикистан',
      placeholder: '+992-__-___-____',
      mask: '+999-99-999-9999',
      flagImage: 'FlagTj',
      Icon: 'TJK',
    },
    {
      name: 'Туркменистан',
      placeholder: '+993-_-___-____',
      mask: '+999-9-999-9999',
      flagImage: 'FlagTm',
      Icon: 'TKM',
    },
    {
      name: 'Узбекистан',
      placeholder: '+998-__-___-____',
      mask: '+999-99-999-9999',
      flagImage: 'FlagUz',
      Icon: 'UZB',
    },
    {
      name: 'Украина',
      placeholder: '+380(__)___-__-__',
      mask: '+999(99)999-99-99',
      flagImage: 'FlagUa',
      Icon: 'UAH',
    },
    {
      name: 'Другое',
      placeholder: '',
      mask: '99999999999999999',
      flagImage: 'FlagOther',
      Icon: 'World',
    },
  ]),
} as const;
