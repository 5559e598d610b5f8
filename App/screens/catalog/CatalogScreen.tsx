import {PureItemList} from 'App/components/itemList/PureItemList';
import {useItemList} from 'App/components/itemList/useItemList';
import {EmptyData} from 'App/components/ui/empty/EmptyData';
import {Constants} from 'App/config/Constants';
import type {ScreenProps} from 'App/navigation/screen';

/** The goods of a category, a brand or an offer. */
const CatalogScreen = ({route}: ScreenProps<'Category'>) => {
  const {categoryId, trademarkId, volumeDiscountId, offerId, slice} = route.params;
  const list = useItemList(
    route.key,
    {categoryId, trademarkId, volumeDiscountId, offerId, slice},
    {sortType: Constants.sortType.catalog},
  );
  return (
    <PureItemList list={list} empty={<EmptyData type="noMatchingProducts" />} testID="itemList" />
  );
};

export default CatalogScreen;
