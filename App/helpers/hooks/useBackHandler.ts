import type {ScreenNavigation} from 'App/navigation/screen';
import {useEffect, useEffectEvent} from 'react';
import {useHardwareBack} from './useHardwareBack';

/** What the header's arrow and the system's way back both do on a screen. */
export const useBackHandler = (
  navigation: Pick<ScreenNavigation, 'setParams'>,
  leave: () => unknown,
) => {
  useHardwareBack(leave);
  const press = useEffectEvent(leave);
  useEffect(() => navigation.setParams({onBack: () => void press()}), [navigation]);
};
