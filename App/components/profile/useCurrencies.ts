import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {CURRENCIES_KEY, currencyActions} from 'App/store/currencies';
import {readQuery} from 'App/store/query';

/** Currencies that prices can be shown in. Nothing loads until `load` is called. */
export const useCurrencies = () => {
  const dispatch = useAppDispatch();
  const query = useAppSelector(({currencies}) => currencies);
  const {data: currencies, hasFailed} = readQuery(query, CURRENCIES_KEY);
  return {currencies, hasFailed, load: () => dispatch(currencyActions.currencyListRequest())};
};
