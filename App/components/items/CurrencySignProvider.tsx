import {useAppSelector} from 'App/helpers/hooks/store';
import {selectCurrencyGrapheme} from 'App/store/user';
import {createContext, type PropsWithChildren, useContext, useState} from 'react';

/** Keeps the sign beside prices that are drawn later than they come. */
export const CurrencySignContext = createContext<string | undefined>(undefined);

/** The sign of the currency that prices came in. */
export const useCurrencySign = () => {
  const chosen = useAppSelector(selectCurrencyGrapheme);
  return useContext(CurrencySignContext) ?? chosen ?? '';
};

/** What came before this component was there stood beside the sign of perhaps another currency: it had better not show that. */
export const useIsCurrencyKnown = (isCurrent: boolean) => {
  const [areKnown, setAreKnown] = useState(isCurrent);
  if (isCurrent && !areKnown) {
    setAreKnown(true);
  }
  return areKnown;
};

/** Goods stay on screen until others take their place: in another currency 390 ₽ would become 390 $. */
export const CurrencySignProvider = ({
  isStale,
  children,
}: PropsWithChildren<{isStale: boolean}>) => {
  const chosen = useAppSelector(selectCurrencyGrapheme);
  const [sign, setSign] = useState(chosen);
  if (!isStale && sign !== chosen) {
    setSign(chosen);
  }
  return <CurrencySignContext value={sign}>{children}</CurrencySignContext>;
};
