import {AgreementItem} from 'App/components/agreements/AgreementItem';
import {Fixtures} from 'App/fixtures/Fixtures';
import type {ComponentProps} from 'react';
import type {StoryFile} from '../helpers/story';

export default {title: 'AgreementItem'} satisfies StoryFile;

const item = Fixtures.getAgreements[2];

const draw =
  (props: Pick<ComponentProps<typeof AgreementItem>, 'screen' | 'isChecked' | 'withError'>) => () =>
    item && (
      <AgreementItem {...props} item={item} onPress={() => undefined} openUrl={() => undefined} />
    );

const signUp = {screen: 'registration', isChecked: false, withError: false} as const;
const order = {...signUp, screen: 'order'} as const;

export const Registration = draw(signUp);
export const RegistrationChecked = draw({...signUp, isChecked: true});
export const RegistrationValidate = draw({...signUp, withError: true});
export const Order = draw(order);
export const OrderChecked = draw({...order, isChecked: true});
export const OrderValidate = draw({...order, withError: true});
