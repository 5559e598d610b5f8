import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {stuffActions} from 'App/store/stuff';
import {useEffect} from 'react';
import type {SplashScreenProps} from './SplashScreen';

/** In a browser the splash stands in the page itself, before any script. It goes when there is something to see. */
export const SplashScreen = ({onAnimationFinish}: SplashScreenProps) => {
  const dispatch = useAppDispatch();
  const isStarting = useAppSelector(({stuff}) => stuff.appManifestFetching);
  useEffect(() => {
    if (!isStarting) {
      dispatch(stuffActions.splashLoading(true));
      onAnimationFinish(false);
    }
  }, [isStarting, dispatch, onAnimationFinish]);
  // Also when the app has crashed before it was ready.
  useEffect(() => () => document.getElementById('splash')?.remove(), []);
  return null;
};
