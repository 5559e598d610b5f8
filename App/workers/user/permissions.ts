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

/**
 * Reports a change of the push permission. The user may have made it in the settings of iOS or
 * Android.
 */
export function* checkPushPermission() {
  const previous = yield* select(pushPermissionSelector);
  const current = yield* call(checkPermissionStatus);
  if (previous !== current) {
    const userId = yield* select(selectUserID);
    IvuAnalytics.pushStatus(current ? 1 : 0, userId, getInstance()?.getCurrentRoute());
    pushService.updateNotificationPermissionStatus(current);
    yield* put(userActions.pushPermissionSuccess(current));
  }
  yield* put(stuffActions.checkPushPermissionSuccess());
}

/** Requests the permission for push notifications, or for the advertising id. */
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
  // Don't open the camera if the user has left the page while the browser asked for permission.
  // Claims open the camera themselves, so they always need the result.
  if (typeCamera !== cameraTypes.claim && !isHere()) {
    return;
  }
  if (permission !== 'granted') {
    const isCameraAvailable = permission !== 'restricted';
    yield* put(stuffActions.openCameraFailure(isCameraAvailable, typeCamera));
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

/**
 * Saves whether the user is an adult. The store already contains the new value, so set the opposite
 * again if the request fails.
 */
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

/** Stores in a cookie whether a guest is an adult, so that the website knows it. */
export function* setIsUnauthorizedMature(
  _api: Api,
  {isMature}: ReturnType<typeof stuffActions.setIsUnauthorizedMatureRequest>,
) {
  yield* put(developerActions.setCookie(isMature, `is_mature=${isMature ? 1 : 0}`));
}
