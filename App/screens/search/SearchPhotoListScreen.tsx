import {ItemList} from 'App/components/itemList/ItemList';
import {PureItemList} from 'App/components/itemList/PureItemList';
import {useClearListOnUnmount} from 'App/components/itemList/useClearListOnUnmount';
import {useItemImpressions} from 'App/components/itemList/useItemImpressions';
import {type ItemListData, useItemList} from 'App/components/itemList/useItemList';
import {SearchPhotoRow} from 'App/components/search/SearchPhotoRow';
import {EmptyData} from 'App/components/ui/empty/EmptyData';
import {Page} from 'App/components/ui/layout/Page';
import {setSubtitle} from 'App/helpers/text/plurals';
import type {ScreenProps} from 'App/navigation/screen';
import {useEffect, useEffectEvent} from 'react';

const BoxItems = ({list}: {list: ItemListData}) => {
  const views = useItemImpressions(list.loadedKey);
  return (
    <ItemList
      list={list}
      listType="row"
      renderItem={(item, index) => <SearchPhotoRow item={item} testID={`itemRowBlock-${index}`} />}
      empty={<EmptyData type="emptyBarcode" testID="nothingFound" />}
      {...views}
      testID="searchItems"
    />
  );
};

/** Items that a photo search has found, best match first, or the contents of a box. */
const SearchPhotoListScreen = ({route, navigation}: ScreenProps<'SearchPhotoList'>) => {
  const {foundIds, boxBarcode} = route.params;
  const list = useItemList(route.key, {foundIds: foundIds?.split(',').map(Number), boxBarcode});
  useClearListOnUnmount(route.key);

  const subtitle = setSubtitle({}, list.meta?.totalCount);
  const title = boxBarcode ? 'Товары в коробке' : undefined;
  const describe = useEffectEvent(() => navigation.setParams({title, subtitle}));
  // biome-ignore lint/correctness/useExhaustiveDependencies: update the header when the number of items changes
  useEffect(() => describe(), [subtitle]);

  return (
    <Page>
      {boxBarcode ? (
        <BoxItems list={list} />
      ) : (
        <PureItemList
          list={list}
          customListType="row"
          empty={<EmptyData type="search" testID="nothingFound" />}
          testID="searchItems"
        />
      )}
    </Page>
  );
};

export default SearchPhotoListScreen;
