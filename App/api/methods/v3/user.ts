/*
 * Covers the account's life cycle: session check, login, sign-up, profile changes, password reset
 * and removal, along with phones, currencies and feedback. Login, sign-up validation and reset
 * requests share `captchaFields`, so a new captcha type has to be added there. Both photo methods
 * share `AS_PUT`, which lets a multipart form update an existing user. Methods that return a
 * `UserRecord` ask for the same `fields.user` list, so their results can be used alike.
 */
import type {ListResponse} from 'App/api/records/list';
import type {
  Captcha,
  CurrencyRecord,
  IssueReport,
  ReconciledCounterparty,
  SignUpForm,
  SocialNetwork,
  SocialUser,
  UserPhone,
  UserRecord,
} from 'App/api/records/user';
import {del, get, path, post, put, upload} from 'App/api/request';
import {AppConfig} from 'App/config/AppConfig';
import {Constants} from 'App/config/Constants';
import {getAgreementsWithKey} from 'App/helpers/user/agreements';

const {fields} = AppConfig;

/** Returns the fields of both captchas. The field of the unused captcha is an empty string. */
const captchaFields = (captcha?: Captcha) => ({
  g_recaptcha_response: captcha?.type === Constants.captchaType.g ? captcha.token : '',
  yandexCaptchaResponse: captcha?.type === Constants.captchaType.y ? captcha.token : '',
});

/** The server accepts multipart forms only by POST. The header makes it treat this one as a PUT. */
const AS_PUT = {headers: {'x-http-method-override': 'PUT'}, query: {fields: 'photo_url'}};

export const userMethods = {
  getSession: () => get('/identify/'),

  validateLogin: (entity: string, password: string, csrf?: string, captcha?: Captcha) =>
    post<{id?: number; entity?: string; password?: string; type?: string; rememberMe?: boolean}>(
      '/login-form/',
      {entity, password, csrf, ...captchaFields(captcha)},
    ),

  /** `sourceUid` is the user as the provider returned them. */
  loginWithSocialNW: (oauthSourceId: number, sourceUid?: SocialUser | null) =>
    post<{user_id?: number}>('/oauth/', {
      oauth_source_id: oauthSourceId,
      source_uid: sourceUid || undefined,
    }),

  logoutAllSessions: (userId: number) => del(path`/user/${userId}/sessions/`),

  // The response is typed as a list, so the caller has to take the user out of it.
  getUser: () =>
    get<ListResponse<UserRecord>>('/user/', {
      merge_cart: 1,
      expand:
        'settlement,has_counterparty,jp_can_self_purchase,active_jp_purchase,last_order_data,oauth,has_checkout_comment,sberbank_auth',
      fields: fields.user,
    }),

  // The argument is inverted: `setIsMature(5)` sends `is_mature: 1`, and `setIsMature(5, true)`
  // sends 0.
  setIsMature: (userId: number, isNotMature?: boolean) =>
    put<UserRecord>(path`/user/${userId}/`, {
      is_mature: isNotMature ? 0 : 1,
      fields: fields.user,
    }),

  // Sends `data` as it is, so its keys must already have the server's names. The field list goes
  // in the query to keep it out of that body.
  changeUserRequest: (userId: number, data: object) =>
    put<UserRecord>(path`/user/${userId}/`, data, {query: {fields: fields.user}}),

  // The file is declared as "image.jpeg" of type JPEG whatever `uri` points to, so pass a JPEG.
  changeUserPhoto: (userId: number, uri: string) =>
    upload<{photo_url?: string}>(
      path`/user/${userId}/`,
      {photo: {uri, type: 'image/jpeg', name: 'image.jpeg'}},
      AS_PUT,
    ),

  // Clears the photo through the same form as `changeUserPhoto`, with an empty value instead of a
  // file. It needs `AS_PUT` for the same reason.
  deleteUserPhoto: (userId: number) => upload(path`/user/${userId}/`, {photo: ''}, AS_PUT),

  // The new password and its confirmation are both sent without being compared here.
  requestPasswordChange: (
    userId: number,
    oldPassword: string,
    newPassword: string,
    newPasswordConfirm: string,
  ) =>
    put<UserRecord>(path`/user/${userId}/`, {
      oldPassword,
      newPassword,
      newPasswordConfirm,
      fields: fields.user,
    }),

  requestPasswordReset: (entity: string, captcha?: Captcha) =>
    post<{type?: string}>('/password-reset-request-form/', {entity, ...captchaFields(captcha)}),

  // No user id is sent, so `token` is the only part of the body that can link the request to an
  // account.
  setResetPassword: (password: string, passwordConfirm: string, token: string) =>
    post('/password-reset-form/', {password, passwordConfirm, token}),

  // Copies the form field by field, so a new field of `SignUpForm` isn't sent until it is added
  // here and in `signUp`. `cityId` is sent as `settlement_id`. Unlike `signUp`, this request
  // carries the city's name and the captcha.
  validateSignUp: (user: SignUpForm, captcha?: Captcha) =>
    post('/signup-form/', {
      name: user.name,
      email: user.email,
      password: user.password,
      phone: user.phone,
      city: user.city,
      settlement_id: user.cityId,
      ...getAgreementsWithKey(user.agreements),
      ...captchaFields(captcha),
    }),

  // The social account is linked only if both `oauthSourceId` and `sourceUid` are set; with just
  // one of them, neither is sent. `name` follows the agreements, so an agreement key can't
  // overwrite it.
  signUp: (user: SignUpForm) =>
    post<UserRecord>(
      '/user/',
      {
        email: user.email,
        password: user.password,
        phone: user.phone,
        settlement_id: user.cityId,
        ...getAgreementsWithKey(user.agreements, true),
        name: user.name,
        ...(user.oauthSourceId &&
          user.sourceUid && {oauth_source_id: user.oauthSourceId, source_uid: user.sourceUid}),
      },
      {query: {expand: 'oauth', fields: fields.user}},
    ),

  getUserAdditionalPhones: () =>
    get<ListResponse<UserPhone>>('/user-contact/', {fields: fields.userContact}),

  deleteAdditionalPhone: (phoneId: number) => del(path`/user-contact/${phoneId}/`),

  /** Returns all phone numbers. Rejected ones have `errors`. */
  changeAdditionalPhones: (phones: unknown) => post<UserPhone[]>('/app-user-phones/', phones),

  getCurrencyList: () => get<ListResponse<CurrencyRecord>>('/currency/', {fields: fields.currency}),

  getCounterparty: () =>
    get<ListResponse<ReconciledCounterparty>>('/counterparty/', {fields: fields.counterParty}),

  /** The server takes the user from the session, so the id in the path is always 0. */
  removeUser: (confirmedUserId: number, comment?: string) =>
    put('/user/0/delete-profile/', {confirmedUserId, comment}),

  // Each photo is sent as a JPEG, and ".jpeg" is added to its name: "scan" becomes "scan.jpeg",
  // and a photo without a name becomes "image.jpeg". Pass names without an extension.
  sendIssueReport: ({email, sender, subject, message, deviceInfo, photos = []}: IssueReport) =>
    upload('/app-feedback/', {
      email,
      sender,
      subject,
      message,
      device_info: deviceInfo,
      'photos[]': photos.map(({path: uri = '', name = 'image'}) => ({
        uri,
        type: 'image/jpeg',
        name: `${name}.jpeg`,
      })),
    }),

  getSocialNetworks: () => get<ListResponse<SocialNetwork>>('/oauth-source/'),
};
