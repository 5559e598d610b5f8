import {useHardwareBack} from 'App/helpers/hooks/useHardwareBack';
import type {ScreenNavigation} from 'App/navigation/screen';
import {showDialog} from 'App/platform/dialogs';
import {type PropsWithChildren, useEffect, useEffectEvent, useRef, useState} from 'react';
import {Keyboard} from 'react-native';
import {FormPage} from './FormPage';
import {type Save, SavesContext} from './useSelfSaving';

type SelfSavingPageProps = PropsWithChildren<{navigation: ScreenNavigation; testID?: string}>;

/** A page of fields that save themselves. The way back waits for their answers: a refusal is seen. */
export const SelfSavingPage = ({navigation, children, testID}: SelfSavingPageProps) => {
  const [saves] = useState(() => new Set<Save>());
  const isLeaving = useRef(false);
  const leave = async () => {
    // Whoever presses again doesn't want to wait.
    if (isLeaving.current) {
      navigation.goBack();
      return;
    }
    isLeaving.current = true;
    Keyboard.dismiss();
    const answers = await Promise.all([...saves].map(save => save()));
    isLeaving.current = false;
    if (!navigation.isFocused()) {
      return;
    }
    if (answers.every(Boolean)) {
      navigation.goBack();
    } else {
      showDialog('Не всё сохранено', 'Исправьте отмеченные поля или выйдите без них.', [
        {text: 'Остаться', style: 'cancel'},
        {text: 'Выйти', onPress: navigation.goBack},
      ]);
    }
  };

  useHardwareBack(leave);
  const goBack = useEffectEvent(leave);
  useEffect(() => {
    navigation.setParams({onBack: () => void goBack()});
  }, [navigation]);

  return (
    <SavesContext value={saves}>
      <FormPage testID={testID}>{children}</FormPage>
    </SavesContext>
  );
};
