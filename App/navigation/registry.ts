import {CloseIcon} from 'App/components/icons';
import {Constants} from 'App/config/Constants';
import {deviceConfig} from 'App/config/deviceConfig';
import MainScreen from 'App/screens/main/MainScreen';
import {Colors} from 'App/theme/Colors';
import {lazyBar} from './bars/bar';
import {NavBar} from './header/NavBar';
import {loadScreen} from './lazyScreen';
import type {
  AuthRoutes,
  CartRoutes,
  CatalogRoutes,
  ClaimRoutes,
  ConsultantRoutes,
  ContentRoutes,
  CreateOrderRoutes,
  DeliveryRoutes,
  DeveloperRoutes,
  IssueReportRoutes,
  ItemRoutes,
  JPOrganizersRoutes,
  JPRoutes,
  MainRoutes,
  NotInStockOrderItemsRoutes,
  OrderHistoryRoutes,
  OrderInfoRoutes,
  OrdersRoutes,
  OtherItemListRoutes,
  ProfileRoutes,
  PromotionsRoutes,
  QuestionAndReviewRoutes,
  ReasonDeleteAccountRoutes,
  RefundFormRoutes,
  RootRoutes,
  SearchPhotoRoutes,
  SearchRoutes,
  SignUpRoutes,
  SocialRoutes,
  StoryRoutes,
  VerificationRoutes,
  WishRoutes,
} from './routes';
import {eagerScreen, type RouteGroup, screen} from './screen';

const CLOSE = {Icon: CloseIcon, accessibilityLabel: 'Закрыть окно'};
// Import functions that several routes share, or that `loadNextScreens` also uses. Preloaded
// screens are stored by import function, so a route only finds them if it uses the same one.
const importContent = () => import('App/screens/content/ContentScreen');
const importCatalog = () => import('App/screens/catalog/CatalogScreen');
const importItem = () => import('App/screens/item/ItemViewScreen');
const importSearch = () => import('App/screens/search/SearchScreen');
const importSearchContent = () => import('App/screens/search/SearchContentScreen');
const importCart = () => import('App/screens/cart/CartViewScreen');
const importProfile = () => import('App/screens/profile/ProfileScreen');
const importWish = () => import('App/screens/wish/WishListViewScreen');
const importFeedbackForm = () => import('App/screens/order/placed/OrderFeedbackFormScreen');
const CatalogNavBar = lazyBar(async () => (await import('./bars/CatalogNavBar')).CatalogNavBar);
const CityListNavBar = lazyBar(async () => (await import('./bars/CityListNavBar')).CityListNavBar);
const ClaimNavBar = lazyBar(
  async () => (await import('./bars/ClaimNavBar')).ClaimNavBar,
  'Создание претензии',
);
const DeliveriesMapNavBar = lazyBar(
  async () => (await import('./bars/DeliveriesMapNavBar')).DeliveriesMapNavBar,
  'Пункты выдачи',
);
const ProfileOrdersNavBar = lazyBar(
  async () => (await import('./bars/ProfileOrdersNavBar')).ProfileOrdersNavBar,
);
const PromotionNavBar = lazyBar(
  async () => (await import('./bars/PromotionNavBar')).PromotionNavBar,
  'Акции',
);
const SearchNavBar = lazyBar(async () => (await import('./bars/SearchNavBar')).SearchNavBar);
const OWN_HEADER = {headerShown: false};

/**
 * Preloads the screens that users open most often from the home page. A screen that fails to load
 * here loads when it opens.
 */
export const loadNextScreens = () =>
  Promise.allSettled([
    loadScreen(importItem),
    loadScreen(importCatalog),
    loadScreen(importSearch),
    loadScreen(importSearchContent),
    loadScreen(importCart),
    loadScreen(importWish),
    loadScreen(importProfile),
    ...[
      CatalogNavBar,
      CityListNavBar,
      ClaimNavBar,
      DeliveriesMapNavBar,
      ProfileOrdersNavBar,
      PromotionNavBar,
      SearchNavBar,
    ].map(bar => bar.load()),
  ]);

/** URL params of item lists. */
const LIST = {
  categoryId: 'number?',
  treeId: 'number?',
  treeCategoryId: 'number?',
  trademarkId: 'number?',
  volumeDiscountId: 'number?',
  giftDiscountId: 'number?',
  offerId: 'number?',
  seriesId: 'number?',
  attrId: 'number?',
  slice: 'text?',
  filterPageId: 'number?',
  isItemList: 'flag?',
  isBlock: 'flag?',
  isBlockDesign: 'flag?',
  level: 'number?',
  sort: 'text?',
  selectedFilters: 'filters?',
} as const;

/**
 * URL params of lists that also exist on the website. `referer` is the list's path there, which is
 * used to share the list.
 */
const SITE_LIST = {...LIST, referer: 'siteLink?'} as const;

