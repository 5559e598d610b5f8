import {Api} from 'App/api/Api';

/** Whom the workers ask. */
export const api = Api;
