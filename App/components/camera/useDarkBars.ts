import {useNavBarBackground} from 'App/helpers/hooks/navBar';
import {useAppSelector} from 'App/helpers/hooks/store';
import {useIsScreenInSight} from 'App/helpers/hooks/useIsScreenInSight';
import {useEffect} from 'react';

/** Keeps the system's bars readable over the camera's picture. */
export const useDarkBars = () => {
  const isInSight = useIsScreenInSight();
  const isOnboarding = useAppSelector(({onboarding}) => onboarding.onBoarding.visible);
  const {setBarsStyle} = useNavBarBackground();
  useEffect(() => {
    if (isInSight && !isOnboarding) {
      setBarsStyle({statusBar: 'light', navBar: 'light'});
      return () => setBarsStyle({statusBar: 'auto', navBar: 'auto'});
    }
  }, [isInSight, isOnboarding, setBarsStyle]);
};