export const MainScreens: RouteGroup<MainRoutes> = {
  Catalog: eagerScreen(
    MainScreen,
    {headerShown: false, animation: 'none'},
    {pageType: 'main', title: 'Главная', referer: '/main/'},
  ),
};

export const CatalogScreens: RouteGroup<CatalogRoutes> = {
  PromoList: screen(
    () => import('App/screens/catalog/PromoCategoryScreen'),
    CatalogNavBar,
    {},
    {...SITE_LIST, q: 'text?'},
  ),
  Trademarks: screen(
    () => import('App/screens/trademarks/TrademarkListNavigator'),
    NavBar({title: 'Бренды', isCustom: true, hideBottomBorder: true}),
    {title: 'Бренды'},
    {tab: 'text?'},
  ),
  TrademarkBushes: screen(
    () => import('App/screens/catalog/TrademarkBushesScreen'),
    CatalogNavBar,
    {pageType: 'trademark_bushes'},
    SITE_LIST,
  ),
  TrademarkSearch: screen(
    () => import('App/screens/trademarks/TrademarkSearchScreen'),
    SearchNavBar,
    {placeholder: 'Поиск по брендам', focus: true},
    {query: 'text?'},
  ),
  Category: screen(importCatalog, CatalogNavBar, {}, SITE_LIST),
  ItemList: screen(importCatalog, CatalogNavBar, {}, SITE_LIST),
};

export const IssueReportScreens: RouteGroup<IssueReportRoutes> = {
  IssueReport: screen(
    () => import('App/screens/profile/IssueReportScreen'),
    NavBar({title: 'Обратная связь', isCustom: true, shouldHideSubtitle: true}),
    {title: 'Обратная связь', referer: '/cabinet/questions/'},
  ),
};

export const PromotionsScreens: RouteGroup<PromotionsRoutes> = {
  Promotions: screen(
    () => import('App/screens/promotions/OfferScreen'),
    PromotionNavBar,
    {},
    {routeIndex: 'number?', tabName: 'text?'},
  ),
};

type Step = keyof typeof Constants.orderStepTabs;

/** In browsers, the title of the page (`pageName`) also names the step. */
const StepNavBar = (step: Step) =>
  NavBar({
    title: 'Оформление заказа',
    pageName: `Оформление заказа: ${Constants.orderStepTabs[step].text}`,
    isCustom: true,
    shouldHideSubtitle: true,
    hideRightButtons: true,
    hideBottomBorder: true,
  });

const getStepParams = (step: Step) => ({
  pageType: Constants.orderStepTabs[step].pageType,
  referer: '/checkout/',
});

export const CreateOrderScreens: RouteGroup<CreateOrderRoutes> = {
  ActiveOrders: screen(
    () => import('App/screens/order/ActiveOrdersScreen'),
    NavBar({
      title: 'Дозаказ',
      shouldHideSubtitle: true,
      hideRightButtons: true,
      leftButtonProps: CLOSE,
    }),
    {pageType: 'active_orders', title: 'Дозаказ'},
  ),
  OrderDone: screen(
    () => import('App/screens/order/OrderDoneScreen'),
    NavBar({
      title: 'Спасибо за заказ',
      isCustom: true,
      shouldHideSubtitle: true,
      hideLeftButtons: true,
    }),
    {pageType: 'order-done'},
    {orderId: 'number', isAddition: 'flag?'},
  ),
  InstantPaymentGateway: screen(
    () => import('App/screens/payment/InstantPaymentGatewayScreen'),
    NavBar({
      pageName: 'Оплата заказа',
      shouldHideSubtitle: true,
      hideRightButtons: true,
      leftButtonProps: CLOSE,
    }),
    {},
    {orderId: 'number', paymentId: 'number?', isSBP: 'flag?'},
  ),
  OrderSteps: screen(
    () => import('App/screens/order/steps/delivery/OrderDeliveryStepScreen'),
    StepNavBar('delivery'),
    getStepParams('delivery'),
    {isPurchase: 'flag?'},
  ),
  OrderInfoStep: screen(
    () => import('App/screens/order/steps/OrderInfoStepScreen'),
    StepNavBar('info'),
    getStepParams('info'),
    null,
  ),
  OrderPaymentStep: screen(
    () => import('App/screens/order/steps/OrderPaymentStepScreen'),
    StepNavBar('payment'),
    getStepParams('payment'),
    null,
  ),
  OrderDetailsStep: screen(
    () => import('App/screens/order/steps/OrderDetailsStepScreen'),
    StepNavBar('details'),
    getStepParams('details'),
    null,
  ),
  PaymentCards: screen(
    () => import('App/screens/payment/PaymentCardsScreen'),
    NavBar({title: 'Выберите карту', shouldHideSubtitle: true, hideRightButtons: true}),
    {},
    {fromPersonal: 'flag?'},
  ),
  ReadyForDeliveryItems: screen(
    () => import('App/screens/order/ReadyForDeliveryItemsScreen'),
    NavBar({
      pageName: 'Товары из прошлых заказов',
      shouldHideSubtitle: true,
      hideRightButtons: true,
      leftButtonProps: CLOSE,
      hideBottomBorder: true,
    }),
    {pageType: 'ready_for_delivery_items'},
    null,
  ),
};

