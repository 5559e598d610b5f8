/** City or village that the marketplace delivers to. */
export type City = {
  id: number;
  name?: string;
  /** For example "village". */
  type?: string;
  name_en?: string;
  country_name_en?: string;
  region?: string;
  sub_region_name?: string;
  /** Two-letter code, such as "RU". */
  country?: string;
  /** Decimal numbers, mostly as strings. */
  latitude?: number | string;
  longitude?: number | string;
  kladr_id?: number | string;
  phone?: string;
  /** In the user's currency. `min_order_sum_rur` is in roubles. */
  min_order_sum?: number;
  min_order_sum_rur?: number;
  has_active_jp_purchase?: boolean;
  is_detected?: boolean;
  can_order_as_guest?: boolean;
  distance?: number | null;
  settlement_ext?: Record<string, unknown> | null;
};

export type SetCityResponse = Omit<City, 'id'> & {settlement_id?: number; district_id?: number};
