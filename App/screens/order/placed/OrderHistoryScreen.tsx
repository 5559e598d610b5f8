import type {ScreenProps} from 'App/navigation/screen';
import {History} from './History';

const LIST = {itemsWithoutSeparator: ['OrderQRCode']};

const OrderHistoryScreen = (props: ScreenProps<'OrderHistory'>) => (
  <History {...props} name="OrderHistory" notFound="emtpyClaimOrderNotFound" listProps={LIST} />
);

export default OrderHistoryScreen;
