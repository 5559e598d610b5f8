import type {City} from 'App/api/records/location';
import {Constants} from 'App/config/Constants';
import {type ActionsOf, createActions, createReducer} from './actions';
import type {FormCallbacks} from './formCallbacks';
import {failQuery, finishQuery, type Query, startQuery} from './query';
import type {RootState} from './rootReducer';
import {onSignOut, type SignOut} from './signOut';

type LocationState = {
  /**
   * Whether the selected city is being loaded or changed, or the city at the device's location is
   * being loaded.
   */
  fetching: boolean;
  /**
   * Country that the user selected last in a `PhoneField`, as an index of `Constants.countryList`.
   * Empty phone fields start with it.
   */
  selectedCountry: number;
  /** Cities that match the typed name. */
  cityList: Query<City[]>;
  /**
   * City that orders are delivered to. Prices, stock and deliveries depend on it. At startup, only
   * its id is known.
   */
  selectedCity: Partial<City>;
  /**
   * Id of the city that was requested last. Undefined if there was no request, if it was
   * rejected or cancelled, or if the server has detected the user's city since.
   */
  requestedId?: number;
  /** Whether partners deliver to the city's country. Null until the city is known. */
  isPartnerGoodsAvailable: boolean | null;
  popularCityList: Query<City[]>;
  geolocationCity?: City | null;
};

export const INITIAL_STATE: LocationState = {
  fetching: false,
  selectedCountry: 0,
  cityList: {},
  selectedCity: {},
  isPartnerGoodsAvailable: null,
  popularCityList: {},
};

export const POPULAR_CITIES_KEY = 'popular';

export const locationActions = createActions({
  setCountry: (selectedCountry: number) => ({selectedCountry}),
  /**
   * Searches for cities by name. Without a name, the server detects the user's city, which is then
   * selected.
   */
  cityRequest: (name?: string) => ({name}),
  citySuccess: (data: City[], name?: string) => ({data, name}),
  cityFailure: (name?: string) => ({name}),
  clearCityList: () => undefined,
  setCityRequest: (
    fields: {
      city: Partial<City>;
      doNotRefreshUser?: boolean;
      /** Store the city's record from the response instead of `city`. */
      setResponseCity?: boolean;
      /** Keep the delivery and the address of the checkout. */
      withoutCleanOrder?: boolean;
    } & FormCallbacks<void>,
  ) => fields,
  setCitySuccess: (selectedCity: City) => ({selectedCity}),
  setCityFailure: () => undefined,
  idCityRequest: (cityId: number) => ({cityId}),
  idCitySuccess: (data: Partial<City>, cityId: number) => ({data, cityId}),
  idCityFailure: () => undefined,
  getPopularCitiesRequest: () => undefined,
  getPopularCitiesSuccess: (data: City[]) => ({data}),
  getPopularCitiesFailure: () => undefined,
  geolocationCityRequest: (longitude: number, latitude: number) => ({longitude, latitude}),
  geolocationCitySuccess: (data?: City) => ({data}),
  geolocationCityFailure: () => undefined,
  clearGeoCity: () => undefined,
  setStartCity: (cityId: number) => ({cityId}),
});

const startLoading = (state: LocationState): LocationState => ({...state, fetching: true});
const stopLoading = (state: LocationState): LocationState => ({...state, fetching: false});
/** The change of the city was rejected or cancelled, so the selected city stays. */
const keepCity = (state: LocationState): LocationState => ({
  ...stopLoading(state),
  requestedId: undefined,
});

const selectCity = (state: LocationState, city: Partial<City>): LocationState => ({
  ...state,
  fetching: false,
  selectedCity: city,
  isPartnerGoodsAvailable: Constants.availablePartnerGoodsCountries.includes(city.country ?? ''),
});

