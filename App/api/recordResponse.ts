import type {ApiResponse} from './ApiResponse';
import {reportFailure} from './failures';

/** Tells the developer's log and the analytics about a response. */
export const recordResponse = (response: ApiResponse): void => {
  reportFailure(response);
};

/** The gateway's reads are logged by their bare path, with what the path carried among the parameters. */
export const recordGatewayResponse = (response: ApiResponse): void => {
  recordResponse(response);
};
