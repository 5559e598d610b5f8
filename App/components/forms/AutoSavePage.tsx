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
  /** Replaces `navigation.goBack` when the user leaves the page. */
  onBack?: () => void;
  footer?: ReactNode;
  scroll?: Ref<ScrollView>;
  testID?: string;
}>;

type Leaving = {isSignedIn: boolean; closePage: () => void};

const confirmLeaving = ({isSignedIn, closePage}: Leaving) => {
  // After a lost session, ask the user to sign in. They can't correct the fields, because the
  // fields are hidden.
  const hint = isSignedIn
    ? 'Исправьте отмеченные поля, иначе они не сохранятся.'
    : 'Войдите в аккаунт, иначе изменения не сохранятся.';
  getDialogAction('Не всё сохранено', hint, [
    {text: 'Остаться', style: 'cancel'},
    {text: 'Выйти', onPress: closePage},
  ]);
};

/**
 * Page of fields that save automatically. The back button waits for the responses, so that the user
 * sees a rejection.
 */
export const AutoSavePage = ({navigation, onBack, children, ...page}: AutoSavePageProps) => {
  const {getState} = useAppStore();
  const closePage = onBack ?? navigation.goBack;
  const [saves] = useState(() => new Set<Save>());
  const isLeaving = useRef(false);
  const leave = async () => {
    // A second press on the back button closes the page without waiting for the responses.
    if (isLeaving.current) {
      closePage();
      return;
    }
    isLeaving.current = true;
    Keyboard.dismiss();
    const isSaved = await saveAll(saves);
    isLeaving.current = false;
    if (!navigation.isFocused()) {
      // Do nothing, because the user has opened another page in the meantime. A toast reports each
      // rejected field.
      return;
    }
    if (isSaved) {
      closePage();
    } else {
      confirmLeaving({isSignedIn: !!selectUser(getState()), closePage});
    }
  };

  useBackHandler(navigation, leave);

  return (
    <AutoSaveContext value={saves}>
      <FormPage {...page}>{children}</FormPage>
    </AutoSaveContext>
  );
};