export const OrdersScreens: RouteGroup<OrdersRoutes> = {
  CardPayment: screen(
    () => import('App/screens/payment/CardPaymentScreen'),
    NavBar({
      pageName: 'Оплата заказа',
      isCustom: true,
      shouldHideSubtitle: true,
      hideLeftButtons: true,
      hideBottomBorder: true,
    }),
    {},
    {orderId: 'number?', orderID: 'number?', isSBP: 'flag?'},
  ),
  PaymentGateway: screen(
    () => import('App/screens/payment/PaymentGatewayScreen'),
    NavBar({shouldHideSubtitle: true, hideRightButtons: true, leftButtonProps: CLOSE}),
    {},
    {orderId: 'number', paymentId: 'number', isSBP: 'flag?'},
  ),
};

const ORDER = {orderID: 'number?', orderId: 'number?'} as const;

/** In two groups, because it can open from an order and from a joint purchase. */
const JPCancel = screen<{orderID: number}>(
  () => import('App/screens/jp/JPCancelScreen'),
  NavBar({shouldHideSubtitle: true, hideRightButtons: true, leftButtonProps: CLOSE}),
  {title: 'Укажите причину отмены'},
  {orderID: 'number'},
);

export const OrderInfoScreens: RouteGroup<OrderInfoRoutes> = {
  OrderInfo: screen(
    () => import('App/screens/order/placed/OrderInfoScreen'),
    NavBar({hideRightButtons: true}),
    {pageType: 'order_info'},
    {...ORDER, isOrderHistory: 'flag?'},
  ),
  ItemsNotIncluded: screen(
    () => import('App/screens/order/placed/ItemsNotIncludedScreen'),
    NavBar({title: 'Не вошло в заказ', hideRightButtons: true, leftButtonProps: CLOSE}),
    {},
    ORDER,
  ),
  Check: screen(
    () => import('App/screens/order/placed/CheckScreen'),
    NavBar({hideRightButtons: true}),
    {},
    {checkID: 'number'},
  ),
  JPCancel,
  JpOrganizerProfile: screen(
    () => import('App/screens/jp/JpOrganizerProfileScreen'),
    NavBar({hideRightButtons: true}),
    {},
    {jpOrganizerId: 'number'},
  ),
  OrderCancel: screen(
    () => import('App/screens/order/placed/CancelScreen'),
    NavBar({shouldHideSubtitle: true, hideRightButtons: true, leftButtonProps: CLOSE}),
    {},
    {orderID: 'number?', checkID: 'number?'},
  ),
  OrderFeedbackForm: screen(
    importFeedbackForm,
    NavBar({
      pageName: 'Оценка заказа',
      shouldHideSubtitle: true,
      hideRightButtons: true,
      leftButtonProps: CLOSE,
      hideBottomBorder: true,
      isModal: true,
    }),
    {},
    ORDER,
  ),
};

export const NotInStockOrderItemsScreens: RouteGroup<NotInStockOrderItemsRoutes> = {
  NotInStockOrderItems: screen(
    () => import('App/screens/order/placed/NotInStockOrderItemsScreen'),
    NavBar({title: 'Эти товары закончились', hideRightButtons: true}),
    {},
    // No URL can open this page, because only the order page knows where to load the items from.
    null,
  ),
};

/**
 * The organiser opens and manages a joint purchase on the same screen. The state of the purchase
 * decides what it shows.
 */
const importPurchase = () => import('App/screens/jp/JPMainScreen');

export const JPScreens: RouteGroup<JPRoutes> = {
  JPMain: screen(importPurchase, NavBar({title: 'Совместная покупка', isCustom: true}), {
    pageType: 'jp_menu',
  }),
  JPCancel,
  JPRequestInfo: screen(
    () => import('App/screens/jp/JPRequestInfoScreen'),
    NavBar({isCustom: true, hideRightButtons: true}),
    {},
    // No URL can open this page: it needs the list of requests, which is lost after a reload.
    null,
  ),
  JPOpen: screen(importPurchase, NavBar({title: 'Совместная покупка', isCustom: true}), {
    pageType: 'jp_menu',
  }),
};

export const StoryScreens: RouteGroup<StoryRoutes> = {
  Story: screen(
    () => import('App/screens/story/StoryScreen'),
    {
      headerShown: false,
      animation: 'none',
      gestureEnabled: false,
      // Otherwise, browsers show a background behind the transparent page.
      presentation: 'transparentModal',
      contentStyle: {backgroundColor: Colors.transparent},
    },
    {},
    {page: 'number?'},
  ),
};

