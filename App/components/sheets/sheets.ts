/*
 * Maps the name of each sheet to the component that fills it and to the options it opens with by
 * default. The mapped type over `SheetName` keeps the table complete: a name without an entry
 * doesn't compile, and neither does an entry under an unknown name. Components are wrapped in
 * `lazyComponent` around a dynamic import, so that reading this table doesn't load the screens
 * behind it. Several entries may import one module and pick different exports, as those from
 * `./plainSheets` do. The title, full-screen mode and header settings are kept here, next to the
 * component, so that callers needn't repeat them.
 */
import {lazyComponent} from 'App/helpers/lazyComponent';
import type {SheetName, SheetOptions, SheetParams} from 'App/store/sheets';
import {getTheme} from 'App/theme/theme';
import type {ComponentType} from 'react';

/**
 * `Params` are the props of the content. `SHEETS` fills in `SheetParams[Name]`, so each component
 * is checked against the params of its own sheet, and a change of these params shows up here as a
 * type error. `load` resolves to `unknown`, so a caller can wait for the code but learns nothing
 * from the result. Leave `options` out if a sheet has no defaults: `Text` has none, while `Picker`
 * sets only a title and `Filters` sets three flags but no title.
 */
type Sheet<Params> = {
  /** Loads lazily: when the sheet first opens, or earlier if `load` is called. */
  Content: ComponentType<Params> & {load: () => Promise<unknown>};
  /** Defaults. `showSwipeModal` can override them. */
  options?: SheetOptions;
};

/**
 * The options below are a plain constant, not a hook, so they can't ask which mode is active. Both
 * themes are therefore read once, when this module is evaluated, and the options carry the colours
 * of both modes side by side. The argument of `getTheme` tells whether the mode is dark.
 */
const light = getTheme(false);
/**
 * Used only for the keys that have `dark` in their name. When you add a themed colour to the light
 * styles below, add its counterpart from this theme to the matching dark styles too, since the two
 * sets are written out by hand.
 */
const dark = getTheme(true);

/**
 * Must stay above `SHEETS`, which reads it while this module is being evaluated: a `const` that is
 * read before its own line throws an error. The `Wholesale` entry refers to this very object and
 * not to a copy, so a change of it at runtime would also change the defaults of that sheet.
 * `darkHeaderStyles` names only the border colour, because the margin and the border width are the
 * same in both modes. The bottom border separates the header from the content, and `marginBottom:
 * 0` adds no gap below that line.
 */
export const WHOLESALE_MODAL_PARAMS: SheetOptions = {
  titleModal: 'Оптовые цены и скидки',
  headerDescription: 'для юрлиц и ИП',
  isFullScreen: true,
  headerStyles: {marginBottom: 0, borderBottomWidth: 1, borderBottomColor: light.barBorder},
  darkHeaderStyles: {borderBottomColor: dark.barBorder},
  headerDescriptionStyle: {color: light.text},
  headerDescriptionDarkStyle: {color: dark.text},
};

