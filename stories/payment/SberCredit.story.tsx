/*
 * Renders SberCredit against a mock store that varies the credit limit and the linked social
 * account.
 */
import {SberCredit} from 'App/components/payment/SberCredit';
import {MockStore} from '../helpers/MockStore';
import type {StoryFile} from '../helpers/story';

export default {title: 'SberCredit'} satisfies StoryFile;

/**
 * The defaults mean signed in with a limit of 0, so show({}) is the case without a limit. Signing
 * out empties socialUser and leaves the user record in place.
 */
const show =
  ({limit = 0, isSignedIn = true}) =>
  () => (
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

export const Regular = show({limit: 789876553});
export const WithoutLimit = show({});
export const WithoutLogin = show({isSignedIn: false});
