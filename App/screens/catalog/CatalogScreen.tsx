import {Tile} from 'App/components/home/Tile';
import {ItemList} from 'App/components/itemList/ItemList';
import {useItemList} from 'App/components/itemList/useItemList';
import {EmptyData} from 'App/components/ui/empty/EmptyData';
import {Constants} from 'App/config/Constants';
import {useAppSelector} from 'App/helpers/hooks/store';
import type {ScreenProps} from 'App/navigation/screen';
import {selectListType} from 'App/store/user';

/** The goods of a category, a brand or an offer. */
const CatalogScreen = ({route}: ScreenProps<'Category'>) => {
  const listType = useAppSelector(selectListType);
  const {categoryId, trademarkId, volumeDiscountId, offerId, slice} = route.params;
  const list = useItemList(
    route.key,
    {categoryId, trademarkId, volumeDiscountId, offerId, slice},
    {sortType: Constants.sortType.catalog},
  );
  return (
    <ItemList
      list={list}
      listType={listType}
      empty={<EmptyData type="noMatchingProducts" />}
      renderItem={(item, index) => <Tile item={item} index={index} testID={String(index)} />}
      testID="itemList"
    />
  );
};

export default CatalogScreen;
