import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useIsScreenFocused} from 'App/helpers/hooks/useIsScreenFocused';
import {stuffActions} from 'App/store/stuff';
import {useEffect, useState} from 'react';

/** Shows a warning when the cart becomes so long that its discounts are no longer calculated. */
export const useHeavyCartWarning = () => {
  const dispatch = useAppDispatch();
  const {route} = usePressOrigin();
  const isFocused = useIsScreenFocused();
  const isOnboarding = useAppSelector(({onboarding}) => onboarding.onBoarding.visible);
  const isHeavy = useAppSelector(({cart}) => cart.info.isHeavy);
  const [wasHeavy, setWasHeavy] = useState(isHeavy);
  const [isNews, setIsNews] = useState(false);
  if (isHeavy !== wasHeavy) {
    setWasHeavy(isHeavy);
    // Don't warn if the cart was already heavy when it loaded: `wasHeavy` is undefined then.
    setIsNews(!!isHeavy && wasHeavy === false);
  }

  const isDue = isNews && isFocused && !isOnboarding;
  useEffect(() => {
    if (isDue) {
      setIsNews(false);
      dispatch(stuffActions.showSwipeModal('HeavyCart'));
      IvuAnalytics.curtainView('cart_less_600', ['view'], route);
    }
  }, [isDue, dispatch, route]);
};
