import {Api} from 'App/api/Api';
import {patiently} from './patiently';

/** Whom the workers ask. */
export const api = patiently(Api);
