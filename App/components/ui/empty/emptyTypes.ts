/*
 * Holds the texts, pictures, buttons and spacing of the empty pages as plain data, with one row
 * for each type of page. `EmptyData` looks up a row by its key, fills in defaults for the fields
 * that are left out, and turns the action names into press handlers. The keys of the table also
 * form the type that callers may pass, so a new row is usable as soon as it is added. Buttons and
 * small layouts that several rows need are constants, which rows refer to or spread.
 */
import {deviceConfig} from 'App/config/deviceConfig';
import type {Animations} from 'App/theme/Animations';
import type {Images} from 'App/theme/Images';
import type {ImageStyle, TextStyle, ViewStyle} from 'react-native';

/** Action of a button or link. `EmptyData` contains the functions. */
export type EmptyAction =
  | 'back'
  | 'cart'
  | 'catalogue'
  | 'catalogueFromCart'
  | 'issueReport'
  | 'login'
  | 'press'
  | 'pressOrCatalogue'
  | 'searchFromCart'
  | 'signUp'
  | 'submit';

/**
 * Describes a button as well as a link inside a description. The table `ACTIONS` in `EmptyData`
 * must have an entry for every action name, so a row can't name one that is unknown there.
 */
type Button = {title: string; action: EmptyAction};

/** Text, optionally with links in it. */
type EmptyDescription = string | (string | Button)[];

/**
 * All fields are optional. A row without a picture, description or button simply has no such part
 * on the page.
 */
export type EmptyConfig = {
  /**
   * Only the key is stored, and the compiler checks it. `Images` is imported as a type, so this
   * module doesn't load the pictures.
   */
  picture?: keyof typeof Images;
  /**
   * Has no effect on an animation, which has its own fixed height.
   */
  pictureStyle?: ImageStyle;
  /**
   * Plays in a loop without being started. Only `comparison` has one.
   */
  animation?: keyof typeof Animations;
  /**
   * Left out only by `waitingPayment`, which gets its title from the props.
   */
  title?: string;
  /**
   * The parts of a list are joined without a separator, so the spaces around a link must be in the
   * texts themselves, as in ` напишите `.
   */
  description?: EmptyDescription;
  button?: Button;
  /**
   * Drawn as plain text below the main button. It doesn't depend on that button: each of the two
   * appears if its own action has a handler.
   */
  textButton?: Button;
  /** Makes the component as high as its content. Otherwise it fills most of the window. */
  fitsContent?: boolean;
  /**
   * Colours only the block with the content. The scroll view around it keeps the normal
   * background.
   */
  isGrey?: boolean;
  /**
   * Space below the title. The default applies only if this is missing, so 0 is a valid value that
   * removes the space.
   */
  titleGap?: number;
  /**
   * Space below the description, 30 if left out. It is the margin of the description itself, so it
   * has no effect in a row without one.
   */
  descriptionGap?: number;
  /**
   * Applied after `descriptionGap`, so a `marginBottom` in here would win over it.
   */
  descriptionStyle?: TextStyle;
  /**
   * Added to the accent colour that links have. `search` uses it to make its links bolder.
   */
  linkStyle?: TextStyle;
  /**
   * Applied after the standard padding of the layout, to the view that holds the title, the
   * description and the buttons. `cart` uses it for its own spacing above and below.
   */
  textsStyle?: ViewStyle;
  /**
   * Affects only the main button, not `textButton`. A value of 0 counts as not set.
   */
  buttonWidth?: number;
};

/**
 * Read once when the module loads, so the sizes that depend on it don't change while the app runs.
 */
const {isTablet} = deviceConfig;

/**
 * Replaces the width, height and bottom margin of the default picture style, so the picture is no
 * longer 1.5 times as wide as high and its margin drops from 24 to 8.
 */
const square = (size: number): ImageStyle => ({width: size, height: size, marginBottom: 8});
/**
 * On a phone, the picture is 172 by 172 instead of the default 234 by 156.
 */
const LARGE_SQUARE = square(isTablet ? 264 : 172);
/**
 * Equal to `LARGE_SQUARE` on a phone, but doesn't grow on a tablet. `profilePromoCodes` uses it,
 * while the otherwise similar `profilePromoAndDiscounts` uses the large one.
 */
const FIXED_SQUARE = square(172);

/**
 * Needs nothing from the caller, because the action `catalogue` has its own function. The button
 * is therefore shown wherever a row uses it.
 */
const CATALOGUE: Button = {title: 'Перейти в каталог', action: 'catalogue'};
/**
 * Differs from `CATALOGUE` only in its title.
 */
const SHOPPING: Button = {title: 'К покупкам', action: 'catalogue'};
/**
 * The action `submit` calls the caller's `onSubmit`, not `onPress`. A screen that shows such a row
 * has to pass that prop for the filters to be reset.
 */
