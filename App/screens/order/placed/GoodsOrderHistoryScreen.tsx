import type {ScreenProps} from 'App/navigation/screen';
import {History} from './History';

/** Items that the user has received. */
const GoodsOrderHistoryScreen = (props: ScreenProps<'GoodsOrderHistory'>) => (
  <History
    {...props}
    name="GoodsOrderHistory"
    notFound="emptyClaimItemNotFound"
    listProps={{isSearch: !!props.route.params.query}}
  />
);

export default GoodsOrderHistoryScreen;
