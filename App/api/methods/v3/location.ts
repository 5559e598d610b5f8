import type {ListResponse} from 'App/api/records/list';
import type {City, SetCityResponse} from 'App/api/records/location';
import {get, path, post} from 'App/api/request';

/**
 * Cities. The server spells some parameters in two ways, such as `hybrid_detect` and
 * `hybrid_detected`. Don't unify them.
 */
export const locationMethods = {
  /**
   * Without a `name`, returns the popular cities if `isPopular` is true, otherwise the city that the
   * request comes from.
   */
  getCity: (name?: string, isPopular?: boolean) =>
    get<ListResponse<City>>('/settlement/', {
      hybrid_detect: name ? 0 : 1,
      sort: 'name',
      is_name_filled: 1,
      name,
      expand:
        'settlement-ext,min_order_sum,min_order_sum_rur,has_active_jp_purchase,country_name_en,sub_region_name',
      is_popular: isPopular ? 1 : 0,
    }),

  getCityById: (cityId: number, currency = 'RUB') =>
    get<City>(path`/settlement/${cityId}/`, {
      sort: 'name',
      is_name_filled: 1,
      expand:
        'settlement_ext,min_order_sum,has_active_jp_purchase,min_order_sum_rur,country_name_en,sub_region_name',
      currency,
    }),

  getCityByGeolocation: (latitude: number, longitude: number) =>
    get<ListResponse<City>>('/settlement/', {
      hybrid_detected: 1,
      coords: `${latitude},${longitude}`,
      expand: 'is_detected,can_order_as_guest,country_name_en,min_order_sum_rur,min_order_sum',
    }),

  /** Without a `settlementId`, the server chooses the city. */
  setCity: (settlementId?: number, districtId?: number) =>
    post<SetCityResponse>(
      '/settlement-form/',
      {settlement_id: settlementId, district_id: districtId || undefined},
      {
        query: {
          expand: 'has_active_jp_purchase,min_order_sum,min_order_sum_rur,latitude,longitude',
        },
      },
    ),
};
