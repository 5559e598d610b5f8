/*
 * Shows one agreement row for the registration and order screens, each in a plain, a checked and
 * an error state. A small factory turns a set of props into a story, and the prop sets are derived
 * from one base.
 */
import {AgreementItem} from 'App/components/agreements/AgreementItem';
import {Fixtures} from 'App/fixtures/Fixtures';
import type {ComponentProps} from 'react';
import type {StoryFile} from '../helpers/story';

export default {title: 'AgreementItem'} satisfies StoryFile;

/**
 * Index 2 is the third fixture. With fewer than three agreements it is undefined, and each story
 * then returns undefined instead of a row.
 */
const item = Fixtures.getAgreements[2];

const show =
  (props: Pick<ComponentProps<typeof AgreementItem>, 'screen' | 'isChecked' | 'withError'>) => () =>
    item && (
      <AgreementItem {...props} item={item} onPress={() => undefined} openUrl={() => undefined} />
    );

const signUp = {screen: 'registration', isChecked: false, withError: false} as const;
const order = {...signUp, screen: 'order'} as const;

export const Registration = show(signUp);
export const RegistrationChecked = show({...signUp, isChecked: true});
export const RegistrationValidate = show({...signUp, withError: true});
export const Order = show(order);
export const OrderChecked = show({...order, isChecked: true});
export const OrderValidate = show({...order, withError: true});
