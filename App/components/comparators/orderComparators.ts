import type {Comparator} from 'App/components/withComparator';

/** Cart, checkout, delivery, orders, profile, wish lists, claims. */
export const orderComparators = {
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
