import {BlockPage} from 'App/components/blocks/BlockPage';
import {useBlockPage} from 'App/components/blocks/useBlockPage';
import type {ScreenProps} from 'App/navigation/screen';
import {usePageTitle} from 'App/navigation/usePageTitle';

/**
 * Items of an earlier order that the user can't order again, because they are no longer available.
 */
const NotInStockOrderItemsScreen = ({navigation, route}: ScreenProps<'NotInStockOrderItems'>) => {
  const page = useBlockPage({name: 'NotInStockOrderItems', uri: route.params.uri});
  usePageTitle(navigation, page);
  return <BlockPage page={page} testID="notInStockOrderItemsScreen" />;
};

export default NotInStockOrderItemsScreen;
