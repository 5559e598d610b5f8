import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {logEvent, setUserId} from 'App/analytics/logEvent';
import type {Api} from 'App/api/Api';
import type {BlockRecord} from 'App/api/records/block';
import {Constants} from 'App/config/Constants';
import {toRecord, toText} from 'App/helpers/server/coerce';
import {getFormErrors, getRequiredCaptcha} from 'App/helpers/server/errors';
import {selectBlockPage} from 'App/store/blockPages';
import {catalogActions} from 'App/store/catalog';
import {itemStatusActions} from 'App/store/itemStatus';
import type {RootState} from 'App/store/rootReducer';
import {startupActions} from 'App/store/startup';
import {stuffActions} from 'App/store/stuff';
import type {userActions} from 'App/store/user';
import {call, put, select} from 'typed-redux-saga';
import {enter, notifyMindbox} from './session';

/** Replaces the 8 of a Russian phone number with the country code 7. */
const toEntity = (username: string) =>
  (Number(username) ? username.replace(/^8/, '7') : username).trim();

const getEntityKind = (username: string) => {
  if (username.includes('@')) {
    return 'email';
  }
  return Number(username) ? 'phone' : 'undefined';
};

/** Returns the CSRF token of the login form, which is in the props of its button. */
const getFormKey = (blocks?: BlockRecord[]) => {
  const button = blocks?.find(
    ({component, props}) => component === 'Button' && props?.id === 'login',
  );
  return toText(toRecord(button?.props?.handlerProps)['CSRF-token']);
};

const selectFormKey = (state: RootState) =>
  getFormKey(selectBlockPage(state, {name: 'Login'}).data);

type LoginRequest = ReturnType<typeof userActions.loginRequest>;

/** Sends the login form. If its CSRF token has expired, loads a new form and sends that one. */
function* sendLogin(api: Api, entity: string, password: string, captcha: LoginRequest['captcha']) {
  const key = yield* select(selectFormKey);
  const response = yield* call(api.validateLogin, entity, password, key, captcha);
  if (response.status !== 400) {
    return response;
  }
  const form = yield* call(api.getLoginData);
  const newKey = form.ok ? getFormKey(form.data?.items) : '';
  return newKey ? yield* call(api.validateLogin, entity, password, newKey, captcha) : response;
}

/** Signs in with a password. `entity` is a phone number or an e-mail address. */
export function* login(
  api: Api,
  {entity: typed, password, captcha, onSuccess, onFailure}: LoginRequest,
) {
  const response = yield* sendLogin(api, toEntity(typed), password, captcha);
  if (!response.ok) {
    const errors = getFormErrors(response);
    // If the phone number or e-mail is invalid, show that before the captcha.
    onFailure?.(errors, 'entity' in errors ? undefined : getRequiredCaptcha(response));
    // If the user only has to solve a captcha, the login hasn't failed yet. Analytics also doesn't
    // count status 403 as a failed login.
    const isFailedLogin = response.status !== 403 && !getRequiredCaptcha(response);
    if (isFailedLogin) {
      logEvent('user_login_error', {external: {error: Object.values(errors).join(', ')}});
      IvuAnalytics.authorization('auth-fail', getEntityKind(typed));
    }
    return;
  }

  const {id} = response.data ?? {};
  setUserId(id);
  yield* put(catalogActions.clearItemsDelivery());
  yield* put(itemStatusActions.clearItemStatusList());
  if (yield* enter()) {
    IvuAnalytics.authorization('auth-success', typed.includes('@') ? 'email' : 'phone');
    onSuccess?.();
  } else {
    onFailure?.({});
  }
  yield* put(catalogActions.sortListRequest());
  yield* notifyMindbox(api.mindboxAuth, id);
}

/**
 * Signs a developer in as another user, with a link from the back office. The link works only once.
 */
export function* loginByUrl(api: Api, {url}: ReturnType<typeof userActions.loginByUrl>) {
  const path = url.split(Constants.baseName)[1];
  const response = path ? yield* call(api.loginByHash, path) : undefined;
  if (response?.ok) {
    yield* put(startupActions.startup());
  } else {
    yield* put(stuffActions.showSnackbar({message: 'Не удалось авторизоваться.'}));
  }
}
