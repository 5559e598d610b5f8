import {Tile} from 'App/components/home/Tile';
import {ItemList} from 'App/components/itemList/ItemList';
import {type ListSource, useItemList} from 'App/components/itemList/useItemList';
import {FText} from 'App/components/ui/FText';
import {Constants} from 'App/config/Constants';
import {useAppSelector} from 'App/helpers/hooks/store';
import type {ScreenProps} from 'App/navigation/screen';
import {selectListType} from 'App/store/user';

const CatalogScreen = ({route}: ScreenProps<ListSource>) => {
  const listType = useAppSelector(selectListType);
  const {categoryId} = route.params;
  const list = useItemList(route.key, {categoryId}, {sortType: Constants.sortType.catalog});
  return (
    <ItemList
      list={list}
      listType={listType}
      header={<FText>Header</FText>}
      stickyHeader={<FText style={{backgroundColor: 'red', height: 40}}>Sticky</FText>}
      renderItem={(item, index) => <Tile item={item} index={index} testID={String(index)} />}
    />
  );
};

export default CatalogScreen;
