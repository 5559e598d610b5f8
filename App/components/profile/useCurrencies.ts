import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {currencyActions} from 'App/store/currencies';

/** In what prices can be shown, and how to ask for it. */
export const useCurrencies = () => {
  const dispatch = useAppDispatch();
  const {data, hasFailed} = useAppSelector(({currencies}) => currencies);
  return {
    currencies: data,
    hasFailed: !!hasFailed,
    load: () => dispatch(currencyActions.currencyListRequest()),
  };
};
