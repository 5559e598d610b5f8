export type AddressSuggestion = {
  value?: string;
  /** Complete address. The app shows and stores this text. */
  unrestricted_value?: string;
  data?: {
    /** Decimal numbers as strings. */
    geo_lat?: string | null;
    geo_lon?: string | null;
    /** If greater than 0, the coordinates may be imprecise. */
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

/** Company or bank. */
export type LegalEntitySuggestion = {
  name?: string;
  inn?: string;
  legal_address?: string;
  ogrn?: string;
  type?: string;
  /** Name of the company or bank, if the server sends no `name`. */
  value?: string;
  /** Code of a bank. The app renames it to `bik`, as in the forms. */
  bic?: string;
  bik?: string;
  [field: string]: unknown;
};