export const OtherItemListScreens: RouteGroup<OtherItemListRoutes> = {
  OtherItemList: screen(
    () => import('App/screens/otherItems/OtherItemListScreen'),
    NavBar({title: 'Внимание!', shouldHideSubtitle: true, hideRightButtons: true}),
    {},
    {
      listType: 'text?',
      itemId: 'number?',
      itemSid: 'number?',
      rsID: 'text?',
      set_id: 'number?',
      accepted: 'texts?',
      deliveryRestrictions: 'text?',
      isRussianPostRestricted: 'flag?',
    },
  ),
};

export const ConsultantScreens: RouteGroup<ConsultantRoutes> = {
  Consultant: screen(
    () => import('App/screens/consultant/ConsultantScreen'),
    NavBar({title: 'Консультант', hideRightButtons: true}),
    {title: 'Консультант', referer: '/cabinet/'},
  ),
};

export const RefundFormScreens: RouteGroup<RefundFormRoutes> = {
  RefundForm: screen(
    () => import('App/screens/refunds/RefundFormScreen'),
    NavBar({isCustom: true}),
    {title: 'Заявка на возврат денег'},
    {counterpartyId: 'number?', counterpartyName: 'text?', claimId: 'number?'},
  ),
  // No URL can open the following pages: they send the refund form, which is empty after a reload.
  RefundScanPassport: screen(
    () => import('App/screens/refunds/RefundScanPassportScreen'),
    NavBar({title: 'Прикрепите личные данные', hideRightButtons: true}),
    {},
    null,
  ),
  PinCode: screen(
    () => import('App/screens/refunds/PinCodeRefundScreen'),
    NavBar({
      title: 'Введите код из СМС',
      shouldHideSubtitle: true,
      hideRightButtons: true,
      hideBottomBorder: true,
    }),
    {},
    null,
  ),
  ChangeRefundPhone: screen(
    () => import('App/screens/refunds/ChangeRefundPhoneScreen'),
    NavBar({
      title: 'Укажите номер',
      shouldHideSubtitle: true,
      hideRightButtons: true,
      hideBottomBorder: true,
    }),
    {},
    null,
  ),
};

export const QuestionAndReviewScreens: RouteGroup<QuestionAndReviewRoutes> = {
  Reviews: screen(
    () => import('App/screens/reviews/ReviewsScreen'),
    NavBar({title: 'Отзывы', isCustom: true, hideRightButtons: true}),
    {pageType: 'reviews'},
    {itemId: 'number', isGift: 'flag?'},
  ),
  Review: screen(
    () => import('App/screens/reviews/ReviewScreen'),
    NavBar({title: 'Отзывы', isCustom: true, hideRightButtons: true}),
    {pageType: 'review'},
    {itemId: 'number', reviewId: 'number'},
  ),
  PhotosReviews: screen(
    () => import('App/screens/reviews/PhotosReviewsScreen'),
    NavBar({
      title: 'Отзывы',
      hideRightButtons: true,
      leftButtonProps: CLOSE,
      hideBottomBorder: true,
    }),
    {pageType: 'photosReviews'},
    {itemId: 'number', initialPhotoIndex: 'number?'},
  ),
  Questions: screen(
    () => import('App/screens/questions/QuestionsScreen'),
    NavBar({title: 'Вопросы', isCustom: true}),
    {pageType: 'questions'},
    {itemId: 'number'},
  ),
  CreateReview: screen(
    () => import('App/screens/reviews/CreateReviewScreen'),
    NavBar({
      title: 'Написать отзыв',
      isCustom: true,
      shouldHideSubtitle: true,
      leftButtonProps: CLOSE,
    }),
    {pageType: 'create_review'},
    null,
  ),
  CreateQuestion: screen(
    () => import('App/screens/questions/CreateQuestionScreen'),
    NavBar({
      title: 'Ваш вопрос',
      isCustom: true,
      shouldHideSubtitle: true,
      leftButtonProps: CLOSE,
    }),
    {pageType: 'create_question'},
    null,
  ),
  SuccessReview: screen(
    () => import('App/screens/reviews/SuccessReviewScreen'),
    NavBar({
      pageName: 'Отзыв отправлен',
      shouldHideSubtitle: true,
      hideRightButtons: true,
      leftButtonProps: CLOSE,
      hideBottomBorder: true,
    }),
  ),
};

export const ItemScreens: RouteGroup<ItemRoutes> = {
  ItemView: screen(
    importItem,
    OWN_HEADER,
    {pageType: 'item'},
    {itemId: 'number', itemSid: 'number?', categoryId: 'number?'},
  ),
  ComparisonList: screen(
    () => import('App/screens/comparison/ComparisonListScreen'),
    NavBar({title: 'Сравнение товаров', shouldHideSubtitle: true, hideRightButtons: true}),
    {referer: '/compare/', pageType: 'OtherPages'},
  ),
  ComparisonItems: screen(
    () => import('App/screens/comparison/ComparisonItemsScreen'),
    NavBar({title: 'Сравнение товаров', isCustom: true}),
    {pageType: 'OtherPages'},
    {categoryId: 'number'},
  ),
};

