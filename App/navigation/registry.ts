import {CloseIcon} from 'App/components/icons';
import MainScreen from 'App/screens/main/MainScreen';
import {Colors} from 'App/theme/Colors';
import {CatalogNavBar} from './bars/CatalogNavBar';
import {CityListNavBar} from './bars/CityListNavBar';
import {ClaimNavBar} from './bars/ClaimNavBar';
import {DeliveriesMapNavBar} from './bars/DeliveriesMapNavBar';
import {ProfileOrdersNavBar} from './bars/ProfileOrdersNavBar';
import {PromotionNavBar} from './bars/PromotionNavBar';
import {SearchNavBar} from './bars/SearchNavBar';
import {NavBar} from './header/NavBar';
import {screen, startScreen, toCome} from './screen';

const CLOSE = {Icon: CloseIcon, accessibilityLabel: 'Закрыть окно'};
const showContent = () => import('App/screens/content/ContentScreen');
const OWN_HEADER = {headerShown: false};

export const MainScreens = {
  Catalog: startScreen(
    MainScreen,
    {headerShown: false, animation: 'none'},
    {pageType: 'main', title: 'Главная', referer: '/main/'},
  ),
};

export const CatalogScreens = {
  PromoList: screen(toCome, CatalogNavBar),
  Trademarks: screen(toCome, NavBar({title: 'Бренды', isCustom: true, hideBottomBorder: true}), {
    title: 'Бренды',
  }),
  TrademarkBushes: screen(toCome, CatalogNavBar, {pageType: 'trademark_bushes'}),
  TrademarkSearch: screen(toCome, SearchNavBar),
  Category: screen(() => import('App/screens/catalog/CatalogScreen'), CatalogNavBar),
  ItemList: screen(toCome, CatalogNavBar),
};

export const IssueReportScreens = {
  IssueReport: screen(
    toCome,
    NavBar({title: 'Обратная связь', isCustom: true, shouldHideSubtitle: true}),
    {title: 'Обратная связь', referer: '/cabinet/questions/'},
  ),
};

export const PromotionsScreens = {
  Promotions: screen(toCome, PromotionNavBar),
};

export const CreateOrderScreens = {
  ActiveOrders: screen(
    toCome,
    NavBar({
      title: 'Дозаказ',
      shouldHideSubtitle: true,
      hideRightButtons: true,
      leftButtonProps: CLOSE,
    }),
    {pageType: 'active_orders', title: 'Дозаказ'},
  ),
  OrderDone: screen(
    toCome,
    NavBar({isCustom: true, shouldHideSubtitle: true, hideLeftButtons: true}),
  ),
  InstantPaymentGateway: screen(
    toCome,
    NavBar({shouldHideSubtitle: true, hideRightButtons: true, leftButtonProps: CLOSE}),
  ),
  OrderSteps: screen(
    toCome,
    NavBar({
      title: 'Оформление заказа',
      isCustom: true,
      shouldHideSubtitle: true,
      hideRightButtons: true,
      hideBottomBorder: true,
    }),
    {referer: '/checkout/'},
  ),
  PaymentCards: screen(
    toCome,
    NavBar({title: 'Выберите карту', shouldHideSubtitle: true, hideRightButtons: true}),
  ),
  ReadyForDeliveryItems: screen(
    toCome,
    NavBar({
      shouldHideSubtitle: true,
      hideRightButtons: true,
      leftButtonProps: CLOSE,
      hideBottomBorder: true,
    }),
  ),
};

export const OrdersScreens = {
  CardPayment: screen(
    toCome,
    NavBar({
      isCustom: true,
      shouldHideSubtitle: true,
      hideLeftButtons: true,
      hideBottomBorder: true,
    }),
  ),
  PaymentGateway: screen(
    toCome,
    NavBar({shouldHideSubtitle: true, hideRightButtons: true, leftButtonProps: CLOSE}),
  ),
};

export const OrderInfoScreens = {
  OrderInfo: screen(toCome, NavBar({hideRightButtons: true}), {pageType: 'order_info'}),
  ItemsNotIncluded: screen(
    toCome,
    NavBar({title: 'Не вошло в заказ', hideRightButtons: true, leftButtonProps: CLOSE}),
  ),
  Check: screen(toCome, NavBar({hideRightButtons: true})),
  JPCancel: screen(
    toCome,
    NavBar({shouldHideSubtitle: true, hideRightButtons: true, leftButtonProps: CLOSE}),
  ),
  JpOrganizerProfile: screen(toCome, NavBar({hideRightButtons: true})),
  OrderCancel: screen(
    toCome,
    NavBar({shouldHideSubtitle: true, hideRightButtons: true, leftButtonProps: CLOSE}),
  ),
  OrderFeedbackForm: screen(
    toCome,
    NavBar({
      shouldHideSubtitle: true,
      hideRightButtons: true,
      leftButtonProps: CLOSE,
      hideBottomBorder: true,
      isModal: true,
    }),
  ),
};

