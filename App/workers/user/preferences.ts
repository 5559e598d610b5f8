import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {crashlyticsSetAttribute} from 'App/analytics/logEvent';
import type {Api} from 'App/api/Api';
import {getInstance} from 'App/navigation/navigationHandle';
import {catalogActions} from 'App/store/catalog';
import {getSelectedCityId, locationActions} from 'App/store/location';
import type {RootState} from 'App/store/rootReducer';
import {userActions} from 'App/store/user';
import {put, select} from 'typed-redux-saga';

/**
 * Changes the currency. Also converts the price filters and reloads the city, because the city's
 * minimum order amount is in the user's currency.
 */
export function* setCurrency(_api: Api, {currency}: ReturnType<typeof userActions.setCurrency>) {
  const old = yield* select(({user}: RootState) => user.currency);
  yield* put(catalogActions.convertPriceFilter(currency, old));
  yield* put(userActions.setCurrencySuccess(currency));
  const cityId = yield* select(getSelectedCityId);
  if (cityId) {
    yield* put(locationActions.idCityRequest(cityId));
  }
}

export function setListType(_api: Api, {listType}: ReturnType<typeof userActions.setListType>) {
  IvuAnalytics.viewType(listType, getInstance()?.getCurrentRoute());
  crashlyticsSetAttribute('list_type', listType);
}
