import type {Api} from 'App/api/Api';
import {TimeDelay} from 'App/config/TimeDelay';
import {cartActions} from 'App/store/cart';
import {catalogActions} from 'App/store/catalog';
import {categoryActions} from 'App/store/category';
import {daDataActions} from 'App/store/daData';
import {developerActions} from 'App/store/developer';
import {giftActions} from 'App/store/gift';
import {itemStatusActions} from 'App/store/itemStatus';
import {locationActions} from 'App/store/location';
import {notificationsActions} from 'App/store/notifications';
import {onboardingActions} from 'App/store/onboarding';
import {settingsActions} from 'App/store/settings';
import {startupActions} from 'App/store/startup';
import {stuffActions} from 'App/store/stuff';
import {userActions} from 'App/store/user';
import {wishActions} from 'App/store/wish';
import {
  changeCalculatedItem,
  changeCalculatedOrder,
  clearAllRestrictedItems,
  clearUnavailableItems,
  getCart,
  getCartInfo,
  getCartNoticeItems,
  getCartNotices,
  getDiscounts,
  getRestrictedItemsBySids,
  getUnavailableCart,
  massAdditionToCart,
  reloadCurrentPage,
  repeatOrder,
} from 'App/workers/cart/cart';
import {showRetailToast, watchCartChanges} from 'App/workers/cart/cartChanges';
import {getManifest} from 'App/workers/start/manifest';
import {setSeenOnboarding} from 'App/workers/start/onboarding';
import {
  getInstallment,
  getPageText,
  getSocialNetworks,
  getTaxationSystem,
} from 'App/workers/start/referenceData';
import {startup, startupApplication} from 'App/workers/start/startup';
import {getBonusBalance} from 'App/workers/user/bonuses';
import {logout, logoutAllSessions} from 'App/workers/user/logout';
import {
  checkPushPermission,
  messagePermission,
  openCamera,
  setIsUnauthorizedMature,
} from 'App/workers/user/permissions';
import {
  getLoginData,
  getSession,
  login,
  loginByUrl,
  setNewHeaderIvu,
} from 'App/workers/user/session';
import {getUserFromSocialNW, loginWithSocialNW} from 'App/workers/user/socialLogin';
import {getUser} from 'App/workers/user/user';
import {all, spawn} from 'typed-redux-saga';
import {getBanners} from './banners';
import {type Binding, debounced, every, latest, latestPer, queued, watcher} from './bindings';
import {
  getCategoryBlocks,
  getCategoryProductBlocks,
  getHomeCategoryBlocks,
  getHomeCategoryProductBlocks,
  getOurTrademarks,
  getPromoCategory,
  getTrademark,
  getTrademarkBlocks,
  getTrademarkPage,
  getTrademarkProductBlocks,
  getTrademarks,
  getTrademarksStats,
  watchHomeBlocks,
} from './category';
import {customAction, customHandler, customRequest, customRequestAction} from './customRequests';
import {
  getAddress,
  getCoordinateByAddress,
  getFullAddress,
  getFullAddressSuggestions,
  getLegalEntities,
} from './daData';
import {watchItemsDelivery} from './delivery';
import {
  changeUserIp,
  getBaseUrl,
  getServers,
  setABSegment,
  setCookie,
  setGetParameter,
  setNewHeader,
  setRefundServiceUrl,
  setTestServer,
  setUserAgent,
  setVersion,
} from './developer';
import {
  changeReserveGifts,
  getReserveGifts,
  getStatGifts,
  getUserGiftsIds,
  getUserPromotion,
  removeAllReserveGifts,
} from './gift';
import {itemListBindings} from './itemLists';
import {itemStatusClear, requestItemStatus} from './itemStatus';
import {checkAppLink, openUrl} from './links';
import {getCity, getCityByGeolocation, getCityById, getPopularCities, setCity} from './location';
import {checkState, clearScreen, navigateAction, setNavigateParams} from './navigation';
import {changeSubscription, getSubscriptions} from './notifications';
import {
  declineItemEvaluation,
  declineItemWidgetEvaluation,
  getItemsForEvaluation,
  getItemsForWidgetEvaluation,
  showReviewDialogLater,
} from './reviews';
import {
  addFromCart,
  addItemsToCartFromCollection,
  addItemsToCollection,
  addOrRemoveItemRequestCollections,
  addShortWishItem,
  createWishCollection,
  getCollectionNameTips,
  getSmallWishList,
  getWishCollections,
  getWishList,
  massRemoveFromWish,
  removeItemFromCollection,
  removeItemsFromCollection,
  removeWishCollection,
  watchWishToggles,
} from './wish';

