import {useAppStore} from 'App/helpers/hooks/store';
import type {ScreenNavigation} from 'App/navigation/screen';
import {selectUser} from 'App/store/user';
import {type RefObject, useEffect, useEffectEvent, useState} from 'react';

type Unsent<Values> = {
  navigation: ScreenNavigation;
  values: Values;
  isSent: RefObject<boolean>;
  /** Stores the values, so that the form can restore them when it opens again. */
  saveDraft: (values: Values) => void;
};

export const useSaveDraftOnLeave = <Values extends object>({
  navigation,
  values,
  isSent,
  saveDraft,
}: Unsent<Values>) => {
  const {getState} = useAppStore();
  const [initial] = useState(values);
  const leave = useEffectEvent(() => {
    // Don't save after a lost session: the next user may be somebody else.
    if (values !== initial && !isSent.current && selectUser(getState())) {
      saveDraft(values);
    }
  });
  useEffect(() => navigation.addListener('beforeRemove', () => leave()), [navigation]);
};
