import type {Comparator} from 'App/components/withComparator';

/** Checkout, delivery, orders, profile, wish lists, claims. */
export const orderComparators = {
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