const RESET_FILTERS: Button = {title: 'Сбросить фильтры', action: 'submit'};
/**
 * The action `press` returns the caller's `onPress`, so the button appears only on screens that
 * pass it.
 */
const RESET_QUERY: Button = {title: 'Сбросить запрос', action: 'press'};
/**
 * Same action as `RESET_QUERY` with another title, so it depends on `onPress` in the same way.
 */
const RESET_SEARCH: Button = {title: 'Сбросить поиск', action: 'press'};
/**
 * Opens the cart with the shared function `openCart`, so the caller passes no handler.
 */
const TO_CART: Button = {title: 'Вернуться в корзину', action: 'cart'};
/**
 * Spread into a row, this fills both `button` and `textButton`. The row `cart` takes only the
 * sign-in part and shows it as its text button, because its main button leads to the catalogue.
 * Without `as const`, each `action` would be a plain `string` and the rows would no longer match
 * `EmptyConfig`.
 */
const SIGN_IN = {
  button: {title: 'Войти', action: 'login'},
  textButton: {title: 'Зарегистрироваться', action: 'signUp'},
} as const;

/** Small layout without a picture, for lists that have their own header. */
const SHORT = {fitsContent: true, titleGap: 4, descriptionGap: 20} as const;
/**
 * Makes a long description 410 narrower on a tablet, 205 on each side. On a phone, the margins are
 * 0 and the text keeps the full width.
 */
const NARROW_ON_TABLET: TextStyle = {marginHorizontal: isTablet ? 205 : 0};
/**
 * Title of three rows that differ only in their button: `similar` leads to the cart,
 * `similarItemList` goes back, and `similarWaitingList` has none.
 */
const NO_ANALOGUES = 'Очень жаль, но мы не нашли аналогов для этого товара.';
/**
 * Used by `noMatchingProducts`, which has no button, and by `emptyItemsWithThisFilters`, which can
 * reset the filters.
 */
const TRY_OTHERS = 'Попробуйте изменить условия поиска или поискать в другой категории';

/**
 * `satisfies` checks every row against `EmptyConfig` but keeps the exact keys. Annotating the
 * constant as `Record<string, EmptyConfig>` would check the rows too, but the keys would become
 * plain strings and `EmptyDataType` would accept any text. In a row that spreads a constant such
 * as `SHORT` at its end, the spread values win over fields of the same name above it, so an
 * exception has to be written after the spread.
 */
