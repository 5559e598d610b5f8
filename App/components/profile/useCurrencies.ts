import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {hasFailedFor} from 'App/store/answer';
import {ALL_CURRENCIES, currencyActions} from 'App/store/currencies';

/** In what prices can be shown, and how to ask for it. */
export const useCurrencies = () => {
  const dispatch = useAppDispatch();
  const answer = useAppSelector(({currencies}) => currencies);
  return {
    currencies: answer.data,
    hasFailed: hasFailedFor(answer, ALL_CURRENCIES),
    load: () => dispatch(currencyActions.currencyListRequest()),
  };
};
