import type {PageResponse} from 'App/api/records/list';
import type {MindboxSubscription, PersonalDiscount, PromoCode} from 'App/api/records/promotion';
import type {Agreement, ServerProfileBlock} from 'App/api/records/user';
import {get, post} from 'App/api/request';
import {nexoTypes} from 'App/config/AppConfig';

export const gatewayUserMethods = {
  /** Validates the sign-up form, in spite of the method's name. */
  validateSignInForm: (form: object) => post('/auth/v1/sign-up/validate', form),

  getUserProfileData: () => get<ServerProfileBlock[]>('/profile/v1'),

  getAgreements: () => get<Agreement[]>('/agreements/v1'),

  getBonusBalance: () => get<{available?: number}>('/bonus/v1/balance'),

  getPersonalDiscounts: () =>
    get<{items?: PersonalDiscount[]}>(`${nexoTypes.personalDiscountsV1}/app-view`),

  getPromoCodes: (page = 1) => get<PageResponse<PromoCode>>('/promocode-page/v1/info', {page}),

  getMindboxCategories: () => get<{categories?: MindboxSubscription[]}>('/mindbox/v1/categories'),

  /** `transport` is the id of the channel, such as "push". */
  changeMindboxSubscription: (change: {
    mindbox_id: string;
    is_active: boolean;
    transport?: string;
  }) => post<MindboxSubscription>('/mindbox/v1/categories', change),
};
