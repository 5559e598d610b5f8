import type {City} from 'App/api/records/location';
import {Constants} from 'App/config/Constants';
import {type ActionsOf, createActions, createReducer} from './actions';
import type {FormCallbacks} from './formCallbacks';
import {failQuery, finishQuery, type Query, startQuery} from './query';
import type {RootState} from './rootReducer';
import {onSignOut, type SignOut} from './signOut';

export type LocationState = {
  /** The chosen city is looked up, or changed. */
  fetching: boolean;
  /** The phone country of the sign-up forms: an index of the constants' `countryList`. */
  selectedCountry: number;
  /** The cities that a typed name could mean. */
  cityList: Query<City[]>;
  /** Where orders go: prices, stock and deliveries depend on it. At the start only its id is known. */
  selectedCity: Partial<City>;
  /** The city that was asked for last, unless the server has refused it; absent while nobody has asked for any. */
  wantedId?: number;
  /** Partners deliver to the city's country; null until a city is known. */
  isPartnerGoodsAvailable: boolean | null;
  popularCityList: Query<City[]>;
  /** The city around the device. */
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

/** The question that the list of popular cities answers: there is only one. */
export const POPULAR_CITIES_KEY = 'popular';

export const locationActions = createActions({
  setCountry: (selectedCountry: number) => ({selectedCountry}),
  /** Looks for cities of this name. Without one the server finds where the request comes from, and that city is chosen. */
  cityRequest: (name?: string) => ({name}),
  citySuccess: (data: City[], name?: string) => ({data, name}),
  cityFailure: (name?: string) => ({name}),
  clearCityList: () => undefined,
  setCityRequest: (
    fields: {
      city: Partial<City>;
      doNotRefreshUser?: boolean;
      /** Keep the server's record of the city, not the given one. */
      setResponseCity?: boolean;
      /** Keep the checkout's delivery and address. */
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

const started = (state: LocationState): LocationState => ({...state, fetching: true});
const ended = (state: LocationState): LocationState => ({...state, fetching: false});
/** The change of city was refused or dropped: the chosen one stays. */
const stayed = (state: LocationState): LocationState => ({...ended(state), wantedId: undefined});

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
      name ? {...state, cityList: startQuery(state.cityList, name)} : started(state),
    CITY_SUCCESS: (state, {data, name}) => {
      if (name) {
        return {...state, cityList: finishQuery(state.cityList, data)};
      }
      const [detected] = data;
      return detected ? selectCity({...state, wantedId: undefined}, detected) : ended(state);
    },
    CITY_FAILURE: (state, {name}) =>
      name ? {...state, cityList: failQuery(state.cityList)} : ended(state),
    CLEAR_CITY_LIST: state => ({...state, cityList: {}}),
    SET_CITY_REQUEST: (state, {city}) => ({...started(state), wantedId: city.id}),
    SET_CITY_SUCCESS: (state, {selectedCity}) => selectCity(state, selectedCity),
    SET_CITY_FAILURE: stayed,
    ...onSignOut(stayed),
    ID_CITY_REQUEST: started,
    ID_CITY_SUCCESS: (state, {data: {settlement_ext, ...city}, cityId}) =>
      selectCity(state, {...city, ...settlement_ext, id: cityId}),
    ID_CITY_FAILURE: ended,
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
    GEOLOCATION_CITY_REQUEST: started,
    GEOLOCATION_CITY_SUCCESS: (state, {data}) => ({
      ...state,
      fetching: false,
      geolocationCity: data,
    }),
    GEOLOCATION_CITY_FAILURE: ended,
    CLEAR_GEO_CITY: state => ({...state, geolocationCity: null}),
    SET_START_CITY: (state, {cityId}) => ({...state, selectedCity: {id: cityId}}),
  },
);

export const selectedCity = ({location}: RootState) => location.selectedCity;
export const getSelectedCityId = ({location}: RootState) => location.selectedCity.id;
/** Of some cities only the id is known: that doesn't make them foreign. */
export const selectIsAbroad = ({location}: RootState) => {
  const {country} = location.selectedCity;
  return !!country && country !== 'RU';
};
/** Where the buyer is going to be: in the city that the server is still asked for, if there is one. */
export const selectWantedCityId = ({location}: RootState) =>
  location.wantedId ?? location.selectedCity.id;
/** The text of the button that leads to the choice of a city. Empty while the buyer's own is still being asked for. */
export const selectCityLabel = (state: RootState) => {
  const {location, user} = state;
  const {id, name} = location.selectedCity;
  const isAwaited = location.fetching || user.fetching || selectWantedCityId(state) !== id;
  return name || (isAwaited ? '' : 'Выберите город');
};
/** Whether this is the buyer's city, and no other was asked for. */
export const selectIsCurrentCity = (state: RootState, cityId?: number) =>
  getSelectedCityId(state) === cityId && selectWantedCityId(state) === cityId;
/** Whether the buyer is to be in another city than this one, whoever has said so: he, his account or the server. */
export const selectIsOtherCity = (state: RootState, cityId?: number) => {
  const wantedId = selectWantedCityId(state);
  return wantedId !== undefined && wantedId !== cityId;
};
/**
 * Whether another city was asked for since `before` was the wanted one: what a server or a link has proposed
 * before doesn't count any more.
 */
export const selectHasCityChanged = ({location: {wantedId}}: RootState, before?: number) =>
  wantedId !== undefined && wantedId !== before;
