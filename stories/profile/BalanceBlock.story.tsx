/*
 * Renders BalanceBlock with a credit item and a bonus item, against a mock store that varies the
 * limit, the login and the bonus setting.
 */
import {BalanceBlock} from 'App/components/profile/BalanceBlock';
import {MockStore} from '../helpers/MockStore';
import type {StoryFile} from '../helpers/story';

export default {title: 'BalanceBlock'} satisfies StoryFile;

type Balance = {limit?: number; isStub?: boolean; showBonus?: boolean; hasLogin?: boolean};

/**
 * Returns an element at once, so the stories wrap the call in an arrow function. Both items are
 * passed every time: showBonus reaches the components through appManifest in the store, while
 * isStub travels as a prop of the bonus item.
 */
const show = ({limit = 789876553, isStub = false, showBonus = true, hasLogin = true}: Balance) => (
  <MockStore
    state={{
      user: {
        user: {id: 1, person_type: 3},
        socialUser: hasLogin ? {type: 'sber'} : {},
        sberCreditLimit: {success: true, limit},
      },
      stuff: {
        appManifest: {showBonus},
        socialNetworks: [{id: 1, const: 'sberid', url: 'test'}],
      },
    }}
  >
    <BalanceBlock
      items={[{component: 'SberCredit'}, {component: 'BonusBlock', props: {qty: '0', isStub}}]}
    />
  </MockStore>
);

export const Regular = () => show({});
export const RegularDark = Regular;
export const WithoutBonus = () => show({showBonus: false});
export const WithStub = () => show({isStub: true});
export const WithoutLimit = () => show({limit: 0});
export const WithoutLogin = () => show({limit: 0, hasLogin: false});
