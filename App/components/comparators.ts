/*
 * Decides, by component name, whether two sets of props would make a component look the same. A
 * table gives each name up to three lists of prop paths; `getComparator` splits the lists of one
 * entry and returns a function that looks those paths up in the old and the new props. That
 * function returns true when nothing listed has changed, the same meaning that React's `memo`
 * gives to its second argument. Props outside the lists are never compared, so a component that
 * starts to draw from a new prop needs that prop in its entry.
 */
import {isEqualWith} from 'es-toolkit/predicate/isEqualWith';
import {isValidElement} from 'react';

/**
 * How the props of one component are compared. Each field is a string of paths divided by spaces
 * or line breaks, so a long list can run over several lines of a template literal. The lists are
 * independent: a path named in two of them has to pass both checks. Use `strict` for primitives
 * and `deep` for records or arrays that may be rebuilt with the same content, because `strict`
 * counts a rebuilt one as changed. Functions inside deep content still compare by identity, so a
 * new inline callback is a change.
 */
type Comparator = {
  /** Changed when they are another value. */
  strict: string;
  /** Changed when they hold something else: a new record with the same content is no change. */
  deep?: string;
  /** Changed only when they become true. */
  regained?: string;
};

/** By component, the props that redraw it. A path such as `user.is_mature` looks into a record. */
const COMPARATORS = {
  // The kit, and rows that many screens share.
  customInput: {
    strict: `
      inputType value label error hint handler secureTextEntry editable keyboardType placeholder
      multiline blurOnSubmit inputName maxLength errorWithoutText autoFocus isNeedCancelIcon
      disableAutoComplete returnKeyType hintColor disableScroll pointerEvents isStub testID
      textContentType iconColor isDarkMode placeholderError isNeedUpdate`,
    deep: 'containerStyle inputStyle',
  },
  catalogCarousel: {strict: 'isDarkMode', deep: 'data style contentContainerStyle extraData score'},
  carousel: {
    strict: 'autoplay delay bullets swipe isLooped isNeedUpdateOnScroll',
    deep: 'children style contentContainerStyle shouldAnimateToPage',
  },
  expandableText: {
    strict: `
      numberOfLines actionName isDarkMode isReview shouldHideMoreAfterPress isCustomText
      shouldShowFooter`,
    deep: 'style textStyle children actionTextStyle darkStyle',
  },
  modalWithLists: {
    strict: 'isDarkMode currencySign title visibleModal isPicture selected',
    deep: 'data',
  },
  htmlView: {
    strict: 'text title fontSize textSelectable copyText isDarkMode inView',
    deep: 'tagsStyles containerStyle subContainerStyle titleStyle fontStyle',
  },
  htmlComponent: {
    strict: 'text isDarkMode',
    deep: 'renderers baseFontStyle containerStyle tagsStyles defaultTextProps',
  },
  swipeModal: {strict: 'fetching isDarkMode type visible', deep: 'params'},
  customToast: {
    strict: `
      duration hideManually type text action rightIconParams hideRightIcon hideLeftIcon
      isLandscape`,
  },
  booleanRowComponent: {
    strict: 'type title isChecked disabled isDarkMode',
    deep: 'style value description descriptionStyle titleStyle',
  },
  textFromTemplate: {
    strict: 'template lineBreak isWhiteSpace postfix prefix currencySign',
    deep: 'data style textStyle valueStyle',
  },

  // Home, catalogue, search, filters, the item page.
  pureItemList: {
    strict: `
      fetchingItemList isDarkMode itemListID isWishList listTestID showModalPicker
      isSelectableItems collectionId query isSinglePhoto emptyType notToRequestDelivery showList
      shouldShowActions currencySign listType isConnected isOpenSwipeModal isNeedUpdateItemStatus
      isLandscape`,
    deep: 'meta route extraData selectedItemList popupActions data error itemStatus',
  },
  itemList: {
    strict: `
      fetching error isDarkMode listType disableBounce needToRequestDelivery showModalPicker
      itemListID isLoggedIn selectedCityID isConnected currencySign isScreenFocused zoomImageIndex
      isLandscape`,
    deep: `
      data meta listFooterComponentStyle extraData contentContainerStyle itemsDelivery
      popupActions`,
  },
  addToCard: {
    strict: 'isConnected isDarkMode position testID error disabled',
    deep: 'item itemStatus route',
  },
  itemRow: {
    strict: `
      loadingModification isDarkMode isSelectableItems isSelectedItem isConnected user.is_mature disabled
      currencySign isAdult position showModalPicker weightAndVolumeMarkup isPrivatePerson`,
    deep: 'itemStatus',
  },
  modalModifiers: {
    strict: 'loadingModification isItemView isDarkMode isCards',
    deep: 'item itemStatus sizeTableLink modifiersGroup',
  },
  itemsTile: {
    strict: 'isDarkMode currencySign isConnected isLandscape isNeedUpdateItemStatus',
    deep: 'item',
  },
  relatedItemBlocks: {
    strict: `
      isItemExists isDarkMode selectedCity isConnected error orderSuccess fetchingClearCart
      isAdult fetchingPersonalRecommendations`,
    deep: 'relatedItems items currency',
  },
  relatedItem: {
    strict: 'hideWish testID isDarkMode withBadges isConnected error isAdult isLast',
    deep: 'relatedItem currency style itemStatus',
  },
  imageSwiper: {
    strict: 'isDarkMode autoplay shouldShowVideo shouldHideBullets video isLandscape',
    deep: 'photos photos3d imageCarouselStyle imageStyle',
  },
  reviewsScreen: {
    strict: `
      fetching isConnected fetchingLikeDislikeReviewId isDarkMode sort isLandscape defaultSort
      isEmptyPhotosReviews currency`,
    deep: 'reviews user item itemStatus',
  },
  catalog: {
    strict: `
      route.params.isItemList route.params.itemListID route.params.onlyFilterValues
      route.params.referer sort isEmptyItemList isEmptySubCategories isEmptyBlocks fetching
      isDarkMode currencySign isConnected cityId`,
    deep: 'meta selectedFiltersItemList',
  },
  categories: {
    strict: 'mainCategoriesCount isAdult isDarkMode isConnected isLandscape isLoggedIn',
    deep: 'subCategories selectedFilters error',
  },
  blockCatalog: {
    strict: 'currencySign isAdult isDarkMode isLandscape isPrivatePerson',
    deep: 'data meta productBlocks',
  },
  listBlock: {
    strict: 'uri isDarkMode sort countItems isLandscape',
    deep: 'componentTemplate stickyHeaderIndices selectedFilters deletedIndexes itemStatus',
  },
  banners: {
    strict: 'isDarkMode isUpdateBanners hideBlock height',
    deep: 'banners screen containerStyle',
  },
  carouselStories: {strict: 'title isDarkMode cityId isLandscape', deep: 'queryParams data'},
  trademarkList: {
    strict: 'fetching isDarkMode isLandscape',
    deep: 'ourTrademarks route city',
    regained: 'isConnected',
  },
  otherTrademarkList: {
    strict: 'fetching isDarkMode isLandscape',
    deep: 'trademarks route city',
    regained: 'isConnected',
  },
  searchItemListScreen: {
    strict: `
      itemListID query suggestQuery sort totalCount currencySign fetchingItemList isConnected
      isDarkMode cityID isAdult userId fetchingSearchRecommendations isLoggedIn`,
    deep: `
      itemList meta selectedFilters error filters selectedFiltersItemList filterMeta route
      categoryChips emptySearchRecommendations`,
  },
  filterAndSortBar: {
    strict: 'sortType isDarkMode isHidden hasTopLine activeSort isHideListType itemListID listType',
    deep: 'style selectedFilters rowStyle filters filterPage sortList',
  },
  filterAndSortBarBlock: {strict: 'filterCount isDarkMode', deep: 'items selectedFilters'},
  filterNameModal: {
    strict: `
      visible isDarkMode filtersValueVisible collectionId categoryFiltersVisible fetching
      currencySign query itemListID itemsTotalCount isConnected`,
    deep: 'filters selectedFilters selectedFiltersItemList',
  },
  filterName: {strict: 'itemListID isDarkMode', deep: 'item selectedFilters'},
  filtersList: {strict: 'isDarkMode', deep: 'selectedFilters'},
  filtersCategory: {strict: 'visible', deep: 'selectedFilters'},
  rangeWithSlider: {strict: 'isDarkMode', deep: 'filter selectedFilters'},

  // Cart, checkout, delivery, orders, profile, wish lists, claims.
  cart: {
    strict: `
      isLandscape currencySign isLoggedIn isConnected isDarkMode discounts promoGifts.isReserved
      fetchingCondition fetchingSelected visibleOnBoarding hasUnavailableItems`,
    deep: `
      cartInfo meta selectedCity itemList activeOrders cartError inCartItems route.params
      unavailableList cartNotices`,
  },
  cartNotices: {
    strict: 'sort isDarkMode sizeDiscounts sizeUnavailableList',
    deep: 'cartNotices cartInfo',
  },
  itemCartRow: {
    strict: `
      isDarkMode isSelectableItems isConnected user.is_mature disabled isSelectedAll isStretched`,
    deep: 'item itemStatus',
  },
  cartItemRow: {
    strict: `
      currencySign fetchingWish isDarkMode index isInWish type fetching isSelected
      isSelectableItems deliveryInfo weightAndVolumeMarkup`,
    deep: 'item itemStatus route',
  },
  unavailableItemCartRow: {
    strict: 'isDarkMode user.is_mature disabled isStretched',
    deep: 'item style itemStatus',
  },
  otherItemListScreen: {
    strict: `
      isLoggedIn fetchingItemRecommendations currencySign fetching fetchingWish isConnected
      listType testID userId cartItemsCount fetchingGift restrictedNotice pyrotechnicsWeight
      currentNoticeType cartInfoSum noticeText isLandscape selectionTotalCost hasItemsInStock`,
    deep: 'promoGifts noticeData itemStatus itemList meta route unavailableList',
  },
  calculator: {
    strict: `
      buttonTitle isDarkMode hasButton hasRemoveButton stepperSize subtitle buttonType prefix
      postfix isConnected widthRules position disabled isGift isLoading itemDeliveryDate`,
    deep: 'item buttonStyle widthRulesStyle textStyle itemStatus retailMarkup style route',
  },
  typesBlock: {
    strict: `
      isDarkMode fetching hasRemoteGoods order.deliveryTypeId order.jp_purchase_id
      order.replaceDeliveryName order.userDeliveryAddress order.international_form
      order.pickup_point_id hasNotOnlyRemote`,
    deep: 'deliveryTypes selectedCity errors selectedDeliveryType deliveryBlocks',
  },
  userDataBlock: {
    strict: 'isDarkMode isLast fetchingUpdateOrder isRussia isJPOrder',
    deep: 'order errors',
  },
  totalValueBlockOrderStep: {
    strict: 'isDarkMode fetchingBonus isRemoteOrder isLandscape',
    deep: 'deliveryTypes order shipmentService jpOrganizers info bonus',
  },
  orderDeliveryStepScreen: {
    strict: `
      fetching isJpRequestAvailable isDarkMode fetchingJP enabledOrderButtons isConnected
      orderNotice fetchingAddressDelivery isRemoteOrder fetchingDeliveryTypes
      fetchingShipmentService isLandscape`,
    deep: `
      totalValue route deliveryType shipments deliveryTypes errors order user deliveryTimeGroups
      shipmentService pickupMessage city jpOrganizers info`,
  },
  orderInfoStepScreen: {
    strict: `
      isDarkMode isLoading fetching fetchingUpdateOrder enabledOrderButtons isConnected
      isLandscape`,
    deep: 'notifyBefore errors order',
  },
  orderPaymentStepScreen: {
    strict: `
      isDarkMode serverUrl fetchingPaymentCards fetchingDeliveryPayments isLoggedIn fetching
      isConnected isLandscape`,
    deep: 'order checkedPaymentType paymentCards errors paymentTypes',
  },
  orderDetailsStepScreen: {
    strict: `
      isConnected isRemoteOrder fetching isJpRequestAvailable isDarkMode orderSuccess isLoggedIn
      isLandscape gatewayUrl isBrowserPayment`,
    deep: 'errors jpOrganizers shipmentService user city deliveryTypes order route',
  },
  mapAddressScreen: {
    strict: 'fetching isDarkMode fetchingOrder yandexMapApiKey isLoggedIn',
    deep: `
      userAddresses addressDeliveryType addressMessages address coordinate newDeliveryTypes route
      order city pickupIcons`,
  },
  pickupPointList: {
    strict: `
      testID isDarkMode selectedPickupPointId disablingReasonText fetching isAddressDelivery
      isAvailable pickupSort serverUrl showDeliveryDisabledReasonNotice query isShowing
      isLandscape`,
    deep: `
      deliveryCategoryId points pickupFilters filtersList selectedFilters deliveryRestrictions
      restrictedRussianPostSids deliveries`,
  },
  deliveryDetailsScreen: {strict: 'yandexMapApiKey', deep: 'route pickupInfo city'},
  deliveriesMapModal: {
    strict: 'isVisiblePoint',
    deep: 'selectedPoint points popularFilters selectedFilters',
  },
  orderHistory: {
    strict: 'fetching isLoggedIn initialUri userId isConnected isDarkMode listType',
    deep: 'route historyItems screens',
  },
  subscriptions: {strict: 'fetching hasPushPermission isDarkMode', deep: 'subscriptions'},
  wishButton: {
    strict: 'itemID isInWish isLoggedIn isDarkMode wishID color strokeColor disabled',
    deep: 'style',
  },
  wishListViewScreen: {
    strict: `
      sort currencySign fetchingItemList isConnected error wishCount fetchingMassAddition
      isLoggedIn isDarkMode selectedCity.id fetchingWishCollection`,
    deep: 'itemList selectedFilters selectedFiltersItemList collections meta route.params',
  },
  claimListScreen: {
    strict: `
      isDarkMode fetching fetchingClaim isConnected isClaimAllowed isLoggedIn currentTab
      isLandscape`,
    deep: 'currentList tabs route meta',
  },
  claimOrdersStepScreen: {
    strict: 'selectedOrdersCount isDarkMode fetching errors isConnected isLandscape',
    deep: 'claimInfo claimOrders claimOrdersMeta orderItemsForClaim',
  },
  claimItemsStepScreen: {
    strict: `
      isDarkMode fetching errors isAllSelected isVisibleButton selectedCount currentStep
      isLandscape`,
    deep: 'meta items route',
  },
  refundFormScreen: {
    strict: 'isDarkMode fetching fetchingData fetchingValidate isLandscape',
    deep: 'formData formDataErrors componentList activeCounterparty',
  },
} satisfies Record<string, Comparator>;