export const DeveloperScreens: RouteGroup<DeveloperRoutes> = {
  DeveloperMenu: screen(
    () => import('App/screens/developer/DeveloperMenuScreen'),
    NavBar({title: 'Меню разработчика', hideRightButtons: true}),
  ),
  DeviceInfo: screen(
    () => import('App/screens/developer/DeviceInfoScreen'),
    NavBar({
      title: 'Информация об устройстве',
      shouldHideSubtitle: true,
      hideRightButtons: true,
    }),
  ),
  IconsScreen: screen(
    () => import('App/screens/developer/IconsScreen'),
    NavBar({title: 'Иконочки', shouldHideSubtitle: true, hideRightButtons: true}),
  ),
  BlockComponent: screen(
    () => import('App/screens/developer/BlockComponentScreen'),
    NavBar({title: 'Тест блоков', shouldHideSubtitle: true, hideRightButtons: true}),
  ),
  BlockBook: screen(
    () => import('App/screens/developer/BlockBookScreen'),
    NavBar({title: 'Просмотр блоков', shouldHideSubtitle: true, hideRightButtons: true}),
  ),
  BlockTest: screen(
    () => import('App/screens/developer/BlockTestScreen'),
    NavBar({shouldHideSubtitle: true, hideRightButtons: true}),
  ),
  ResponseRecord: screen(
    () => import('App/screens/developer/ResponseRecordScreen'),
    NavBar({title: 'Успешные запросы', shouldHideSubtitle: true, hideRightButtons: true}),
    {},
    {areFailures: 'flag?'},
  ),
};

export const ContentScreens: RouteGroup<ContentRoutes> = {
  Info: screen(
    () => import('App/screens/content/InfoScreen'),
    NavBar({isCustom: true, shouldHideSubtitle: true}),
    {},
    {url: 'siteLink', method: ['GET'], interceptAllUrl: 'flag?'},
  ),
  Content: screen(
    importContent,
    NavBar({shouldHideSubtitle: true, hideRightButtons: true}),
    {},
    null,
  ),
  ContentClosable: screen(
    importContent,
    NavBar({shouldHideSubtitle: true, hideRightButtons: true, leftButtonProps: CLOSE}),
    {},
    null,
  ),
  ContentSubmit: screen(
    importContent,
    NavBar({isCustom: true, shouldHideSubtitle: true}),
    {},
    null,
  ),
  InfoPage: screen(
    () => import('App/screens/content/InfoPageScreen'),
    NavBar({shouldHideSubtitle: true, hideRightButtons: true}),
    {},
    {infoPageId: 'number'},
  ),
};

export const VerificationScreens: RouteGroup<VerificationRoutes> = {
  VerificationScreen: screen(
    () => import('App/screens/order/confirmation/PinCodeOrderScreen'),
    NavBar({pageName: 'Подтверждение заказа', shouldHideSubtitle: true, hideRightButtons: true}),
    {},
    null,
  ),
  ChangeOrderPhone: screen(
    () => import('App/screens/order/confirmation/ChangePhoneScreen'),
    NavBar({title: 'Укажите номер', shouldHideSubtitle: true, hideRightButtons: true}),
    {},
    null,
  ),
  OrderPhoneConfirmation: screen(
    () => import('App/screens/order/confirmation/PhoneConfirmScreen'),
    NavBar({title: 'Подтверждение по телефону', shouldHideSubtitle: true, hideRightButtons: true}),
    {},
    null,
  ),
};