export const NotInStockOrderItemsScreens = {
  NotInStockOrderItems: screen(
    toCome,
    NavBar({title: 'Эти товары закончились', hideRightButtons: true}),
  ),
};

export const JPScreens = {
  JPMain: screen(toCome, NavBar({title: 'Совместная покупка', isCustom: true}), {
    pageType: 'jp_menu',
  }),
  JPCancel: screen(
    toCome,
    NavBar({shouldHideSubtitle: true, hideRightButtons: true, leftButtonProps: CLOSE}),
  ),
  JPRequestInfo: screen(toCome, NavBar({isCustom: true, hideRightButtons: true})),
  JPOpen: screen(toCome, NavBar({title: 'Совместная покупка', isCustom: true}), {
    pageType: 'jp_menu',
  }),
};

export const StoryScreens = {
  Story: screen(toCome, {
    headerShown: false,
    animation: 'none',
    gestureEnabled: false,
    contentStyle: {backgroundColor: Colors.transparent},
  }),
};

export const OtherItemListScreens = {
  OtherItemList: screen(
    toCome,
    NavBar({title: 'Внимание!', shouldHideSubtitle: true, hideRightButtons: true}),
  ),
};

export const ConsultantScreens = {
  Consultant: screen(toCome, NavBar({title: 'Консультант', hideRightButtons: true}), {
    title: 'Консультант',
    referer: '/cabinet/',
  }),
};

export const RefundFormScreens = {
  RefundForm: screen(toCome, NavBar({isCustom: true})),
  RefundScanPassport: screen(toCome, NavBar({title: 'Прикрепите личные данные'})),
};

export const QuestionAndReviewScreens = {
  Reviews: screen(toCome, NavBar({title: 'Отзывы', isCustom: true, hideRightButtons: true}), {
    pageType: 'reviews',
  }),
  Review: screen(toCome, NavBar({title: 'Отзывы', isCustom: true, hideRightButtons: true}), {
    pageType: 'review',
  }),
  PhotosReviews: screen(toCome, NavBar({title: 'Отзывы', isCustom: true, hideRightButtons: true}), {
    pageType: 'photosReviews',
  }),
  Questions: screen(toCome, NavBar({title: 'Вопросы', isCustom: true}), {pageType: 'questions'}),
  CreateReview: screen(
    toCome,
    NavBar({
      title: 'Написать отзыв',
      isCustom: true,
      shouldHideSubtitle: true,
      leftButtonProps: CLOSE,
    }),
    {pageType: 'create_review'},
  ),
  CreateQuestion: screen(
    toCome,
    NavBar({isCustom: true, shouldHideSubtitle: true, leftButtonProps: CLOSE}),
    {pageType: 'create_question'},
  ),
  SuccessReview: screen(
    toCome,
    NavBar({
      shouldHideSubtitle: true,
      hideRightButtons: true,
      leftButtonProps: CLOSE,
      hideBottomBorder: true,
    }),
  ),
};

export const ItemScreens = {
  ItemView: screen(toCome, OWN_HEADER, {pageType: 'item'}),
  ComparisonList: screen(toCome, NavBar({title: 'Сравнение товаров'}), {
    referer: '/compare/',
    pageType: 'OtherPages',
  }),
  ComparisonItems: screen(toCome, NavBar({title: 'Сравнение товаров', isCustom: true}), {
    pageType: 'OtherPages',
  }),
};

export const DeveloperScreens = {
  DeveloperMenu: screen(toCome, NavBar({title: 'Меню разработчика', hideRightButtons: true})),
  DeviceInfo: screen(toCome, NavBar({shouldHideSubtitle: true, hideRightButtons: true})),
  IconsScreen: screen(toCome, NavBar({shouldHideSubtitle: true, hideRightButtons: true})),
  BlockComponent: screen(
    toCome,
    NavBar({title: 'Тест блоков', shouldHideSubtitle: true, hideRightButtons: true}),
  ),
  BlockBook: screen(
    toCome,
    NavBar({title: 'Просмотр блоков', shouldHideSubtitle: true, hideRightButtons: true}),
  ),
  BlockTest: screen(toCome, NavBar({shouldHideSubtitle: true, hideRightButtons: true})),
  ResponseRecord: screen(toCome, NavBar({shouldHideSubtitle: true, hideRightButtons: true})),
};

