import {
  ArrowLeft,
  Cart,
  ComparisonListCounter,
  type IconComponent,
  type IconProps,
  Person,
  Wish,
} from 'App/components/icons';
import {
  DoubleCopy,
  Download,
  Exit,
  Glass,
  Pencil,
  Transfer,
  Trash,
} from 'App/components/icons/actions';
import {CompareDelete, List} from 'App/components/icons/lists';
import {Persons, UnknownPerson} from 'App/components/icons/people';
import {WishRemove} from 'App/components/icons/shop';
import {Checkmark, ClockIcon, Plus24} from 'App/components/icons/signs';

/** What the lists' texts, icons and lengths depend on. */
export type SwipeActionFlags = {
  inWish?: boolean;
  /** The item is selected; in the cart's own menu: all of them. */
  isSelected?: boolean;
  isSelectable?: boolean;
  isLoggedIn?: boolean;
  /** Greys out what needs selected items. */
  disabled?: boolean;
  inWaitingList?: boolean;
  inComparisonList?: boolean;
  withComparison?: boolean;
  /** The wish list on screen is one of the user's own. */
  collectionId?: number | string | null;
  withItems?: boolean;
};

type SwipeAction = {
  text: string;
  Icon: IconComponent;
  iconProps?: IconProps;
  disabled?: boolean;
};

const action = (text: string, Icon: IconComponent, iconProps?: IconProps): SwipeAction => ({
  text,
  Icon,
  iconProps,
});

const BIG = {size: 24};
const checkmark = (text: string) => action(text, Checkmark, {style: {marginTop: 0}});
const comparison = ({inComparisonList}: SwipeActionFlags) =>
  inComparisonList
    ? action('Убрать из сравнения', CompareDelete)
    : action('Сравнить', ComparisonListCounter);
const wish = ({inWish}: SwipeActionFlags, remove: string, add: string) =>
  inWish ? action(remove, WishRemove) : action(add, Wish);

const getUnavailableCartItem = (flags: SwipeActionFlags) => [
  wish(flags, 'Удалить из избранного', 'Добавить в избранное'),
  action('Удалить из корзины', Trash),
];

/** Lists that the state of what they act on shapes. */
const SHAPED = {
  cartItem: (flags: SwipeActionFlags) => [
    flags.isSelectable &&
      checkmark(flags.isSelected ? 'Снять отметку с товара' : 'Выбрать товар для заказа'),
    ...getUnavailableCartItem(flags),
  ],
  // Callers know it by this name: its "С" is the Cyrillic letter.
  unavailableСartItem: getUnavailableCartItem,
  cartActions: ({isSelectable, isSelected, isLoggedIn, disabled}: SwipeActionFlags) =>
    isSelectable
      ? [
          checkmark(isSelected ? 'Снять отметки с товаров' : 'Выбрать все товары'),
          isLoggedIn && {...action('Добавить в избранное выбранные товары', Wish), disabled},
          {...action('Удалить выбранные товары', Trash), disabled},
          action('Скачать список выбранных товаров\u00a0xls', Download),
        ]
      : [
          isLoggedIn && action('Добавить в избранное', Wish),
          action('Очистить корзину', Trash),
          action('Скачать список товаров xls', Download),
        ],
  arrivalItem: (flags: SwipeActionFlags) => [
    wish(flags, 'Убрать из избранного', 'В избранное'),
    action('Показать аналоги', List),
    action(flags.inWaitingList ? 'Убрать из листа ожидания' : 'В лист ожидания', ClockIcon, BIG),
    flags.withComparison && comparison(flags),
  ],
  list: (flags: SwipeActionFlags) => [action('Смотреть аналоги', Glass), comparison(flags)],
  wish: ({collectionId}: SwipeActionFlags) => [
    checkmark('Выбрать товар'),
    collectionId
      ? action('Перенести в другой список', Transfer)
      : action('Добавить в список', Plus24),
    action(collectionId ? 'Удалить из списка' : 'Удалить из избранного', Trash),
  ],
  wishCollection: ({withItems}: SwipeActionFlags) =>
    withItems
      ? [
          checkmark('Выбрать товары'),
          action('Изменить название списка', Pencil),
          action('Добавить товары в корзину', Cart),
          action('Удалить только список', Trash),
          action('Удалить список и товары', WishRemove),
        ]
      : [action('Изменить название списка', Pencil), action('Удалить список', Trash)],
};

/** Lists of which callers offer the first few: as many as they have callbacks. */
const FIXED = {
  login: [
    action('Войти в аккаунт', Exit),
    action('Зарегистрироваться', Person),
    action('Заказать без регистрации', UnknownPerson),
  ],
  JPActions: [action('Оформить заказ', Cart), action('Добавить товары в СП', Persons)],
  wishList: [checkmark('Выбрать товары')],
  wishMassRemove: [action('Из избранного', WishRemove), action('Только из списка', Trash)],
  wishMassAdd: [
    action('Перенести', ArrowLeft, {style: {transform: [{rotate: '180deg'}]}}),
    action('Скопировать', DoubleCopy),
  ],
};

export type SwipeActionsType = keyof typeof SHAPED | keyof typeof FIXED;

const has = <Table extends object>(table: Table, key: PropertyKey): key is keyof Table =>
  Object.hasOwn(table, key);

export const getSwipeActions = (
  type: SwipeActionsType,
  flags: SwipeActionFlags,
  count: number,
): SwipeAction[] => {
  if (has(SHAPED, type)) {
    return SHAPED[type](flags).filter(entry => !!entry);
  }
  return has(FIXED, type) ? FIXED[type].slice(0, count) : [];
};
