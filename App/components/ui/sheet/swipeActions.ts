import {
  ArrowLeft,
  Camera,
  Cart,
  ComparisonListCounter,
  type IconComponent,
  type IconProps,
  Person,
  Wish,
} from 'App/components/icons';
import {
  ArrowCancel,
  DoubleCopy,
  Download,
  Exit,
  Glass,
  Pencil,
  Transfer,
  Trash,
  Upload,
} from 'App/components/icons/actions';
import {CompareDelete, List} from 'App/components/icons/lists';
import {Gallery} from 'App/components/icons/media';
import {AddComment, Persons, UnknownPerson} from 'App/components/icons/people';
import {WishRemove} from 'App/components/icons/shop';
import {Checkmark, ClockIcon, Plus24} from 'App/components/icons/signs';
import type {SwipeActionFlags, SwipeActionsType} from 'App/store/sheets';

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
const comparison = ({inComparisonList}: SwipeActionFlags) =>
  inComparisonList
    ? action('Убрать из сравнения', CompareDelete)
    : action('Сравнить', ComparisonListCounter);
const wish = ({inWish}: SwipeActionFlags, remove: string, add: string) =>
  inWish ? action(remove, WishRemove) : action(add, Wish);

type GetActions = (
  flags: SwipeActionFlags,
  count: number,
) => readonly (SwipeAction | false | undefined)[];

/** A list of which callers offer the first few: as many as they have callbacks. */
const first =
  (...actions: SwipeAction[]): GetActions =>
  (_flags, count) =>
    actions.slice(0, count);

const getUnavailableCartItem = (flags: SwipeActionFlags) => [
  wish(flags, 'Удалить из избранного', 'Добавить в избранное'),
  action('Удалить из корзины', Trash),
];

const LISTS: Record<SwipeActionsType, GetActions> = {
  cartItem: flags => [
    flags.isSelectable &&
      action(flags.isSelected ? 'Снять отметку с товара' : 'Выбрать товар для заказа', Checkmark),
    ...getUnavailableCartItem(flags),
  ],
  unavailableСartItem: getUnavailableCartItem,
  cartActions: ({isSelectable, isSelected, isLoggedIn, disabled}) =>
    isSelectable
      ? [
          action(isSelected ? 'Снять отметки с товаров' : 'Выбрать все товары', Checkmark),
          isLoggedIn && {...action('Добавить в избранное выбранные товары', Wish), disabled},
          {...action('Удалить выбранные товары', Trash), disabled},
          action('Скачать список выбранных товаров\u00a0xls', Download),
        ]
      : [
          isLoggedIn && action('Добавить в избранное', Wish),
          action('Очистить корзину', Trash),
          action('Скачать список товаров xls', Download),
        ],
  arrivalItem: flags => [
    wish(flags, 'Убрать из избранного', 'В избранное'),
    action('Показать аналоги', List),
    action(flags.inWaitingList ? 'Убрать из листа ожидания' : 'В лист ожидания', ClockIcon, BIG),
    flags.withComparison && comparison(flags),
  ],
  list: flags => [action('Смотреть аналоги', Glass), comparison(flags)],
  wish: ({collectionId}) => [
    action('Выбрать товар', Checkmark),
    collectionId
      ? action('Перенести в другой список', Transfer)
      : action('Добавить в список', Plus24),
    action(collectionId ? 'Удалить из списка' : 'Удалить из избранного', Trash),
  ],
  wishCollection: ({withItems}) =>
    withItems
      ? [
          action('Выбрать товары', Checkmark),
          action('Изменить название списка', Pencil),
          action('Добавить товары в корзину', Cart),
          action('Удалить только список', Trash),
          action('Удалить список и товары', WishRemove),
        ]
      : [action('Изменить название списка', Pencil), action('Удалить список', Trash)],
  login: first(
    action('Войти в аккаунт', Exit),
    action('Зарегистрироваться', Person),
    action('Заказать без регистрации', UnknownPerson),
  ),
  claim: first(action('Отменить претензию', ArrowCancel)),
  claimedItem: first(action('Добавить комментарий', AddComment), action('Добавить фото', Upload)),
  JPActions: first(action('Оформить заказ', Cart), action('Добавить товары в СП', Persons)),
  wishList: first(action('Выбрать товары', Checkmark)),
  wishMassRemove: first(action('Из избранного', WishRemove), action('Только из списка', Trash)),
  wishMassAdd: first(
    action('Перенести', ArrowLeft, {style: {transform: [{rotate: '180deg'}]}}),
    action('Скопировать', DoubleCopy),
  ),
  profilePhoto: first(
    action('Снять на камеру', Camera),
    action('Выбрать из галереи', Gallery),
    action('Удалить фото', Trash),
  ),
};

export const getSwipeActions = (
  type: SwipeActionsType,
  flags: SwipeActionFlags,
  count: number,
): SwipeAction[] =>
  // The server names lists too, maybe some that are yet to come.
  Object.hasOwn(LISTS, type) ? LISTS[type](flags, count).filter(entry => !!entry) : [];