export const ContentScreens = {
  Info: screen(
    () => import('App/screens/content/InfoScreen'),
    NavBar({isCustom: true, shouldHideSubtitle: true}),
  ),
  Content: screen(showContent, NavBar({shouldHideSubtitle: true, hideRightButtons: true})),
  ContentClosable: screen(
    showContent,
    NavBar({shouldHideSubtitle: true, hideRightButtons: true, leftButtonProps: CLOSE}),
  ),
  ContentSubmit: screen(showContent, NavBar({isCustom: true, shouldHideSubtitle: true})),
  InfoPage: screen(
    () => import('App/screens/content/InfoPageScreen'),
    NavBar({shouldHideSubtitle: true, hideRightButtons: true}),
  ),
};

export const VerificationScreens = {
  VerificationScreen: screen(toCome, NavBar({shouldHideSubtitle: true, hideRightButtons: true})),
  ChangeOrderPhone: screen(
    toCome,
    NavBar({title: 'Укажите номер', shouldHideSubtitle: true, hideRightButtons: true}),
  ),
  OrderPhoneConfirmation: screen(
    toCome,
    NavBar({
      title: 'Подтверждение по телефону',
      shouldHideSubtitle: true,
      hideRightButtons: true,
      hideLeftButtons: true,
    }),
  ),
};

export const DeliveryScreens = {
  DeliveriesMapScreen: screen(toCome, DeliveriesMapNavBar),
  DeliveriesList: screen(toCome, NavBar({shouldHideSubtitle: true, hideRightButtons: true}), {
    pageType: 'deliveries_list',
    title: 'Список доставок',
  }),
  DaDataSearch: screen(toCome, SearchNavBar),
  LegalEntitiesSearch: screen(toCome, SearchNavBar),
  DeliveryAddress: screen(toCome, NavBar({isCustom: true, shouldHideSubtitle: true})),
  SearchAddress: screen(
    toCome,
    NavBar({isCustom: true, shouldHideSubtitle: true, leftButtonProps: CLOSE}),
    {pageType: 'delivery_courier'},
  ),
  MapAddress: screen(toCome, NavBar({isCustom: true, shouldHideSubtitle: true})),
  AddressDetails: screen(toCome, NavBar({title: 'Дополнительно', shouldHideSubtitle: true})),
  CityList: screen(toCome, CityListNavBar),
  DeliveryDetails: screen(
    toCome,
    NavBar({title: 'Пункт самовывоза', shouldHideSubtitle: true, hideRightButtons: true}),
    {pageType: 'delivery_details'},
  ),
  RemoteGoodsList: screen(
    toCome,
    NavBar({
      title: 'Товары, доступные для заказа',
      shouldHideSubtitle: true,
      hideRightButtons: true,
    }),
  ),
  RestrictedList: screen(toCome, NavBar({shouldHideSubtitle: true, hideRightButtons: true})),
  Schedules: screen(toCome, NavBar({title: 'График работы'})),
  SavedPickupPoints: screen(toCome, NavBar({title: 'Сохранённые пункты выдачи'})),
};

export const JPOrganizersScreens = {
  JPOrganizer: screen(
    toCome,
    NavBar({shouldHideSubtitle: true, hideRightButtons: true, leftButtonProps: CLOSE}),
  ),
  JPPickupList: screen(toCome, NavBar({hideRightButtons: true}), {pageType: 'jp_pickup_list'}),
};

export const ProfileScreens = {
  Profile: screen(
    toCome,
    {headerShown: false, animation: 'none'},
    {pageType: 'profile', referer: '/cabinet/'},
  ),
  PersonalData: screen(toCome, NavBar({title: 'Личные данные', shouldHideSubtitle: true}), {
    pageType: 'menu_cabinet',
    referer: '/profile/',
  }),
  Notifications: screen(
    toCome,
    NavBar({title: 'Настройки уведомлений', shouldHideSubtitle: true, hideRightButtons: true}),
    {title: 'Настройка уведомлений'},
  ),
  UserReviewsAndQuestions: screen(
    toCome,
    NavBar({title: 'Отзывы и вопросы', hideRightButtons: true, hideBottomBorder: true}),
    {pageType: 'profile_my_reviews_and_questions'},
  ),
  WaitingList: screen(toCome, NavBar({title: 'Лист ожидания', hideRightButtons: true}), {
    pageType: 'profile_waiting_list',
    title: 'Лист ожидания',
    referer: '/waitinglist/',
  }),
  PinCode: screen(
    toCome,
    NavBar({
      title: 'Введите код из СМС',
      isCustom: true,
      shouldHideSubtitle: true,
      hideRightButtons: true,
      hideBottomBorder: true,
    }),
  ),
  ChangeRefundPhone: screen(
    toCome,
    NavBar({
      title: 'Укажите номер',
      shouldHideSubtitle: true,
      hideRightButtons: true,
      hideBottomBorder: true,
    }),
    {isRefund: true},
  ),
  ChangePassword: screen(
    toCome,
    NavBar({title: 'Изменение пароля', isCustom: true, shouldHideSubtitle: true}),
  ),
  Reconciliation: screen(
    toCome,
    NavBar({title: 'Заказ сверки', isCustom: true, shouldHideSubtitle: true}),
  ),
  CityAndCurrency: screen(
    toCome,
    NavBar({isCustom: true, shouldHideSubtitle: true, hideBottomBorder: true}),
  ),
  BonusInfo: screen(toCome, NavBar({title: 'Бонусы'})),
  PromoAndDiscounts: screen(
    toCome,
    NavBar({shouldHideSubtitle: true, hideRightButtons: true, hideBottomBorder: true}),
  ),
};

