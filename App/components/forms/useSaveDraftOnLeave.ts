import {useAppStore} from 'App/helpers/hooks/store';
import type {ScreenNavigation} from 'App/navigation/screen';
import {selectUser} from 'App/store/user';
import {type RefObject, useEffect, useEffectEvent, useState} from 'react';

type Unsent<Values> = {
  navigation: ScreenNavigation;
  values: Values;
  isSent: RefObject<boolean>;
  /** Puts it where the form finds it again. */
  keep: (values: Values) => void;
};

/** For forms that take a while to write: what was typed outlives a page that is left before it is sent. */
export const useSaveDraftOnLeave = <Values extends object>({
  navigation,
  values,
  isSent,
  keep,
}: Unsent<Values>) => {
  const {getState} = useAppStore();
  const [initial] = useState(values);
  const leave = useEffectEvent(() => {
    // Whoever signs in after a lost session may be somebody else.
    if (values !== initial && !isSent.current && selectUser(getState())) {
      keep(values);
    }
  });
  useEffect(() => navigation.addListener('beforeRemove', () => leave()), [navigation]);
};
