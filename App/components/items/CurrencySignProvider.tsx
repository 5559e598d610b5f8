import {useAppSelector} from 'App/helpers/hooks/store';
import {selectCurrencyGrapheme} from 'App/store/user';
import {createContext, type PropsWithChildren, useContext, useState} from 'react';

/**
 * Currency sign for all prices inside. Overrides the user's current currency while old prices are
 * still shown.
 */
export const CurrencySignContext = createContext<string | undefined>(undefined);

export const useCurrencySign = () => {
  const currentSign = useAppSelector(selectCurrencyGrapheme);
  return useContext(CurrencySignContext) ?? currentSign ?? '';
};

/**
 * Whether the currency of loaded prices is known. Prices from before this component was mounted may
 * be in the user's previous currency. Hide them until they are up to date (`isCurrent`).
 */
export const useIsCurrencyKnown = (isCurrent: boolean) => {
  const [isKnown, setIsKnown] = useState(isCurrent);
  if (isCurrent && !isKnown) {
    setIsKnown(true);
  }
  return isKnown;
};

/**
 * Keeps the old currency sign while the items are stale. Otherwise 390 ₽ would turn into 390 $
 * until the new prices arrive.
 */
export const CurrencySignProvider = ({
  isStale,
  children,
}: PropsWithChildren<{isStale: boolean}>) => {
  const currentSign = useAppSelector(selectCurrencyGrapheme);
  const [sign, setSign] = useState(currentSign);
  if (!isStale && sign !== currentSign) {
    setSign(currentSign);
  }
  return <CurrencySignContext value={sign}>{children}</CurrencySignContext>;
};
