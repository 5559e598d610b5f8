import {SberCredit} from 'App/components/payment/SberCredit';
import {MockStore} from '../helpers/MockStore';
import type {StoryFile} from '../helpers/story';

export default {title: 'SberCredit'} satisfies StoryFile;

const show = (limit: number, isSignedIn: boolean) => () => (
  <MockStore
    state={{
      user: {
        user: {id: 1, person_type: 3},
        socialUser: isSignedIn ? {type: 'sber'} : {},
        sberCreditLimit: {success: true, limit},
      },
      stuff: {socialNetworks: [{id: 1, const: 'sberid', url: 'test'}]},
    }}
  >
    <SberCredit />
  </MockStore>
);

export const Regular = show(789876553, true);
export const WithoutLimit = show(0, true);
export const WithoutLogin = show(0, false);