/**
 * Union of the table's keys, such as 'cart' or 'itemRow'. `satisfies` checks the entries without
 * widening the table to a plain record, so the names stay literal: a misspelled one fails to
 * compile, and a new entry can be used as soon as it is in the table. The paths inside the strings
 * get no such check.
 */
export type ComparatorName = keyof typeof COMPARATORS;

/**
 * Props are read by path at run time, so their values are `unknown` here and a component's own
 * prop types play no part. `Readonly` keeps this code from assigning to them.
 */
type Props = Readonly<Record<string, unknown>>;

/**
 * Splits a list into paths. Text that begins with a line break yields an empty string first: a
 * break followed by "sort query" gives "", "sort" and "query". `filter(Boolean)` drops the empty
 * one, which would otherwise be looked up as a prop. The default value turns an omitted list into
 * an empty array, so callers need no special case for it.
 */
const toPaths = (text = '') => text.split(/\s+/).filter(Boolean);

/**
 * Follows a path one key at a time, starting from the props. For `user.is_mature` the first step
 * gives `props.user` and the second its `is_mature`; a path without a dot is a single step. If a
 * step meets null or undefined, the rest becomes undefined instead of throwing, so a `user` that
 * goes from null to undefined is no change for this path. A null at the end of a path is returned
 * as it is. A path that exists on neither side reads undefined twice and counts as unchanged.
 */