/** Contents of all sheets that `showSwipeModal` can open. */
export const SHEETS: {[Name in SheetName]: Sheet<SheetParams[Name]>} = {
  Text: {Content: lazyComponent(async () => (await import('./plainSheets')).TextSheet)},
  HtmlView: {Content: lazyComponent(async () => (await import('./plainSheets')).HtmlSheet)},
  TextWithLinks: {
    Content: lazyComponent(async () => (await import('./plainSheets')).TextWithLinksSheet),
  },
  TemplateText: {
    Content: lazyComponent(async () => (await import('./plainSheets')).TemplateTextSheet),
  },
  Picker: {
    Content: lazyComponent(async () => (await import('./plainSheets')).PickerSheet),
    options: {titleModal: 'Выберите действие'},
  },
  Confirmation: {
    Content: lazyComponent(async () => (await import('./plainSheets')).ConfirmationSheet),
  },
  Block: {
    Content: lazyComponent(
      async () => (await import('App/components/blocks/BlockSheet')).BlockSheet,
    ),
  },
  Handlers: {
    Content: lazyComponent(
      async () => (await import('App/components/handlers/HandlersSheet')).HandlersSheet,
    ),
    options: {titleModal: 'Выберите действие'},
  },
  PickupCode: {
    Content: lazyComponent(
      async () => (await import('App/components/order/PickupCode')).PickupCodeSheet,
    ),
    options: {titleModal: 'Получение заказа', coverScreen: true},
  },
  OrderItems: {
    Content: lazyComponent(
      async () => (await import('App/components/claim/OrderItems')).OrderItems,
    ),
    options: {titleModal: 'Товары в заказе', isFullScreen: true},
  },
  PackedOrder: {
    Content: lazyComponent(
      async () => (await import('App/components/order/PackedOrder')).PackedOrder,
    ),
  },
  OrderCancel: {
    Content: lazyComponent(
      async () => (await import('App/components/order/OrderCancelModal')).OrderCancelModal,
    ),
  },
  PurchaseInfo: {
    Content: lazyComponent(async () => (await import('App/components/jp/InfoPage')).InfoPage),
    options: {titleModal: 'Информация', isFullScreen: true},
  },
  PurchaseOrder: {
    Content: lazyComponent(
      async () => (await import('App/components/jp/PurchaseOrder')).PurchaseOrder,
    ),
    options: {titleModal: 'Заявки в заказе', isFullScreen: true},
  },
  DeclineRequest: {
    Content: lazyComponent(
      async () => (await import('App/components/jp/DeclineRequest')).DeclineRequest,
    ),
    options: {titleModal: 'Отменить заявку?'},
  },
  ChangePayment: {
    Content: lazyComponent(
      async () => (await import('App/components/payment/ChangePaymentModal')).ChangePaymentModal,
    ),
    options: {titleModal: 'Способы оплаты'},
  },
  RefundSent: {
    Content: lazyComponent(
      async () => (await import('App/components/refunds/RefundSent')).RefundSent,
    ),
    options: {coverScreen: true},
  },
  Manager: {
    Content: lazyComponent(
      async () => (await import('App/components/profile/ManagerModal')).ManagerModal,
    ),
  },
  Messengers: {
    Content: lazyComponent(
      async () => (await import('App/components/profile/ConsultantModal')).ConsultantModal,
    ),
    options: {titleModal: 'Консультант'},
  },
  Currency: {
    Content: lazyComponent(
      async () => (await import('App/components/profile/CurrencyModal')).CurrencyModal,
    ),
    options: {titleModal: 'Валюта', isFullScreen: true},
  },
  ColorScheme: {
    Content: lazyComponent(
      async () => (await import('App/components/profile/ColorSchemeModal')).ColorSchemeModal,
    ),
    options: {titleModal: 'Цветовая тема'},
  },
  BuyOut: {
    Content: lazyComponent(
      async () => (await import('App/components/profile/BuyOutModal')).BuyOutModal,
    ),
  },
  Welcome: {
    Content: lazyComponent(async () => (await import('App/components/auth/Welcome')).Welcome),
  },
  Wholesale: {
    Content: lazyComponent(
      async () => (await import('./WholesaleModalContent')).WholesaleModalContent,
    ),
    options: WHOLESALE_MODAL_PARAMS,
  },
  MinimumSum: {
    Content: lazyComponent(async () => (await import('App/components/cart/cartSheets')).MinimumSum),
  },
  CheckoutFailure: {
    Content: lazyComponent(
      async () => (await import('App/components/cart/cartSheets')).CheckoutFailure,
    ),
    options: {isFullScreen: true},
  },
  HeavyCart: {
    Content: lazyComponent(async () => (await import('App/components/cart/cartSheets')).HeavyCart),
  },
  Discounts: {
    Content: lazyComponent(
      async () => (await import('App/components/cart/DiscountModal')).DiscountModal,
    ),
    options: {titleModal: 'Ваши скидки'},
  },
  AddCounterparty: {
    Content: lazyComponent(
      async () =>
        (await import('App/components/counterparties/CounterpartiesAddModal'))
          .CounterpartiesAddModal,
    ),
    options: {titleModal: 'Новый контрагент', isFullScreen: true},
  },
  DeleteCounterparty: {
    Content: lazyComponent(
      async () =>
        (await import('App/components/counterparties/CounterpartiesDeleteModal'))
          .CounterpartiesDeleteModal,
    ),
    options: {titleModal: 'Удалить контрагента?'},
  },
  ChooseCounterparty: {
    Content: lazyComponent(
      async () =>
        (await import('App/components/counterparties/CounterpartySelectModal'))
          .CounterpartySelectModal,
    ),
    options: {titleModal: 'Контрагенты', isFullScreen: true},
  },
  DiscountInfo: {
    Content: lazyComponent(
      async () => (await import('App/components/items/DiscountInfo')).DiscountInfo,
    ),
    options: {titleModal: 'Информация об акции'},
  },
  HotSpot: {
    Content: lazyComponent(
      async () => (await import('App/components/banners/HotSpotModal')).HotSpotModal,
    ),
    options: {titleModal: 'Товар на фото'},
  },
  Advertiser: {
    Content: lazyComponent(
      async () =>
        (await import('App/components/banners/AdvertisingBannerModal')).AdvertisingBannerModal,
    ),
    options: {titleModal: 'О рекламодателе'},
  },
  RateItems: {
    Content: lazyComponent(
      async () => (await import('App/components/reviews/RateItems')).RateItems,
    ),
    options: {titleModal: 'Товары для отзыва'},
  },
  WishSignIn: {
    Content: lazyComponent(async () => (await import('App/components/wish/WishSignIn')).WishSignIn),
  },
  Filters: {
    Content: lazyComponent(
      async () => (await import('App/components/filters/FilterNameModal')).FilterNameModal,
    ),
    options: {hideHeader: true, withCustomHeader: true, isFullScreen: true},
  },
  OneFilter: {
    Content: lazyComponent(
      async () => (await import('App/components/filters/OneFilter')).OneFilter,
    ),
    options: {hideHeader: true, withCustomHeader: true},
  },
  Sort: {
    Content: lazyComponent(
      async () => (await import('App/components/filters/bar/ModalSort')).ModalSort,
    ),
    options: {titleModal: 'Сортировка'},
  },
  WishCollections: {
    Content: lazyComponent(
      async () => (await import('App/components/wish/ModalCollection')).ModalCollection,
    ),
    options: {hideHeader: true, withCustomHeader: true},
  },
};
