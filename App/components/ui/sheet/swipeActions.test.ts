import type {SwipeActionFlags, SwipeActionsType} from 'App/store/sheets';
import {getSwipeActions} from './swipeActions';

const SELECTING = {isSelectable: true, isSelected: true, isLoggedIn: true, disabled: true};

test.each<[SwipeActionsType, SwipeActionFlags, number, string[]]>([
  ['login', {}, 1, ['Войти в аккаунт']],
  ['cartActions', {}, 2, ['Очистить корзину', 'Скачать список товаров xls']],
  [
    'cartActions',
    SELECTING,
    4,
    [
      'Снять отметки с товаров',
      'Добавить в избранное выбранные товары (greyed)',
      'Удалить выбранные товары (greyed)',
      'Скачать список выбранных товаров\u00a0xls',
    ],
  ],
  ['unavailableСartItem', {inWish: true}, 0, ['Удалить из избранного', 'Удалить из корзины']],
  [
    'arrivalItem',
    {inWaitingList: true},
    3,
    ['В избранное', 'Показать аналоги', 'Убрать из листа ожидания'],
  ],
  ['toString' as SwipeActionsType, {}, 3, []],
])('%s offers what can be done, with %j', (type, flags, count, texts) => {
  const shown = getSwipeActions(type, flags, count).map(
    ({text, disabled}) => `${text}${disabled ? ' (greyed)' : ''}`,
  );
  expect(shown).toEqual(texts);
});
