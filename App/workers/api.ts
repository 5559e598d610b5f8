import {Api} from 'App/api/Api';

/** API that the sagas use. Builds with the sample shop use `api.sample.ts` instead. */
export const api = Api;
