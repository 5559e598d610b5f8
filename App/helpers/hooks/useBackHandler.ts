import type {ScreenNavigation} from 'App/navigation/screen';
import {useEffect, useEffectEvent} from 'react';
import {useHardwareBack} from './useHardwareBack';

/** Calls `leave` when the user presses the back arrow in the header or the system's back button. */
export const useBackHandler = (
  navigation: Pick<ScreenNavigation, 'setParams'>,
  leave: () => unknown,
) => {
  useHardwareBack(leave);
  const press = useEffectEvent(leave);
  useEffect(() => navigation.setParams({onBack: () => void press()}), [navigation]);
};
