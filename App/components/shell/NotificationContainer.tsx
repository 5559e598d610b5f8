/*
 * Turns links from outside the app into `openUrl` actions, and renders nothing. One effect handles
 * the link that started the app and subscribes to later ones, the other starts the push service.
 * That start has a fixed order: initialise, register the in-app callbacks, get the device id, and
 * only then listen for push clicks, because `openPush` needs this id for analytics.
 */
import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {AppConfig} from 'App/config/AppConfig';
import {deviceConfig} from 'App/config/deviceConfig';
import {settings} from 'App/config/settings';
import {TimeDelay} from 'App/config/TimeDelay';
import {useAppDispatch} from 'App/helpers/hooks/store';
import {isValidZVUrl} from 'App/helpers/navigation/links';
import type {Fields} from 'App/helpers/server/coerce';
import {pushService} from 'App/platform/kits/pushService';
import {openOutside} from 'App/platform/openOutside';
import type {AppDispatch} from 'App/store/createStore';
import {stuffActions} from 'App/store/stuff';
import {isPlainObject} from 'es-toolkit/predicate/isPlainObject';
import {useEffect} from 'react';
import {Linking} from 'react-native';

/**
 * Returns whether the link was opened, so that a caller can send other links elsewhere. `null` and
 * an empty link count as not own.
 */
const openIfOwn = (dispatch: AppDispatch, link: string | null) => {
  const isOwn = !!link && isValidZVUrl(link);
  if (isOwn) {
    dispatch(stuffActions.openUrl(link, {isOpenedFromUrl: true}));
  }
  return isOwn;
};

/**
 * Broken JSON, and valid JSON that isn't a plain object, such as `null`, give an empty object.
 * `openPush` can therefore read and spread the result without checks.
 */
const readPayload = (text: string): Fields => {
  try {
    const payload: unknown = JSON.parse(text);
    return isPlainObject(payload) ? payload : {};
  } catch {
    return {};
  }
};

/**
 * Opens the link of a push notification. If the notification contains a confirmation code, stores
 * this code for the page where the user must enter it.
 */
const openPush = (dispatch: AppDispatch, deviceId: string, link: string, payloadText: string) => {
  const payload = readPayload(payloadText);
  const {pinCode} = (payload.auto_complete ?? {}) as {pinCode?: string | number};
  // Stored before the link opens, so the code is already there when the page appears. A numeric
  // 1234 becomes the string '1234'.
  if (pinCode) {
    dispatch(stuffActions.setPushAutoComplete(String(pinCode)));
  }
  if (link) {
    IvuAnalytics.pushOpen(link, deviceId);
    // `isOpenedFromUrl` comes last, so a field of the same name in the payload can't replace it.
    const params = {...payload, isOpenedFromUrl: true};
    setTimeout(() => dispatch(stuffActions.openUrl(link, params)), TimeDelay.delay1000);
  }
};

const startPushKit = async (dispatch: AppDispatch) => {
  await pushService.initialize({
    domain: settings.mindboxHost,
    endpointId: AppConfig.mindboxEndpoint,
    subscribeCustomerIfCreated: true,
    shouldCreateCustomer: true,
  });
  pushService.registerInAppCallbacks([
    {
      getName: () => 'customCallback',
      onInAppClick: (_id, link) => {
        // `openIfOwn` both checks and opens the link, so only links it turns down reach
        // `openOutside`.
        if (link && !openIfOwn(dispatch, link)) {
          openOutside(link);
        }
      },
      onInAppDismissed: () => undefined,
    },
  ]);
  pushService.getDeviceUUID(deviceId => {
    dispatch(stuffActions.setMindboxUUID(deviceId));
    pushService.onPushClickReceived((link, payload) => openPush(dispatch, deviceId, link, payload));
  });
};

// Outside the component, because a remount must not start the push service or open the first link
// again.
let isPushKitStarted = false;
let isFirstLinkOpened = false;

/** Opens links to the marketplace, push notifications and in-app messages. */
export const NotificationContainer = () => {
  const dispatch = useAppDispatch();
  useEffect(() => {
    if (!isFirstLinkOpened) {
      // Set before the link arrives, so a remount in the meantime doesn't ask for it again.
      isFirstLinkOpened = true;
      Linking.getInitialURL().then(
        link => openIfOwn(dispatch, link),
        () => undefined,
      );
    }
    const subscription = Linking.addEventListener('url', ({url}) => openIfOwn(dispatch, url));
    return () => subscription.remove();
  }, [dispatch]);

  useEffect(() => {
    if (!isPushKitStarted && !deviceConfig.isDetox) {
      isPushKitStarted = true;
      startPushKit(dispatch).catch(() => undefined);
    }
  }, [dispatch]);
  return null;
};
