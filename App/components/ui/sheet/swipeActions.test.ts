import {noop} from 'es-toolkit/function/noop';
import {getSwipeActions, type SwipeActionList} from './swipeActions';

const cartActions = {toggleSelection: noop, addToWishes: noop, remove: noop, download: noop};
const cartItemActions = {toggleWish: noop, remove: noop};
const selecting = {isSelectable: true, isSelected: true, isLoggedIn: true, disabled: true};

test.each<{name: string; menu: SwipeActionList; texts: string[]}>([
  {
    name: 'a menu for guests hides actions without a callback',
    menu: {type: 'login', actions: {signIn: noop, signUp: undefined, orderAsGuest: undefined}},
    texts: ['Войти в аккаунт'],
  },
  {
    name: 'the cart of a guest can’t be added to the favourites',
    menu: {type: 'cartActions', actions: cartActions},
    texts: ['Очистить корзину', 'Скачать список товаров xls'],
  },
  {
    name: 'with `disabled`, a menu disables the actions that need selected items',
    menu: {type: 'cartActions', ...selecting, actions: cartActions},
    texts: [
      'Снять отметки с товаров',
      'Добавить в избранное выбранные товары (disabled)',
      'Удалить выбранные товары (disabled)',
      'Скачать список выбранных товаров\u00a0xls',
    ],
  },
  {
    name: 'the server can open a menu whose name contains a Cyrillic letter',
    menu: {type: 'unavailable\u0421artItem', inWish: true, actions: cartItemActions},
    texts: ['Удалить из избранного', 'Удалить из корзины'],
  },
  {
    name: 'a menu that the server opens shows its actions, although they have no callbacks',
    menu: {type: 'arrivalItem', inWaitingList: true} as SwipeActionList,
    texts: ['В избранное', 'Показать аналоги', 'Убрать из листа ожидания'],
  },
  {
    name: 'a menu that this app version doesn’t know is empty',
    menu: {type: 'toString'} as never,
    texts: [],
  },
])('$name', ({menu, texts}) => {
  const visible = getSwipeActions(menu).map(
    ({text, disabled}) => `${text}${disabled ? ' (disabled)' : ''}`,
  );
  expect(visible).toEqual(texts);
});