export const OrderHistoryScreens = {
  OrderHistory: screen(toCome, ProfileOrdersNavBar),
  GoodsOrderHistory: screen(toCome, ProfileOrdersNavBar),
};

export const WishScreens = {
  WishList: screen(toCome, OWN_HEADER, {referer: '/wish/', pageType: 'wish_list_all_collections'}),
};

export const ClaimScreens = {
  ClaimList: screen(
    toCome,
    NavBar({isCustom: true, shouldHideSubtitle: true, hideBottomBorder: true}),
    {onlyLogin: true, referer: '/claim/'},
  ),
  ClaimOrdersStep: screen(toCome, ClaimNavBar),
  ClaimItemsStep: screen(toCome, ClaimNavBar),
  ClaimView: screen(toCome, NavBar({isCustom: true, hideRightButtons: true})),
  ClaimReason: screen(
    toCome,
    NavBar({title: 'Создание претензии', isCustom: true, hideRightButtons: true}),
  ),
  ClaimItem: screen(
    toCome,
    NavBar({title: 'Товар из претензии', isCustom: true, shouldHideSubtitle: true}),
  ),
  ClaimItemEdit: screen(
    toCome,
    NavBar({title: 'Товар из претензии', isCustom: true, hideLeftButtons: true}),
  ),
  AddNotOrderedItemsToClaim: screen(
    toCome,
    NavBar({
      isCustom: true,
      shouldHideSubtitle: true,
      hideRightButtons: true,
      hideBottomBorder: true,
    }),
    {title: 'Получен не тот товар'},
  ),
  ClaimCamera: screen(toCome, NavBar()),
};

export const AuthScreens = {
  Login: screen(toCome, NavBar({title: 'Вход', shouldHideSubtitle: true, hideRightButtons: true})),
  Restore: screen(
    toCome,
    NavBar({
      title: 'Восстановление пароля',
      shouldHideSubtitle: true,
      hideRightButtons: true,
      hideBottomBorder: true,
    }),
  ),
  ResetPassword: screen(
    toCome,
    NavBar({title: 'Восстановление пароля', shouldHideSubtitle: true, hideRightButtons: true}),
  ),
};

export const SignUpScreens = {
  SignUp: screen(
    toCome,
    NavBar({title: 'Регистрация', shouldHideSubtitle: true, hideRightButtons: true}),
    {pageType: 'registrate', title: 'Регистрация'},
  ),
};

export const SocialScreens = {
  SocialLogin: screen(
    showContent,
    NavBar({shouldHideSubtitle: true, hideRightButtons: true, leftButtonProps: CLOSE}),
  ),
  SocialSignUp: screen(
    showContent,
    NavBar({
      title: 'Контактные данные',
      isCustom: true,
      shouldHideSubtitle: true,
      leftButtonProps: CLOSE,
    }),
  ),
};

export const SearchScreens = {
  Search: screen(
    toCome,
    {headerShown: false, animation: 'none'},
    {pageType: 'catalog', title: 'Каталог', referer: '/catalog/'},
  ),
  SearchContent: screen(
    toCome,
    {headerShown: false, animation: 'none', gestureEnabled: false},
    {pageType: 'search', title: 'Поисковые подсказки'},
  ),
  SearchItemList: screen(toCome, CatalogNavBar),
};

export const SearchPhotoScreens = {
  SearchPhoto: screen(toCome, OWN_HEADER),
  SearchPhotoList: screen(toCome, NavBar({title: 'Найдено по фото', hideRightButtons: true}), {
    pageType: 'search_photo_list',
  }),
};

export const CartScreens = {
  Cart: screen(toCome, OWN_HEADER, {pageType: 'cart', referer: '/cabinet/cart/'}),
  CartNotices: screen(toCome, NavBar({title: 'Изменения в корзине'})),
};

export const ReasonDeleteAccountScreens = {
  ReasonDeleteAccount: screen(toCome, NavBar({title: 'Удалить профиль?'})),
};

/** The routes that a link may open. A page of any other is shown in the web view. */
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
