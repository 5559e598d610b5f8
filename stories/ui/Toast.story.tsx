/*
 * Shows the toast in its error, success, info and warning types. The stories spread shared text
 * and an onHide action first, so that later props can override them, as the long warning does with
 * its text.
 */
import {CloseIcon} from 'App/components/icons';
import {Checkmark} from 'App/components/icons/signs';
import {CustomToast} from 'App/components/ui/overlays/CustomToast';
import {Colors} from 'App/theme/Colors';
import {iosAction} from '../helpers/action';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'Toast', args: storyStyles.alignItemsCenter} satisfies StoryFile;

const toast = {text: 'Текст тоста', onHide: iosAction('onHide')};

/**
 * Given a local name of its own so that the global Error is not shadowed, then exported as Error.
 */
const ErrorToast = () => <CustomToast {...toast} type="error" />;

export {ErrorToast as Error};
export const Success = () => (
  <CustomToast
    {...toast}
    type="success"
    LeftIcon={Checkmark}
    leftIconParams={{size: 20, hideOnPress: false}}
    RightIcon={CloseIcon}
    rightIconParams={{color: Colors.white}}
  />
);
export const Info = () => <CustomToast {...toast} type="info" />;
export const LongWithAction = () => (
  <CustomToast
    {...toast}
    type="warning"
    text="В вашем городе появились новые пункты выдачи заказов Тавимарт."
    action={{title: 'Выбрать'}}
    hideManually
  />
);
