/*
 * Turns a menu type and some flags into the list of actions that a sheet shows, each with its
 * text, icon and `onPress`. The menus live in two tables: `MENUS` holds functions that build a
 * menu from the flags, and `CALLBACK_MENUS` holds fixed menus. `getSwipeActions` searches the
 * fixed table first, then the other one, and `addCallbacks` joins the menu it gets with the
 * callbacks that have the same keys. `ActionKeys` is derived from both tables, so a new menu or
 * action changes the accepted `type` and `actions` without a separate list of names.
 */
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
import {lookUp} from 'App/helpers/collections';

type SwipeAction = {
  text: string;
  Icon: IconComponent;
  iconProps?: IconProps;
  disabled?: boolean;
};

/** State that the labels, icons and number of actions depend on. */
type SwipeActionFlags = {
  inWish?: boolean;
  /** Whether the item is selected. In the cart's own menu: whether all items are. */
  isSelected?: boolean;
  /**
   * Shows `toggleSelection` in the two cart menus. In `cartActions` it also switches the other
   * actions from the whole cart to the selected items.
   */
  isSelectable?: boolean;
  isLoggedIn?: boolean;
  /** Disables the actions that need selected items. */
  disabled?: boolean;
  inWaitingList?: boolean;
  inComparisonList?: boolean;
  /**
   * Read only by `arrivalItem`. The `list` menu offers the comparison without it.
   */
  withComparison?: boolean;
  /** Set if the open wish list is one of the user's own collections. */
  collectionId?: number | string | null;
  /** Whether the collection contains items. */
  withItems?: boolean;
};

/** Actions of a menu by key, in display order. Falsy actions are hidden. */
type SwipeMenu = Readonly<Record<string, SwipeAction | false | undefined>>;

/**
 * Leaves `disabled` unset. An action that can be disabled spreads the result and adds the flag, as
 * in `cartActions`.
 */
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
/**
 * The text and icon tell what a press will do, not the current state. The menus word this
 * differently, so each passes its own texts, the one for removing first.
 */
const wish = ({inWish}: SwipeActionFlags, remove: string, add: string) =>
  inWish ? action(remove, WishRemove) : action(add, Wish);

/**
 * Both cart item menus use this. An unavailable item gets nothing else, so it can't be selected
 * for an order.
 */
const getUnavailableCartItem = (flags: SwipeActionFlags) => ({
  toggleWish: wish(flags, 'Удалить из избранного', 'Добавить в избранное'),
  remove: action('Удалить из корзины', Trash),
});

/**
 * `satisfies` checks each menu but keeps its exact keys, which `ActionKeys` needs. An annotation
 * with `Record` would widen them to `string`.
 */
const MENUS = {
  cartItem: flags => ({
    toggleSelection:
      flags.isSelectable &&
      action(flags.isSelected ? 'Снять отметку с товара' : 'Выбрать товар для заказа', Checkmark),
    ...getUnavailableCartItem(flags),
  }),
  // The "С" is a Cyrillic letter, because the server sends the name like this.
  unavailableСartItem: getUnavailableCartItem,
  // With `isSelectable` and `disabled` set but `isLoggedIn` unset, the menu has three actions:
  // `toggleSelection`, a disabled `remove` and `download`. Without `isSelectable`, `disabled` has
  // no effect.
  cartActions: ({isSelectable, isSelected, isLoggedIn, disabled}) => ({
    toggleSelection:
      isSelectable &&
      action(isSelected ? 'Снять отметки с товаров' : 'Выбрать все товары', Checkmark),
    addToWishes:
      isLoggedIn &&
      (isSelectable
        ? {...action('Добавить в избранное выбранные товары', Wish), disabled}
        : action('Добавить в избранное', Wish)),
    remove: isSelectable
      ? {...action('Удалить выбранные товары', Trash), disabled}
      : action('Очистить корзину', Trash),
    download: action(
      isSelectable ? 'Скачать список выбранных товаров\u00a0xls' : 'Скачать список товаров xls',
      Download,
    ),
  }),
  arrivalItem: flags => ({
    toggleWish: wish(flags, 'Убрать из избранного', 'В избранное'),
    showAnalogues: action('Показать аналоги', List),
    toggleWaiting: action(
      flags.inWaitingList ? 'Убрать из листа ожидания' : 'В лист ожидания',
      ClockIcon,
      BIG,
    ),
    toggleComparison: flags.withComparison && comparison(flags),
  }),
  list: flags => ({
    showAnalogues: action('Смотреть аналоги', Glass),
    toggleComparison: comparison(flags),
  }),
  // The keys stay the same with and without a collection, so the callbacks for `addToCollection`
  // and `remove` must handle both meanings. An id of 0 counts as no collection.
  wish: ({collectionId}) => ({
    select: action('Выбрать товар', Checkmark),
    addToCollection: collectionId
      ? action('Перенести в другой список', Transfer)
      : action('Добавить в список', Plus24),
    remove: action(collectionId ? 'Удалить из списка' : 'Удалить из избранного', Trash),
  }),
  // An empty collection keeps two of the five actions, `rename` and `removeCollection`.
  wishCollection: ({withItems}) => ({
    select: withItems && action('Выбрать товары', Checkmark),
    rename: action('Изменить название списка', Pencil),
    addToCart: withItems && action('Добавить товары в корзину', Cart),
    removeCollection: action(withItems ? 'Удалить только список' : 'Удалить список', Trash),
    removeWithItems: withItems && action('Удалить список и товары', WishRemove),
  }),
} satisfies Record<string, (flags: SwipeActionFlags) => SwipeMenu>;