export const emptyTypes = {
  cart: {
    picture: 'emptyCart',
    pictureStyle: {width: 100, height: 74},
    title: 'В корзине пока пусто',
    description: [
      'Выберите товары в каталоге или\u00a0воспользуйтесь',
      {title: ' поиском', action: 'searchFromCart'},
    ],
    button: {title: 'В каталог', action: 'catalogueFromCart'},
    textButton: SIGN_IN.button,
    titleGap: 4,
    descriptionGap: 20,
    textsStyle: {paddingTop: 17, marginBottom: 16},
  },
  reviews: {
    picture: 'nothingFound',
    title: 'У товара пока нет отзывов',
    description: 'Оставьте отзыв о заказанном товаре, и другие покупатели будут вам благодарны',
    button: {title: 'Написать отзыв', action: 'submit'},
    descriptionStyle: NARROW_ON_TABLET,
  },
  questions: {
    picture: 'successReview',
    title: 'Задайте вопрос о товаре',
    description: 'Служба поддержки ответит вам в ближайшее время',
    button: {title: 'Написать вопрос', action: 'submit'},
  },
  wish: {
    title: 'В избранном пока пусто',
    description: 'Перейдите в каталог, чтобы добавить товары в избранное',
    button: CATALOGUE,
    ...SHORT,
  },
  emptyWishSearch: {
    picture: 'nothingFound',
    title: 'Ничего не найдено',
    description:
      'В избранном мы не нашли товаров, подходящих под ваш запрос, но возможно вы найдёте что-то в каталоге?',
    button: CATALOGUE,
  },
  emtpyWishNotFound: {
    title: 'Ничего не найдено',
    description: 'Мы не нашли товаров, подходящих под ваш запрос',
    button: RESET_SEARCH,
    fitsContent: true,
  },
  emtpyClaimOrderNotFound: {
    picture: 'nothingFound',
    title: 'Ничего не найдено',
    description: 'Мы не нашли заказ, подходящий под ваш запрос',
    button: RESET_QUERY,
  },
  promotions: {
    picture: 'nothingFound',
    title: 'В разделе закончились акции',
    description: 'Но не грустите! У нас много выгодных предложений. Посмотрите другие разделы.',
    fitsContent: true,
  },
  refundCounterparties: {
    picture: 'nothingFound',
    title: 'Здесь пока ничего нет',
    description: 'Деньги можно вернуть после первого оплаченного заказа',
  },
  refundSuccess: {
    picture: 'refundSuccess',
    pictureStyle: LARGE_SQUARE,
    title: 'Заявка на\u00a0возврат средств отправлена!',
    description: 'Мы\u00a0рассмотрим её\u00a0в\u00a0течение десяти рабочих дней',
    button: {title: 'Понятно', action: 'press'},
  },
  search: {
    title: 'Ничего не нашлось',
    description: [
      'Попробуйте изменить запрос или',
      {title: ' вернитесь в каталог', action: 'catalogue'},
      '. Если нужного товара нет в магазине,',
      {title: ' напишите ', action: 'issueReport'},
      'нам.',
    ],
    linkStyle: {fontWeight: '600'},
  },
  profile: {
    picture: 'emptyProfile',
    pictureStyle: LARGE_SQUARE,
    title: 'Вы ещё не авторизовались',
    description:
      'Войдите в аккаунт или зарегистрируйтесь, чтобы получить доступ к информации о заказах, избранному, настройке уведомлений и многому другому!',
    ...SIGN_IN,
    fitsContent: true,
    buttonWidth: 170,
    descriptionGap: 24,
  },
  profilePromoCodes: {
    picture: 'profilePromoCodes',
    pictureStyle: FIXED_SQUARE,
    title: 'У вас пока нет промокодов',
    description: 'Они обязательно появятся, попробуйте заглянуть позже',
    button: SHOPPING,
    fitsContent: true,
    descriptionGap: 24,
  },
  profilePromoAndDiscounts: {
    picture: 'profilePromoCodes',
    pictureStyle: LARGE_SQUARE,
    title: 'У вас пока нет скидок и\u00a0промокодов',
    description: 'Они обязательно появятся, попробуйте заглянуть позже',
    button: SHOPPING,
    descriptionGap: 24,
  },
  emptyItemsInCity: {
    picture: 'nothingFound',
    title: 'Упс, для этого города данный сегмент товаров недоступен',
    button: {title: 'Назад в каталог', action: 'pressOrCatalogue'},
  },
  noMatchingProducts: {
    picture: 'nothingFound',
    title: 'Нет подходящих товаров',
    description: TRY_OTHERS,
  },
  emptyBarcode: {
    picture: 'nothingFound',
    title: 'Мы не нашли коробки и товары с таким штрихкодом',
  },
  emptyItemsWithFiltersWish: {
    title: 'Нет подходящих товаров',
    description: 'Попробуйте изменить условия отбора в фильтрах',
    button: RESET_FILTERS,
    ...SHORT,
  },
  emptyItemsWithThisFilters: {
    picture: 'nothingFound',
    title: 'Нет подходящих товаров',
    description: TRY_OTHERS,
    button: RESET_FILTERS,
    fitsContent: true,
  },
  jp: {
    picture: 'nothingFound',
    title: 'Здесь пока пусто',
    description: 'Скоро вам начнут поступать заявки от участников СП.',
    fitsContent: true,
  },
  jpFiltered: {
    picture: 'nothingFound',
    title: 'Таких заявок нет',
    button: {title: 'Показать все заявки', action: 'press'},
    fitsContent: true,
  },
  wishCollections: {
    title: 'Список пока пуст',
    description:
      'Перенесите товары из других списков или перейдите в каталог, чтобы добавить новые товары',
    button: CATALOGUE,
    ...SHORT,
  },
  similar: {picture: 'nothingFound', title: NO_ANALOGUES, button: TO_CART},
  similarWaitingList: {picture: 'nothingFound', title: NO_ANALOGUES},
  similarItemList: {
    picture: 'nothingFound',
    title: NO_ANALOGUES,
    button: {title: 'Вернуться в каталог', action: 'back'},
  },
  createReview: {
    picture: 'nothingFound',
    title: 'Вы не приобретали этот товар',
    description:
      'Мы не нашли этот товар среди ваших покупок. Вы можете оставлять отзывы только к тем товарам, которые купили на Тавимарт',
    button: {title: 'Понятно', action: 'back'},
    descriptionStyle: NARROW_ON_TABLET,
  },
  pickupPoint: {picture: 'nothingFound', title: 'Пункты не найдены'},
  accessories: {
    picture: 'nothingFound',
    title: 'Очень жаль, но мы не нашли, что\u00a0порекомендовать к\u00a0этому\u00a0товару',
    button: TO_CART,
  },
  userReviews: {
    title: 'Здесь будут ваши отзывы на товары',
    description: 'Совершите покупку, чтобы вам было о чём рассказать :)',
    button: CATALOGUE,
    isGrey: true,
  },
  /** The user has bought items that they can review. */
  userReviewsWaiting: {
    title: 'Вы ещё не оставляли отзывов',
    description:
      'Поделитесь мнением о товарах, которые приобрели, и помогите другим сделать правильный выбор.',
    isGrey: true,
  },
  userQuestions: {
    title: 'Вы ещё не писали вопросов',
    description: 'Вы можете задать любой интересующий вопрос по товару.',
    isGrey: true,
  },
  comparison: {
    animation: 'emptyComparison',
    title: 'Тут пока ничего нет',
    description: 'Перейдите в каталог и добавьте нужные товары в сравнение.',
    button: CATALOGUE,
  },
  pickup: {
    picture: 'emptyPickup',
    title: 'Нет данных об этом пункте самовывоза',
    description: 'Подробности о месте получения посылки уточняйте у вашего менеджера',
    button: {title: 'Всё понятно', action: 'back'},
  },
  emptyPromotion: {
    picture: 'emptyPromotion',
    pictureStyle: {height: 268, width: 402, marginBottom: 0},
    title: 'Акция уже закончилась',
    description:
      'Но не грустите! У нас много других выгодных предложений! Вы наверняка найдете что-то интересное для себя.',
  },
  nothingFound: {
    picture: 'nothingFound',
    title: 'Ошибка 404',
    description: 'Неправильно набран адрес или такой страницы не существует.',
  },
  unAuthUserWish: {
    title: 'Войдите в аккаунт\nдля просмотра избранного',
    ...SIGN_IN,
    fitsContent: true,
    titleGap: 20,
  },
  emptyClaimItemNotFound: {
    picture: 'nothingFound',
    title: 'Ничего не найдено',
    description: 'Мы не нашли товар, подходящий под ваш запрос',
    button: RESET_QUERY,
  },
  emptyOrders: {
    picture: 'nothingFound',
    title: 'Здесь пока ничего нет',
    description: 'Когда вы закажете первый товар, тут появится информация о нём',
    button: SHOPPING,
  },
  emptyClaimOrders: {
    picture: 'nothingFound',
    title: 'Здесь пока ничего нет',
    description: 'Чтобы сервис стал доступен, сначала сделайте заказ',
  },
  /** The screen passes the title and the description. */
  waitingPayment: {picture: 'bankCards', button: {title: 'Перейти к заказу', action: 'press'}},
  pickupPointQuery: {
    title: 'Пункты не найдены',
    description: 'Измените параметры поиска',
    button: {title: 'Сбросить параметры поиска', action: 'press'},
    fitsContent: true,
  },
  unAuthOrder: {
    picture: 'wish',
    title: 'Войдите в учетную запись',
    description: 'Для просмотра информации о заказе требуется войти в аккаунт',
    ...SIGN_IN,
  },
  emptyClaimList: {
    picture: 'nothingFound',
    title: 'Здесь пока ничего нет',
    description: 'Когда вы оформите первую претензию, здесь появится информация о ней',
    button: {title: 'Оформить претензию', action: 'press'},
  },
  assembling: {
    picture: 'assembling',
    title: 'Услуга сборки мебели',
    description:
      'Хотите, чтобы мебель прослужила долго?\nЗакажите сборку у профессионалов!\nНаш менеджер свяжется с вами и обсудит все детали заказа. Он сообщит предварительную сметную стоимость работ и обсудит с вами нюансы монтажа мебели. Расскажет о гарантии на услуги сборки.',
    button: {title: 'Оформить услугу', action: 'press'},
  },
  analogues: {
    picture: 'nothingFound',
    title: 'Не нашли аналогов, товар уникален 🙂',
    button: {title: 'Вернуться', action: 'back'},
  },
  legalEntityCategory: {
    title: 'Войдите как юрлицо или ИП',
    description:
      'Мы продаём товары для курения только юрлицам и\u00a0ИП в\u00a0соответствии с Федеральным законом от\u00a023\u00a0февраля 2013 г. N 15-ФЗ «Об\u00a0охране здоровья граждан от\u00a0воздействия окружающего табачного дыма, последствий потребления табака или потребления никотиносодержащей продукции»',
    ...SIGN_IN,
    buttonWidth: 170,
    descriptionGap: 24,
  },
  trademarkSearch: {title: 'Ничего не найдено', button: RESET_SEARCH},
  citySearch: {title: 'Такого города нет', button: RESET_SEARCH},
} satisfies Record<string, EmptyConfig>;

/**
 * Derived from the table, so the two can't drift apart. A misspelt or removed type is a compile
 * error at the caller, and the lookup in `EmptyData` needs no fallback for an unknown key.
 */
export type EmptyDataType = keyof typeof emptyTypes;
