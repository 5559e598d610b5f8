import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {stuffActions} from 'App/store/stuff';
import {useEffect} from 'react';
import type {SplashScreenProps} from './SplashScreen';

/**
 * In browsers, the splash is part of the HTML page, so it is visible before any script runs. This
 * component removes it once the app can show something.
 */
export const SplashScreen = ({onAnimationFinish}: SplashScreenProps) => {
  const dispatch = useAppDispatch();
  const isStarting = useAppSelector(({stuff}) => stuff.appManifestFetching);
  useEffect(() => {
    if (!isStarting) {
      // `true` means that the splash has ended.
      dispatch(stuffActions.splashLoading(true));
      onAnimationFinish(false);
    }
  }, [isStarting, dispatch, onAnimationFinish]);
  // Remove the splash when this component unmounts: after `onAnimationFinish`, or if the app
  // crashes before that.
  useEffect(() => () => document.getElementById('splash')?.remove(), []);
  return null;
};
