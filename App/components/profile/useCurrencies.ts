import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {CURRENCIES_KEY, currencyActions} from 'App/store/currencies';
import {hasFailedFor} from 'App/store/query';

/** In what prices can be shown, and how to ask for it. */
export const useCurrencies = () => {
  const dispatch = useAppDispatch();
  const answer = useAppSelector(({currencies}) => currencies);
  return {
    currencies: answer.data,
    hasFailed: hasFailedFor(answer, CURRENCIES_KEY),
    load: () => dispatch(currencyActions.currencyListRequest()),
  };
};