export const DeliveryScreens: RouteGroup<DeliveryRoutes> = {
  DeliveriesMapScreen: screen(
    () => import('App/screens/delivery/DeliveriesMapScreen'),
    DeliveriesMapNavBar,
    {pageType: 'deliveries_map_screen'},
    {pointId: 'number?'},
  ),
  DeliveriesList: screen(
    () => import('App/screens/delivery/DeliveriesScreen'),
    NavBar({title: 'Список доставок', shouldHideSubtitle: true, hideRightButtons: true}),
    {pageType: 'deliveries_list'},
    {deliveryCategoryId: 'number'},
  ),
  DaDataSearch: screen(
    () => import('App/screens/counterparties/BankSearchScreen'),
    SearchNavBar,
    {placeholder: 'Поиск', focus: true},
    null,
  ),
  LegalEntitiesSearch: screen(
    () => import('App/screens/counterparties/LegalEntitiesSearchScreen'),
    SearchNavBar,
    {placeholder: 'Поиск', focus: true},
    {query: 'text?', chosenFor: ['order']},
  ),
  DeliveryAddress: screen(
    () => import('App/screens/delivery/address/DeliveryAddressScreen'),
    NavBar({isCustom: true, shouldHideSubtitle: true}),
    {title: 'Укажите адрес доставки', pageType: 'delivery_address'},
    null,
  ),
  SearchAddress: screen(
    () => import('App/screens/delivery/address/SearchAddressScreen'),
    NavBar({
      pageName: 'Поиск адреса',
      isCustom: true,
      shouldHideSubtitle: true,
      leftButtonProps: CLOSE,
    }),
    {pageType: 'delivery_courier'},
    null,
  ),
  MapAddress: screen(
    () => import('App/screens/delivery/address/MapAddressScreen'),
    NavBar({isCustom: true, shouldHideSubtitle: true}),
    {title: 'Укажите адрес доставки'},
  ),
  AddressDetails: screen(
    () => import('App/screens/delivery/address/AddressDetailsScreen'),
    NavBar({title: 'Дополнительно', shouldHideSubtitle: true}),
    {},
    null,
  ),
  CityList: screen(
    () => import('App/screens/delivery/CityListScreen'),
    CityListNavBar,
    {title: 'Город', pageType: 'delivery_city'},
    {},
  ),
  DeliveryDetails: screen(
    () => import('App/screens/delivery/DeliveryDetailsScreen'),
    NavBar({title: 'Пункт самовывоза', shouldHideSubtitle: true, hideRightButtons: true}),
    {pageType: 'delivery_details'},
    {pointId: 'number', isOrdering: 'flag?'},
  ),
  RemoteGoodsList: screen(
    () => import('App/screens/order/RemoteGoodsListScreen'),
    NavBar({
      title: 'Товары, доступные для заказа',
      shouldHideSubtitle: true,
      hideRightButtons: true,
    }),
    {},
    null,
  ),
  RestrictedList: screen(
    () => import('App/screens/delivery/RestrictedListScreen'),
    NavBar({shouldHideSubtitle: true, hideRightButtons: true}),
    {},
    null,
  ),
  Schedules: screen(
    () => import('App/screens/delivery/SchedulesScreen'),
    NavBar({title: 'График работы'}),
    {},
    {pointId: 'number', date: 'text?'},
  ),
  SavedPickupPoints: screen(
    () => import('App/screens/delivery/SavedPickupPointsScreen'),
    NavBar({title: 'Сохранённые пункты выдачи'}),
  ),
};

export const JPOrganizersScreens: RouteGroup<JPOrganizersRoutes> = {
  // No URL can open these pages, because the organisers depend on the current order.
  JPOrganizer: screen(
    () => import('App/screens/jp/JPOrganizerScreen'),
    NavBar({shouldHideSubtitle: true, hideRightButtons: true, leftButtonProps: CLOSE}),
    {},
    null,
  ),
  JPPickupList: screen(
    () => import('App/screens/jp/JPPickupListScreen'),
    NavBar({hideRightButtons: true}),
    {pageType: 'jp_pickup_list'},
    null,
  ),
};

export const ProfileScreens: RouteGroup<ProfileRoutes> = {
  Profile: screen(
    importProfile,
    {headerShown: false, animation: 'none', title: 'Профиль'},
    {pageType: 'profile', referer: '/cabinet/'},
  ),
  PersonalData: screen(
    () => import('App/screens/profile/PersonalDataScreen'),
    NavBar({title: 'Личные данные', shouldHideSubtitle: true, hideRightButtons: true}),
    {pageType: 'menu_cabinet', referer: '/profile/'},
  ),
  Notifications: screen(
    () => import('App/screens/profile/SubscriptionsScreen'),
    NavBar({title: 'Настройка уведомлений', shouldHideSubtitle: true, hideRightButtons: true}),
    {title: 'Настройка уведомлений', pageType: 'notification_settings'},
  ),
  UserReviewsAndQuestions: screen(
    () => import('App/screens/profile/ReviewAndQuestionNavigator'),
    NavBar({title: 'Отзывы и вопросы', hideRightButtons: true, hideBottomBorder: true}),
    {pageType: 'profile_my_reviews_and_questions'},
    {tab: 'text?'},
  ),
  WaitingList: screen(
    () => import('App/screens/profile/WaitingListScreen'),
    NavBar({title: 'Лист ожидания', hideRightButtons: true}),
    {
      pageType: 'profile_waiting_list',
      title: 'Лист ожидания',
      referer: '/waitinglist/',
    },
  ),
  ChangePassword: screen(
    () => import('App/screens/auth/ChangePasswordScreen'),
    NavBar({title: 'Изменение пароля', isCustom: true, shouldHideSubtitle: true}),
  ),
  Reconciliation: screen(
    () => import('App/screens/counterparties/ReconciliationScreen'),
    NavBar({title: 'Заказ сверки', isCustom: true, shouldHideSubtitle: true}),
    {},
    {counterpartyId: 'number?', inn: 'text?'},
  ),
  CityAndCurrency: screen(
    () => import('App/screens/profile/CityAndCurrencyScreen'),
    NavBar({
      title: 'Город и валюта',
      isCustom: true,
      shouldHideSubtitle: true,
      hideBottomBorder: true,
    }),
  ),
  BonusInfo: screen(() => import('App/screens/profile/BonusInfoScreen'), NavBar({title: 'Бонусы'})),
  PromoAndDiscounts: screen(
    () => import('App/screens/profile/PromoAndDiscountsScreen'),
    NavBar({
      title: 'Скидки и промокоды',
      shouldHideSubtitle: true,
      hideRightButtons: true,
      hideBottomBorder: true,
    }),
  ),
};

