import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {logEvent, setUserId} from 'App/analytics/logEvent';
import type {Api} from 'App/api/Api';
import {Constants} from 'App/config/Constants';
import {parseErrors} from 'App/helpers/server/errors';
import {secureStorage} from 'App/platform/secureStorage';
import {catalogActions} from 'App/store/catalog';
import {itemStatusActions} from 'App/store/itemStatus';
import {startupActions} from 'App/store/startup';
import {stuffActions} from 'App/store/stuff';
import {getLoginToken, userActions} from 'App/store/user';
import {call, put} from 'typed-redux-saga';
import {tellMindbox} from './session';

const {captchaType} = Constants;

export function* getLoginData(api: Api) {
  const response = yield* call(api.getLoginData);
  yield* put(
    response.ok && response.data
      ? userActions.loginDataSuccess(response.data.items ?? [])
      : userActions.loginDataFailure(),
  );
}

/** Keeps the last login in the device's secure storage. Answers whether it was stored. */
export const storeUser = (username: string, password?: string, userId?: number) =>
  secureStorage.set('user_session', JSON.stringify({username, password, userId}));

/** A phone may be typed with the 8 of calls within the country. */
const toEntity = (username: string) =>
  (Number(username) ? username.replace(/^8/, '7') : username).trim();

const getEntityKind = (username: string) => {
  if (username.includes('@')) {
    return 'email';
  }
  return Number(username) ? 'phone' : 'undefined';
};

/** The captcha that the server wants solved, if that is why it refused. */
const getWantedCaptcha = (refusals: unknown) => {
  const fields = parseErrors(refusals);
  if ('g_recaptcha_response' in fields) {
    return captchaType.g;
  }
  return 'yandexCaptchaResponse' in fields ? captchaType.y : undefined;
};

export function* login(
  api: Api,
  {username, password, csrf, captcha}: ReturnType<typeof userActions.loginRequest>,
) {
  const entity = toEntity(username);
  let response = yield* call(api.validateLogin, entity, password, csrf, captcha);
  if (response.status === 400) {
    // The form's token has expired; a new form has a new one.
    const form = yield* call(api.getLoginData);
    const token = form.ok ? getLoginToken(form.data?.items) : '';
    if (token) {
      response = yield* call(api.validateLogin, entity, password, token, captcha);
    }
  }

  if (response.ok) {
    const {id, password: confirmedPassword} = response.data ?? {};
    yield* put(stuffActions.manageCaptcha({type: null, visible: false}));
    yield* put(catalogActions.clearItemsDelivery());
    yield* put(itemStatusActions.clearItemStatusList());
    yield* put(
      userActions.userRequest({
        shouldUpdateCity: true,
        forceUpdate: true,
        shouldUpdateAllUserData: true,
        shouldUpdateActivePurchase: true,
      }),
    );
    yield* put(catalogActions.sortListRequest());
    yield* put(userActions.getActiveCounterpartyRequest());
    setUserId(id);
    yield* call(storeUser, username, confirmedPassword, id);
    yield* tellMindbox(api.mindboxAuth, id);
    return;
  }

  const errors = parseErrors(response.data);
  const wantedCaptcha = response.status === 422 && getWantedCaptcha(response.data);
  if (wantedCaptcha) {
    const visible = !('entity' in errors);
    yield* put(stuffActions.manageCaptcha({type: wantedCaptcha, visible}));
    yield* put(userActions.loginFailure(errors));
    return;
  }
  yield* put(userActions.loginFailure(errors));
  if (response.status !== 403) {
    logEvent('user_login_error', {external: {error: Object.values(errors).join(', ')}});
    IvuAnalytics.authorization('auth-fail', getEntityKind(username));
  }
}

/** Signs in by a link of the site that holds a key for one use. */
export function* loginByUrl(api: Api, {url}: ReturnType<typeof userActions.loginByUrl>) {
  const path = url.split(Constants.baseName)[1];
  const response = path ? yield* call(api.loginByHash, path) : undefined;
  if (response?.ok) {
    yield* put(startupActions.startup());
  } else {
    yield* put(stuffActions.showSnackbar({message: 'Не удалось авторизоваться.'}));
    yield* put(userActions.loginFailure(parseErrors(response?.data)));
  }
}
