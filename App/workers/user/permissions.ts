import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {logEvent} from 'App/analytics/logEvent';
import {
  checkPermissionStatus,
  requestAdIdentifierPermission,
  requestMessagingPermission,
} from 'App/analytics/permissions';
import type {Api} from 'App/api/Api';
import {Constants} from 'App/config/Constants';
import {getInstance} from 'App/navigation/navigationHandle';
import type {IsHere} from 'App/navigation/rememberPage';
import {requestCameraPermission} from 'App/platform/cameraPermission';
import {pushService} from 'App/platform/kits/pushService';
import {developerActions} from 'App/store/developer';
import {stuffActions} from 'App/store/stuff';
import {pushPermissionSelector, selectUserID, userActions} from 'App/store/user';
import {showFailure} from 'App/workers/showFailure';
import {call, put, select} from 'typed-redux-saga';

const {permissionTypes, cameraTypes} = Constants;

/** Tells everybody when the user has changed the permission in the system's settings. */
export function* checkPushPermission() {
  const known = yield* select(pushPermissionSelector);
  const current = yield* call(checkPermissionStatus);
  if (known !== current) {
    const userId = yield* select(selectUserID);
    IvuAnalytics.pushStatus(current ? 1 : 0, userId, getInstance()?.getCurrentRoute());
    pushService.updateNotificationPermissionStatus(current);
    yield* put(userActions.pushPermissionSuccess(current));
  }
  yield* put(stuffActions.checkPushPermissionSuccess());
}

export function* messagePermission(
  _api: Api,
  {typePermission, callback}: ReturnType<typeof stuffActions.messagePermission>,
) {
  if (typePermission === permissionTypes.onBoardingPush) {
    const isGranted = yield* call(requestMessagingPermission, callback);
    yield* put(userActions.pushPermissionSuccess(isGranted));
  } else if (typePermission === permissionTypes.onBoardingTracking) {
    yield* call(requestAdIdentifierPermission, callback);
  }
}

export function* openCamera(
  _api: Api,
  {typeCamera, onSuccess}: ReturnType<typeof stuffActions.openCameraRequest>,
  isHere: IsHere,
) {
  const permission = yield* call(requestCameraPermission);
  // A browser's question doesn't keep the buyer from going on. A claim opens its camera itself, which awaits the answer.
  if (typeCamera !== cameraTypes.claim && !isHere()) {
    return;
  }
  if (permission !== 'granted') {
    yield* put(stuffActions.openCameraFailure(permission !== 'restricted', typeCamera));
    return;
  }
  if (typeCamera === cameraTypes.barcode) {
    IvuAnalytics.barcodeScanner();
    logEvent('custom', {external: {eventName: 'barcode_scanner'}});
  } else if (typeCamera === cameraTypes.search) {
    IvuAnalytics.hit();
  }
  onSuccess?.();
  yield* put(stuffActions.openCameraSuccess(typeCamera));
}

/** The user's record says so already. It takes that back where the server refuses. */
export function* setIsMature(
  api: Api,
  {userId, immature}: ReturnType<typeof userActions.setIsMatureRequest>,
) {
  const response = yield* call(api.setIsMature, userId, immature);
  if (!response.ok) {
    yield* put(userActions.updateUserData({is_mature: immature ? 1 : 0}));
    yield* showFailure(response, 'Не удалось сохранить ответ. Попробуйте ещё раз');
  }
}

/** The site learns from a cookie that a guest is of age. */
export function* setIsUnauthorizedMature(
  _api: Api,
  {isMature}: ReturnType<typeof stuffActions.setIsUnauthorizedMatureRequest>,
) {
  yield* put(developerActions.setCookie(isMature, `is_mature=${isMature ? 1 : 0}`));
}