const get = (props: Props, path: string): unknown =>
  path
    .split('.')
    .reduce<unknown>((value, key) => (value as Props | null | undefined)?.[key], props);

/** Elements also know who drew them, which says nothing about how they look. */
const isSameContent = (before: unknown, after: unknown): boolean =>
  isEqualWith(before, after, (a, b) =>
    isValidElement(a) && isValidElement(b)
      ? a.type === b.type && a.key === b.key && isSameContent(a.props, b.props)
      : undefined,
  );

/** Makes the function that tells whether a component looks the same with its next props. */
export const getComparator = (name: ComparatorName) => {
  // The annotation widens the entry to `Comparator`. The table keeps the exact type of each entry,
  // and some have no `deep` or `regained`, so destructuring those names from the exact types
  // wouldn't compile. Here they are simply undefined when omitted.
  const {strict, deep, regained}: Comparator = COMPARATORS[name];
  // The lists are split once per call of `getComparator`, and the returned function keeps the
  // arrays, so comparing props doesn't parse strings again. `map` also passes an index, which
  // `toPaths` ignores because it takes one parameter; a second parameter added there would receive
  // it. The names on the left must stay in the order of the lists on the right. For `swipeModal`
  // the result is four strict paths, one deep path and no regained ones.
  const [strictPaths, deepPaths, regainedPaths] = [strict, deep, regained].map(toPaths);
  // The first failing check ends the comparison, so the costly deep walk comes last and runs only
  // if the other lists pass. `every` is true for an empty array, so an omitted list never forces a
  // redraw. `Object.is` treats NaN as equal to itself. A regained path fails only on a step from
  // falsy to truthy: in `trademarkList`, `isConnected` going from false to true gives false, so
  // the component redraws, while going from true to false passes and leaves it as it was.
  return (before: Props, after: Props) =>
    !!strictPaths?.every(path => Object.is(get(before, path), get(after, path))) &&
    !!regainedPaths?.every(path => get(before, path) || !get(after, path)) &&
    !!deepPaths?.every(path => isSameContent(get(before, path), get(after, path)));
};
