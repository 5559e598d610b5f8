import {BlockPage} from 'App/components/blocks/BlockPage';
import {useBlockPage} from 'App/components/blocks/useBlockPage';
import {usePageTitle} from 'App/components/blocks/usePageTitle';
import type {ScreenProps} from 'App/navigation/screen';

/** The goods of an earlier order that can't be bought once more. */
const NotInStockOrderItemsScreen = ({navigation, route}: ScreenProps<'NotInStockOrderItems'>) => {
  const page = useBlockPage({name: 'NotInStockOrderItems', uri: route.params.uri});
  usePageTitle(navigation, page);
  return <BlockPage page={page} testID="notInStockOrderItemsScreen" />;
};

export default NotInStockOrderItemsScreen;
