/*
 * Shows the list sheet with country flags and with priced districts, already open because the
 * shared handlers set visibleModal. The selected prop repeats the option value of one entry in the
 * data.
 */
import {RUB, World} from 'App/components/icons/flags';
import {ModalWithList} from 'App/components/ui/sheet/ModalWithList';
import {noop} from '../helpers/action';
import type {StoryFile} from '../helpers/story';

export default {title: 'ModalWithList'} satisfies StoryFile;

/**
 * onPress is curried: calling it gives back another function, here noop.
 */
const handlers = {visibleModal: true, onPress: () => noop, onPressHideModal: noop};
const COUNTRIES = [
  {option: 0, name: 'Россия', Icon: RUB},
  {option: 1, name: 'Другое', Icon: World},
];
/**
 * Covers a fractional price, a label long enough to wrap, and an entry with no price.
 */
const DISTRICTS = [
  {option: 'Центральный', label: 'Центральный', price: 1250.5},
  {
    option: 'Северный',
    label: 'Северный район за рекой, включая посёлок Верхние Берёзки',
    price: 350,
  },
  {option: 'Южный', label: 'Южный'},
];

export const Regular = () => (
  <ModalWithList title="Выберите страну" data={COUNTRIES} selected={0} {...handlers} />
);
export const Prices = () => (
  <ModalWithList
    title="Район"
    data={DISTRICTS}
    selected="Северный"
    currencySign="₽"
    {...handlers}
  />
);
export const PricesDark = () => (
  <ModalWithList
    title="Район"
    data={DISTRICTS}
    selected="Северный"
    currencySign="₽"
    isDarkMode
    {...handlers}
  />
);