/** Menus that hide actions without a callback. */
const CALLBACK_MENUS = {
  login: {
    signIn: action('Войти в аккаунт', Exit),
    signUp: action('Зарегистрироваться', Person),
    orderAsGuest: action('Заказать без регистрации', UnknownPerson),
  },
  claim: {cancel: action('Отменить претензию', ArrowCancel)},
  claimedItem: {
    addComment: action('Добавить комментарий', AddComment),
    addPhoto: action('Добавить фото', Upload),
  },
  JPActions: {
    order: action('Оформить заказ', Cart),
    addToPurchase: action('Добавить товары в СП', Persons),
  },
  wishList: {select: action('Выбрать товары', Checkmark)},
  wishMassRemove: {
    removeFromWishes: action('Из избранного', WishRemove),
    removeFromCollection: action('Только из списка', Trash),
  },
  wishMassAdd: {
    move: action('Перенести', ArrowLeft, {style: {transform: [{rotate: '180deg'}]}}),
    copy: action('Скопировать', DoubleCopy),
  },
  profilePhoto: {
    takePhoto: action('Снять на камеру', Camera),
    choosePhoto: action('Выбрать из галереи', Gallery),
    remove: action('Удалить фото', Trash),
  },
} satisfies Record<string, SwipeMenu>;

/**
 * Maps each menu type to the union of its action keys, for example `claim` to `'cancel'`. Entries
 * in `MENUS` are functions, so their keys come from the return type.
 */
type ActionKeys = {[Type in keyof typeof MENUS]: keyof ReturnType<(typeof MENUS)[Type]>} & {
  [Type in keyof typeof CALLBACK_MENUS]: keyof (typeof CALLBACK_MENUS)[Type];
};

export type SwipeActionsType = keyof ActionKeys;

/**
 * The value may be undefined but the key is required, so a caller must mention each action of the
 * menu, even one that it leaves without a callback.
 */
type SwipeCallbacks<Key extends string = string> = Readonly<Record<Key, (() => void) | undefined>>;

export type SwipeActionList = SwipeActionFlags &
  {
    /**
     * Indexing the mapped type by its own keys makes a union with one member per menu, so `type`
     * decides which callbacks are accepted.
     */
    [Type in SwipeActionsType]: {type: Type; actions: SwipeCallbacks<ActionKeys[Type]>};
  }[SwipeActionsType];

/**
 * Keeps the order of the menu's keys and drops falsy entries. An entry without a callback stays,
 * with `onPress` undefined, and the caller decides whether to hide it.
 */
const addCallbacks = (menu: SwipeMenu, callbacks: SwipeCallbacks) =>
  Object.entries(menu).flatMap(([key, entry]) =>
    entry ? {...entry, onPress: callbacks[key]} : [],
  );

/**
 * Returns the visible actions of a menu with their callbacks. In some menus, actions without a
 * callback are hidden.
 */
export const getSwipeActions = ({type, actions, ...flags}: SwipeActionList) => {
  // If the server opens the menu, there are no callbacks, and this app version may not know the
  // type.
  const callbacks: SwipeCallbacks = actions ?? {};
  const callbackMenu: SwipeMenu | undefined = lookUp(CALLBACK_MENUS, type);
  if (callbackMenu) {
    // The flags play no part here. Without any callbacks, the result is an empty list.
    return addCallbacks(callbackMenu, callbacks).filter(({onPress}) => onPress);
  }
  // These actions stay visible without a callback. An unknown type falls back to an empty menu and
  // so gives an empty list.
  const menu = lookUp(MENUS, type)?.(flags) ?? {};
  return addCallbacks(menu, callbacks);
};
