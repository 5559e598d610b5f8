import type {EventFields, Id} from './IvuCollector';
import type {Route} from './screenTracking';

export type EventRow<Args extends unknown[] = never[]> = {
  name: string;
  /**
   * Target of each argument, in order, separated by spaces:
   * - text, number, float: appended to the event's list of strings, integers or decimals. "number?"
   *   skips 0 and undefined.
   * - texts, numbers: the whole list of strings or integers.
   * - balance: appended to `remaining_goods`, the stock of the items.
   * - route, page, info: where the event happened.
   * - name: the event's name.
   * - Any other word: the field of this name in the event's data.
   */
  argTargets: string;
  /** Fields that all events of this kind have. Arguments are appended to lists in these fields. */
  fixed: EventFields;
  /** Never set. Only carries the types of the arguments. */
  operation?: (...args: Args) => void;
};

const event = <Args extends unknown[] = []>(
  name: string,
  argTargets = '',
  fixed: EventFields = {},
): EventRow<Args> => ({name, argTargets, fixed});

const custom = <Args extends unknown[] = []>(
  category: string,
  argTargets?: string,
  fixed?: EventFields,
): EventRow<Args> => event<Args>('custom', argTargets, {category, ...fixed});

const on = (page: string, ...texts: string[]): EventFields => ({
  'page-type': page,
  ...(texts.length > 0 && {custom_str: texts}),
});

const CLICK = {custom_str: ['click']};

/**
 * Events for which it is enough to name the field of each argument (`argTargets`). Events that need
 * code are in `createEventCatalogue`.
 */
