import type {AddressSuggestion, LegalEntitySuggestion} from 'App/api/records/address';
import {get, post} from 'App/api/request';

export const gatewayLocationMethods = {
  getLegalEntities: (query: string, kind?: string) =>
    get<{items?: LegalEntitySuggestion[]}>(
      kind === 'bank' ? '/suggest/v1/banks' : '/suggest/v1/parties',
      {query},
    ),

  /**
   * Suggestions from the places in `locationsBoost` come first. With `isStreetsOnly`, only streets
   * in these places are suggested.
   */
  getFullAddressSuggestions: (
    query: string,
    locationsBoost?: unknown[],
    count = 5,
    isStreetsOnly?: boolean,
  ) =>
    post<{suggestions?: AddressSuggestion[]}>('/suggest/v1/addresses', {
      query,
      count,
      locations_boost: locationsBoost,
      ...(isStreetsOnly && {
        locations: locationsBoost,
        from_bound: {value: 'street'},
        to_bound: {value: 'street'},
      }),
    }),

  getAddress: ({latitude, longitude}: {latitude: number; longitude: number}) =>
    get<AddressSuggestion>('/geolocation/v1/address', {latitude, longitude}),

  getCoordinateByAddress: (address: string) =>
    get<{geo_lat?: number | string; geo_lon?: number | string}>('/address/v1/geolocation', {
      address,
    }),
};
