import {post} from 'App/api/request';
import {AppConfig} from 'App/config/AppConfig';

/** Returns an API method that reports one kind of operation, such as a registration. */
const reportUser = (operation: string) => (deviceUUID: string, customerId: number | string) =>
  post(
    '/operations/async',
    {customer: {ids: {tavimartId1c: customerId}}},
    {
      query: {endpointId: AppConfig.mindboxEndpoint, operation, deviceUUID},
      headers: {Authorization: `Mindbox secretKey="${AppConfig.mindboxSecretKey}"`},
    },
  );

/** Notifies the mailing service about the user of this device. */
export const mindboxMethods = {
  mindboxAuth: reportUser('Mobile.Authorization'),
  mindboxRegistration: reportUser('Mobile.RegisterCustomer'),
  mindboxAppVisit: reportUser('Mobile.AppVisit'),
};
