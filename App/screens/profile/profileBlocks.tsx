import type {BlockRecord} from 'App/api/records/block';
import type {ActualOrder} from 'App/api/records/order';
import type {BuyOut, ProfileBlock, ProfileItem} from 'App/api/records/user';
import type {BlockTypes} from 'App/components/blocks/NestedBlocks';
import {CounterpartyBlock} from 'App/components/counterparties/CounterpartyBlock';
import {ProfileCarousel} from 'App/components/home/ProfileCarousel';
import {BalanceBlock} from 'App/components/profile/BalanceBlock';
import {BuyOutBlock} from 'App/components/profile/BuyOutBlock';
import {DoubleButton} from 'App/components/profile/DoubleButton';
import {ProfilePerson} from 'App/components/profile/ProfilePerson';
import {ProfileRow} from 'App/components/profile/ProfileRow';
import {VersionBlock} from 'App/components/profile/VersionBlock';
import {GoodsReviews} from 'App/components/reviews/GoodsReviews';
import {EmptyData} from 'App/components/ui/empty/EmptyData';
import {getTransformBlockStyle} from 'App/helpers/block/serverStyles';
import {getInstance} from 'App/navigation/navigationHandle';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {StyleSheet, View, type ViewStyle} from 'react-native';

/** Passes all fields of a profile block to its component as props. */
export const toBlockRecord = ({component, props, ...fields}: ProfileBlock): BlockRecord => ({
  component,
  props: {...fields, ...props},
});

const Guest = () => (
  <EmptyData
    type="profile"
    style={styles.guest}
    handleLoginPress={() => getInstance()?.navigate('SignScreens', {screen: 'Login'})}
    handleSignUpPress={() => getInstance()?.navigate('SignUp', {pageType: 'registrate'})}
  />
);

const Rows = ({items, style}: {items: ProfileItem[]; style?: ViewStyle}) => (
  <View style={[styles.rows, getTransformBlockStyle(style)]}>
    {items.map(item => (
      <ProfileRow key={`${item.screen} ${item.label}`} item={item} />
    ))}
  </View>
);

export const profileBlocks = {
  Person: {View: ProfilePerson},
  ActualOrderList: {
    View: ({items}: {items: ActualOrder[]}) => <ProfileCarousel orders={items} />,
    needs: 'items',
  },
  BuyOutBlock: {View: (buyOut: BuyOut) => <BuyOutBlock buyOut={buyOut} />},
  DoubleButton: {View: DoubleButton, needs: 'buttons'},
  VersionBlock: {View: VersionBlock},
  EmptyData: {View: Guest},
  RowBlock: {View: Rows, needs: 'items'},
  BalanceBlock: {View: BalanceBlock, needs: 'items'},
  GoodsReviews: {View: GoodsReviews},
  CounterpartyBlock: {View: CounterpartyBlock},
} satisfies BlockTypes;

const styles = StyleSheet.create({
  guest: {alignSelf: 'center', width: '100%', maxWidth: 448},
  rows: {paddingHorizontal: LAYOUT_INDENT},
});
