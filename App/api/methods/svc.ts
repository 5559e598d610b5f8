import type {SplitInfo} from 'App/api/records/payment';
import {get, path} from 'App/api/request';

export const svcMethods = {
  /** Instalments for a sum. The server calculates their dates in the time zone of the device. */
  getSplitInfo: (splitType: string, total: number) =>
    get<SplitInfo>(
      path`/payment-types/payment-widget/v1/${splitType}`,
      {total},
      {headers: {'Tavimart-Client-Timezone': String(new Date().getTimezoneOffset())}},
    ),
};
