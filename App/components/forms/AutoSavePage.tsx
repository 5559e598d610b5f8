import {useAppStore} from 'App/helpers/hooks/store';
import {useBackHandler} from 'App/helpers/hooks/useBackHandler';
import type {ScreenNavigation} from 'App/navigation/screen';
import {getDialogAction} from 'App/platform/dialogs';
import {selectUser} from 'App/store/user';
import {type PropsWithChildren, type ReactNode, type Ref, useRef, useState} from 'react';
import {Keyboard, type ScrollView} from 'react-native';
import {FormPage} from './FormPage';
import {AutoSaveContext, type Save, saveAll} from './useAutoSave';

type AutoSavePageProps = PropsWithChildren<{
  navigation: ScreenNavigation;
  /** Where the way back leads, if not off the page. */
  onBack?: () => void;
  footer?: ReactNode;
  scroll?: Ref<ScrollView>;
  testID?: string;
}>;

/** A page of fields that save themselves. The way back waits for their answers: a refusal is seen. */
export const AutoSavePage = ({navigation, onBack, children, ...page}: AutoSavePageProps) => {
  const {getState} = useAppStore();
  const goOn = onBack ?? navigation.goBack;
  const [saves] = useState(() => new Set<Save>());
  const isLeaving = useRef(false);
  const leave = async () => {
    // Whoever presses again doesn't want to wait.
    if (isLeaving.current) {
      goOn();
      return;
    }
    isLeaving.current = true;
    Keyboard.dismiss();
    const isSaved = await saveAll(saves);
    isLeaving.current = false;
    if (!navigation.isFocused()) {
      return;
    }
    if (isSaved) {
      goOn();
    } else {
      // Whoever has lost his session sees no fields.
      const hint = selectUser(getState())
        ? 'Исправьте отмеченные поля, иначе они не сохранятся.'
        : 'Войдите в аккаунт, иначе изменения не сохранятся.';
      getDialogAction('Не всё сохранено', hint, [
        {text: 'Остаться', style: 'cancel'},
        {text: 'Выйти', onPress: goOn},
      ]);
    }
  };

  useBackHandler(navigation, leave);

  return (
    <AutoSaveContext value={saves}>
      <FormPage {...page}>{children}</FormPage>
    </AutoSaveContext>
  );
};