/** Which worker answers which action, one line each. */
const bindings: Binding[] = [
  latest(startupActions.startupApplication, startupApplication),
  latest(startupActions.startup, startup),
  latest(stuffActions.getManifestRequest, getManifest),
  latest(onboardingActions.showOnBoardingModal, setSeenOnboarding),

  latest(stuffActions.checkAppLink, checkAppLink),
  latest(stuffActions.openUrl, openUrl),
  latest(stuffActions.navigateAction, navigateAction),
  latest(stuffActions.setNavigateParams, setNavigateParams),
  every(stuffActions.clearScreen, clearScreen),
  latest(stuffActions.checkState, checkState),

  every(stuffActions.customRequest, customRequest),
  every(stuffActions.customRequestAction, customRequestAction),
  latest(stuffActions.customAction, customAction),
  latest(stuffActions.handlerAction, customHandler),

  latest(stuffActions.checkPushPermission, checkPushPermission),
  latest(stuffActions.messagePermission, messagePermission),
  latest(stuffActions.openCameraRequest, openCamera),
  every(stuffActions.setIsUnauthorizedMatureRequest, setIsUnauthorizedMature),

  // Two screens may each wait for a page of their own.
  every(stuffActions.pageTextRequest, getPageText),
  latest(stuffActions.getInstallmentRequest, getInstallment),
  latest(stuffActions.getSocialNetworksRequest, getSocialNetworks),
  latest(stuffActions.getTaxationSystem, getTaxationSystem),

  latest(userActions.getBonusBalanceRequest, getBonusBalance),
  latest(userActions.getSession, getSession),
  latest(userActions.loginDataRequest, getLoginData),
  latest(userActions.loginRequest, login),
  latest(userActions.loginByUrl, loginByUrl),
  latest(userActions.socialUserRequest, getUserFromSocialNW),
  latest(userActions.socialNWLoginRequest, loginWithSocialNW),
  latest(userActions.userRequest, getUser),
  latest(userActions.logout, logout),
  latest(userActions.logoutAllSessions, logoutAllSessions),
  latest(userActions.setColorMode, setNewHeaderIvu),

  latest(locationActions.cityRequest, getCity),
  latest(locationActions.getPopularCitiesRequest, getPopularCities),
  latest(locationActions.idCityRequest, getCityById),
  latest(locationActions.geolocationCityRequest, getCityByGeolocation),
  latest(locationActions.setCityRequest, setCity),

  watcher(watchHomeBlocks),
  every(categoryActions.categoryBlocksRequest, getCategoryBlocks),
  every(categoryActions.trademarkBlocksRequest, getTrademarkBlocks),
  every(categoryActions.homeCategoryBlocksRequest, getHomeCategoryBlocks),
  latestPer(
    categoryActions.categoryProductBlocksRequest,
    ({categoryId}) => categoryId,
    getCategoryProductBlocks,
  ),
  latestPer(
    categoryActions.trademarkProductBlocksRequest,
    ({trademarkId}) => trademarkId,
    getTrademarkProductBlocks,
  ),
  latest(categoryActions.homeCategoryProductBlocksRequest, getHomeCategoryProductBlocks),
  latestPer(categoryActions.categoryByIdRequest, ({itemListID}) => itemListID, getPromoCategory),
  // What is typed last is what is looked for; the pages of the whole list load side by side.
  latestPer(
    categoryActions.trademarksRequest,
    ({name, page}) => (name ? 'search' : page),
    getTrademarks,
  ),
  latest(categoryActions.ourTrademarksRequest, getOurTrademarks),
  latest(categoryActions.trademarksStatsRequest, getTrademarksStats),
  latestPer(categoryActions.trademarkRequest, ({trademarkId}) => trademarkId, getTrademark),
  latestPer(categoryActions.trademarkPageRequest, ({trademarkId}) => trademarkId, getTrademarkPage),

  ...itemListBindings,
  watcher(watchItemsDelivery),
  every(catalogActions.bannersRequest, getBanners),

  latest(catalogActions.itemsForEvaluationRequest, getItemsForEvaluation),
  latest(catalogActions.itemsForWidgetEvaluationRequest, getItemsForWidgetEvaluation),
  every(catalogActions.declineItemEvaluationRequest, declineItemEvaluation),
  every(catalogActions.declineItemWidgetEvaluationRequest, declineItemWidgetEvaluation),
  latest(catalogActions.showReviewDialogLater, showReviewDialogLater),

  watcher(watchCartChanges),
  every(cartActions.showRetailToast, showRetailToast),
  debounced(TimeDelay.delay1000, cartActions.deleteItemCartRequest, reloadCurrentPage),
  latest(cartActions.cartRequest, getCart),
  latest(cartActions.getCartInfoRequest, getCartInfo),
  latest(cartActions.getCartNoticesRequest, getCartNotices),
  latest(cartActions.cartNoticeItemsRequest, getCartNoticeItems),
  latest(cartActions.getUnavailableCartRequest, getUnavailableCart),
  latest(cartActions.clearUnavailableItemsRequest, clearUnavailableItems),
  latest(cartActions.getRestrictedItemsRequest, getRestrictedItemsBySids),
  latest(cartActions.clearAllRestrictedItems, clearAllRestrictedItems),
  latest(cartActions.changeCalculatedItemRequest, changeCalculatedItem),
  latest(cartActions.changeCalculatedOrderRequest, changeCalculatedOrder),
  latest(cartActions.repeatOrderRequest, repeatOrder),
  latest(cartActions.massAdditionToCartRequest, massAdditionToCart),
  latest(cartActions.getDiscountsRequest, getDiscounts),

  latest(giftActions.getUserPromotionRequest, getUserPromotion),
  latest(giftActions.getGiftsIdsRequest, getUserGiftsIds),
  latest(giftActions.getStatGiftsRequest, getStatGifts),
  // One after the other: the last quantity of a gift counts.
  queued(giftActions.changeReserveGiftsRequest, changeReserveGifts),
  latest(giftActions.getReserveGiftsRequest, getReserveGifts),
  latest(giftActions.removeAllReserveGiftsRequest, removeAllReserveGifts),

  // The whole list and a search in it take each other's place; collections load side by side.
  latestPer(wishActions.wishListRequest, ({collectionId}) => collectionId || 'all', getWishList),
  latest(wishActions.smallWishListRequest, getSmallWishList),
  watcher(watchWishToggles),
  latest(wishActions.addOrRemoveItemRequestCollections, addOrRemoveItemRequestCollections),
  every(wishActions.addShortWishItemRequest, addShortWishItem),
  latest(wishActions.addFromCartRequest, addFromCart),
  latest(wishActions.massRemoveFromWishRequest, massRemoveFromWish),
  latest(wishActions.wishCollectionsRequest, getWishCollections),
  latest(wishActions.createWishCollectionRequest, createWishCollection),
  every(wishActions.removeWishCollectionRequest, removeWishCollection),
  latest(wishActions.addItemsToCartFromCollectionRequest, addItemsToCartFromCollection),
  latest(wishActions.addItemsToCollectionRequest, addItemsToCollection),
  every(wishActions.removeItemFromCollectionRequest, removeItemFromCollection),
  latest(wishActions.removeItemsFromCollectionRequest, removeItemsFromCollection),
  latest(wishActions.getCollectionNameTipsRequest, getCollectionNameTips),

  every(itemStatusActions.itemStatusRequest, requestItemStatus),
  every(itemStatusActions.clearItemStatusList, itemStatusClear),

  latest(daDataActions.getLegalEntitiesRequest, getLegalEntities),
  latest(daDataActions.fullAddressSuggestions, getFullAddressSuggestions),
  latest(daDataActions.fullAddressRequest, getFullAddress),
  latest(daDataActions.addressRequest, getAddress),
  latest(daDataActions.coordinateByAddressRequest, getCoordinateByAddress),

  latest(notificationsActions.subscriptionsRequest, getSubscriptions),
  // One after the other: a refusal must turn back its own switch.
  queued(notificationsActions.subscriptionsChangeRequest, changeSubscription),

  latest(developerActions.baseUrlRequest, getBaseUrl),
  latest(developerActions.changeUserIp, changeUserIp),
  latest(developerActions.setCookie, setCookie),
  latest(developerActions.setUserAgent, setUserAgent),
  latest(settingsActions.setTestServer, setTestServer),
  latest(settingsActions.setRefundServiceUrl, setRefundServiceUrl),
  latest(settingsActions.setGetParameter, setGetParameter),
  latest(settingsActions.setNewHeader, setNewHeader),
  latest(settingsActions.setVersion, setVersion),
  latest(settingsActions.setABSegment, setABSegment),
  latest(settingsActions.serversRequest, getServers),
];

/** Required in place, and the setting written out in full: so each build holds only the one that it uses. */
const api: Api =
  process.env.EXPO_PUBLIC_USE_FIXTURES === '1'
    ? require('App/fixtures/FixtureApi').FixtureApi
    : require('App/api/Api').Api;

export function* root() {
  yield* all(bindings.map(binding => spawn(binding, api)));
}