export const eventTable = {
  rsView: event<[algo: string, sids: Id[], blockId: Id, info: object, route?: Route]>(
    'rs-view',
    'algo sids rs_id info route',
  ),
  rsClick: event<[algo: string, sid: Id, position: number, blockId: Id, route?: Route]>(
    'rs-click',
    'algo sid position rs_id route',
  ),
  rsAdd: event<[algo: string, sid: Id, position: number, blockId: Id, route?: Route]>(
    'rs-add',
    'algo sid position rs_id route',
  ),
  sort: event<[value: Id, route?: Route]>('sort', 'value route'),
  goToCompare: event<[sid: Id, categoryId: Id, balances: Id[]]>(
    'go-to-compare',
    'sid compare_category_id remaining_goods',
  ),
  delFromCompare: event<[sid: Id, categoryId: Id, route?: Route, balance?: Id]>(
    'del-from-compare',
    'sid compare_category_id route balance',
  ),
  popupView: event<[kind: string, action: string, route?: Route]>(
    'popup-view',
    'popup_type category route',
  ),
  page: event<[page: number, route?: Route]>('page', 'value route'),
  curtainView: event<[curtain: string, texts: string[], route?: Route]>(
    'curtain-view',
    'curtain curtain_str route',
  ),
  tabChoise: event<[sid?: Id, position?: number, texts?: string[], route?: Route]>(
    'tab-choice',
    'sid position texts route',
  ),
  openBookFragment: custom('open-book-fragment', '', on('item')),
  clearCart: event<[count: number]>('clear-cart', 'qty', on('cart')),
  pushOpen: event<[link: string, deviceId: string]>('push-open', 'push_id token'),
  /**
   * `kind` is 1 if the quantity was reduced, and 2 if the item was removed. On the cart screen,
   * reducing the quantity to 0 also counts as 1.
   */
  delFromCart: event<
    [sid: Id, quantity: number, kind: number, algo?: string, route?: Route, balance?: Id]
  >('del-from-cart', 'sid q type_id algo route balance'),
  addToWaitingList: event<[sid: Id, route?: Route]>('add-to-waiting-list', 'sid route', {
    type_id: 1,
  }),
  delFromWaitingList: event<[sid: Id, route?: Route]>('del-from-waiting-list', 'sid route'),
  order: event<[id: Id, sum: number, pageType: string]>('order', 'id sum page'),
  newUser: event<[userId: Id, route?: Route]>('new-user', 'user-id route'),
  logout: event('logout', '', {type_id: 1, ...on('menu_cabinet')}),
  logoutEverywhere: event('logout', '', {type_id: 2, ...on('menu_cabinet')}),
  logoutDeleteProfile: event('logout', '', {type_id: 3, ...on('reason_delete_account')}),
  viewType: event<[value: string, route?: Route]>('view-type', 'value route'),
  delFromWishList: event<[sid: Id, algo?: string, route?: Route, balances?: Id[]]>(
    'del-from-wishlist',
    'sid algo route remaining_goods',
  ),
  allToWishList: event<[count: number]>('all-to-wishlist', 'qty', on('cart')),
  openBreadcrumbs: custom('open_breadcrumbs', '', on('item')),
  clickBreadcrumbs: custom<[name: string]>('click_breadcrumbs', 'text', on('item', 'click')),
  toCartFromItem: custom<[route?: Route]>('to_cart_from_item', 'route'),
  stories: custom<[action: string, storyId: Id]>('stories', 'text number', on('story')),
  buttonClick: custom<[kind: string, text: string, route?: Route]>(
    'button_click',
    'text text route',
  ),
  viewSearchHistory: custom<[pageType: string]>('view_search_history', 'page'),
  clickServiceFieldLabel: custom<[service: string]>(
    'click_service_field_label',
    'text',
    on('delivery_type'),
  ),
  popularFilter: custom<[key: string, route?: Route]>('popular-filter', 'text route', CLICK),
  gifts: custom<[action: string, sid: Id | undefined, pageType: string]>(
    'gifts',
    'text number? page',
  ),
  accessories: custom<[action: string, sid: Id | undefined, pageType: string]>(
    'accessories',
    'text number? page',
  ),
  carouselReview: custom<[action: string, sid: Id]>(
    'carousel_review',
    'text number',
    on('profile_my_reviews'),
  ),
  clickCreditOrInstallment: custom<[sid: Id, price: number]>(
    'click_credit_or_installment',
    'number float',
    on('item'),
  ),
  onboarding: custom<[action: string, page?: number]>('onboarding', 'text number?'),
  validationError: custom<[text: string, route?: Route]>('validation_error', 'text route'),
  itemQuestion: custom<[action: string, route?: Route]>('item_question', 'text route'),
  curtainReview: custom<[action: string, sid?: Id, route?: Route]>(
    'curtain_review',
    'text number? route',
  ),
  searchHint: custom<[kind: string, position: string, text: string]>(
    'search_hint',
    'text text text',
    on('search'),
  ),
  clickSearchViewAllCategories: custom('click_search_view_all_categories', '', on('search')),
  storiesView: custom<[texts: string[], storyId: Id, page: number]>(
    'stories-view',
    'texts number number',
    on('story'),
  ),
  copy: custom<[route?: Route]>('copy', 'route', CLICK),
  profileClickElement: custom('profile_click_element', '', on('profile', 'share_app')),
  colWishlist: custom<[action: string, route?: Route]>('col_wishlist', 'text route'),
  partialOrder: custom<[texts: string[]]>('partial_order', 'texts', on('cart')),
  onlyDifferences: custom<[state: string]>('only_differences', 'text', on('OtherPages', 'click')),
  review: custom<[action: string, sid?: Id, route?: Route]>('review', 'text number? route'),
  userLocate: custom<[pageType: string]>('user_locate', 'page', CLICK),
  authorization: event<[name: string, comment: string]>('', 'name comment', on('login')),
  orderRepeat: custom<[texts?: string[], orderId?: Id]>(
    'order_repeat',
    'texts number?',
    on('order_info'),
  ),
  viewPopupCombinedOrder: custom('view_popup_combined_order', '', on('ready_for_delivery_items')),
  exitePopupCombinedOrder: custom('exite_popup_combined_order', '', on('ready_for_delivery_items')),
  clickPopupCombinedOrder: custom<[choice: string]>(
    'click_popup_combined_order',
    'text',
    on('ready_for_delivery_items', 'click'),
  ),
  refundForm: custom('refund_form', '', on('refund_form', 'send')),
  viewSearchSuggest: custom<[pageType: string]>('view_search_suggest', 'page'),
  clickSearchHistory: custom<[pageType: string]>('click_search_history', 'page'),
  notificationSettings: custom<[state: string, subscriptionId: Id, channelId: Id]>(
    'notification_settings',
    'text text text',
    on('notification_settings'),
  ),
  timeoutError: custom<[texts: string[]]>('timeout_error', 'texts'),
  oops: custom<[texts: string[]]>('oops', 'texts'),
  searchPhoto: custom('search_photo', '', on('search_photo')),
  clickClearList: custom<[route?: Route]>('click_clear_list', 'route'),
  geoAnswer: custom<[texts: string[]]>('geo_answer', 'texts', on('map_address')),
  deliveryType: custom<[numbers: number[], route?: Route]>('delivery_type', 'numbers route'),
  barcodeScanner: custom('barcode_scanner', '', on('search_photo')),
  catalogPhotoZoom: custom<[sid: Id, categoryId: Id, route?: Route]>(
    'catalog_photo_zoom',
    'number number route',
  ),
  orderFeedback: custom<[orderId: Id]>('go-to-order-evaluation', 'number', on('order_info')),
  itemReviewReaction: custom<[reaction: string, pageType: string]>('review', 'text page'),
  questionMark: custom<[number: Id, route?: Route]>('question-mark', 'number route'),
  systemSettings: custom('system_settings', '', CLICK),
  pvzSchedule: custom<[action: string, pointId: Id, route?: Route]>(
    'pvz_schedule',
    'text text route',
  ),
  warehouse: custom<[texts: string[], numbers: number[]]>(
    'warehouse',
    'texts numbers',
    on('delivery_type'),
  ),
  increaseStoragePeriod: custom<[action: string]>('increase_storage_period', 'text'),
  itemList: custom<[eventName: string]>('item_list', 'text', on('item')),
  clickQuestion: custom<[title: string]>('click_question', 'text', on('bonus')),
  switchBonus: custom<[state: string]>('bonus', 'text', on('order_data')),
  socialClick: custom<[label: string, link: string]>('social-click', 'text text', on('main')),
  advertisingBanner: event<
    [name: string, link: string, bannerId: Id, position: number, placeId: Id, route?: Route]
  >('', 'name url id num place_id route', {type_id: 1}),
  unavailableItems: custom<[action: string]>('unavailable_items', 'text', on('cart')),
  mapView: custom<[kind: string, route?: Route]>('map_view', 'text route'),
  clickPromoCode: custom('promo_code', '', on('order_data', 'click')),
  promoCode: custom<[action: string, code: string]>('promo_code', 'text text', on('order_data')),
  toastView: event<[kind: string]>('toast-view', 'category', on('payment_cards')),
  paymentCardProfile: custom<[texts: string[]]>('payment_card', 'texts', on('payment_cards')),
  sidsList: custom('sids_list', '', on('cart', 'excel')),
  showMature: custom<[state: string]>('only_for_adults', 'text', on('menu_cabinet')),
  /** `viewer` is 1 for a photo on the page, and 2 for a full-screen photo. */
  photo: event<[sid: Id, position: number, viewer: number, route?: Route]>(
    'photo',
    'sid num type_id route',
  ),
  authorizationClick: custom<[provider: string]>('authorization-click', 'text', on('login')),
  settlementName: custom<[action: string, pageType: string]>('settlement_name', 'text page'),
  cartProgressBar: custom<[discount: string]>('progress_bar', 'text', on('cart', 'click')),
  cancelOrder: custom<[step: string]>('cancel-order', 'text', on('order_info')),
  checkoutPickupPointMapClose: custom<[action: string]>(
    'checkout_pickup_point_map',
    'text',
    on('deliveries_map_screen'),
  ),
  checkoutPickupPointListClose: custom<[texts: string[]]>(
    'checkout_pickup_point_list',
    'texts',
    on('deliveries_map_screen'),
  ),
  checkoutPickupPointSearchClose: custom<[texts: string[]]>(
    'checkout_pickup_point_search',
    'texts',
    on('deliveries_map_screen'),
  ),
  checkoutPickupPointBottomSheet: custom<[state: string]>(
    'checkout_pickup_point_bottom_sheet',
    'text',
    on('deliveries_map_screen'),
  ),
  checkoutPickupPointScreenClose: custom(
    'checkout_pickup_point',
    '',
    on('deliveries_map_screen', 'close', 'delivery-stage-0-0'),
  ),
  checkoutPickupPointTapOnMap: custom(
    'checkout_pickup_point',
    '',
    on('deliveries_map_screen', 'tap_on_map'),
  ),
  cardTabs: custom<[tab: string, action: string, detail: string]>(
    'card_tabs',
    'text text text',
    on('item'),
  ),
  pdfCatalog: custom<[name: string]>('pdf_catalog', 'text', on('item', 'click')),
  furnitureAssembly: custom('furniture_assembly', '', on('item', 'click')),
  arrangeService: custom('arrange_service', '', on('item', 'click')),
  sizeChart: custom('size-chart', '', on('item', 'click')),
  closeAnalogues: custom('analogues', '', on('other_item_list_similar', 'close')),
  changePaymentMethodClick: custom<[title: string]>(
    'change_payment_method',
    'text',
    on('delivery_details', 'click'),
  ),
  changePaymentMethodClose: custom<[first: string, second: string]>(
    'change_payment_method',
    'text text',
    on('delivery_details', 'close'),
  ),
  moreFromWishList: custom('more_from_wishlist', '', on('cart', 'click')),
  wishList: custom<[texts: string[], pageType: string]>('wish_list', 'texts page'),
  pressEmptySearchFromCart: custom('go_searching', '', on('cart', 'click')),
  pressEmptyCatalogFromCart: custom('go_shopping', '', on('cart', 'click')),
  productsFromTheVideo: custom<[text: string, pageType: string]>(
    'products_from_the_video',
    'text page',
  ),
  chipsClick: event<
    [blockTitle: string, chipTitle: string, algo: string, categoryId: Id, pageType: string]
  >('chips-click', 'block_title chips_title algo category_id page'),
  openUrlFromReview: custom<[sid: Id, hash: string, route?: Route]>('sid', 'text text route', {
    custom_str: ['from_item_feedback'],
  }),
  registration: custom<[field: string, route?: Route]>('registration', 'text route', CLICK),
  blockViewAll: custom<[categoryId: Id, link: string, route?: Route]>(
    'block-view-all',
    'text text route',
  ),
  itemLegalEntityClick: custom<[action: string, route?: Route]>(
    'item_legal_entity',
    'text route',
    CLICK,
  ),
  itemLegalEntityView: custom<[route?: Route]>('item_legal_entity', 'route', {
    custom_str: ['view'],
  }),
  productInformationViewAll: custom<[action: string, route?: Route]>(
    'product_information',
    'text route',
    CLICK,
  ),
  saturnMarking: custom<[action: string]>('saturn_marking', 'text', on('other_item_list_saturn')),
  mercuryMarking: custom<[action: string]>(
    'mercury_marking',
    'text',
    on('other_item_list_mercury'),
  ),
  badgeClick: custom<[title: string, route: Route, link: string]>(
    'badges',
    'text route text',
    CLICK,
  ),
  promoShare: custom<[text: string, pageType: string]>('promo_share', 'text page', CLICK),
  promoHeader: custom<[action: string, link: string]>('promo_header', 'text text', on('main')),
};
