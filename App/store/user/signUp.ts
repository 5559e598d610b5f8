import type {Agreement, Captcha, SignUpForm, UserRecord} from 'App/api/records/user';
import {createActions} from 'App/store/actions';
import {
  clearErrors,
  failed,
  started,
  succeeded,
  type UserErrors,
  type UserHandlers,
  withPersonType,
} from './state';

export const signUpActions = createActions({
  validateSignUpFormRequest: (user: SignUpForm) => ({user}),
  validateSignUpFormSuccess: () => undefined,
  validateSignUpFormFailure: (errors: UserErrors) => ({errors}),
  signUpValidatedRequest: (user: SignUpForm, captcha?: Captcha) => ({user, captcha}),
  signUpRequest: (user: SignUpForm) => ({user}),
  signUpSuccess: (data: UserRecord) => ({data}),
  signUpFailure: (errors: UserErrors) => ({errors}),
  clearSignUpForm: () => undefined,
  clearSignUpFormError: (field: string) => ({field}),
  getAgreementsRequest: () => undefined,
  getAgreementsSuccess: (data: Agreement[]) => ({data}),
  clearAgreements: () => undefined,
});

export const signUpHandlers: UserHandlers<typeof signUpActions> = {
  VALIDATE_SIGN_UP_FORM_REQUEST: state => ({...state, fetching: true}),
  VALIDATE_SIGN_UP_FORM_SUCCESS: succeeded,
  VALIDATE_SIGN_UP_FORM_FAILURE: failed,
  SIGN_UP_VALIDATED_REQUEST: started,
  SIGN_UP_REQUEST: started,
  SIGN_UP_SUCCESS: (state, {data}) => ({...succeeded(state), user: withPersonType(data)}),
  SIGN_UP_FAILURE: failed,
  CLEAR_SIGN_UP_FORM: succeeded,
  CLEAR_SIGN_UP_FORM_ERROR: (state, {field}) => clearErrors(state, [field]),
  GET_AGREEMENTS_SUCCESS: (state, {data}) => ({...state, agreements: data}),
  CLEAR_AGREEMENTS: state => ({...state, agreements: []}),
};
