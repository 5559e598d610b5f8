/** An address as the geo service knows it. */
export type AddressSuggestion = {
  value?: string;
  /** The full text, which is shown and stored. */
  unrestricted_value?: string;
  data?: {
    /** Decimal numbers as texts. */
    geo_lat?: string | null;
    geo_lon?: string | null;
    /** Above 0 the coordinates may be imprecise. */
    qc_geo?: number | string;
    postal_code?: string;
    kladr_id?: string;
    fias_id?: string;
    city_kladr_id?: string;
    region_kladr_id?: string;
    settlement_kladr_id?: string;
    street_kladr_id?: string;
    house_kladr_id?: string;
    area_kladr_id?: string;
    street?: string;
    street_with_type?: string;
    settlement_with_type?: string;
    city_with_type?: string;
    city_district?: string;
    city_district_with_type?: string;
    house?: string;
    house_type?: string;
    block?: string;
    block_type?: string;
    flat?: string;
  };
};

/** A company, or a bank. */
export type LegalEntitySuggestion = {
  name?: string;
  inn?: string;
  legal_address?: string;
  ogrn?: string;
  type?: string;
  /** A bank's name, and its code. */
  value?: string;
  bic?: string;
  /** The same code, as forms and the app name it. */
  bik?: string;
  [field: string]: unknown;
};
