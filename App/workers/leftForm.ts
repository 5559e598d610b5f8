import {getPageKey} from 'App/navigation/navigationHandle';
import type {LeftForm} from 'App/store/formReply';
import {stuffActions} from 'App/store/stuff';
import {put} from 'typed-redux-saga';

export const isInSight = ({formKey}: LeftForm) => getPageKey() === formKey;

/** Nobody sees the form's own messages any more: this one leads back to what was written. */
export function* tellUnsent(form: LeftForm, message: string) {
  if (!isInSight(form)) {
    const buttonParams = {onPress: form.reopen};
    yield* put(stuffActions.showSnackbar({message, buttonTitle: 'Открыть', buttonParams}));
  }
}