export const reducer = createReducer<LocationState, ActionsOf<typeof locationActions> | SignOut>(
  INITIAL_STATE,
  {
    SET_COUNTRY: (state, {selectedCountry}) => ({...state, selectedCountry}),
    CITY_REQUEST: (state, {name}) =>
      name ? {...state, cityList: startQuery(state.cityList, name)} : startLoading(state),
    CITY_SUCCESS: (state, {data, name}) => {
      if (name) {
        return {...state, cityList: finishQuery(state.cityList, data)};
      }
      const [detected] = data;
      return detected
        ? selectCity({...state, requestedId: undefined}, detected)
        : stopLoading(state);
    },
    CITY_FAILURE: (state, {name}) =>
      name ? {...state, cityList: failQuery(state.cityList)} : stopLoading(state),
    CLEAR_CITY_LIST: state => ({...state, cityList: {}}),
    SET_CITY_REQUEST: (state, {city}) => ({...startLoading(state), requestedId: city.id}),
    SET_CITY_SUCCESS: (state, {selectedCity}) => selectCity(state, selectedCity),
    SET_CITY_FAILURE: keepCity,
    ...onSignOut(keepCity),
    ID_CITY_REQUEST: startLoading,
    ID_CITY_SUCCESS: (state, {data: {settlement_ext, ...city}, cityId}) =>
      selectCity(state, {...city, ...settlement_ext, id: cityId}),
    ID_CITY_FAILURE: stopLoading,
    GET_POPULAR_CITIES_REQUEST: state => ({
      ...state,
      popularCityList: startQuery(state.popularCityList, POPULAR_CITIES_KEY),
    }),
    GET_POPULAR_CITIES_SUCCESS: (state, {data}) => ({
      ...state,
      popularCityList: finishQuery(state.popularCityList, data),
    }),
    GET_POPULAR_CITIES_FAILURE: state => ({
      ...state,
      popularCityList: failQuery(state.popularCityList),
    }),
    GEOLOCATION_CITY_REQUEST: startLoading,
    GEOLOCATION_CITY_SUCCESS: (state, {data}) => ({
      ...state,
      fetching: false,
      geolocationCity: data,
    }),
    GEOLOCATION_CITY_FAILURE: stopLoading,
    CLEAR_GEO_CITY: state => ({...state, geolocationCity: null}),
    SET_START_CITY: (state, {cityId}) => ({...state, selectedCity: {id: cityId}}),
  },
);

export const selectedCity = ({location}: RootState) => location.selectedCity;
export const getSelectedCityId = ({location}: RootState) => location.selectedCity.id;
/** Whether the city is known to be outside Russia. For some cities, only the id is known. */
export const selectIsAbroad = ({location}: RootState) => {
  const {country} = location.selectedCity;
  return !!country && country !== 'RU';
};
/** Id of the city that was requested last, otherwise of the selected city. */
export const selectRequestedCityId = ({location}: RootState) =>
  location.requestedId ?? location.selectedCity.id;
/**
 * Label of the button that opens the selection of a city. Empty while the user's city is loading.
 */
export const selectCityLabel = (state: RootState) => {
  const {location, user} = state;
  const {id, name} = location.selectedCity;
  const isLoading = location.fetching || user.fetching || selectRequestedCityId(state) !== id;
  return name || (isLoading ? '' : 'Выберите город');
};
/** Whether this city is selected, and no change to another city is pending. */
export const selectIsCurrentCity = (state: RootState, cityId?: number) =>
  getSelectedCityId(state) === cityId && selectRequestedCityId(state) === cityId;
/**
 * Whether the latest city (`selectRequestedCityId`) isn't `cityId`. False if no city is known yet.
 */
export const selectIsOtherCity = (state: RootState, cityId?: number) => {
  const requestedId = selectRequestedCityId(state);
  return requestedId !== undefined && requestedId !== cityId;
};
/**
 * Whether another city was requested since `before`, an earlier result of `selectRequestedCityId`.
 * If so, a city from a link or the server must not replace it.
 */
export const selectHasCityChanged = ({location: {requestedId}}: RootState, before?: number) =>
  requestedId !== undefined && requestedId !== before;
