import type {Agreement, Captcha, SignUpForm, UserRecord} from 'App/api/records/user';
import {createActions} from 'App/store/actions';
import type {FormReply} from 'App/store/formReply';
import {type UserHandlers, withPersonType} from './state';

export const signUpActions = createActions({
  /** Only has a look at what is filled in so far. */
  validateSignUpFormRequest: (fields: {user: SignUpForm} & FormReply<void>) => fields,
  signUpValidatedRequest: (fields: {user: SignUpForm; captcha?: Captcha} & FormReply<void>) =>
    fields,
  /** For whom a provider vouches: there is nothing to check before. */
  signUpRequest: (fields: {user: SignUpForm} & FormReply<void>) => fields,
  signUpSuccess: (data: UserRecord) => ({data}),
  getAgreementsRequest: () => undefined,
  getAgreementsSuccess: (data: Agreement[]) => ({data}),
  getAgreementsFailure: () => undefined,
});

export const signUpHandlers: UserHandlers<typeof signUpActions> = {
  SIGN_UP_SUCCESS: (state, {data}) => ({...state, user: withPersonType(data)}),
  GET_AGREEMENTS_REQUEST: state => ({...state, haveAgreementsFailed: false}),
  GET_AGREEMENTS_SUCCESS: (state, {data}) => ({...state, agreements: data}),
  GET_AGREEMENTS_FAILURE: state => ({...state, haveAgreementsFailed: true}),
};
