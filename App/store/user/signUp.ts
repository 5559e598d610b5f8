import type {Agreement, Captcha, SignUpForm, UserRecord} from 'App/api/records/user';
import {createActions} from 'App/store/actions';
import type {FormCallbacks} from 'App/store/formCallbacks';
import type {RootState} from 'App/store/rootReducer';
import {setUser, type UserHandlers} from './state';

export const signUpActions = createActions({
  /** Only checks the fields that are filled in so far. */
  validateSignUpFormRequest: (fields: {user: SignUpForm} & FormCallbacks<void>) => fields,
  signUpValidatedRequest: (fields: {user: SignUpForm; captcha?: Captcha} & FormCallbacks<void>) =>
    fields,
  /**
   * For users whom another service has identified, such as a social network. Creates the account
   * without validating the form first.
   */
  signUpRequest: (fields: {user: SignUpForm} & FormCallbacks<void>) => fields,
  signUpSuccess: (data: UserRecord) => ({data}),
  getAgreementsRequest: () => undefined,
  getAgreementsSuccess: (data: Agreement[]) => ({data}),
  getAgreementsFailure: () => undefined,
});

export const signUpHandlers: UserHandlers<typeof signUpActions> = {
  SIGN_UP_SUCCESS: (state, {data}) => setUser(state, data),
  // Clear the old agreements, because users must agree to the current versions.
  GET_AGREEMENTS_REQUEST: state => ({
    ...state,
    agreements: undefined,
    haveAgreementsFailed: false,
  }),
  GET_AGREEMENTS_SUCCESS: (state, {data}) => ({...state, agreements: data}),
  GET_AGREEMENTS_FAILURE: state => ({...state, haveAgreementsFailed: true}),
};

export const MISSING_CONSENT = 'Отметьте обязательные согласия';

/**
 * Error message for a form without the required consents. If the consents haven't loaded, the
 * message says that instead.
 */
export const selectConsentError = ({user}: RootState) =>
  user.agreements
    ? MISSING_CONSENT
    : 'Согласия не загрузились, а без них аккаунт не создать. Попробуйте ещё раз';