export const OrderHistoryScreens: RouteGroup<OrderHistoryRoutes> = {
  OrderHistory: screen(
    () => import('App/screens/order/placed/OrderHistoryScreen'),
    ProfileOrdersNavBar,
    {pageType: 'order_history'},
    {isSearch: 'flag?', query: 'text?'},
  ),
  GoodsOrderHistory: screen(
    () => import('App/screens/order/placed/GoodsOrderHistoryScreen'),
    ProfileOrdersNavBar,
    {pageType: 'purchased_goods'},
    {isSearch: 'flag?', query: 'text?'},
  ),
};

export const WishScreens: RouteGroup<WishRoutes> = {
  WishList: {
    ...screen(
      importWish,
      {...OWN_HEADER, title: 'Избранное'},
      {referer: '/wish/', pageType: 'wish_list_all_collections'},
      {collectionId: 'number?'},
    ),
    getId: ({collectionId}) => String(collectionId),
  },
};

const OF_CLAIM = {claimId: 'number'} as const;
const OF_CLAIMED_ITEM = {...OF_CLAIM, claimItemId: 'number'} as const;

export const ClaimScreens: RouteGroup<ClaimRoutes> = {
  ClaimList: screen(
    () => import('App/screens/claim/ClaimListScreen'),
    NavBar({title: 'Претензии', isCustom: true, shouldHideSubtitle: true, hideBottomBorder: true}),
    {referer: '/claim/'},
    {tab: 'text?'},
  ),
  ClaimOrdersStep: screen(
    () => import('App/screens/claim/ClaimOrdersStepScreen'),
    ClaimNavBar,
    {pageType: 'claim_view'},
    OF_CLAIM,
  ),
  ClaimItemsStep: screen(
    () => import('App/screens/claim/ClaimItemsStepScreen'),
    ClaimNavBar,
    {pageType: 'claim_view'},
    OF_CLAIM,
  ),
  ClaimView: screen(
    () => import('App/screens/claim/ClaimViewScreen'),
    NavBar({isCustom: true}),
    {pageType: 'claim_view'},
    OF_CLAIM,
  ),
  ClaimCancel: screen(
    () => import('App/screens/claim/ClaimCancelScreen'),
    NavBar({title: 'Отмена претензии', leftButtonProps: CLOSE}),
    {},
    OF_CLAIM,
  ),
  ClaimReason: screen(
    () => import('App/screens/claim/ClaimItemReasonScreen'),
    NavBar({title: 'Создание претензии', isCustom: true}),
    {subtitle: 'Шаг 3 из 3: указание причины'},
    OF_CLAIM,
  ),
  ClaimItem: screen(
    () => import('App/screens/claim/ClaimItemScreen'),
    NavBar({title: 'Товар из претензии', isCustom: true, shouldHideSubtitle: true}),
    {},
    OF_CLAIMED_ITEM,
  ),
  ClaimItemEdit: screen(
    () => import('App/screens/claim/ClaimItemEditScreen'),
    NavBar({title: 'Товар из претензии', leftButtonProps: CLOSE}),
    {},
    {...OF_CLAIMED_ITEM, isComment: 'flag?'},
  ),
  AddNotOrderedItemsToClaim: screen(
    () => import('App/screens/claim/AddNotOrderedItemsToClaimScreen'),
    NavBar({isCustom: true, shouldHideSubtitle: true, hideBottomBorder: true}),
    {title: 'Получен не тот товар'},
    OF_CLAIM,
  ),
  ClaimCamera: screen(() => import('App/screens/claim/ClaimCameraScreen'), OWN_HEADER, {}, null),
};

export const AuthScreens: RouteGroup<AuthRoutes> = {
  Login: screen(
    () => import('App/screens/auth/LoginScreen'),
    NavBar({title: 'Вход', shouldHideSubtitle: true, hideRightButtons: true}),
  ),
  Restore: screen(
    () => import('App/screens/auth/RestoreScreen'),
    NavBar({
      title: 'Восстановление пароля',
      shouldHideSubtitle: true,
      hideRightButtons: true,
      hideBottomBorder: true,
    }),
  ),
  ResetPassword: screen(
    () => import('App/screens/auth/ResetPasswordScreen'),
    NavBar({title: 'Восстановление пароля', shouldHideSubtitle: true, hideRightButtons: true}),
    {},
    {referer: 'text?'},
  ),
};

