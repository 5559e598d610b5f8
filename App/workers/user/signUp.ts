import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {setUserId} from 'App/analytics/logEvent';
import type {Api} from 'App/api/Api';
import type {Agreement, UserRecord} from 'App/api/records/user';
import {toRecords} from 'App/helpers/server/coerce';
import {getFormErrors, getRequiredCaptcha} from 'App/helpers/server/errors';
import {getSignInMethod} from 'App/helpers/user/providers';
import {getInstance} from 'App/navigation/navigationHandle';
import {cartActions} from 'App/store/cart';
import {catalogActions} from 'App/store/catalog';
import {giftActions} from 'App/store/gift';
import {socialNetworkConstSelector} from 'App/store/stuff';
import {userActions} from 'App/store/user';
import {requestCartHeader} from 'App/workers/cart/cart';
import {call, put, select} from 'typed-redux-saga';
import {enter, notifyMindbox} from './session';

/** Validates the sign-up form without creating an account. */
export function* signUpValidate(
  api: Api,
  {user, onSuccess, onFailure}: ReturnType<typeof userActions.validateSignUpFormRequest>,
) {
  const response = yield* call(api.validateSignInForm, user);
  if (response.ok) {
    onSuccess?.();
  } else {
    onFailure?.(getFormErrors(response));
  }
}

function* acceptNewUser(api: Api, user: UserRecord) {
  const {ok, data} = yield* call(api.getCurrentUser);
  const {isWholesalePricePriority} = (ok && data) || {};
  // Mark the gifts as not loaded, because only signed-in users get gifts. The cart then waits for
  // the gifts, so that they don't appear late above its rows.
  yield* put(giftActions.clearAllGifts());
  yield* put(userActions.signUpSuccess({...user, isWholesalePricePriority}));
  // Items in the cart may have other prices for a signed-in user.
  yield* put(cartActions.cartRequest({page: 1}));
  yield* call(requestCartHeader);
  yield* put(userActions.getBonusBalanceRequest());
}

export function* signUp(
  api: Api,
  {user: form, onSuccess, onFailure}: ReturnType<typeof userActions.signUpRequest>,
) {
  const route = getInstance()?.getCurrentRoute();
  const response = yield* call(api.signUp, form);
  if (!response.ok) {
    onFailure?.(getFormErrors(response));
    return;
  }
  const user = response.data;
  if (user?.id) {
    yield* acceptNewUser(api, user);
  } else if (!(yield* enter())) {
    // The response contained no user, and the request for the user has failed, too.
    onFailure?.({});
    return;
  }
  const provider = yield* select(socialNetworkConstSelector, form.oauthSourceId);
  IvuAnalytics.authorization('auth-success', getSignInMethod(provider));
  onSuccess?.();
  if (user?.id) {
    IvuAnalytics.newUser(user.id, route);
    setUserId(user.id);
  }
  yield* put(catalogActions.clearItemsForEvaluation());
  yield* notifyMindbox(api.mindboxRegistration, user?.id);
}

/** Creates an account only if the server accepts the form. */
export function* signUpVerified(
  api: Api,
  {user, captcha, ...reply}: ReturnType<typeof userActions.signUpValidatedRequest>,
) {
  const response = yield* call(api.validateSignUp, user, captcha);
  if (response.ok) {
    yield* signUp(api, userActions.signUpRequest({user, ...reply}));
    return;
  }
  const errors = getFormErrors(response);
  const isOnlyCaptcha = Object.keys(errors).length === 0;
  reply.onFailure?.(errors, isOnlyCaptcha ? getRequiredCaptcha(response) : undefined);
}

export function* getAgreements(api: Api) {
  const {ok, data} = yield* call(api.getAgreements);
  const agreements = ok ? (toRecords(data) as Agreement[] | undefined) : undefined;
  yield* put(
    agreements ? userActions.getAgreementsSuccess(agreements) : userActions.getAgreementsFailure(),
  );
}
