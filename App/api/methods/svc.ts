import type {SplitInfo} from 'App/api/records/payment';
import {get, path} from 'App/api/request';

export const svcMethods = {
  /** The instalments of a sum. The server counts their days in the time zone of the device. */
  getSplitInfo: (splitType: string, total: number) =>
    get<SplitInfo>(
      path`/payment-types/payment-widget/v1/${splitType}`,
      {total},
      {headers: {'Tavimart-Client-Timezone': String(new Date().getTimezoneOffset())}},
    ),
};