export const SignUpScreens: RouteGroup<SignUpRoutes> = {
  SignUp: screen(
    () => import('App/screens/auth/SignUpScreen'),
    NavBar({title: 'Регистрация', shouldHideSubtitle: true, hideRightButtons: true}),
    {pageType: 'registrate', title: 'Регистрация'},
  ),
};

export const SocialScreens: RouteGroup<SocialRoutes> = {
  SocialLogin: screen(
    importContent,
    NavBar({shouldHideSubtitle: true, hideRightButtons: true, leftButtonProps: CLOSE}),
    {},
    null,
  ),
  SocialSignUp: screen(
    importContent,
    NavBar({
      title: 'Контактные данные',
      isCustom: true,
      shouldHideSubtitle: true,
      leftButtonProps: CLOSE,
    }),
    {},
    null,
  ),
};

export const SearchScreens: RouteGroup<SearchRoutes> = {
  Search: screen(
    importSearch,
    {headerShown: false, animation: 'none'},
    {pageType: 'catalog', title: 'Каталог', referer: '/catalog/'},
  ),
  SearchContent: screen(
    importSearchContent,
    {headerShown: false, animation: 'none', gestureEnabled: false},
    {pageType: 'search', title: 'Поисковые подсказки'},
    {isOpenedFromMain: 'flag?'},
  ),
  SearchItemList: screen(
    () => import('App/screens/search/SearchItemListScreen'),
    CatalogNavBar,
    {pageType: 'search'},
    {...LIST, q: 'text', chipId: 'number?'},
  ),
};

export const SearchPhotoScreens: RouteGroup<SearchPhotoRoutes> = {
  SearchPhoto: screen(
    () => import('App/screens/search/SearchPhotoScreen'),
    OWN_HEADER,
    {},
    {isBox: 'flag?'},
  ),
  SearchPhotoList: screen(
    () => import('App/screens/search/SearchPhotoListScreen'),
    NavBar({title: 'Найдено по фото', hideRightButtons: true}),
    {pageType: 'search_photo_list'},
    {foundIds: 'text?', boxBarcode: 'text?'},
  ),
};

export const CartScreens: RouteGroup<CartRoutes> = {
  Cart: screen(
    importCart,
    {...OWN_HEADER, title: 'Корзина'},
    {
      pageType: 'cart',
      referer: '/cabinet/cart/',
    },
  ),
  CartNotices: screen(
    () => import('App/screens/cart/CartNoticesScreen'),
    NavBar({title: 'Изменения в корзине'}),
    {},
    // No URL can open this page, because it needs the loaded cart.
    null,
  ),
};

export const ReasonDeleteAccountScreens: RouteGroup<ReasonDeleteAccountRoutes> = {
  ReasonDeleteAccount: screen(
    () => import('App/screens/profile/ReasonDeleteAccountScreen'),
    NavBar({title: 'Удалить профиль?', hideRightButtons: true}),
  ),
};

/** Single screens that cover everything else, without a flow around them. */
export const RootScreens: RouteGroup<RootRoutes> = {
  ImageViewer3d: screen(
    () => import('App/screens/item/ImageViewer3dScreen'),
    {headerShown: false, gestureEnabled: deviceConfig.isIOS},
    {},
    null,
  ),
  OrderFeedbackForm: screen(
    importFeedbackForm,
    NavBar({
      pageName: 'Оценка заказа',
      shouldHideSubtitle: true,
      hideRightButtons: true,
      hideBottomBorder: true,
      leftButtonProps: {...CLOSE, style: {marginLeft: 16, marginTop: 16}},
    }),
    {},
    ORDER,
  ),
};

/** Screens that links can open. Links to other pages open in the web view. */
export const AllScreens = {
  ...MainScreens,
  ...CatalogScreens,
  ...PromotionsScreens,
  ...CreateOrderScreens,
  ...OrdersScreens,
  ...OtherItemListScreens,
  ...ConsultantScreens,
  ...RefundFormScreens,
  ...QuestionAndReviewScreens,
  ...ItemScreens,
  ...DeveloperScreens,
  ...DeliveryScreens,
  ...JPOrganizersScreens,
  ...ProfileScreens,
  ...OrderHistoryScreens,
  ...WishScreens,
  ...ClaimScreens,
  ...AuthScreens,
  ...SignUpScreens,
  ...SocialScreens,
  ...SearchScreens,
  ...IssueReportScreens,
  ...CartScreens,
  ...OrderInfoScreens,
  ...JPScreens,
  ...NotInStockOrderItemsScreens,
  ...ReasonDeleteAccountScreens,
  ...StoryScreens,
};
